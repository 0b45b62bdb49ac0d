#pragma once

#include "client/records/PlayerRecords.h"
#include "features/signin/SNSLoginResult.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// Asks a new player for a nickname, and creates the account.
class CreateUserAssist {
public:
    static void Open(const Delegate<void(bool isCreated)>& callback, AuthProvider, SNSPlatformType,
                     const std::string& /*idToken*/) {
        NotBuilt("Creating a player", callback, false);
    }
};

}
