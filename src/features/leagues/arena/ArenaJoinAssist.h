#pragma once

#include "client/records/LeagueRecords.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// Entering the arena.
class ArenaJoinAssist {
public:
    static void Open(const Delegate<void(bool, int, std::optional<ArenaWeeklyClass>)>& callback) {
        callback(false, -14015, {});
    }
};

}
