/*
 * DateTime and TimeSpan are checked at the ends of their range, in their arithmetic, and on the
 * way to text and back in several cultures. A tick is 100 ns, which is why full times have seven
 * decimals.
 */
#include "orrery/base/time/DateTime.h"

#include <doctest/doctest.h>

using namespace orrery;

TEST_CASE("the calendar reaches from the year 1 to the year 9999") {
    CHECK(DateTime().ToString("o") == "0001-01-01T00:00:00.0000000");
    CHECK(DateTime::MaxValue().ToString("o") == "9999-12-31T23:59:59.9999999");
    CHECK(DateTime::FromUnixMilliseconds(0).Ticks() == 621'355'968'000'000'000);
    CHECK(DateTime(2025, 6, 18, 3, 0, 0, 1).ToUnixMilliseconds() == 1'750'215'600'001);
    // A day that the new month doesn't have becomes its last day: January 31 leads to February 29
    // in a leap year.
    CHECK(DateTime(2024, 1, 31, 8).AddMonths(1) == DateTime(2024, 2, 29, 8));
    CHECK(DateTime(2024, 1, 31).AddMonths(-2) == DateTime(2023, 11, 30));

    CHECK_THROWS_AS(DateTime().AddTicks(-1), std::out_of_range);
    // The sum itself would overflow 64 bits, so it isn't enough to check the range after adding.
    CHECK_THROWS_AS(DateTime::MaxValue().AddTicks(INT64_MAX), std::out_of_range);
    CHECK_THROWS_AS(DateTime::FromUnixMilliseconds(INT64_MIN), std::out_of_range);
    CHECK_THROWS_AS(DateTime(2100, 2, 29), std::out_of_range);
}

TEST_CASE("a span has parts and totals") {
    const TimeSpan span = DateTime(2025, 3, 2, 1, 30) - DateTime(2025, 2, 28);
    CHECK(span.Hours() == 1);
    CHECK(span.TotalHours() == 49.5);
    // From February 28 to March 2, 1:30, it is 2 days and 1.5 hours. Half a second more below zero
    // shows that one sign stands for all the parts.
    CHECK((-span - TimeSpan::FromSeconds(0.5)).ToString() == "-2.01:30:00.5000000");
}

TEST_CASE("dates are written in the words of their culture") {
    const DateTime time(2025, 6, 8, 12, 5, 9);
    const struct {
        Culture culture;
        const char *pattern, *wanted;
    } cases[] = {
        {Culture::English, "MMM d (ddd) h tt", "Jun 8 (Sun) 12 PM"},
        {Culture::English, "", "6/8/2025 12:05:09 PM"},
        {Culture::English, "dddd 'the' d\\t\\h, yy", "Sunday the 8th, 25"},
        {Culture::Korean, "M. d. (ddd) tt h", "6. 8. (일) 오후 12"},
        {Culture::Japanese, "M月d日(ddd) HH:mm", "6月8日(日) 12:05"},
        {Culture::TraditionalChinese, "M月d日(ddd) tt", "6月8日(週日) 下午"},
        {Culture::Invariant, "%h", "12"},
    };
    for (const auto& [culture, pattern, wanted] : cases) {
        CHECK(time.ToString(pattern, culture) == wanted);
        // Parse isn't told the culture, so it has to recognize the default form of each one here.
        CHECK(DateTime::Parse(time.ToString("", culture)) == time);
    }
}

TEST_CASE("only a real date in the right form is read") {
    CHECK(DateTime::ParseExact("20250618235901", "yyyyMMddHHmmss") == DateTime(2025, 6, 18, 23, 59, 1));
    CHECK(DateTime::Parse(" 2026-03-01T18:30:00.5 ") == DateTime(2026, 3, 1, 18, 30, 0, 500));
    CHECK(DateTime::Parse("3/1/2026 12:10 AM") == DateTime(2026, 3, 1, 0, 10));
    // These are nothing, a digit too few, a digit too many, June 31, the year 0, and a dash that
    // could pass for the sign of a month.
    for (const char* const text : {"", "2025061", "202506180", "20250631", "00000101", "2025-618"})
        CHECK_FALSE(DateTime::TryParseExact(text, "yyyyMMdd"));
    CHECK_THROWS_AS(DateTime::Parse("2026-03-01 25:00"), FormatError);
}
