#pragma once

#include "features/signin/SNSLoginResult.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

using SNSLoginCallback = Delegate<void(const SNSLoginResult& result)>;

/// Signing in with Google.
class GoogleSignInControl {
public:
    static inline bool IsOpened = false;      // its own screen is in front
    static inline bool ForceRefresh = false;  // the next sign-in fetches a fresh token

    static void OnSignIn(const SNSLoginCallback& callback) {
        NotBuilt("Signing in with Google", callback, SNSLoginResult{.googleResult = New<SNSLoginResult::Google>()});
    }
    static void OnSignInSilently(const SNSLoginCallback& callback) { OnSignIn(callback); }
    static void OnSignOut() { NotBuilt("Signing out of Google"); }
};

/// Signing in with Facebook.
class FacebookControl {
public:
    static inline bool IsOpened = false;
    static inline bool IsSignIn = false;

    static void OnSignIn(const SNSLoginCallback& callback, bool /*forceRefresh*/ = false) {
        NotBuilt("Signing in with Facebook", callback,
                 SNSLoginResult{.facebookResult = New<SNSLoginResult::Facebook>()});
    }
    static void OnSignOut() { NotBuilt("Signing out of Facebook"); }
};

/// Signing in with Apple.
class AppleLoginControl {
public:
    static inline bool IsLogined = false;

    static void Open(bool /*isAutoLogin*/, const SNSLoginCallback& callback) {
        NotBuilt("Signing in with Apple", callback, SNSLoginResult{.appleResult = New<SNSLoginResult::Apple>()});
    }
    static void Close(bool /*isDeleteLocalID*/ = false) { NotBuilt("Signing out of Apple"); }
};

}
