#pragma once

#include "features/signin/SNSLoginResult.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// Leads the player through signing in to the maker's account, or creating one.
class TolvanAccountAssist {
public:
    enum class STATE { SELECT_LOGIN_TYPE };

    struct PopupResult {
        enum class STATE { SUCCESS, FAILED };

        STATE state = STATE::FAILED;
        SNSLoginResult snsLoginResult;

        bool HasTolvanAccountData() const { return bool(snsLoginResult.tolvanResult); }
    };

    static void Open(STATE, bool /*isNeedConversion*/, bool /*isInLobby*/,
                     const Delegate<void(const PopupResult&)>& callback) {
        NotBuilt("The Tolvan account", callback, PopupResult());
    }
};

}
