/*
 * Checks the catalogue of tables and how it turns JSON into typed rows. Read finds a table by
 * name, lets it read the JSON and gives back a copy of the row, which the cases compare field by
 * field.
 */
#include "world/schema/Catalogue.h"
#include "world/schema/AppRows.h"
#include "world/schema/CardRows.h"
#include "world/schema/StoreRows.h"

#include <doctest/doctest.h>

using namespace kestrava;
using namespace orrery;

template <class Row>
static Row Read(const char* table, const char* json) {
    // The cast is unchecked, so Row must be the type that belongs to the named table.
    return *std::static_pointer_cast<Row>(TableKind::Find(table)->ReadRow(Json::Parse(json)));
}

TEST_CASE("no two tables share a file, and no two columns a name") {
    std::set<std::string> files;
    for (const TableKind& table : TableKind::All()) {
        CAPTURE(table.name);
        CHECK(files.insert(table.fileName).second);
        std::set<std::string> keys;
        for (const auto& column : table.shape().Entries()) CHECK(keys.insert(column.key).second);
    }
    CHECK(files.size() == 72);
    CHECK_FALSE(TableKind::Find("musicdata"));
}

TEST_CASE("a row takes what it knows, in any letter case, and tells 0 from none") {
    const auto product = Read<DiamondStoreData>("DiamondStoreData", R"({"code":7, "SKU":"gem", "unknown":[1],
        "timeStartAt":0, "timeEndAt":null, "targetDevice":2, "productImage":["a","b"], "price":1.5})");
    CHECK(product.Key() == 7);
    CHECK(product.sku == "gem");
    // A time of 0 is a value that is present, while null leaves the field empty.
    CHECK(product.timeStartAt == 0);
    CHECK_FALSE(product.timeEndAt);
    CHECK(product.targetDevice == Channel::ANDROID);
    CHECK(product.productImage.at(1) == "b");
    CHECK(product.price == 1.5);
    CHECK(Read<LocaleData>("LocaleData", R"({"code":630000001})").Key() == 630000001);
}

TEST_CASE("numbered columns fill arrays") {
    const auto row = Read<CardIntensifyData>("CardIntensifyData", R"({"R1":0.5, "R100Price":9, "C5":1, "S2Price":4})");
    CHECK(row.R[0] == 0.5);
    // Columns count from 1 and arrays from 0, so R100Price lands in RPrice[99].
    CHECK(row.RPrice[99] == 9);
    CHECK(row.C[4] == 1);
    CHECK(row.SPrice[1] == 4);
    CHECK(ToJson(row).Size() == 241);
}

TEST_CASE("a value of the wrong kind or size is refused") {
    // In turn: text for a number, a code too large for this table, a fraction for a whole number,
    // and a list for a row.
    for (const char* json : {R"({"code":"7"})", R"({"code":70000})", R"({"price":1.5})", "[7]"}) {
        CAPTURE(json);
        CHECK_THROWS_AS(Read<CardSellData>("CardSellData", json), JsonError);
    }
}
