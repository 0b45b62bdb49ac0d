#pragma once

#include "app/frame/NotBuiltNotice.h"
#include "features/signin/SignInChoices.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// Lets the player choose a way to sign in.
class TitleLoginAssist {
public:
    static void Open(Delegate<void(LOGIN_INDEX chosen)> callback, LOGIN_INDEX /*toggleIndex*/) {
        ShowNotBuilt("Signing in", [callback] { callback(LOGIN_INDEX::None); }, 630000129);
    }
};

}
