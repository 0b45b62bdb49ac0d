/*
 * Values are turned into text by patterns and formats, and text back into numbers. Errors come as
 * a FormatError, as an empty result from the Try functions, or as a log line from FormatOrLog.
 */
#include "orrery/base/text/Format.h"

#include "tests/support/Engine.h"

#include <doctest/doctest.h>

using namespace orrery;

TEST_CASE("numbers follow their pattern, and are rounded on their decimal digits") {
    // Halves are rounded away from zero on the decimal digits: 2.675 is stored slightly too small,
    // yet gives 2.68. A result of zero loses its minus sign. Hex digits follow the width of the
    // type, so -2 in 16 bits is fffe. Digits fill a pattern from the right around its literal
    // text, which turns 93000 into 9h30.00, and semicolons divide the forms for positive, negative
    // and zero.
    const struct {
        FormatArgument value;
        const char *pattern, *wanted;
    } cases[] = {
        {INT64_MIN, "", "-9223372036854775808"},
        {UINT64_MAX, "N0", "18,446,744,073,709,551,615"},
        {-7, "D3", "-007"},
        {int16_t(-2), "x4", "fffe"},
        {255, "X", "FF"},
        {0.1 + 0.2, "", "0.3"},
        {0.3f, "", "0.3"},
        {1500.0, "", "1500"},
        {1.5e-7, "", "1.5E-07"},
        {2.675, "F2", "2.68"},
        {-0.5f, "F0", "-1"},
        {-0.04, "F1", "0.0"},
        {999.95, "N1", "1,000.0"},
        {0.005, "F2", "0.01"},
        {0.0004, "F2", "0.00"},
        {0, "P", "0.00 %"},
        {1, "P0", "100 %"},
        {0, "#,##0", "0"},
        {-1234567, "#,##0", "-1,234,567"},
        {1234.5, "#,##0.##", "1,234.5"},
        {12.001, "#,##0.##", "12"},
        {0.1255, "0.#%", "12.6%"},
        {5, "00", "05"},
        {0.5, "#.00", ".50"},
        {93000, "0'h'00\\.00", "9h30.00"},
        {-3, "+0;(0);none", "(3)"},
        {0, "+0;(0);none", "none"},
    };
    for (const auto& [value, pattern, wanted] : cases) CHECK(FormatValue(value, pattern, Culture::Invariant) == wanted);
}

TEST_CASE("a format places, pads and repeats its values") {
    // Doubled braces stand for themselves, a negative width pads on the right, and an empty
    // optional leaves nothing.
    CHECK(Format("{{{1}}} {0,3}|{0,-3}|{2} {3:M/d}", "星", true, std::optional<int>(), DateTime(2025, 6, 8)) ==
          "{True}   星|星  | 6/8");
}

TEST_CASE("a bad format throws, or is shown as it stands") {
    for (const char* const format : {"{", "a}b", "{0", "{}", "{1}", "{-1}", "{x}", "{0,99999999}", "{0:Q}", "{0{0}}"}) {
        CAPTURE(format);
        CHECK_THROWS_AS(Format(format, 1), FormatError);
    }
    // D is for whole numbers only.
    CHECK_THROWS_AS(Format("{0:D2}", 1.5), FormatError);

    LogLines log;
    // The caller gets the format itself back, so there is still something to show.
    CHECK(FormatOrLog("Level {1}", 5) == "Level {1}");
    CHECK(log.text == "in the format \"Level {1}\": it has no value 1 among 1\n");
}

TEST_CASE("only a whole text that fits is a number") {
    CHECK(ParseNumber<int>(" +42\r\n") == 42);
    CHECK(ParseNumber<float>("-1.5e2") == -150);
    // White space around a number is allowed, but not within it, and 32768 is one more than 16
    // bits with a sign can hold.
    for (const char* const text : {"", "12a", "1.5", "+-1", "32768", "1 2"}) CHECK_FALSE(TryParseNumber<int16_t>(text));
    // A negative number must not wrap around to a huge one.
    CHECK_FALSE(TryParseNumber<uint64_t>("-1"));
    CHECK_FALSE(TryParseNumber<double>("nan"));
    CHECK_THROWS_WITH(ParseNumber<int>("x"), "expected a whole number of 32 bits, found \"x\"");
}
