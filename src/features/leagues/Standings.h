#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The player's places in the weekly league and in the star league. Others play too, so each screen that shows them
/// begins with `Renew`.
class Standings {
public:
    enum class Manner { Awaited, InBackground };

    /// Fetches both, but for what has only just come. In the background a failure is kept from the player, and the old
    /// standing stays.
    static void Renew(Delegate<void()> done, Manner manner = Manner::Awaited);
};

}
