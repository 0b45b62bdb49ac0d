#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// Shows what the classes of the weekly league pay.
class LeagueRewardInfoAssist {
public:
    static void Open(const Delegate<void()>& callback) { NotBuilt("The rewards of the league", callback); }
};

}
