#pragma once

#include "client/records/PlayerRecords.h"

namespace kestrava {

enum class SNSPlatformType { NONE = -1, GOOGLE, FACEBOOK, APPLE, TOLVAN_ACCOUNT };

constexpr bool IsPlatform(SNSPlatformType type) {
    return type >= SNSPlatformType::GOOGLE && type <= SNSPlatformType::TOLVAN_ACCOUNT;
}

/// What analytics call it.
constexpr std::string_view WordFor(SNSPlatformType type) {
    constexpr std::string_view words[] = {"google", "facebook", "apple", "tolvanAccount"};
    return IsPlatform(type) ? words[int(type)] : "guest";
}

/// What the maker's account service knows of an account.
struct TolvanAccountInfo {
    std::string id, user_id, email, birth_year;
    int gender = 0;
    bool mailing = false, is_linked = false;
    int enable_reward = 0;  // 1 while the gift for linking waits
    RECORD(id, user_id, email, birth_year, gender, mailing, is_linked, enable_reward)
};

/// What one sign-in service has answered. Exactly one of its parts is there.
struct SNSLoginResult {
    struct Google {
        bool isSuccess = false;
        std::string idToken, email;
        bool isUserCancel = false;
    };
    struct Facebook {
        bool isSuccess = false;
        std::string accessToken, id, email, name;
        bool isCancel = false;

        const std::string& GetAccount() const { return email.empty() ? id : email; }
    };
    struct Apple {
        struct Credential {
            std::string identityToken, authorizationCode;
        };

        bool isSuccess = false;
        std::string userId, error;
        Credential appleIdCredential;
        std::string passwordCredential;
        std::string accountCode, accessToken;  // the login that the game's server has given this user

        std::string GetAuthorizationCode() const { return isSuccess ? appleIdCredential.authorizationCode : ""; }
        std::string GetIdentityToken() const { return isSuccess ? appleIdCredential.identityToken : ""; }
        void SetCodeNToken(std::string code, std::string token) {
            accountCode = std::move(code);
            accessToken = std::move(token);
        }
        bool HasLoginInfo() const { return !accountCode.empty() && !accessToken.empty(); }
    };
    struct TolvanAccount : TolvanAccountInfo {
        bool isSuccess = false;
        std::string token;
        bool isNeedEmailVerify = false, isIncorrectIDorPassword = false;
        bool isCreateAccount = false, isRestartSystem = false;
    };

    Ptr<Google> googleResult;
    Ptr<Facebook> facebookResult;
    Ptr<Apple> appleResult;
    Ptr<TolvanAccount> tolvanResult;

    bool HasTolvanAccountData() const { return bool(tolvanResult); }
    /// The token by which the server knows the account. Absent when the sign-in has failed.
    std::optional<std::string> Token() const {
        if (googleResult && googleResult->isSuccess) return googleResult->idToken;
        if (facebookResult && facebookResult->isSuccess) return facebookResult->accessToken;
        if (appleResult && appleResult->isSuccess) return appleResult->GetIdentityToken();
        if (tolvanResult && tolvanResult->isSuccess) return tolvanResult->token;
        return {};
    }
};

using SNSLoginCallback = Delegate<void(const SNSLoginResult& result)>;

}
