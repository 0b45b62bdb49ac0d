#pragma once

#include "features/signin/SNSLoginResult.h"
#include "features/signin/SignInChoices.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// Leads the player through signing in to the maker's account, or creating one.
class TolvanAccountAssist {
public:
    enum class STATE { SELECT_LOGIN_TYPE };

    using PopupResult = TolvanAccountResult;

    static void Open(STATE, bool /*isNeedConversion*/, bool /*isInLobby*/,
                     const Delegate<void(const PopupResult&)>& callback) {
        NotBuilt("The Tolvan account", callback, PopupResult());
    }
};

}
