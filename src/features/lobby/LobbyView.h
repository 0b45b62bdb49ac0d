#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The screen from which the player sets out.
class LobbyView {
public:
    static void SetMenuButton(bool /*isShown*/) { NotBuilt("The lobby"); }
};

}
