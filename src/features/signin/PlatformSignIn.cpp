#include "features/signin/PlatformSignIn.h"

#include "app/view/ViewControl.h"
#include "features/signin/LoginControl.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "native/SystemControl.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/files/Settings.h"

namespace kestrava {

namespace {

constexpr const char* forceRefreshKey = "lcharhfowtpkar";

// Of two sign-ins at once, only the later caller is answered.
PerRun<SNSLoginCallback> googleCaller, facebookCaller;
PerRun<bool> isFacebookInit;
PerRun<std::optional<FacebookControl::MyFacebookInfo>> myFacebookInfo;

void HandOver(SNSLoginResult::Facebook result) {
    FacebookControl::IsOpened = false;
    std::exchange(facebookCaller, nullptr)({.facebookResult = New<SNSLoginResult::Facebook>(std::move(result))});
}

}

bool GoogleSignInControl::ForceRefresh() { return Preferences::GetInt(forceRefreshKey) == 1; }
void GoogleSignInControl::SetForceRefresh(bool isForced) { Preferences::SetInt(forceRefreshKey, isForced); }

GoogleSignInControl::Configuration GoogleSignInControl::GetConfiguration() {
    return {Settings::Text("account.webClient"), ForceRefresh()};
}

void GoogleSignInControl::SignIn(bool isSilent, SNSLoginCallback callback) {
    using enum Client::Outcome;
    googleCaller = std::move(callback);
    IsOpened = true;
    client->SignIn(GetConfiguration(), isSilent, [](Client::Outcome outcome, std::string email, std::string idToken) {
        IsOpened = false;
        SNSLoginResult::Google result{.isUserCancel = outcome == Cancelled};
        if (outcome == SignedIn) result = {true, std::move(idToken), std::move(email)};
        std::exchange(googleCaller, nullptr)({.googleResult = New<SNSLoginResult::Google>(result)});
        if (outcome == Faulted) SetForceRefresh(false);
    });
}

void FacebookControl::Init() {
    if (isFacebookInit) return;
    sdk->Init([] {
        isFacebookInit = true;
        sdk->ActivateApp();
    });
}

void FacebookControl::OnSignIn(SNSLoginCallback callback) {
    Init();
    facebookCaller = std::move(callback);
    IsOpened = true;
    if (!IsSignIn()) sdk->LogIn({"public_profile", "email"}, &HandleResult);
    else if (myFacebookInfo) HandOverSuccess();
    else GetFacebookEmail();
}

void FacebookControl::OnSignOut() {
    if (IsSignIn()) sdk->LogOut();
}

void FacebookControl::HandleResult(const Sdk::Answer& answer) {
    IsOpened = false;
    if (answer.error.empty() && !answer.isCancelled && !answer.rawResult.empty()) GetFacebookEmail();
    else HandOver({.isCancel = answer.error.empty() && answer.isCancelled});
}

void FacebookControl::GetFacebookEmail() { sdk->Get("/me?fields=id,name,email", &OnGetMyFacebookInfo); }

// Without a profile the sign-in holds all the same.
void FacebookControl::OnGetMyFacebookInfo(const Sdk::Answer& answer) {
    myFacebookInfo.emplace();
    if (answer.error.empty() && !answer.isCancelled) {
        try {
            const Json me = Json::Parse(answer.rawResult);
            const auto text = [&](const char* key) { return FromJson<std::string>(me[key]); };
            myFacebookInfo = MyFacebookInfo{true, text("id"), text("email"), text("name")};
        } catch (const JsonError& error) {
            Log::Warning(std::string("Facebook's profile cannot be read: ") + error.what());
        }
    }
    HandOverSuccess();
}

void FacebookControl::HandOverSuccess() {
    HandOver({true, sdk->accessToken, myFacebookInfo->id, myFacebookInfo->email, myFacebookInfo->name});
}

void AppleLoginControl::Open(bool isAutoLogin, SNSLoginCallback callback) {
    if (!mAppleAuthManager) return Fail(callback, "Disable APPLE SIGNIN");
    IsOpened = true;
    CoroutineTaskManager::AddTask(AddLisner());
    isAutoLogin ? AutoLogin(callback) : Login(callback);
}

bool AppleLoginControl::IsReady(const SNSLoginCallback& callback) {
    if (IsOpened && mAppleAuthManager) return true;
    Fail(callback, "is not opened. or authmanager is null.");
    return false;
}

void AppleLoginControl::Login(SNSLoginCallback callback, std::string withoutDescription) {
    if (!IsReady(callback)) return;
    const auto signedIn = [callback](std::string userId, SNSLoginResult::Apple::Credential credential,
                                     std::string password) {
        Preferences::SetString(AppleUserIdKey, userId);
        Complete(callback, {true, userId, "", credential, password});
    };
    mAppleAuthManager->LoginWithAppleId(
        signedIn, [=](std::string error) { Fail(callback, error.empty() ? withoutDescription : error); });
}

void AppleLoginControl::AutoLogin(SNSLoginCallback callback) {
    if (!IsReady(callback)) return;
    if (!Preferences::HasKey(AppleUserIdKey)) return Fail(callback, "the stored user id was not found");
    const std::string userId = Preferences::GetString(AppleUserIdKey);
    const auto onState = [=](AuthManager::CredentialState state) {
        switch (state) {
            using enum AuthManager::CredentialState;
        case Authorized: return Complete(callback, {true, userId});
        case Revoked: return Login(callback, "Revoked. > error is empty.");
        case NotFound: return Login(callback, "NotFound > error is empty.");
        default: Fail(callback, "the credential is in an unknown state");
        }
    };
    mAppleAuthManager->GetCredentialState(userId, onState, [callback](std::string error) {
        Log::Warning("Error while trying to get credential state. >> " + error);
        Fail(callback, error.empty() ? "GetCredentialState. > error is empty." : error);
    });
}

void AppleLoginControl::Complete(const SNSLoginCallback& callback, SNSLoginResult::Apple result) {
    callback({.appleResult = New<SNSLoginResult::Apple>(std::move(result))});
}

void AppleLoginControl::Fail(const SNSLoginCallback& callback, std::string error) {
    IsAddCallback = false;
    if (mAppleAuthManager) mAppleAuthManager->credentialsRevoked = nullptr;
    Close(true);
    Complete(callback, {.error = std::move(error)});
}

Task AppleLoginControl::AddLisner() {
    if (mAppleAuthManager) mAppleAuthManager->credentialsRevoked = &RevokedCredential;
    co_await RealSeconds(0.3f);
    IsAddCallback = true;
}

void AppleLoginControl::Update() try {
    if (IsOpened && mAppleAuthManager && IsAddCallback) mAppleAuthManager->Update();
} catch (const std::exception& error) {
    Log::Warning(std::string("AppleLoginControl.Update Exception > ") + error.what());
}

void AppleLoginControl::RevokedCredential() {
    constexpr int withdrawnPopup = 1003;
    if (!LoginControl::IsLogined() || !LoginControl::IsAppleAccount()) return;
    ViewControl::OpenLocalePopup(withdrawnPopup, [](bool) {
        Close(true);
        LoginControl::ClearAccount(true);
        SystemControl::Reset();
    });
}

bool AppleLoginControl::IsSystemTooOld(const SNSLoginResult& result) {
    return result.appleResult && result.appleResult->error == APPLESIGNIN_NEED_IOS13;
}

}
