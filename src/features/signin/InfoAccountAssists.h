#pragma once

#include "features/signin/SignInChoices.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// Asks which kind of account the player wants to link.
class InfoLoginAssist {
public:
    static void Open(bool /*isSignIn*/, const OnAccountType& callback) {
        NotBuilt("Linking an account", callback, false, ACCOUNT_TYPE());
    }
};

/// Asks whether to log out, and tells of which kind of account.
class InfoLogoutAssist {
public:
    static void Open(const OnAccountType& callback) { NotBuilt("Logging out", callback, false, ACCOUNT_TYPE()); }
};

/// Deletes the player, after asking.
class LeaveAssist {
public:
    static void Open(bool /*isRegular*/, const Delegate<void(bool isDeleted)>& callback) {
        NotBuilt("Deleting a player", callback, false);
    }
};

/// Lets the player edit the details of the maker's account.
class TolvanAccountInfoUpdateAssist {
public:
    static void Open(const Delegate<void()>& callback) { NotBuilt("The Tolvan account", callback); }
};

}
