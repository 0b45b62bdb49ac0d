#pragma once

#include "client/records/LobbyRecords.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// Shows an advertisement, and grants what the player gets for it.
class ADAssist {
public:
    static void Open(ADType, int /*popupCode*/, const Delegate<void(bool)>& callback) {
        NotBuilt("Advertising", callback, false);
    }
};

}
