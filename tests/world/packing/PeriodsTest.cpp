/*
 * Checks that a text such as week+7d-1s is turned into a moment by taking a starting point and
 * applying its signed steps, and that malformed texts give no value.
 */
#include "world/packing/Periods.h"

#include <doctest/doctest.h>

using packing::Periods;

TEST_CASE("a relative time names a moment by the clock at UTC+9") {
    static constexpr int64_t now = 1'706'628'600'000;  // Wednesday, 2024-01-31 00:30; in UTC still the 30th
    // A month added to 31 January stops at the 29th, the last day of February. A capital M is
    // months and a small m minutes.
    const std::pair<const char*, std::string> cases[] = {{"now", "2024-01-31 00:30:00"},
                                                         {"today-3d", "2024-01-28 00:00:00"},
                                                         {"week", "2024-01-29 00:00:00"},
                                                         {"week+7d-1s", "2024-02-04 23:59:59"},
                                                         {"month+1M-1s", "2024-01-31 23:59:59"},
                                                         {"today+1M", "2024-02-29 00:00:00"},
                                                         {"year-1y+9M+2h+5m", "2023-10-01 02:05:00"}};
    for (const auto& [text, moment] : cases)
        CHECK(Periods::WallClock(Periods::Moment(text, now).value()).ToString("yyyy-MM-dd HH:mm:ss") == moment);
    // Four days on is Sunday, still in the week that began on Monday.
    CHECK(Periods::Moment("week", now + 4 * 86'400'000) == Periods::Moment("week", now));  // on Sunday

    for (const std::string text :
         {"", "tomorrow", "today+", "today+3", "today+d", "today+3w", "today+1d2h", "year+9000y"})
        CHECK_MESSAGE(!Periods::Moment(text, now), text);
}
