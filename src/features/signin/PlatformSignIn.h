#pragma once

#include "features/signin/SNSLoginResult.h"
#include "orrery/scene/Task.h"

// Each of the three talks to its company's library through one small class. Those of this build can't reach their
// service, and fail at once; a port to a phone, or a test, puts its own in their place.

namespace kestrava {

/// Signing in with Google.
class GoogleSignInControl {
public:
    /// It always asks for the e-mail address and an id token.
    struct Configuration {
        std::string web_client_id;
        bool forceTokenRefresh = false;
    };
    struct Client {
        enum class Outcome { Faulted, Cancelled, SignedIn };
        using Callback = Delegate<void(Outcome, std::string email, std::string idToken)>;

        virtual ~Client() = default;
        virtual void SignIn(const Configuration&, bool /*isSilent*/, Callback callback) {
            callback(Outcome::Faulted, "", "");
        }
        virtual void SignOut() {}
        virtual void Disconnect() {}
    };

    static inline PerRun<Ptr<Client>> client{&New<Client>};
    static inline PerRun<bool> IsOpened;  // its own screen is in front

    static void OnSignIn(SNSLoginCallback callback) { SignIn(false, std::move(callback)); }
    static void OnSignInSilently(SNSLoginCallback callback) { SignIn(true, std::move(callback)); }
    static void OnSignOut() { client->SignOut(); }
    static void OnDisconnect() { client->Disconnect(); }  // takes the grant back
    static bool ForceRefresh();                           // the next sign-in fetches a fresh token
    static void SetForceRefresh(bool isForced);
    static Configuration GetConfiguration();

private:
    static void SignIn(bool isSilent, SNSLoginCallback callback);
};

/// Signing in with Facebook.
class FacebookControl {
public:
    struct MyFacebookInfo {
        bool isSuccess = false;
        std::string id, email, name;
    };
    struct Sdk {
        struct Answer {
            std::string error, rawResult;
            bool isCancelled = false;
        };
        using Callback = Delegate<void(const Answer&)>;

        virtual ~Sdk() = default;
        virtual void Init(Delegate<void()> initialised) { initialised(); }
        virtual void ActivateApp() {}
        virtual void LogIn(std::vector<std::string> /*permissions*/, Callback callback) { callback({"no service"}); }
        virtual void LogOut() {}
        virtual void Get(std::string /*query*/, Callback callback) { callback({"no service"}); }

        std::string accessToken, userId;  // empty while nobody is logged in
    };

    static inline PerRun<Ptr<Sdk>> sdk{&New<Sdk>};
    static inline PerRun<bool> IsOpened;

    static void Init();
    static void OnSignIn(SNSLoginCallback callback);
    static void OnSignOut();
    static bool IsSignIn() { return !sdk->accessToken.empty(); }
    static std::string GetUserUniqueID() { return IsSignIn() ? sdk->userId : ""; }

private:
    static void HandleResult(const Sdk::Answer& answer);
    static void GetFacebookEmail();
    static void OnGetMyFacebookInfo(const Sdk::Answer& answer);
    static void HandOverSuccess();
};

/// Signing in with Apple. Without a manager, as here, it is switched off.
class AppleLoginControl {
public:
    struct AuthManager {
        enum class CredentialState { Revoked, Authorized, NotFound, Transferred };
        using OnError = Delegate<void(std::string description)>;
        using OnSignedIn = Delegate<void(std::string userId, SNSLoginResult::Apple::Credential, std::string password)>;

        virtual ~AuthManager() = default;
        virtual void LoginWithAppleId(OnSignedIn signedIn, OnError failed) = 0;  // with full name and e-mail address
        virtual void GetCredentialState(const std::string& userId, Delegate<void(CredentialState)>, OnError failed) = 0;
        virtual void Update() = 0;  // hands over what has come

        Delegate<void()> credentialsRevoked;
    };

    static constexpr const char* APPLESIGNIN_NEED_IOS13 = "NEED_IOS13";
    static constexpr const char* AppleUserIdKey = "dovmfdbwjdkdlel";

    static inline PerRun<Ptr<AuthManager>> mAppleAuthManager;
    static inline PerRun<bool> IsOpened, IsLogined, IsAddCallback;

    static void Open(bool isAutoLogin, SNSLoginCallback callback);
    static void Close(bool /*isDeleteLocalID*/ = false) { IsOpened = false; }
    static void AutoLogin(SNSLoginCallback callback);
    static void Login(SNSLoginCallback callback, std::string withoutDescription = "");
    static Task AddLisner();
    static void Update();  // each frame
    static void RevokedCredential();
    static bool IsSystemTooOld(const SNSLoginResult& result);

private:
    static bool IsReady(const SNSLoginCallback& callback);
    static void Complete(const SNSLoginCallback& callback, SNSLoginResult::Apple result);
    static void Fail(const SNSLoginCallback& callback, std::string error);
};

}
