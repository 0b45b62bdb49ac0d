#include "foundation/containers/Storage.h"

#include "tests/support/Engine.h"

#include <doctest/doctest.h>

using namespace kestrava;
using doctest::Contains;

namespace {

struct Fruit {
    int16_t code = 0;
    std::string name;
    RECORD(code, name)
};

using Fruits = Storage<int16_t, Fruit>;
using FruitsByName = Storage<std::string, Fruit>;

const std::vector<Ptr<Fruit>> basket{New<Fruit>(5, "plum"), New<Fruit>(2, "fig"), New<Fruit>(5, "pear"), nullptr,
                                     New<Fruit>(9, "")};

void OpenBasket(const char* tag) {
    Fruits::Open(basket, [](const Fruit& fruit) { return fruit.code; }, tag);
}

std::vector<int> Codes() {
    std::vector<int> codes;
    for (const int code : Fruits::Keys()) codes.push_back(code);
    return codes;
}

}

TEST_CASE("a table keeps its rows in order, and leaves out those that it cannot take") {
    const LogLines log;
    OpenBasket("Orchard");
    CHECK(Codes() == std::vector{5, 2, 9});
    CHECK(Fruits::Find(5) == basket[0]);
    CHECK_FALSE(Fruits::Find(6));
    CHECK(Fruits::Last().Previous().Value()->name == "fig");
    CHECK_FALSE(Fruits::First().Previous());
    for (const char* piece : {"FAILED: EXCEPTION, 2 of 5 rows left out", "IDX:2", "\"pear\""})
        CHECK(log.text.c_str() == Contains(piece));

    CHECK_THROWS_WITH(Fruits::Add(2, basket[2]), Contains("FAILED: DUPLICATE:"));
    CHECK(Fruits::Remove(2));
    CHECK_FALSE(Fruits::Remove(2));
    Fruits::Add(2, basket[2]);
    CHECK(Codes() == std::vector{5, 9, 2});

    FruitsByName::Open(basket, [](const Fruit& fruit) { return fruit.name; });
    CHECK(FruitsByName::Count() == 3);
    CHECK(FruitsByName::Find("pear") == basket[2]);
}

TEST_CASE("a walk notices that its table has changed") {
    OpenBasket("Orchard");
    const auto removeAll = [] {
        for (const auto& [code, fruit] : Fruits::KeyValues()) Fruits::Remove(code);
    };
    CHECK_THROWS_WITH(removeAll(), Contains("has changed"));
    Fruits::Clear();
    CHECK(Fruits::IsOpened());
    CHECK_FALSE(Fruits::Find(2));
}

TEST_CASE("a tag closes the tables that carry it now") {
    OpenBasket("Orchard");
    OpenBasket("Market");
    DisposeMap::DisposeAllByTag("Orchard");
    CHECK(Fruits::Count() == 3);

    CHECK(DisposeMap::DisposeAllByTag("Market"));
    CHECK_FALSE(DisposeMap::DisposeAllByTag("Market"));
    CHECK(Codes().empty());
    CHECK_THROWS_WITH(Fruits::Find(12), "Storage<Int16, Fruit>.Find(12) FAILED: NOT OPENED");
}
