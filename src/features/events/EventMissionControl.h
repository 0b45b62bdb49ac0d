#pragma once

#include "features/events/MissionTables.h"

namespace kestrava {

class EventEntry;

/// The player's missions in the events that are running.
class EventMissionControl {
public:
    using Data = OwnMission<EventMissionEntry>;

    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }

    static void GetEventMissionList(Delegate<void(int code)> callback);  // 1000 or -1000
    /// Takes over what the server has announced. The title is empty unless the reward is ready.
    static std::string GetTitleAndRefreshMissionInfo(const MissionInfo& pushed);

    static Data::List GetDisplayList(int16_t eventCode) { return mapDisplayList_.value_or(eventCode); }  // by group
    /// A reward waits in that group; 0 stands for any.
    static bool IsNew(int16_t eventCode, int groupCode);
    static bool IsNewLobby();
    static int CountClaimable(const EventEntry& event);

private:
    static inline PerRun<bool> isOpened_;
    static inline PerRun<OrderedMap<int16_t, Data::List>> mapDisplayList_;
};

}
