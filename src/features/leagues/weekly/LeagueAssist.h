#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The weekly league.
class LeagueAssist {
public:
    enum class TYPE { WeeklyLeague, KestRavaLeague, Arena };
    static void Open(TYPE, const Delegate<void()>& callback = {}) { NotBuilt("The league", callback); }
};

}
