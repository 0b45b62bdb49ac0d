#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// Settles the week.
class LeagueRewardAssist {
public:
    static void Open(const Delegate<void(bool)>& callback) { callback(false); }
    static void Close() {}
};

}
