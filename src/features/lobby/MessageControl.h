#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The messages that the player has got.
class MessageControl {
public:
    static inline bool IsOpened = false;
    static inline bool IsNewMark = false;
    static inline bool IsOpenMessagePopup = false;  // the player has looked, and nothing has come since

    static void GetMessageList(bool /*isForce*/, const Delegate<void(int code)>& callback) {
        NotBuilt("Fetching messages", callback, -1);
    }
};

}
