/*
 * Writes dates, periods and remaining times in the player's language. The patterns and sentences
 * come from LocaleControl by number. Times of day first pass through OnPlayersClock, while plain
 * dates are written as they are given.
 */
#include "data/TimeControl.h"

#include "data/texts/LocaleControl.h"
#include "orrery/base/text/Format.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

/// By a pattern of the texts.
static std::string Written(int pattern, DateTime time) {
    // The pattern becomes the format of the one argument: "yyyy" turns into "{0:yyyy}".
    return FormatOrLog("{0:" + LocaleControl::GetString(pattern) + "}", time);
}

std::string TimeControl::ShortDate(DateTime day) { return Written(21705010, day); }
std::string TimeControl::LongDate(DateTime day) { return Written(100102005, day); }
std::string TimeControl::Birthday(DateTime day) { return Written(630000201, day); }

std::string TimeControl::MonthName(DateTime month) { return Written(630000204, month); }
std::string TimeControl::YearName(DateTime year) { return Written(630000205, year); }

std::string TimeControl::Period(DateTime firstDay, DateTime lastDay) {
    return FormatOrLog(LocaleControl::GetString(100102004), ShortDate(firstDay), ShortDate(lastDay));
}

DateTime TimeControl::OnPlayersClock(DateTime time) {
    // Dates before 1970 count as its first moment.
    return DateTime::FromUnixMilliseconds(std::max<int64_t>(TimeExtension::DateTimeToUnixTimeMs(time), 0))
        .ToLocalTime();
}

/// Periods end with the last second of a minute, but are told by the next.
static DateTime EndOf(DateTime time) {
    return TimeExtension::MsToDateTime(TimeExtension::DateTimeToUnixTimeMs(time) + 1000);
}

std::string TimeControl::TimeFormat(DateTime time) { return Written(100102016, OnPlayersClock(time)); }
std::string TimeControl::ClockFormat(DateTime time) { return Written(21705005, OnPlayersClock(time)); }
// Takes its time for an end, unlike TimeFormat: 15:29:59 is told as 15:30.
std::string TimeControl::TimeOfDay(DateTime time) { return Written(630000202, OnPlayersClock(EndOf(time))); }

// What has no end is told by no text.
std::string TimeControl::EndTimeFormat(DateTime time, bool notUseTextFormat, bool engTurmEnd) {
    constexpr int untilText = 40405006, termEndText = 21705011;
    if (time == DateTime::MaxValue()) return "";
    const DateTime end = OnPlayersClock(EndOf(time));
    // An end stored as 23:59:59 has become 0:00 of the next day and goes back one day. The whole
    // hour after midnight is treated so, while 23:50 to 23:59 keep their own day and lose just the
    // time.
    const bool isMidnight = end.Hour() == 0, isWholeDay = isMidnight || (end.Hour() == 23 && end.Minute() > 49);
    // TimeFormat moves to the player's clock itself, so it gets the time from before that step.
    const std::string date = isWholeDay ? ShortDate(isMidnight ? end.AddDays(-1) : end) : TimeFormat(EndOf(time));
    return notUseTextFormat ? date : FormatOrLog(LocaleControl::GetString(engTurmEnd ? termEndText : untilText), date);
}

std::string TimeControl::TermFormat(DateTime start, DateTime end) {
    if (end == DateTime::MaxValue()) return "";
    return ShortDate(OnPlayersClock(start)) + " " + EndTimeFormat(end, false, true);
}

std::string TimeControl::GetTimeString(TimeSpan remaining) {
    const int parts[] = {remaining.Days(), remaining.Hours(), remaining.Minutes(), remaining.Seconds()};
    // The largest part above zero picks the text and brings the next smaller one along: 45 minutes
    // 10 seconds uses 62503017 with 45 and 10. Seconds are never the largest, hence the empty text
    // below a minute.
    for (int largest = 0; largest < 3; ++largest)
        if (parts[largest] > 0)
            return FormatOrLog(LocaleControl::GetString(62503015 + largest), parts[largest], parts[largest + 1]);
    return "";
}

DateTime TimeControl::StringConvertToDate(std::string_view yyyymm) {
    return DateTime::TryParseExact(yyyymm, "yyyyMM").value_or(DateTime::MinValue());
}

}
