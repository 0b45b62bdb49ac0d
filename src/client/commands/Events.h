#pragma once

#include "client/commands/Command.h"
#include "client/records/EventRecords.h"

namespace kestrava {

/// The season pass.
class StarPass : ICommand {
public:
    static constexpr Command<Ptr<StarPassStateInfo>()> getPassStatus{"StarPass", "getPassStatus"};
    static constexpr Command<Ptr<StarPassStateInfo>(int16_t changeTierLevel)> buyTier{"StarPass", "buyTier", Plain,
                                                                                      "starPassStatus"};
    static constexpr Command<Records<MissionInfo>()> getMissionList{"StarPass", "getMissionList"};
    static constexpr Command<Rewards(int64_t progressId)> getMissionReward{"StarPass", "getMissionReward", Plain,
                                                                           "reward"};
    static constexpr Command<Rewards(int tier, bool premium)> getTierReward{"StarPass", "getTierReward", Plain,
                                                                            "reward"};
    static constexpr Command<Rewards()> getTierRewardAll{"StarPass", "getTierRewardAll", Plain, "reward"};
};

/// The missions of the day, the week and events.
class Mission : ICommand {
public:
    static constexpr Command<Records<MissionInfo>()> getMissionList{"Mission", "getMissionList"};
    static constexpr Command<Records<MissionInfo>()> getEventMissionList{"Mission", "getEventMissionList"};
    static constexpr Command<Rewards(int64_t progressId)> getMissionReward{"Mission", "getMissionReward", Plain,
                                                                           "reward"};
};

/// Rewards for coming every day, and for coming back.
class Attendance : ICommand {
public:
    static constexpr Command<Ptr<AttendanceInfo>()> getAttendanceInfo{"Attendance", "getAttendanceInfo"};
    static constexpr Command<Rewards()> checkAttendance{"Attendance", "checkAttendance"};
    static Call comebackAttendanceGetAndTake(OnReply<Ptr<ComebackStatus>, Rewards> callback);
};

}
