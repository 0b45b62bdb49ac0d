#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

struct MissionInfo;

/// The missions of events.
class EventMissionControl {
public:
    /// Takes over what the server has announced. The title is empty unless the reward is ready.
    static std::string GetTitleAndRefreshMissionInfo(const MissionInfo&) {
        NotBuilt("Progress of the missions of events");
        return "";
    }
};

}
