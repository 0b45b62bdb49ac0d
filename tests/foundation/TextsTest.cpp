#include "foundation/TypeUtility.h"
#include "foundation/text/MakeFileUri.h"
#include "foundation/text/SimpleScriptParser.h"
#include "foundation/text/StringExtension.h"
#include "foundation/text/UriQuery.h"
#include "foundation/text/XmlUtils.h"
#include "orrery/base/data/Json.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Folders.h"
#include "tests/support/Engine.h"
#include "world/schema/Term.h"

#include <doctest/doctest.h>

using namespace Ext;
using S = StringExtension;

TEST_CASE("texts are rewritten") {
    const std::pair<std::string, const char*> cases[] = {
        {S::ToCommaSeparatedStringI(-1234567), "-1,234,567"},
        {S::ToCommaSeparatedStringL(0), "0"},
        {S::ToCommaSeparatedStringR(1234.567), "1,234.57"},
        {S::ToCommaSeparatedStringF(2), "2"},
        {S::ToZeroFilledString(-5, 4), "-0005"},
        {S::ToZeroFilledString(5, 4, 12), "1205"},
        {S::ToZeroFilledString(12345, 4), "12345"},
        {S::ToYYYY_MM_DD("2021.02.31").ToString(), "2021.02.31"},
        {S::ToYYYY_MM_DD("2021.13.01").ToString(), "0000.01.01"},
        {S::ToYYYY_MM_DD("2021-01-01").ToString(), "0000.01.01"},
        {S::TrimChar("'", '\''), "'"},
        {S::RemoveInPlaceCharArray("a\u3000b\t c"), "abc"},
        {S::GetUnicodeString("A😀"), "\\u0041\\ud83d\\ude00"},
        {S::ToCurrenySymbol("NT$1,200.50"), "NT$"},
        {S::ToReverse("aあ😀"), "😀あa"},
        {S::ReplaceVariation("I ❤\uFE0F it", "?"), "I ? it"},
        {S::FormatJson(R"({"a":[1,2],"b":"x,\"{"})"),
         "{\n    \"a\": [\n        1,\n        2\n    ],\n    \"b\": \"x,\\\"{\"\n}"},
        {MakeFileUri::Rebuild("", true), "file:///"},
        {MakeFileUri::Rebuild("/a b/100%", true), "file:///a b/100%"},
        {MakeFileUri::Rebuild("x/C:/games", true), "file:///C:/games"},
        {MakeFileUri::Rebuild("C:/games", false), "file://C:/games"},
        {MakeFileUri::Rebuild("FILE://a", true), "FILE://a"},
        {MakeFileUrl::Rebuild("FILE://a", true), "FILE:///a"},
        {MakeFileUrl::Rebuild("https://host/a", true), "https://host/a"},
    };
    for (const auto& [text, expected] : cases) CHECK(text == expected);

    CHECK_THROWS(S::ToZeroFilledString(12345, 4, {}, true));
    CHECK_THROWS(S::FormatJson("[]]"));
    CHECK(S::ToLong("-1205", 2) == -5);
    CHECK(S::ToLong("12", 2) == 0);
    CHECK_THROWS_WITH(S::ToArray("1;x,3", ParseNumber<int>, ",;"), doctest::Contains("INDEX:1, SPLIT:x, STR:1;x,3"));
}

TEST_CASE("brackets stand at the outer level") {
    std::string text;
    int indent = 0;
    for (const auto append : {S::AppendOpenBrace, S::AppendOpenArray, S::AppendCloseArray, S::AppendCloseBrace})
        append(text, indent);
    CHECK(text == "{    [    ]}");
    CHECK(indent == 0);
}

TEST_CASE("an address that is taken for a path is logged without its query, by the stricter of the two makers") {
    const LogLines log;
    CHECK(MakeFileUri::Rebuild("https://host/a?token=1", true) == "https://host/a?token=1");
    MakeFileUri::Rebuild("/a", true);
    MakeFileUrl::Rebuild("https://host/b", true);
    CHECK(log.text == "TOLVAN: MAKE_FILE_URI_TO#1:https://host/a\n");
}

TEST_CASE("the rules of the account forms") {
    const struct {
        const char* text;
        bool regular, tolvan;
    } addresses[] = {
        {"ada@mail.example", true, true},
        {"a_b+tag.x@a-1.mail.example", true, true},
        {"Ada <ada@mail.example>", true, false},
        {"a..b@mail.example", true, false},
        {"ada@mail.x", true, false},
        {"ada.@mail.example", false, false},
        {"ADA@mail.example", false, false},
        {"aDa@mail.example", true, true},
        {"\"a b\"@mail.example", false, true},
        {"ada@[10.0.0.1]", false, true},
        {"ada@[10.0.1]", false, false},
        {"ada@mail", false, false},
        {"ada@-mail.example", false, false},
        {"@mail.example", false, false},
        {"", false, false},
    };
    for (const auto& [text, regular, tolvan] : addresses) {
        INFO(std::string(text));
        CHECK(S::IsValidEmail(text, S::EmailType::Regular) == regular);
        CHECK(S::IsValidEmail(text, S::EmailType::Tolvan) == tolvan);
    }

    CHECK(S::IsValidPassword("abc123!~", 6, 20));
    for (const char* weak : {"abc123", "abc123~", "abc 123!", "abcdef!", "a1!", "abc123!é"})
        CHECK_FALSE(S::IsValidPassword(weak, 6, 20));
    CHECK(S::IsValidID("Ada99", 5, 5));
    CHECK_FALSE(S::IsValidID("Ada_9", 5, 5));
    CHECK(S::IsValidLength("😀あ", 3, 3));
    CHECK(S::IsValidCode("1abcde"));
    CHECK_FALSE(S::IsValidCode("a12345"));
}

TEST_CASE("queries, scripts, versions and XML are read") {
    using Values = UriQuery::KeyValues;
    CHECK(UriQuery::ExtractKeyValues("a=1").empty());
    CHECK(UriQuery::ExtractKeyValues(R"(x?"a"="1"&flag&b=c=d+%41&q=%22w%22)") ==
          Values{{"a", "1"}, {"b", "c=d+A"}, {"q", "\"w\""}});
    CHECK(UriQuery::Parse("x?a=%41&b=c=d").keyValues == Values{{"a", "%41"}});
    CHECK(UriQuery::Parse("x?a=%41&b=c=d", false).keyValues == Values{{"a", "A"}, {"b", "c=d"}});
    CHECK_THROWS(UriQuery::ExtractKeyValues("?a=1&a=2"));

    CHECK(SimpleScriptParser::Parse("a=b=c\r\n\nnothing\n=d") ==
          std::vector<SimpleScriptParser::Data>{{"a", "b=c\r"}, {"", "d"}});
    CHECK(VersionParser::Parse("1.x.3") == std::vector{1, 0, 3});
    CHECK(VersionParser::ParseMinor("7") == 7);

    pugi::xml_document document;
    document.load_string("<r><n:a n:id='1'/><b/><a/></r>");
    CHECK(XmlUtils::GetNodes(document.first_child(), "a").size() == 2);
    CHECK(XmlUtils::GetAttribute(XmlUtils::GetNode(document.first_child(), "a"), "id").as_int() == 1);
}

TEST_CASE("a packed table becomes JSON") {
    using Column = TypeUtility::CsvToJsonParseInfo;
    const Column one[] = {{"n"}};
    CHECK(TypeUtility::CsvToJson("5", one, false, 0, 0) == R"([{"n": 5,},])");

    const Column columns[] = {{"text", Column::String}, {"list", Column::ArrayOpen}, {}, {}, {"", Column::ArrayClose}};
    const char* table = "heading\nnote,\"a,b\\n\",1,2\nnote,,3,\n\nnote,never,4,5";
    for (const bool indent : {false, true})
        CHECK(Json::Parse(TypeUtility::CsvToJson(table, columns, indent, 1, 1)).ToString() ==
              R"([{"text":"a,b\n","list":[1,2]},{"list":[3]}])");
    CHECK_THROWS_WITH(TypeUtility::CsvToJson("heading\na,1", columns, false, 1, 0),
                      "Field count must match header count. row.Count:2, dataColumn:2");

    const LogLines log;
    const Path file = Folders::Home() / "packed.csv";
    Files::Write(file, "heading\na,1,2\n\"stray,1,2\nshort\na \"b\",1,2\nz,3,4\n");
    CHECK(Json::Parse(TypeUtility::BuiltInCsvToJson((Folders::Home() / "packed").string(), columns, 1, 0)).ToString() ==
          R"([{"text":"a","list":[1,2]},{"text":"z","list":[3,4]}])");
    for (const char* place : {"packed.csv:3: ", "packed.csv:4: ", "packed.csv:5: "})
        CHECK(log.text.find(place) != log.text.npos);
}

TEST_CASE("a period holds both its bounds, and one that is not given is open") {
    const struct {
        std::optional<int64_t> timeStartAt = 3'600'000, timeEndAt = 10'800'000;
    } row;
    const Ptr<Term> term = TypeUtility::ToTerm(row, 5, -5);
    const DateTime first(1970, 1, 1, 10, 0, 5), last(1970, 1, 1, 11, 59, 55);
    CHECK((term->Contains(first) && term->Contains(last)));
    CHECK(term->IsFuture(first.AddTicks(-1)));
    CHECK(term->IsOld(last.AddTicks(1)));

    term->Set(std::nullopt, std::nullopt, 30, 30);
    CHECK_FALSE(term->IsValid());
    CHECK(term->Contains(DateTime::MinValue()));

    CHECK(TimeExtension::DateTimeToUnixTimeSec(TimeExtension::MsToDateTime(-1500)) == -1);
    CHECK(TimeExtension::MsToDateTime(INT64_MAX) == DateTime::MaxValue());
    CHECK(TimeExtension::SecToDateTime(INT64_MIN) == DateTime::MinValue());
}
