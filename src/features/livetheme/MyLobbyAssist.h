#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// Lets the player decorate the lobby.
class MyLobbyAssist {
public:
    static void EventBannerOpenBgStore(const Delegate<void()>& callback) { NotBuilt("The backdrop store", callback); }
};

}
