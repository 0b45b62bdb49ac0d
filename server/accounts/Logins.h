#pragma once

#include "server/base/Context.h"

namespace serving {

enum class Provider { Guest, Membership };

/// A deed: the player has signed in.
struct SignedIn {
    int64_t lastTime = 0;  // before this one
};

/// The names and passwords that players sign in with. A login's number is also that of its player.
class Logins {
public:
    struct Guest {
        std::string userID, password;

        static Guest Invent();
        Json Wire() const;
    };

    explicit Logins(Context& context) : context_(context) {}

    int64_t Add(const Guest& guest);
    /// Whose login it is; refuses alike when there is none and when the password is wrong.
    int64_t Verify(const std::string& userID, const std::string& password,
                   Code refusal = Code::NOT_EXIST_AUTH_INFO) const;
    /// To an e-mail address and a chosen password.
    void Change(int64_t login, const std::string& email, const std::string& password);

    /// A new login for a player who gives up a link. It takes the place of the old one only when it is confirmed.
    Guest OfferGuest(int64_t login);
    bool ConfirmGuest(int64_t login);

private:
    Context& context_;
};

}
