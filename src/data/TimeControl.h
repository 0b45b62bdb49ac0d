#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/time/DateTime.h"

namespace kestrava {

class NetworkHandler;

/// The one clock of the game's rules: the server's time when it was last asked, and what has passed since.
/// Until the first answer dates are the least one, milliseconds are -1 and days 0.
class TimeControl {
public:
    using Callback = Delegate<void(const NetworkHandler& handler)>;

    static void Open(Callback callback);
    static void Close();
    static bool IsOpened();
    /// Asks the server, and goes on as before until it answers. Only the answer to the latest call counts; in a network
    /// test a failure opens no popup.
    static void Refresh(Callback callback, bool isNetworkTest);
    static bool IsSynced();
    static void Update();

    // The same throughout a frame.
    static DateTime CurrentTime();
    static int64_t CurrentTimeMs();
    static int64_t CurrentLocalTimeMs();  // since the answer
    static int64_t CurrentDay() { return CurrentTime().DayNumber(); }
    static int CurrentDayOfMonth() { return IsSynced() ? CurrentTime().Day() : 0; }
    static int CurrentDayOfWeek() { return IsSynced() ? int(CurrentTime().DayOfWeek()) : 0; }
    // With the month and the year.
    static bool IsToday(DateTime time) { return time.Date() == CurrentTime().Date(); }
    static bool IsThisMonth(DateTime time);

    // Read anew at each call.
    static DateTime RealTime();
    static int64_t RealTimeMs();
    static int64_t RealLocalTimeMs();
    static int64_t RealDay() { return RealTime().DayNumber(); }
    static int RealDayOfMonth() { return IsSynced() ? RealTime().Day() : 0; }
    static int RealDayOfWeek() { return IsSynced() ? int(RealTime().DayOfWeek()) : 0; }
    /// By the device's clock: it parts from RealTime when that clock is changed, or the machine has slept.
    static DateTime RealTimeBySystem();

    /// Strictly between the two Unix times. An end of 0 is always true, and leaves `remainTime` alone.
    static bool WithinPeriod(int64_t start, int64_t end, TimeSpan& remainTime);

    // For the player (TimeControlTexts.cpp): how each language writes dates. The rules go by the server's calendar, but
    // a time of day is always that of the player's own clock.
    static std::string ShortDate(DateTime day);    // "Dec 31"
    static std::string LongDate(DateTime day);     // "Dec 31, 2026"
    static std::string Birthday(DateTime day);     // in no language with a year
    static std::string MonthName(DateTime month);  // "January", "1月"
    static std::string YearName(DateTime year);    // "2026", "2026年"
    static std::string Period(DateTime firstDay, DateTime lastDay);
    static DateTime OnPlayersClock(DateTime time);
    static std::string TimeFormat(DateTime time);   // "Dec 31, 3:30 PM"
    static std::string ClockFormat(DateTime time);  // "Dec 31, 3:30:09 PM"
    static std::string TimeOfDay(DateTime time);    // "3:30 PM"
    /// "Until Dec 31, 3:00 PM", or with `notUseTextFormat` the date alone. An end at midnight is the day before.
    static std::string EndTimeFormat(DateTime time, bool notUseTextFormat = false, bool engTurmEnd = false);
    static std::string TermFormat(DateTime start, DateTime end);  // "Dec 24 – Dec 31, 3:00 PM"
    static std::string GetTimeString(TimeSpan remaining);         // "2d 3h"; empty below a minute
    // 202506 is the first of June 2025; what is no month is the least date.
    static DateTime IntConvertToDate(int yyyymm) { return StringConvertToDate(std::to_string(yyyymm)); }
    static DateTime StringConvertToDate(std::string_view yyyymm);
};

}
