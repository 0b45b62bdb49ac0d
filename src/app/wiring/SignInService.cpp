#include "app/wiring/SignInService.h"

#include "app/frame/LocaleControl.h"
#include "features/signin/CreateUserAssist.h"
#include "features/signin/LoginAssist.h"
#include "features/signin/SequentialLoginAssist.h"
#include "features/signin/TolvanAccountControl.h"

namespace kestrava {

using enum SNSPlatformType;

static void ResumeTolvanAccount(const SNSLoginCallback& callback) {
    TolvanAccountControl::GetInfo(LoginControl::LoginAccessToken, [callback](Ptr<SNSLoginResult::TolvanAccount> info) {
        if (info) {
            info->isSuccess = true;
            info->token = LoginControl::LoginAccessToken;
        }
        callback({.tolvanResult = info});
    });
}

void SignInService::Choose(LOGIN_INDEX preselected, const Delegate<void(LOGIN_INDEX)>& callback) {
    TitleLoginAssist::Open(callback, preselected);
}

void SignInService::SignInAsMember(const Answered& callback) { LoginAssist::OpenLogin(false, callback); }

void SignInService::OpenTolvanAccount(bool isConversion, const OnTolvanAccount& callback) {
    TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, isConversion, false, callback);
}

void SignInService::CreateUser(SNSPlatformType platform, const std::string& token, const Answered& callback) {
    CreateUserAssist::Open(callback, AuthProvider::GUEST, platform, token);
}

void SignInService::SignIn(SNSPlatformType platform, const SNSLoginCallback& callback) {
    if (platform == GOOGLE) GoogleSignInControl::OnSignIn(callback);
    else if (platform == FACEBOOK) FacebookControl::OnSignIn(callback);
    else AppleLoginControl::Open(false, callback);
}

void SignInService::Resume(SNSPlatformType platform, const SNSLoginCallback& callback) {
    if (platform == GOOGLE) GoogleSignInControl::OnSignInSilently(callback);
    else if (platform == TOLVAN_ACCOUNT) ResumeTolvanAccount(callback);
    else SignIn(platform, callback);
}

void SignInService::SignOut(SNSPlatformType platform) {
    if (platform == GOOGLE) GoogleSignInControl::OnSignOut();
    else if (platform == FACEBOOK) FacebookControl::OnSignOut();
    else if (platform == APPLE) AppleLoginControl::Close();
    else TolvanAccountControl::DeleteTolvanAccountData();
}

void SignInService::CleanUp(SNSPlatformType platform) {
    if (platform == GOOGLE) {
        return GoogleSignInControl::OnSignInSilently([](const SNSLoginResult& result) {
            if (TokenOf(result)) GoogleSignInControl::OnSignOut();
        });
    }
    if (platform == FACEBOOK && !FacebookControl::IsSignIn) return;
    if (platform == APPLE && !AppleLoginControl::IsLogined) return;
    SignOut(platform);
}

void SignInService::RenewTolvanToken(const OnToken& callback) {
    TolvanAccountControl::RefreshAccessToken(true, [callback](bool isRenewed) {
        callback(isRenewed ? std::optional(LoginControl::LoginAccessToken) : std::nullopt);
    });
}

void SignInService::LoginAuto(const LoginControl::LoginCallback& callback) { LoginControl::LoginAuto(callback); }

void SignInService::LoginSNS(SNSPlatformType platform, const SNSLoginResult& result,
                             const LoginControl::LoginCallback& callback) {
    LoginControl::LoginSNS(platform, result, false, callback);
}

void SignInService::ClearAccount() { LoginControl::ClearAccount(true); }
void SignInService::EnterQueue(const Answered& callback) { LoginControl::SequentialLogin(callback); }
void SignInService::WaitInQueue(const Answered& callback) { SequentialLoginAssist::Open(callback); }

LOGIN_INDEX KindOf(SNSPlatformType platform) {
    using enum LOGIN_INDEX;
    return std::array{Google, Facebook, Apple, TolvanAccount}.at(size_t(platform));
}

std::optional<std::string> TokenOf(const SNSLoginResult& result) {
    const auto& [google, facebook, apple, tolvan] = result;
    if (google && google->isSuccess) return google->idToken;
    if (facebook && facebook->isSuccess) return facebook->accessToken;
    if (apple && apple->isSuccess) return apple->identityToken;
    if (tolvan && tolvan->isSuccess) return tolvan->token;
    return {};
}

void ShowLoginRewards(const ProvideControl::Rewards& rewards, const Delegate<void()>& next) {
    if (!rewards) return next();
    ProvideControl::Clear();
    ProvideControl::AddRewards(*rewards, "");
    const auto text = [](int code) { return LocaleControl::GetString(code); };
    ProvideControl::Open({ProvideType::All, text(30121001), text(30122001), text(15), text(30124001)},
                         [next](bool) { next(); });
}

}
