#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The messages that the player has got.
class MessageControl {
public:
    static void GetMessageList(bool /*isForce*/, const Delegate<void(int code)>& callback) {
        NotBuilt("Fetching messages", callback, -1);
    }
};

}
