#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// Lets the player pick a group.
class ChangeGroupAssist {
public:
    /// The one that leads on to the group's profile pictures. It tells whether the picture has changed, and to which.
    /// There is no list of groups yet: it is that of the leader card.
    static void Open(bool isCancellable, const Delegate<void(bool isChanged, int profileCode)>& callback);
};

}
