#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

struct MissionInfo;

/// The missions of the day and the week.
class MissionControl {
public:
    /// Takes over what the server has announced. The title is empty unless the reward is ready.
    static std::string GetTitleAndRefreshMissionInfo(const MissionInfo&) {
        NotBuilt("Progress of the missions of the day and the week");
        return "";
    }
};

}
