#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// What the star league pays.
class RozaVoraruRewardAssist {
public:
    static void Open(const Delegate<void(bool)>& callback) { NotBuilt("The rewards", callback, false); }
};

}
