#pragma once

#include "foundation/NotBuilt.h"
#include "orrery/base/DateTime.h"

#include <map>

namespace kestrava {

/// What the player has bought, and what is still to be had.
class StoreControl {
public:
    /// How many of each limited offer are left; absent while the store is closed.
    static inline std::optional<std::map<int16_t, int64_t>> LimitedCountMap;
    static inline DateTime LastCallTime;  // when the server last said so

    static int64_t FindLimitedCount(int16_t code) {
        return LimitedCountMap && LimitedCountMap->contains(code) ? LimitedCountMap->at(code) : 0;
    }

    static void GetMembership(const Delegate<void(int code)>& callback) { NotBuilt("Memberships", callback, -1); }
};

}
