#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// Asks for the name and password of a membership or an account, and signs in with them.
class LoginAssist {
public:
    static void OpenLogin(bool /*isTolvanAccount*/, const Delegate<void(bool isSuccess)>& callback) {
        NotBuilt("Signing in with a password", callback, false);
    }
};

}
