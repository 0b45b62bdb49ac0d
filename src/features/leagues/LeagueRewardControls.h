#pragma once

#include "foundation/NotBuilt.h"
#include "world/schema/LeagueRows.h"

namespace kestrava {

/// What a place in the weekly league brings.
class LeagueWeeklyRewardControl {
public:
    static Ptr<LeagueWeeklyRewardData> FindDetailInfo(LeagueWeeklyClass, int /*rank*/) {
        NotBuilt("The rewards of the weekly league");
        return {};
    }
};

/// The same for the arena.
class ArenaRewardControl {
public:
    static Ptr<ArenaRewardData> FindDetailInfo(int /*rank*/) {
        NotBuilt("The rewards of the arena");
        return {};
    }
};

}
