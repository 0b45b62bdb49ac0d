#include "features/signin/SignInService.h"

#include "features/goods/ProvideControl.h"
#include "features/signin/CreateUserAssist.h"
#include "features/signin/LoginAssist.h"
#include "features/signin/PlatformSignIn.h"
#include "features/signin/SequentialLoginAssist.h"
#include "features/signin/TitleLoginAssist.h"
#include "features/signin/TolvanAccountAssist.h"
#include "features/signin/TolvanAccountControl.h"
#include "features/signin/account/InfoLoginAssists.h"
#include "features/signin/account/LeaveAssist.h"

namespace kestrava {

using enum SNSPlatformType;

void SignInService::Choose(LOGIN_INDEX preselected, const Delegate<void(LOGIN_INDEX)>& callback) {
    TitleLoginAssist::Open(callback, preselected);
}

void SignInService::SignInAsMember(const Answered& callback) { LoginAssist::OpenLogin(false, callback); }

void SignInService::OpenTolvanAccount(bool isConversion, bool isInLobby, const OnTolvanAccount& callback) {
    TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, isConversion, isInLobby, callback);
}

void SignInService::CreateUser(SNSPlatformType platform, const std::string& token, const Answered& callback) {
    CreateUserAssist::Open(callback, AuthProvider::GUEST, platform, token);
}

void SignInService::ChooseLink(const OnAccountType& callback) { InfoLoginAssist::Open(true, callback); }
void SignInService::AskToLogOut(const OnAccountType& callback) { InfoLogoutAssist::Open(callback); }
void SignInService::Leave(const Answered& callback) { LeaveAssist::Open(LoginControl::IsMembership(), callback); }

void SignInService::SignIn(SNSPlatformType platform, const SNSLoginCallback& callback) {
    if (platform == GOOGLE) GoogleSignInControl::OnSignIn(callback);
    else if (platform == FACEBOOK) FacebookControl::OnSignIn(callback);
    else AppleLoginControl::Open(false, callback);
}

void SignInService::Resume(SNSPlatformType platform, const SNSLoginCallback& callback) {
    if (platform == GOOGLE) GoogleSignInControl::OnSignInSilently(callback);
    else if (platform == TOLVAN_ACCOUNT) TolvanAccountControl::Resume(callback);
    else SignIn(platform, callback);
}

void SignInService::SignOut(SNSPlatformType platform) {
    if (platform == GOOGLE) GoogleSignInControl::OnSignOut();
    else if (platform == FACEBOOK) FacebookControl::OnSignOut();
    else if (platform == APPLE) AppleLoginControl::Close();
    else if (platform == TOLVAN_ACCOUNT) TolvanAccountControl::DeleteTolvanAccountData();
}

void SignInService::CleanUp(SNSPlatformType platform) {
    if (platform == GOOGLE) {
        return GoogleSignInControl::OnSignInSilently([](const SNSLoginResult& result) {
            if (result.Token()) GoogleSignInControl::OnSignOut();
        });
    }
    if (platform == FACEBOOK && !FacebookControl::IsSignIn()) return;
    if (platform == APPLE && !AppleLoginControl::IsLogined) return;
    SignOut(platform);
}

void SignInService::RenewTolvanToken(const OnToken& callback) {
    TolvanAccountControl::RefreshAccessToken(true, [callback](bool isRenewed) {
        callback(isRenewed ? std::optional(TolvanAccountControl::GetToken()) : std::nullopt);
    });
}

void SignInService::LoginAuto(const LoginControl::LoginCallback& callback) { LoginControl::LoginAuto(callback); }

void SignInService::LoginAsGuest(const LoginControl::LoginCallback& callback) { LoginControl::LoginAsGuest(callback); }

void SignInService::LoginSNS(SNSPlatformType platform, const SNSLoginResult& result,
                             const LoginControl::LoginCallback& callback) {
    LoginControl::LoginSNS(platform, result, false, callback);
}

void SignInService::Connect(SNSPlatformType platform, const std::string& account, const std::string& token,
                            const LoginControl::Callback& callback) {
    LoginControl::ConnectSNS(platform, account, token, callback);
}

void SignInService::ClearAccount() { LoginControl::ClearAccount(true); }
void SignInService::EnterQueue(const Answered& callback) { LoginControl::SequentialLogin(callback); }
void SignInService::WaitInQueue(const Answered& callback) { SequentialLoginAssist::Open(callback); }

LOGIN_INDEX KindOf(SNSPlatformType platform) {
    using enum LOGIN_INDEX;
    return std::array{Google, Facebook, Apple, TolvanAccount}.at(size_t(platform));
}

void ShowLoginRewards(const Rewards& rewards, const Delegate<void()>& next) {
    if (rewards.empty()) return next();
    constexpr PopupTexts texts{.icon = 30121001, .title = 30122001, .message = 15, .ok = 30124001};
    ProvideControl::Grant(rewards, ProvideControl::Param::Of(texts), [next](bool) { next(); });
}

}
