#pragma once

#include "client/records/PlayerRecords.h"

namespace kestrava {

enum class SNSPlatformType { NONE = -1, GOOGLE, FACEBOOK, APPLE, TOLVAN_ACCOUNT };

/// What one sign-in service has answered. Exactly one of its parts is there.
struct SNSLoginResult {
    struct Google {
        bool isSuccess = false;
        std::string idToken, email;
    };
    struct Facebook {
        bool isSuccess = false;
        std::string accessToken, id, email;

        const std::string& GetAccount() const { return email.empty() ? id : email; }
    };
    struct Apple {
        bool isSuccess = false;
        std::string userId, error, identityToken, authorizationCode;
    };
    struct TolvanAccount {
        bool isSuccess = false;
        std::string token, id, user_id, email, birth_year, gender;
        bool mailing = false, is_linked = false, enable_reward = false;
        bool isCreateAccount = false, isRestartSystem = false, isIncorrectIDorPassword = false;
    };

    Ptr<Google> googleResult;
    Ptr<Facebook> facebookResult;
    Ptr<Apple> appleResult;
    Ptr<TolvanAccount> tolvanResult;
};

}
