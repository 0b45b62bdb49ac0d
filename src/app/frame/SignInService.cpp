/*
 * Describes the four sign-in services as rows of one table, so that callers can ask, resume, sign
 * out, clean up and read the token without knowing which service it is. Small adapters bring
 * differing calls to the table's signatures. The rewards function at the end is independent of the
 * table.
 */
#include "app/frame/SignInService.h"

#include "app/frame/LocaleControl.h"
#include "features/signin/LoginControl.h"
#include "features/signin/TolvanAccountControl.h"

namespace kestrava {

namespace {

// A result carries a part for each service, and a null part means that the result belongs to
// another one. The last line dereferences the part first and then picks the token from it.
template <auto part, auto token>
std::optional<std::string> TokenOf(const SNSLoginResult& result) {
    if (!(result.*part) || !(result.*part)->isSuccess) return {};
    return *(result.*part).*token;
}

void SignInWithFacebook(const SNSLoginCallback& callback) { FacebookControl::OnSignIn(callback); }
void SignInWithApple(const SNSLoginCallback& callback) { AppleLoginControl::Open(false, callback); }

void ResumeTolvanAccount(const SNSLoginCallback& callback) {
    // Without an answer tolvanResult stays null, which TokenOf reports as no token.
    TolvanAccountControl::GetInfo(LoginControl::LoginAccessToken, [callback](Ptr<SNSLoginResult::TolvanAccount> info) {
        if (info) {
            info->isSuccess = true;
            info->token = LoginControl::LoginAccessToken;
        }
        callback({.tolvanResult = info});
    });
}

// Signs in silently just to learn whether an old session is still there to be ended.
void CleanUpGoogle() {
    GoogleSignInControl::OnSignInSilently([](const SNSLoginResult& result) {
        if (result.googleResult->isSuccess) GoogleSignInControl::OnSignOut();
    });
}

using Result = SNSLoginResult;

// SignInService::Of uses the platform's value as an index, so the rows must keep the order of
// SNSPlatformType. A null signIn has to be checked for before it is called.
constexpr SignInService services[] = {
    {SNSPlatformType::GOOGLE, LOGIN_INDEX::Google, GoogleSignInControl::OnSignIn, GoogleSignInControl::OnSignInSilently,
     GoogleSignInControl::OnSignOut, CleanUpGoogle, TokenOf<&Result::googleResult, &Result::Google::idToken>},
    {SNSPlatformType::FACEBOOK, LOGIN_INDEX::Facebook, SignInWithFacebook, SignInWithFacebook,
     FacebookControl::OnSignOut, [] { if (FacebookControl::IsSignIn) FacebookControl::OnSignOut(); },
     TokenOf<&Result::facebookResult, &Result::Facebook::accessToken>},
    {SNSPlatformType::APPLE, LOGIN_INDEX::Apple, SignInWithApple, SignInWithApple, [] { AppleLoginControl::Close(); },
     [] { if (AppleLoginControl::IsLogined) AppleLoginControl::Close(); },
     TokenOf<&Result::appleResult, &Result::Apple::identityToken>},
    // The player signs in to it through a flow of its own.
    {SNSPlatformType::TOLVAN_ACCOUNT, LOGIN_INDEX::TolvanAccount, nullptr, ResumeTolvanAccount,
     TolvanAccountControl::DeleteTolvanAccountData, TolvanAccountControl::DeleteTolvanAccountData,
     TokenOf<&Result::tolvanResult, &Result::TolvanAccount::token>},
};

}

std::span<const SignInService> SignInService::All() { return services; }

void ShowLoginRewards(const ProvideControl::Rewards& rewards, const Delegate<void()>& next) {
    if (!rewards) return next();
    // Drops what was gathered before, so that the popup shows these rewards alone. `next` runs
    // whichever way it is closed.
    ProvideControl::Clear();
    ProvideControl::AddRewards(*rewards, "");
    const auto text = [](int code) { return LocaleControl::GetString(code); };
    ProvideControl::Open({text(30121001), text(30122001), text(15), text(30124001)}, [next](bool) { next(); });
}

}
