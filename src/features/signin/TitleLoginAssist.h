#pragma once

#include "app/frame/NotBuiltNotice.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

enum class LOGIN_INDEX { Membership, Google, Guest, Facebook, Apple, TolvanAccount, None };

/// Lets the player choose a way to sign in.
class TitleLoginAssist {
public:
    static void Open(Delegate<void(LOGIN_INDEX chosen)> callback, LOGIN_INDEX /*toggleIndex*/) {
        ShowNotBuilt("Signing in", [callback] { callback(LOGIN_INDEX::None); }, 630000129);
    }
};

}
