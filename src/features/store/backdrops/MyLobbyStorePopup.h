#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

struct MyLobbyStorePopup {
    static void Open(const Delegate<void()>& closed) { NotBuilt("The backdrop store", closed); }
};

struct MyLobbyStoreDetailPopup {
    static void Open(int16_t, const Delegate<void(bool)>& closed) { NotBuilt("The backdrop store", closed, false); }
};

}
