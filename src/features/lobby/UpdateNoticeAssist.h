#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// What is new in the game.
class UpdateNoticeAssist {
public:
    /// The check box hides it for the rest of the day.
    static void Open(bool /*isForce*/, bool /*showsCheckBox*/, const Delegate<void()>& callback) {
        NotBuilt("The update notice", callback);
    }
};

}
