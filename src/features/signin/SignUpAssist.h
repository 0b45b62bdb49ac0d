#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// Turns a guest into a member.
class SignUpAssist {
public:
    static void Open(const Delegate<void(bool isSignedUp)>& callback) { NotBuilt("Signing up", callback, false); }
    static void OpenServerErrorPopup(const Delegate<void()>& callback) { NotBuilt("Signing up", callback); }
};

}
