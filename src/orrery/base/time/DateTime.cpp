#include "orrery/base/time/DateTime.h"

#include "orrery/base/text/Format.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>

namespace orrery {

namespace chrono = std::chrono;

namespace {

constexpr int unixDay = 719'162;  // the day number of 1970-01-01
constexpr int64_t unixTicks = unixDay * TimeSpan::TicksPerDay;
constexpr int64_t lastTick = 3'652'059 * TimeSpan::TicksPerDay - 1;

chrono::year_month_day CalendarDay(DateTime time) { return chrono::sys_days(chrono::days(time.DayNumber() - unixDay)); }

bool IsWithin(int64_t value, int64_t least, int64_t most) { return value >= least && value <= most; }

TimeSpan ZoneOffset(DateTime utc) {
    const time_t seconds = utc.ToUnixMilliseconds() / 1000;
    std::tm local{};
    localtime_r(&seconds, &local);
    return TimeSpan(local.tm_gmtoff * TimeSpan::TicksPerSecond);
}

/// The least and the greatest date stand for "none" and "never" in every zone, so this never throws.
DateTime Shifted(DateTime time, TimeSpan offset) {
    return DateTime(std::clamp<int64_t>(time.Ticks() + offset.Ticks(), 0, lastTick));
}

}

TimeSpan TimeSpan::FromMilliseconds(double milliseconds) {
    if (!(std::abs(milliseconds) < 9e14)) throw std::out_of_range(Format("no time span has {0} ms", milliseconds));
    return TimeSpan(std::llround(milliseconds) * TicksPerMillisecond);
}

std::string TimeSpan::ToString() const {
    if (ticks_ < 0) return '-' + (-*this).ToString();
    std::string text = Days() > 0 ? Format("{0}.", Days()) : "";
    text += Format("{0:D2}:{1:D2}:{2:D2}", Hours(), Minutes(), Seconds());
    return ticks_ % TicksPerSecond > 0 ? text + Format(".{0:D7}", ticks_ % TicksPerSecond) : text;
}

DateTime::DateTime(int64_t ticks) : ticks_(ticks) {
    if (!IsWithin(ticks, 0, lastTick)) throw std::out_of_range("a date lies outside the years 1 to 9999");
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, int millisecond) {
    if (!IsWithin(day, 1, DaysInMonth(year, month)))
        throw std::out_of_range(Format("there is no day {0} in {1}-{2:D2}", day, year, month));
    if (!IsWithin(hour, 0, 23) || !IsWithin(minute, 0, 59) || !IsWithin(second, 0, 59) ||
        !IsWithin(millisecond, 0, 999))
        throw std::out_of_range(Format("there is no time {0}:{1:D2}:{2:D2}.{3:D3}", hour, minute, second, millisecond));
    const chrono::sys_days date = chrono::year(year) / month / day;
    ticks_ = (date.time_since_epoch().count() + unixDay) * TimeSpan::TicksPerDay +
             TimeSpan(hour, minute, second).Ticks() + millisecond * TimeSpan::TicksPerMillisecond;
}

DateTime DateTime::MaxValue() { return DateTime(lastTick); }

DateTime DateTime::UtcNow() {
    return DateTime(unixTicks + chrono::nanoseconds(chrono::system_clock::now().time_since_epoch()).count() / 100);
}

DateTime DateTime::Now() { return UtcNow().ToLocalTime(); }

DateTime DateTime::FromUnixMilliseconds(int64_t milliseconds) {
    return DateTime(unixTicks).AddMilliseconds(double(milliseconds));
}

int64_t DateTime::ToUnixMilliseconds() const {
    return ticks_ / TimeSpan::TicksPerMillisecond - unixTicks / TimeSpan::TicksPerMillisecond;
}

DateTime DateTime::ToLocalTime() const { return Shifted(*this, ZoneOffset(*this)); }
DateTime DateTime::ToUniversalTime() const { return Shifted(*this, -ZoneOffset(Shifted(*this, -ZoneOffset(*this)))); }

int DateTime::DaysInMonth(int year, int month) {
    if (!IsWithin(year, 1, 9999) || !IsWithin(month, 1, 12))
        throw std::out_of_range(Format("there is no month {0}-{1:D2}", year, month));
    return int(unsigned((chrono::year(year) / month / chrono::last).day()));
}

int DateTime::Year() const { return int(CalendarDay(*this).year()); }
int DateTime::Month() const { return int(unsigned(CalendarDay(*this).month())); }
int DateTime::Day() const { return int(unsigned(CalendarDay(*this).day())); }

DateTime DateTime::AddTicks(int64_t ticks) const { return DateTime(ticks_ + std::min(ticks, lastTick + 1)); }

DateTime DateTime::AddMonths(int count) const {
    const int64_t months = int64_t(Year()) * 12 + Month() - 1 + count;
    const int year = int(months / 12);
    const int month = int(months % 12) + 1;
    return DateTime(year, month, std::min(Day(), DaysInMonth(year, month))) + TimeOfDay();
}

}
