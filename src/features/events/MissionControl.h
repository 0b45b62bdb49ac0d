#pragma once

#include "features/events/MissionTables.h"
#include "orrery/base/time/DateTime.h"

namespace kestrava {

/// The missions of the day and the week. The server counts; what it announces is taken over here.
class MissionControl {
public:
    enum class EVENT_TYPE { Daily, Weekly, Event };
    using Data = OwnMission<MissionEntry>;

    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }

    static inline PerRun<bool> IsNewMark;  // a reward waits

    static void GetMissionList(Delegate<void(int code)> callback);  // 1000 or -1000
    static void GetMissionReward(int64_t progressId, Delegate<void(int code, Rewards)> callback);
    /// Takes over what the server has announced. The title is empty unless the reward is ready.
    static std::string GetTitleAndRefreshMissionInfo(const MissionInfo& pushed);

    static const Data::List* GetDisplayList(EVENT_TYPE type);  // null before the first fetch
    static void Sort();                                        // those that are done go to the end

    /// A mission day runs from 02:00 to 02:00, and a week begins on Monday.
    static void SetTime();
    static DateTime GetEndTime(EVENT_TYPE type) { return endTime_.at(size_t(type)); }  // the least date for events
    static DateTime GetRemainTime(EVENT_TYPE type);                                    // counted from the least date

    static bool IsNew();
    /// Whether a mission has that status, apart from the one for completing all others.
    static bool IsCompleted(EVENT_TYPE type, MISSION_RESULT_TPYE status);

private:
    static void Rebuild(const Records<MissionInfo>& missions);

    static inline PerRun<bool> isOpened_;
    static inline PerRun<std::vector<Data::List>> displayList_;
    static inline PerRun<std::array<DateTime, 3>> endTime_;
};

}
