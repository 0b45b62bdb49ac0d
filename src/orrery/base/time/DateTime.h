#pragma once

#include "orrery/base/text/Culture.h"

#include <compare>
#include <cstdint>
#include <optional>
#include <string>

namespace orrery {

/// A length of time in ticks of 100 ns. `Hours` is the part that a clock would show, `TotalHours` the whole.
class TimeSpan {
public:
    static constexpr int64_t TicksPerMillisecond = 10'000;
    static constexpr int64_t TicksPerSecond = 1000 * TicksPerMillisecond;
    static constexpr int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr int64_t TicksPerDay = 24 * TicksPerHour;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(int64_t ticks) : ticks_(ticks) {}
    constexpr TimeSpan(int hours, int minutes, int seconds)
        : ticks_(hours * TicksPerHour + minutes * TicksPerMinute + seconds * TicksPerSecond) {}

    // Rounded to whole milliseconds; they throw std::out_of_range for what no span can hold.
    static TimeSpan FromMilliseconds(double milliseconds);
    static TimeSpan FromSeconds(double seconds) { return FromMilliseconds(seconds * 1000); }
    static TimeSpan FromMinutes(double minutes) { return FromMilliseconds(minutes * 60'000); }
    static TimeSpan FromHours(double hours) { return FromMilliseconds(hours * 3'600'000); }
    static TimeSpan FromDays(double days) { return FromMilliseconds(days * 86'400'000); }

    constexpr int64_t Ticks() const { return ticks_; }
    constexpr int Days() const { return int(ticks_ / TicksPerDay); }
    constexpr int Hours() const { return int(ticks_ / TicksPerHour % 24); }
    constexpr int Minutes() const { return int(ticks_ / TicksPerMinute % 60); }
    constexpr int Seconds() const { return int(ticks_ / TicksPerSecond % 60); }
    constexpr double TotalDays() const { return double(ticks_) / TicksPerDay; }
    constexpr double TotalHours() const { return double(ticks_) / TicksPerHour; }
    constexpr double TotalMinutes() const { return double(ticks_) / TicksPerMinute; }
    constexpr double TotalSeconds() const { return double(ticks_) / TicksPerSecond; }

    std::string ToString() const;  // "01:02:03", "-2.01:02:03.5000000"

    constexpr TimeSpan operator-() const { return TimeSpan(-ticks_); }
    constexpr TimeSpan operator+(TimeSpan other) const { return TimeSpan(ticks_ + other.ticks_); }
    constexpr TimeSpan operator-(TimeSpan other) const { return TimeSpan(ticks_ - other.ticks_); }
    constexpr TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
    constexpr TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
    constexpr auto operator<=>(const TimeSpan&) const = default;

private:
    int64_t ticks_ = 0;
};

enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

/// What a calendar and a clock on the wall show, without a zone: ticks of 100 ns from the year 1 to the year 9999.
/// Whatever would leave that range, or names a day that there is not, throws std::out_of_range.
class DateTime {
public:
    constexpr DateTime() = default;  // the least one, which stands for "none"
    explicit DateTime(int64_t ticks);
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0);

    static constexpr DateTime MinValue() { return {}; }
    static DateTime MaxValue();
    static DateTime UtcNow();                                    // by the device's clock
    static DateTime Now();                                       // the same in the device's zone
    static DateTime FromUnixMilliseconds(int64_t milliseconds);  // in UTC
    int64_t ToUnixMilliseconds() const;                          // taken as UTC
    DateTime ToLocalTime() const;
    DateTime ToUniversalTime() const;
    static int DaysInMonth(int year, int month);

    constexpr int64_t Ticks() const { return ticks_; }
    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    int DayNumber() const { return TimeSpan(ticks_).Days(); }  // the first day of the year 1 is 0
    orrery::DayOfWeek DayOfWeek() const { return orrery::DayOfWeek((DayNumber() + 1) % 7); }
    DateTime Date() const { return *this - TimeOfDay(); }
    TimeSpan TimeOfDay() const { return TimeSpan(ticks_ % TimeSpan::TicksPerDay); }

    DateTime AddTicks(int64_t ticks) const;
    DateTime AddMilliseconds(double count) const { return *this + TimeSpan::FromMilliseconds(count); }
    DateTime AddSeconds(double count) const { return *this + TimeSpan::FromSeconds(count); }
    DateTime AddMinutes(double count) const { return *this + TimeSpan::FromMinutes(count); }
    DateTime AddHours(double count) const { return *this + TimeSpan::FromHours(count); }
    DateTime AddDays(double count) const { return *this + TimeSpan::FromDays(count); }
    DateTime AddMonths(int count) const;  // the 31st becomes the last day of a shorter month
    DateTime AddYears(int count) const { return AddMonths(12 * count); }

    /// Patterns such as "yyyy-MM-dd HH:mm:ss.fff" and "MMM d (ddd) h tt"; without one, the culture's general form.
    std::string ToString(std::string_view pattern = "", Culture culture = CurrentCulture()) const;
    /// For patterns of numbers only, such as "yyyyMMddHHmmss".
    static std::optional<DateTime> TryParseExact(std::string_view text, std::string_view pattern);
    /// "2026-03-01", "2026-03-01 18:30", "2026-03-01T18:30:00.5", and the general form of each culture.
    static std::optional<DateTime> TryParse(std::string_view text);
    static DateTime ParseExact(std::string_view text, std::string_view pattern);  // these throw FormatError
    static DateTime Parse(std::string_view text);

    DateTime operator+(TimeSpan span) const { return AddTicks(span.Ticks()); }
    DateTime operator-(TimeSpan span) const { return AddTicks(-span.Ticks()); }
    DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    DateTime& operator-=(TimeSpan span) { return *this = *this - span; }
    constexpr TimeSpan operator-(DateTime other) const { return TimeSpan(ticks_ - other.ticks_); }
    constexpr auto operator<=>(const DateTime&) const = default;

private:
    int64_t ticks_ = 0;
};

}
