#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// Keeps the player company while the server has no room.
class SequentialLoginAssist {
public:
    static inline bool IsOpened = false;

    static void Open(const Delegate<void(bool mayLogIn)>& callback) { NotBuilt("The login queue", callback, false); }
    static void Close() { IsOpened = false; }
};

}
