#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The player's places in the weekly league and in the star league. Others play too, so each screen that shows them
/// shows what is known, and calls `Renew`.
class Standings {
public:
    /// Fetches both, but for what has only just come. A failure is kept from the player, and the old standing stays.
    static void Renew(Delegate<void()> done);

    enum class League { Weekly, Stars };
    /// Fetches one of them in any case, as quietly, for a caller that goes on by whether it has come.
    static void Fetch(League league, Delegate<void(int code)> done);
};

}
