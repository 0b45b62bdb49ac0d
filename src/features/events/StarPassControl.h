#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

struct MissionInfo;

/// The season pass.
class StarPassControl {
public:
    /// Takes over what the server has announced. The title is empty unless the reward is ready.
    static std::string GetTitleAndRefreshMissionInfo(const MissionInfo&) {
        NotBuilt("Progress of the season pass");
        return "";
    }
};

}
