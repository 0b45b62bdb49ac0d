#include "orrery/base/OrderedMap.h"
#include "orrery/base/data/Record.h"

#include <doctest/doctest.h>

using namespace orrery;

namespace {

enum class Grade : int16_t { C, B, A };

struct Card {
    int16_t level = 1;
    Grade grade{};
    RECORD(Keyed(level, "l", "level"), grade)
};

struct Owner {
    int64_t id = 0;
    std::string name;
    RECORD(id, name)
};

struct Collector : Owner {
    std::optional<int> badge;
    bool isNew = false;
    float rate = 0;
    uint64_t ticket = 0;
    std::vector<Ptr<Card>> cards;
    std::array<int, 2> slot{};
    OrderedMap<int, Card> decks;
    Json extra;
    RECORD_EXTENDS(Owner, badge, isNew, rate, ticket, cards, Numbered(slot, "slot#ID"), decks, extra)
};

/// What comes of reading the text: one member as it is written again, or the error.
std::string Outcome(const char* text, const char* key, Reading reading) {
    try {
        return ToJson(FromJson<Collector>(Json::Parse(text), reading))[std::string_view(key)].ToString();
    } catch (const JsonError& error) {
        return error.what();
    }
}

}

TEST_CASE("JSON keeps order, all bits of its numbers, and null apart from an empty text") {
    const std::string text = R"({"z":-9223372036854775808,"a":18446744073709551615,"f":1.0,"g":0.1,"n":null,"e":"",)"
                             R"("t":"a\"\n\u0000星","list":[true,[],{}]})";
    CHECK(Json::Parse(text).ToString() == text);
    CHECK(Json::Parse("\uFEFF[1,{\"a\":2,},]").ToString() == R"([1,{"a":2}])");
    CHECK(Json::Array({0.1f, std::optional<int>(), Grade::A, 1.0 / 0.0}).ToString() == "[0.1,null,2,null]");
    CHECK(Json::Object({{"a", Json::Array({1})}}).ToString(Json::Style::Indented) == "{\n  \"a\": [\n    1\n  ]\n}");
}

TEST_CASE("broken JSON is refused with its place") {
    CHECK_THROWS_WITH_AS(Json::Parse("{\n  \"a\": tru }"), "JSON line 2, column 11: Invalid value.", JsonError);
    using namespace std::string_literals;
    for (const std::string& text :
         {""s, "[1] 2"s, "1\0 2"s, "\"open"s, "1e999"s, "[1e-99999999999]"s, std::string(100'000, '[')})
        CHECK_FALSE(Json::TryParse(text));
}

TEST_CASE("what is not in a JSON value reads as null, and what is of another kind throws") {
    Json json = Json::Parse(R"({"user":{"cards":[7,2.5,5000000000],"password":"secret"}})");
    CHECK(json["none"]["cards"][3].IsNull());
    CHECK(json["user"]["cards"][0].AsInt() == 7);
    CHECK_THROWS_AS(json["user"]["cards"][1].AsInt(), JsonError);
    CHECK_THROWS_AS(json["user"]["cards"][2].AsInt(), JsonError);
    CHECK_THROWS_WITH(json["user"]["password"].AsLong(), "expected a whole number, found a text");

    json = json["user"];
    json.Set("cards", 1).Set("new", true).Remove("password");
    CHECK(json.ToString() == R"({"cards":1,"new":true})");
}

TEST_CASE("a long array is handed over item by item") {
    std::string seen;
    const auto note = [&](const Json& item) { seen += item.ToString() + ";"; };
    Json::ParseItems(R"([{"a":[1,2]},3,[4],])", note);
    CHECK(seen == R"({"a":[1,2]};3;[4];)");
    CHECK_THROWS_AS(Json::ParseItems("{}", note), JsonError);
    CHECK_THROWS_AS(Json::ParseItems("null", note), JsonError);
}

TEST_CASE("a record is written as it was read, its base first") {
    const std::string text =
        R"({"id":9007199254740993,"name":"Mio","badge":null,"isNew":true,"rate":0.3,"ticket":18446744073709551615,)"
        R"("cards":[{"l":5,"grade":2},null],"slot1ID":4,"slot2ID":8,"decks":{"9":{"l":1,"grade":0},"3":{"l":2,)"
        R"("grade":1}},"extra":{"any":[1]}})";
    const auto collector = FromJson<Collector>(Json::Parse(text), Reading::Strict);
    CHECK(collector.cards.at(0)->grade == Grade::A);
    CHECK(collector.slot[1] == 8);
    CHECK(ToJson(collector).ToString() == text);
}

TEST_CASE("the wire is read leniently, table rows strictly") {
    const struct {
        const char *text, *key, *lenient, *strict = nullptr;
    } cases[] = {
        {R"({"ID":5,"unknown":[]})", "id", "5", "5"},
        {R"({"id":5.0})", "id", "5", "5"},
        {R"({"id":"200"})", "id", "200", "id: expected a whole number, found a text"},
        {R"({"id":2.5})", "id", "2", "id: expected a whole number, found 2.5"},
        {R"({"id":null})", "id", "0", "id: expected a whole number, found null"},
        {R"({"id":"many"})", "id", "id: expected a whole number, found a text"},
        {R"({"name":12})", "name", R"("12")", "name: expected a text, found 12"},
        {R"({"name":null,"cards":null})", "name", R"("")"},
        {R"({"isNew":"True"})", "isNew", "true", "isNew: expected true or false, found a text"},
        {R"({"badge":0})", "badge", "0", "0"},
        {R"({"ticket":-1})", "ticket", "ticket: expected a number without a sign, found -1"},
        {R"({"cards":[{},{"level":3}]})", "cards", R"([{"l":1,"grade":0},{"l":3,"grade":0}])"},
        {R"({"cards":[{},{"l":32768}]})", "", "cards[1].l: expected a number from -32768 to 32767, found 32768"},
        {R"({"cards":{}})", "", "cards: expected an array, found an object"},
        {"[]", "", "expected an object, found an array"},
    };
    for (const auto& [text, key, lenient, strict] : cases) {
        CHECK(Outcome(text, key, Reading::Lenient) == lenient);
        CHECK(Outcome(text, key, Reading::Strict) == (strict ? strict : lenient));
    }
}
