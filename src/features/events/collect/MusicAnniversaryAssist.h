#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// Tells for which anniversaries a song gives a bonus today.
class MusicAnniversaryAssist {
public:
    static void Open(int16_t /*musicCode*/, const Delegate<void()>& callback) {
        NotBuilt("The anniversaries", callback);
    }
};

}
