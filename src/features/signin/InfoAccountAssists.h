#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// Asks which kind of account the player wants to link.
class InfoLoginAssist {
public:
    enum class ACCOUNT_TYPE { RegularTolvanAccount, RegularGoogle, RegularFacebook, RegularApple };
    using Callback = Delegate<void(bool isConfirmed, ACCOUNT_TYPE type)>;

    static void Open(bool /*isSignIn*/, const Callback& callback) {
        NotBuilt("Linking an account", callback, false, ACCOUNT_TYPE());
    }
};

/// Asks whether to log out, and tells of which kind of account.
class InfoLogoutAssist {
public:
    static void Open(const InfoLoginAssist::Callback& callback) {
        NotBuilt("Logging out", callback, false, InfoLoginAssist::ACCOUNT_TYPE());
    }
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
