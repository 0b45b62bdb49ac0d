#pragma once

#include "client/records/EventRecords.h"
#include "orrery/base/time/DateTime.h"

namespace kestrava {

class AttendanceEntry;
class ComebackAttendanceEntry;

/// Which days of the month the player has taken, and the gifts for coming back.
class AttendanceSystemControl {
public:
    using Callback = Delegate<void(int code)>;
    using CheckAttendanceCallback = Delegate<void(int code, const Rewards& rewards)>;

    struct AttendanceItem {
        Ptr<AttendanceEntry> Data;  // absent when the table lacks that day
        bool IsTakeReward = false;
    };
    struct ComebackAttendanceItem {
        Ptr<ComebackStatus> status;
        Ptr<ComebackAttendanceEntry> Data;
        Rewards ProvideList;  // what has just been taken
    };

    static inline PerRun<bool> IsOpened;
    static inline PerRun<int> ConsecutiveCount;
    static inline PerRun<DateTime> LastOpenTime;  // when the calendar was last due
    static inline PerRun<Ptr<ComebackAttendanceItem>> ComebackItem;
    static inline PerRun<DateTime> ComebackLastOpenTime;

    static void Open();
    static void Close();
    static void OpenList(const AttendanceInfo& info);
    static Ptr<AttendanceItem> Find(int day);
    static bool IsTakeReward();  // today's

    static void GetAttendanceInfo(Callback callback);
    /// Takes today's reward. The cards under that tag go into the book.
    static void CheckAttendance(CheckAttendanceCallback callback, std::string tag);
    /// -1000 without a call when the server has announced nothing.
    static void ComebackAttendanceGetAndTake(Callback callback);
};

}
