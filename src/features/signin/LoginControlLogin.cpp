/*
 * Signs the player in with a stored, guest, membership or platform login, and renews the token of
 * a player who is already in. LoginAuto chooses the path from the stored account; platform logins
 * pass from AskPlatform through SendLoginSNS to OnLoginSNS, which may go round once more with a
 * new token. Accepted logins meet in Admit, which opens the player and loads what the lobby needs,
 * and LoginStepFinal then hands over the result and the collected rewards. Renewing bypasses
 * Admit, so nothing is loaded again. The flags isAutoLogin and isCreatedNow are shared by these
 * steps and decide what analytics hear.
 */
#include "features/signin/LoginControl.h"

#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "client/NetworkControl.h"
#include "client/commands/Account.h"
#include "data/VersionControl.h"
#include "data/texts/LocaleControl.h"
#include "data/texts/ServerNoticeControl.h"
#include "features/goods/ads/ADControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/lobby/LocalNoticeControl.h"
#include "features/services/FirebaseControl.h"
#include "features/services/TrackingControl.h"
#include "features/signin/AccountPopupCodes.h"
#include "features/signin/LoadingChain.h"
#include "features/signin/PlatformSignIn.h"
#include "features/signin/TolvanAccountControl.h"
#include "native/SystemControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

using enum SNSPlatformType;

namespace {

void SendLogin(Account::OnLogin callback, AuthProvider provider, const std::string& code, const std::string& token,
               bool isRenewal = false) {
    Account::login(std::move(callback), provider, code, token, VersionControl::TargetDevice(),
                   VersionControl::VersionString(), LoginControl::isCreatedNow, false, isRenewal);
}

void SendToken(Account::OnLogin callback, SNSPlatformType platform, const std::string& token) {
    Account::loginSNS(std::move(callback), token, VersionControl::VersionString(), VersionControl::TargetDevice(),
                      int(platform));
}

/// Signing in has ended, and nothing is loading any more while the player reads why.
void TellThen(int popupCode, const Delegate<void()>& next) {
    LoadingIndicator::Complete();
    ViewControl::OpenLocalePopup(popupCode, [next](bool) { next(); });
}

/// Perhaps just by this server: its data may have been moved away, and be put back later.
bool IsUnknown(int code) {
    return code == ResponseCode::NOT_EXIST_AUTH_INFO || code == ResponseCode::INVALID_EMAIL_EXPRESSION ||
           code == ResponseCode::NOT_EXIST_USER;
}

// Call it only after the server has accepted the login. The former guest is kept first, because
// setting up the new account replaces the stored one.
void StorePlatformAccount(SNSPlatformType platform, const SNSLoginResult& result) {
    LoginControl::KeepFormerGuest();
    const auto store = [=](const std::string& code, const std::string& token) {
        LoginControl::SetupAccount(AuthProvider::GUEST, platform, code, token);
    };
    // Only the entry of the given platform is read, so that one must be filled; the others may be
    // null.
    const auto& [google, facebook, apple, tolvan] = result;
    switch (platform) {
    case GOOGLE: return store(google->email, google->idToken);
    case FACEBOOK: return store(facebook->GetAccount(), facebook->accessToken);
    case APPLE: return store(apple->accountCode, apple->accessToken);
    case TOLVAN_ACCOUNT: return store(tolvan->email, tolvan->token);
    default: Log::Error(Format("LoginSNS. check SNSPlatformType. > {0}", int(platform)));
    }
}

// The word serves as category and as counter: "SelectLoginType" with "membership" sends
// total_quantity 1 and membership 1.
void ReportLoginType(std::string_view name, std::string_view word) {
    TrackingControl::TrackEvent("08_connecting", name, {word}, {{"total_quantity", 1}, {word, 1}});
}

void ReportLogin() {
    TrackingControl::SetUserLevel(LeagueControl::LeagueClass);
    TrackingControl::SetCustomCohort(4, LocaleControl::NameOf(LocaleControl::LanguageCode()));
    TrackingControl::SetTargetingData("Language", int(LocaleControl::LanguageCode()));
    TrackingControl::SetTargetingData("LeagueClass", LeagueControl::LeagueClass);
    // An account made in this run counts as the player's choice even if it was signed in to from
    // the store. Without this reset the next line would return and the choice would go unreported.
    if (LoginControl::isCreatedNow) LoginControl::isAutoLogin = false;
    if (LoginControl::isAutoLogin) return;
    // A pending change of login is reported in place of the selection, so one sign-in does not
    // send both events.
    if (!LoginControl::strChangeLogin.empty()) return LoginControl::ReportChangeOfLogin();
    ReportLoginType("SelectLoginType",
                    LoginControl::IsMembership() ? "membership" : WordFor(LoginControl::SNSPlatform()));
}

}

void LoginControl::ReportChangeOfLogin() {
    // The exchange empties the text while passing on its old value, so a second call finds nothing
    // and sends nothing.
    if (!strChangeLogin.empty()) ReportLoginType("ChangeLoginType", std::exchange(strChangeLogin, ""));
}

void LoginControl::Login(AuthProvider provider, SNSPlatformType snsPlatform, Text accountCode, Text accessToken,
                         bool isAuto, LoginCallback callback) {
    isAutoLogin = isAuto;
    const auto onAnswer = [=](const NetworkHandler& handle, Ptr<Player> player, DateTime createdAt,
                              std::optional<int64_t> authObjectId) {
        if (handle.isSucceed()) {
            // An automatic login came from the store and need not be written back. One that the
            // player entered is stored only now, after the server has accepted it, so a refused
            // attempt leaves the stored account as it was.
            if (!isAuto) {
                KeepFormerGuest();
                SetupAccount(provider, snsPlatform, accountCode, accessToken);
            }
            return Admit(player, createdAt, authObjectId.value_or(0), callback);
        }
        if (isAuto) UserControl::Close();
        // Three codes are folded into NOT_EXIST_USER, so callers test for one.
        // INVALID_EMAIL_EXPRESSION, for example, arrives as NOT_EXIST_USER, the same code
        // TryGuests gives when it has run out of guests.
        LoginStepFinal(IsUnknown(handle.code()) ? ResponseCode::NOT_EXIST_USER : handle.code(), callback);
    };
    SendLogin(onAnswer, provider, accountCode, accessToken);
}

void LoginControl::LoginAsGuest(LoginCallback callback) {
    isAutoLogin = true;
    TryGuests(StoredLogins::Get().Guests(), std::move(callback));
}

// Tries one guest for each server answer and passes the shortened list on by value. With guests A,
// B and C, an unknown A leads to a call with B and C; an empty list ends the search with
// NOT_EXIST_USER.
void LoginControl::TryGuests(std::vector<StoredLogins::Login> guests, LoginCallback callback) {
    if (guests.empty()) return LoginStepFinal(ResponseCode::NOT_EXIST_USER, callback);
    const StoredLogins::Login guest = guests.front();
    guests.erase(guests.begin());
    const auto onAnswer = [=](const NetworkHandler& handle, Ptr<Player> player, DateTime createdAt,
                              std::optional<int64_t> authObjectId) {
        if (handle.isSucceed()) {
            // The captured guest is constant inside the handler, so the server's id goes into a
            // copy, and that copy is what returns to the stored logins.
            StoredLogins::Login known = guest;
            known.authObjectId = authObjectId.value_or(0);
            StoredLogins::Change([&](StoredLogins::Content& logins) { logins.ComeBack(known); });
            return Admit(player, createdAt, authObjectId.value_or(0), callback);
        }
        UserControl::Close();
        // Only an unknown guest leads to the next one. After another failure, such as a lost
        // connection, going on could sign the player in as a different guest although the first
        // one is still good.
        if (IsUnknown(handle.code())) TryGuests(guests, callback);
        else LoginStepFinal(handle.code(), callback);
    };
    SendLogin(onAnswer, guest.provider, guest.code, guest.token);
}

// The way in for accepted logins of all kinds. The caller must have brought the stored account up
// to date already, since the auth object id is set on it here. A missing id arrives as 0, which
// IsLoginAvailable() reads as no login.
void LoginControl::Admit(Ptr<Player> player, DateTime createdAt, int64_t authObjectId, LoginCallback callback) {
    LocalNoticeControl::Open();
    ServerNoticeControl::Open();
    SetAuthObjectId(authObjectId);
    SettleOfferedLogin(false);  // the other one was good
    SetCreatedAt(createdAt);
    // Must come before the user id is handed to Firebase, which is read from the opened player.
    UserControl::Open(std::move(player));
    VersionControl::CheckDateOfBirth(NetworkControl::VersionOfDateOfBirth);
    ADControl::SetOfferwallUserId();
    FirebaseControl::SetUserID(std::to_string(UserControl::ObjectID()));
    LoadingChain::Open([callback](bool isLoaded) {
        // Loading can finish after the game has been shut down; then the answer is dropped and the
        // callback does not run.
        if (SystemControl::IsOpened()) LoginStepFinal(isLoaded ? ResponseCode::OK : ResponseCode::EXCEPT, callback);
    });
}

// The rewards are taken out of the shared list before the callback runs, on failure too, so a
// later login does not hand them over again.
void LoginControl::LoginStepFinal(int result, const LoginCallback& callback) {
    const Rewards goods = std::exchange(LoginProvideList, {});
    if (result == ResponseCode::OK) ReportLogin();
    callback(result, goods);
}

// An offered login left in the store is tested first, and then the normal sign-in runs whatever
// the answer was. The player in the test's answer is ignored.
void LoginControl::LoginAuto(LoginCallback callback) {
    const StoredLogins::Login offered = StoredLogins::Get().offered;
    if (offered.code.empty()) return LoginStored(callback);
    // The last run ended while the login was changing. Only the server knows which of the two holds now.
    const auto onAnswer = [callback](const NetworkHandler& handle, const Ptr<Player>&, DateTime,
                                     std::optional<int64_t> authObjectId) {
        // Success alone is not enough: the login must open the same account. With a stored id of
        // 42, an answer of 42 makes the offered login the stored one; 43 or no id leaves it
        // unsettled, and Admit discards it once the stored login has worked.
        if (handle.isSucceed() && authObjectId == AuthObjectId()) SettleOfferedLogin(true);
        LoginStored(callback);
    };
    SendLogin(onAnswer, offered.provider, offered.code, offered.token);
}

// The platform is checked first because platform accounts carry the provider GUEST too, and would
// otherwise be taken for guests of this device.
void LoginControl::LoginStored(LoginCallback callback) {
    if (IsPlatform(SNSPlatform()))
        return AskPlatform({.platform = SNSPlatform(), .isAuto = true, .callback = callback});
    if (IsMembership()) return Login(Provider(), SNSPlatform(), AccountCode(), LoginAccessToken(), true, callback);
    if (KnowsGuest()) return LoginAsGuest(callback);
    Log::Warning("BAD_LOGIC:AUTH_NOT_FOUND");
    callback(ResponseCode::EXCEPT, {});
}

void LoginControl::AskPlatform(Attempt attempt) {
    // The handler is mutable because it writes the platform's answer into its own copy of the
    // attempt, which then travels on to the server call.
    const auto onResult = [attempt](const SNSLoginResult& result) mutable {
        const auto fail = [callback = attempt.callback] { callback(ResponseCode::EXCEPT, {}); };
        attempt.result = result;
        if (result.Token()) SendLoginSNS(attempt);
        else if (AppleLoginControl::IsSystemTooOld(result)) TellThen(AccountPopupCodes::systemTooOld, fail);
        else fail();
    };
    switch (attempt.platform) {
    case GOOGLE:
        // An automatic attempt asks Google silently; one started by the player, or a repeated one,
        // uses the ordinary sign-in.
        return (attempt.isAuto ? GoogleSignInControl::OnSignInSilently : GoogleSignInControl::OnSignIn)(onResult);
    case FACEBOOK: return FacebookControl::OnSignIn(onResult);
    case APPLE: return AppleLoginControl::Open(attempt.isAuto, onResult);
    case TOLVAN_ACCOUNT: return TolvanAccountControl::Resume(onResult);
    default:
        Log::Error(Format("Provider Error! > {0}", int(attempt.platform)));
        attempt.callback(ResponseCode::EXCEPT, {});
    }
}

// For callers that already hold the platform's answer. The attempt starts as not repeated, so a
// refused token still gets one new try.
void LoginControl::LoginSNS(SNSPlatformType snsPlatform, const SNSLoginResult& result, bool isAuto,
                            LoginCallback callback) {
    SendLoginSNS({.platform = snsPlatform, .result = result, .isAuto = isAuto, .callback = std::move(callback)});
}

void LoginControl::SendLoginSNS(Attempt attempt) {
    isAutoLogin = attempt.isAuto;
    const std::optional<std::string> token = attempt.result.Token();
    // After this check the token is present for each real platform, which is what allows it to be
    // dereferenced below.
    if (attempt.platform == NONE || (IsPlatform(attempt.platform) && !token))
        return attempt.callback(ResponseCode::SNS_PLATFORM_LOGIN_FAIL, {});
    if (attempt.platform == APPLE) return SendAppleLogin(attempt);
    SendToken([attempt](const NetworkHandler& handle, auto... reply) { OnLoginSNS(attempt, handle, reply...); },
              attempt.platform, IsPlatform(attempt.platform) ? *token : "");
}

// Apple's users sign in like guests, with a login that the server keeps for them.
void LoginControl::SendAppleLogin(const Attempt& attempt) {
    // The attempt and the handlers below share this one object. A code and token filled in later
    // are therefore seen by the sending step and, after success, by StorePlatformAccount.
    const Ptr<SNSLoginResult::Apple> apple = attempt.result.appleResult;
    const auto send = [attempt, apple] {
        SendLogin([attempt](const NetworkHandler& handle, auto... reply) { OnLoginSNS(attempt, handle, reply...); },
                  AuthProvider::GUEST, apple->accountCode, apple->accessToken);
    };
    const auto fail = [attempt] { attempt.callback(ResponseCode::SNS_PLATFORM_LOGIN_FAIL, {}); };
    // The login is looked for in three places: the sign-in result, then the stored account, and
    // last the server, which gives one in exchange for Apple's authorization code. Without that
    // code nothing is left to ask with, and the attempt fails.
    if (!apple->HasLoginInfo()) apple->SetCodeNToken(AccountCode(), LoginAccessToken());
    if (apple->HasLoginInfo()) return send();
    if (apple->GetAuthorizationCode().empty()) return fail();

    const auto onChecked = [=](const NetworkHandler& handle, std::string code, std::string token) {
        LoadingIndicator::Complete();
        if (!handle.isSucceed()) return fail();
        apple->SetCodeNToken(std::move(code), std::move(token));
        send();
    };
    LoadingIndicator::Active();
    Account::checkAppleID(onChecked, apple->GetAuthorizationCode());
}

void LoginControl::OnLoginSNS(const Attempt& attempt, const NetworkHandler& handle, Ptr<Player> player,
                              DateTime createdAt, std::optional<int64_t> authObjectId) {
    if (!handle.isSucceed()) return OnLoginSNSFailed(attempt, handle.code());
    isAutoLogin = attempt.isAuto;
    // Cleared before Admit, so that ReportLogin does not turn an automatic platform login into one
    // the player chose.
    isCreatedNow = false;
    // A repeated attempt is never marked automatic, so the new token it brought is stored here in
    // place of the refused one.
    if (!attempt.isAuto) StorePlatformAccount(attempt.platform, attempt.result);
    Admit(std::move(player), createdAt, authObjectId.value_or(0), attempt.callback);
}

// Sorts the refusal into a notice, one more try with a new token, or the end. The first attempt
// may be repeated; the repeated one always ends, with the server's code.
void LoginControl::OnLoginSNSFailed(const Attempt& attempt, int code) {
    using enum ResponseCode::Value;
    const auto end = [code, callback = attempt.callback] { LoginStepFinal(code, callback); };
    const auto expired = [end] { TellThen(AccountPopupCodes::accountExpired, end); };
    // Captures by reference, so it may only be called before this function returns. The two above
    // capture by value, because popups and token refreshes call them later.
    const auto again = [&] { attempt.isRepeated ? end() : ReloginSNS(attempt); };  // or it would never stop
    if (attempt.isAuto) UserControl::Close();

    if (code == TOLVAN_SSO_RESPONSE_ERROR) {
        TellThen(AccountPopupCodes::serviceDown, end);
    } else if (TolvanAccountControl::IsStaleToken(code)) {
        if (attempt.isRepeated) return expired();
        TolvanAccountControl::RefreshAccessToken(true, [=](bool isNew) {
            if (isNew) ReloginSNS(attempt);
            else if (TolvanAccountControl::MayRenew()) LoginStepFinal(TOLVAN_SSO_RESPONSE_ERROR, attempt.callback);
            else expired();
        });
    } else if (code >= APPLE_ID_INVALID_SCOPE && code <= APPLE_ID_TOKEN_EXPIRED) {
        AppleLoginControl::Close(true);
        again();
    } else if (code == FACEBOOK_RESPONSE_ERROR || code == FACEBOOK_INPUT_TOKEN_EXPIRED) {
        // Signing out first matters: otherwise the platform could answer with the same token that
        // was just refused.
        FacebookControl::OnSignOut();
        again();
    } else if (code == GOOGLE_ID_TOKEN_EXPIRED) {
        GoogleSignInControl::OnSignOut();
        GoogleSignInControl::SetForceRefresh(true);
        again();
    } else {
        const bool isForged = code == FACEBOOK_INPUT_TOKEN_VERIFT_FAIL ||
                              (code >= GOOGLE_INVALID_ID_TOKEN && code <= UNKNOWN_SNS_CHANNEL_TYPE);
        // Only an automatic attempt used the stored token, so only then is the stored account
        // cleared. When the player was signing in by hand, the refused token had not been stored,
        // and the account on the device stays.
        if (isForged && attempt.isAuto) ClearAccount(true);
        end();
    }
}

void LoginControl::ReloginSNS(const Attempt& attempt) {
    // Leaving isAuto at false has effects: Google is asked openly, the new token gets stored, and
    // another refusal does not clear the account. isRepeated limits this to one round.
    AskPlatform({.platform = attempt.platform, .isRepeated = true, .callback = attempt.callback});
}

void LoginControl::UpdateAccessToken(Callback callback) { Renew(std::move(callback), IsTolvanAccount()); }

// Sends the stored login again for a player who is already in. The second argument allows one
// refresh of the Tolvan token; the call made after that refresh passes false, so a token that is
// still stale ends in failure and not in a loop.
void LoginControl::Renew(Callback callback, bool mayRefreshTolvanToken) {
    if (!IsAccountExists() || !IsLogined()) return callback(ResponseCode::EXCEPT);
    // A failed renewal closes the player, so IsLogined() is false from then on, and the caller
    // gets EXCEPT whatever the server's code was.
    const auto fail = [callback] {
        UserControl::Close();
        callback(ResponseCode::EXCEPT);
    };
    const auto onAnswer = [=](const NetworkHandler& handle, const Ptr<Player>&, DateTime createdAt,
                              std::optional<int64_t> authObjectId) {
        // After a long evening the maker's token has run out along with the game's.
        if (mayRefreshTolvanToken && TolvanAccountControl::IsStaleToken(handle.code()))
            return TolvanAccountControl::RefreshAccessToken(
                false, [=](bool isNew) { isNew ? Renew(callback, false) : fail(); });
        if (!handle.isSucceed()) return fail();
        SetAuthObjectId(authObjectId.value_or(0));
        isCreatedNow = false;
        SetCreatedAt(createdAt);
        callback(ResponseCode::OK);
    };
    // Platforms other than Apple are renewed by their stored token alone. Apple, guests and
    // memberships send code and token, marked as a renewal.
    if (IsPlatform(SNSPlatform()) && SNSPlatform() != APPLE) SendToken(onAnswer, SNSPlatform(), LoginAccessToken());
    else SendLogin(onAnswer, Provider(), AccountCode(), LoginAccessToken(), true);
}

// Unlike UpdateAccessToken, this passes no stored login along. It has the same precondition, and a
// failure closes the player here too.
void LoginControl::RefreshAccessToken(Callback callback) {
    if (!IsAccountExists() || !IsLogined()) return callback(ResponseCode::EXCEPT);
    Account::refreshAccessToken([callback](const NetworkHandler& handle) {
        if (!handle.isSucceed()) UserControl::Close();
        callback(handle.isSucceed() ? ResponseCode::OK : ResponseCode::EXCEPT);
    });
}

}
