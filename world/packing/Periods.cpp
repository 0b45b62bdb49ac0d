/*
 * Reads a relative time by finding the start that its first word names, then taking the steps from
 * left to right on wall-clock dates. On 15 May, "month+1M-1s" goes to 1 May, 1 June and 31 May
 * 23:59:59. A word, count or unit that does not fit gives nothing, and so does leaving the
 * calendar.
 */
#include "world/packing/Periods.h"

#include "world/schema/TimeExtension.h"

#include <charconv>

namespace packing {

using orrery::DateTime;

static std::optional<DateTime> StartOf(std::string_view name, DateTime now) {
    if (name == "now") return now;
    if (name == "today") return now.Date();
    // With Sunday as 0, Monday gives -7 % 7 = 0 days, Wednesday -9 % 7 = -2 and Sunday -6.
    if (name == "week") return now.Date().AddDays(-(int(now.DayOfWeek()) + 6) % 7);
    if (name == "month") return DateTime(now.Year(), now.Month(), 1);
    if (name == "year") return DateTime(now.Year(), 1, 1);
    return {};
}

static std::optional<DateTime> Step(DateTime from, int count, char unit) {
    switch (unit) {
    case 's': return from.AddSeconds(count);
    case 'm': return from.AddMinutes(count);
    case 'h': return from.AddHours(count);
    case 'd': return from.AddDays(count);
    case 'M': return from.AddMonths(count);
    case 'y': return from.AddYears(count);
    default: return {};
    }
}

std::optional<int64_t> Periods::Moment(std::string_view text, int64_t now) try {
    const std::string_view name = text.substr(0, text.find_first_of("+-"));
    std::optional<DateTime> moment = StartOf(name, WallClock(now));
    const char* const end = text.data() + text.size();
    for (const char* at = text.data() + name.size(); moment && at != end;) {
        uint16_t count = 0;
        // The count is required and at most 65535; its sign is looked at apart.
        const auto [unit, error] = std::from_chars(at + 1, end, count);
        if ((*at != '+' && *at != '-') || error != std::errc() || unit == end) return {};
        moment = Step(*moment, *at == '-' ? -count : count, *unit);
        at = unit + 1;
    }
    if (!moment) return {};
    // The distance between two wall clocks needs no zone: "today" at 09:30 is now - 34,200,000.
    return now + (*moment - WallClock(now)).Ticks() / orrery::TimeSpan::TicksPerMillisecond;
} catch (const std::out_of_range&) {  // it leaves the calendar
    return {};
}

DateTime Periods::WallClock(int64_t time) { return Ext::TimeExtension::MsToDateTime(time); }

}
