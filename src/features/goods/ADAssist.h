#pragma once

#include "features/goods/ADControl.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// Shows an advertisement, and grants what the player gets for it.
class ADAssist {
public:
    static void Open(ADControl::AD_TYPE, int /*popupCode*/, const Delegate<void(bool)>& callback) {
        NotBuilt("Advertising", callback, false);
    }
};

}
