#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// Lets the player pick a group.
class ChangeGroupAssist {
public:
    /// The one that leads on to the group's profile pictures. It tells whether the picture has changed, and to which.
    static void Open(bool /*isCancellable*/, const Delegate<void(bool isChanged, int profileCode)>& callback) {
        NotBuilt("Choosing a group", callback, false, -1);
    }
};

}
