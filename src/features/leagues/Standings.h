#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The player's places in the weekly league and in the star league. Others play too, so each screen that shows them
/// begins with `Renew`.
class Standings {
public:
    /// Fetches both, but for what has only just come. Where the server does not answer, the old one stays.
    static void Renew(Delegate<void()> done);
};

}
