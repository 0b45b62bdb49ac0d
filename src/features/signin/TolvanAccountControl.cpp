#include "features/signin/TolvanAccountControl.h"

#include "app/frame/UriExecuteControl.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/Toast.h"
#include "app/view/popups/PopupRoot.h"
#include "client/NetworkControl.h"
#include "client/TolvanAccount.h"
#include "client/commands/Account.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/signin/AccountPopupCodes.h"
#include "features/signin/LoginControl.h"
#include "foundation/BusKeys.h"
#include "native/SystemControl.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using Maker = TolvanAccountControl;
using MakerCode = TolvanAccount::ResponseCode;
using Outcome = Maker::CHECK_RESULT;
using OnOutcome = Delegate<void(Outcome)>;
using OnBody = Delegate<void(Outcome, const Json& body)>;
using SendRequest = Delegate<void(const TolvanAccount::Callback&)>;

constexpr const char* expiryFormat = "yyyyMMddHHmmss";
constexpr const char* myGamePage = "/v1/page/games?access_token={0}&client={1}&device={2}&region={3}";

PerRun<std::optional<SNSLoginResult::TolvanAccount>> mLoginInfo;

struct MakerRefusal {
    int64_t code;
    int popup;
    Outcome outcome = Outcome::FAILED;
};

constexpr MakerRefusal makerRefusals[] = {
    {MakerCode::INVALID_ID_FORMAT, 1008},
    {MakerCode::INVALID_PASSWORD_FORMAT, 1009},
    {MakerCode::INVALID_EMAIL_FORMAT, 1010},
    {MakerCode::ID_ALREADY_EXISTS, 1011},
    {MakerCode::EMAIL_ALREADY_EXISTS, 1012},
    {MakerCode::ID_OR_PASSWORD_IS_INCORRECT, 1013, Outcome::FAILED_ID_OR_PASSWORD_IS_INCORRECT},
    {MakerCode::EMAIL_COULD_NOT_BE_SENT, AccountPopupCodes::emailNotSent},
    {MakerCode::VERIFICATION_CODE_IS_INVALID, 1015},
    {MakerCode::LOGIN_FAILED_NOT_FOUND_ACCOUNT, 1034},
    {MakerCode::LOGIN_FAILED_NOT_VERIFY_EMAIL, 1028, Outcome::LOGIN_FAILED_NOT_VERIFY_EMAIL},
    {MakerCode::LOGIN_FAILED_NOT_FOUND_EMAIL, 1027},
    {MakerCode::UNSIGNED_ID, AccountPopupCodes::noSuchEntry},
    {MakerCode::SIGNED_ACCOUNT, AccountPopupCodes::cannotLink},
    {MakerCode::VERIFY_CODE_EXPIRED, 1040},
    {MakerCode::PARAMETER_ERROR, AccountPopupCodes::serviceDown},
};

bool IsDev() { return NetworkControl::IsTolvanAccountDev; }
std::string Region() { return Preferences::GetString(NetworkControl::regionKey, "EN"); }
SNSLoginResult::TolvanAccount& Cache() { return mLoginInfo ? *mLoginInfo : mLoginInfo.emplace(); }
SNSLoginResult ResultOf(SNSLoginResult::TolvanAccount account) {
    return {.tolvanResult = New<SNSLoginResult::TolvanAccount>(std::move(account))};
}

/// Null for rubbish.
Json BodyOf(const Maker::Response& answer) try { return Json::Parse(answer.response_byte); } catch (const JsonError&) {
    return {};
}

/// Absent when that member is missing or is something else.
template <class T>
Ptr<T> Member(const Json& body, const char* key) try {
    return FromJson<Ptr<T>>(body[key]);
} catch (const JsonError& error) {
    Log::Warning(Format("the account service's '{0}' cannot be read: {1}", key, error.what()));
    return {};
}

template <class T>
T NumberIn(const Json& object, const char* key, T otherwise) try {
    return FromJson<std::optional<T>>(object[key]).value_or(otherwise);
} catch (const JsonError&) {
    return otherwise;
}

void Notice(bool isNotice, int popupCode, const Delegate<void()>& next) {
    if (!isNotice) return next();
    LoadingIndicator::Complete();
    ViewControl::OpenLocalePopup(popupCode, [next](bool) { next(); });
}

void NoticeUnknown(bool isNotice, const std::string& message, const Delegate<void()>& next) {
    if (!isNotice) return next();
    LoadingIndicator::Complete();
    ViewControl::OpenUnknownPopup(message, next);
}

// Tokens left over from an attempt to link must not cost a guest the account.
void EndSignIn(bool isNotice, const Delegate<void()>& otherwise) {
    Notice(isNotice, AccountPopupCodes::accountExpired, [otherwise] {
        if (!LoginControl::IsTolvanAccount()) {
            Maker::DeleteTolvanAccountData();
            return otherwise();
        }
        LoginControl::ClearAccount(true);
        SystemControl::Reset();
    });
}

void Judge(const Maker::Response& answer, bool isNotice, bool mayRefresh, const OnOutcome& callback) {
    const auto give = [callback](Outcome outcome) { return [=] { callback(outcome); }; };
    const auto fail = give(Outcome::FAILED);
    if (answer.isTimeOut) return Notice(isNotice, 1007, give(Outcome::TIMEOUT));
    if (answer.isNetworkError) {
        if (!isNotice) return fail();
        LoadingIndicator::Complete();
        ViewControl::OpenNetworkNotConnectedPopup(
            ViewControl::WhenAnswered([callback](bool isOk) { callback(isOk ? Outcome::RETRY : Outcome::FAILED); }));
        return;
    }
    if (!answer.isSuccess)
        return NoticeUnknown(isNotice, Format("Unknown Error. Code : {0}", answer.responseCode), fail);

    const int64_t code = NumberIn<int64_t>(BodyOf(answer), "code", MakerCode::UNKNOWN);
    switch (code) {
    case MakerCode::OK:
    case MakerCode::IS_NOT_IN_THE_PROCESS_OF_SIGN_IN: return callback(Outcome::SUCCESS);
    case MakerCode::UNKNOWN:
        return NoticeUnknown(isNotice,
                             Format("URL:{0}\nErrorCode:{1}", answer.url.substr(0, answer.url.find('?')), code), fail);
    case MakerCode::ACCESS_TOKEN_EXPIRED:
        if (!mayRefresh) return fail();
        return Maker::RefreshAccessToken(true, [=](bool isNew) {
            if (isNew) callback(Outcome::REFRESH_TOKEN);
            else Maker::MayRenew() ? fail() : EndSignIn(isNotice, fail);
        });
    case MakerCode::REFRESH_TOKEN_EXPIRED:
    case MakerCode::TOKEN_VERITY_FAILED: return EndSignIn(isNotice, fail);
    }
    const MakerRefusal* const refusal = std::ranges::find(makerRefusals, code, &MakerRefusal::code);
    if (refusal == std::end(makerRefusals)) return fail();
    Notice(isNotice, refusal->popup, give(refusal->outcome));
}

/// It is sent again for as long as the player wants, and once after a new token.
void Request(const SendRequest& send, bool isNotice, const OnBody& callback, bool mayRefresh = true) {
    const bool ownsIndicator = !LoadingIndicator::IsOne();
    if (ownsIndicator) LoadingIndicator::Active();
    send([=](const Maker::Response& answer) {
        if (ownsIndicator) LoadingIndicator::Complete();
        Judge(answer, isNotice, mayRefresh, [=](Outcome outcome) {
            if (outcome == Outcome::RETRY) Request(send, isNotice, callback, mayRefresh);
            else if (outcome == Outcome::REFRESH_TOKEN) Request(send, isNotice, callback, false);
            else callback(outcome, BodyOf(answer));
        });
    });
}

OnBody Succeeds(const Maker::Answered& callback) {
    return [callback](Outcome outcome, const Json&) { callback(outcome == Outcome::SUCCESS); };
}

void KeepTokens(const TokenInfo& tokens) {
    constexpr uint64_t longestLife = 10ull * 365 * 24 * 60 * 60;
    const DateTime expiry = TimeControl::CurrentTime().AddSeconds(double(std::min(tokens.expires_in, longestLife)));
    StoredLogins::Change([&](StoredLogins::Content& logins) {
        logins.makerRefreshToken = tokens.refresh_token;
        logins.makerTokenExpiry = expiry.ToString(expiryFormat);
    });
    Maker::SetLoginInfo(tokens.access_token);
}

bool HasExpiredTokens() {
    const std::string text = StoredLogins::Get().makerTokenExpiry;
    std::optional<DateTime> expiry = DateTime::TryParseExact(text, expiryFormat);
    if (!expiry) expiry = DateTime::TryParse(text);
    return expiry && *expiry <= TimeControl::CurrentTime();
}

/// Who the token belongs to. On the way it may be replaced by a new one.
void Identify(const std::string& token, const SNSLoginCallback& callback) {
    Maker::GetInfo(token, [callback](const Ptr<TolvanAccountInfo>& info) {
        callback(ResultOf(info ? SNSLoginResult::TolvanAccount{*info, true, Maker::GetToken()}
                               : SNSLoginResult::TolvanAccount()));
    });
}

}

void TolvanAccountControl::SetLoginInfo(Text token) { Cache().token = token; }
void TolvanAccountControl::SetLoginInfo(const TolvanAccountInfo& info) {
    static_cast<TolvanAccountInfo&>(Cache()) = info;
}
std::string TolvanAccountControl::GetToken() { return mLoginInfo ? mLoginInfo->token : ""; }
std::string TolvanAccountControl::GetID() { return mLoginInfo ? mLoginInfo->id : ""; }
std::string TolvanAccountControl::GetUserID() { return mLoginInfo ? mLoginInfo->user_id : ""; }
std::string TolvanAccountControl::GetEmail() { return mLoginInfo ? mLoginInfo->email : ""; }
std::string TolvanAccountControl::GetYear() { return mLoginInfo ? mLoginInfo->birth_year : ""; }
int TolvanAccountControl::GetGender() { return mLoginInfo ? mLoginInfo->gender : -1; }
bool TolvanAccountControl::GetMailing() { return !mLoginInfo || mLoginInfo->mailing; }
bool TolvanAccountControl::GetIsLinked() { return mLoginInfo && mLoginInfo->is_linked; }
bool TolvanAccountControl::GetEnableReward() { return mLoginInfo && mLoginInfo->enable_reward == 1; }

void TolvanAccountControl::SetEnableReward(int value) {
    if (mLoginInfo) mLoginInfo->enable_reward = value;
    MainBus::Notify(BusKey::UserTolvanIdReward);
}

void TolvanAccountControl::APIErrorCheck(const Response& answer, bool isNotice, OnOutcome callback) {
    Judge(answer, isNotice, true, callback);
}

void TolvanAccountControl::CreateAccount(Text id, Text password, Answered callback) {
    const std::string package = Settings::Text("app.identifier");
    Request([=](const auto& done) { TolvanAccount::CreateAccount(id, password, package, IsDev(), done); }, true,
            Succeeds(callback));
}

void TolvanAccountControl::AccountStateCheck(Text id, Text password, bool isNotice, Delegate<void(Step)> callback) {
    const auto onBody = [callback](Outcome outcome, const Json& body) {
        const Step step = outcome == Outcome::SUCCESS ? Step(NumberIn(body["data"], "step", -1)) : Step::Unknown;
        if (step == Step::NotVerified) {
            const Ptr<TolvanAccountInfo> info = Member<TolvanAccountInfo>(body, "data");
            if (!info) return callback(Step::Unknown);
            info->is_linked = true;
            info->enable_reward = 1;
            SetLoginInfo(*info);
        }
        callback(step >= Step::NoDetails && step <= Step::Complete ? step : Step::Unknown);
    };
    Request([=](const auto& done) { TolvanAccount::AccountStateCheck(id, password, IsDev(), done); }, isNotice, onBody);
}

void TolvanAccountControl::InsertInfo(Text id, Text password, Text email, Text year, int gender, bool mailing,
                                      Answered callback) {
    const auto send = [=](const auto& done) {
        TolvanAccount::InsertInfo(id, password, email, year, gender, mailing, Region(), IsDev(), done);
    };
    Request(send, true, Succeeds(callback));
}

void TolvanAccountControl::CertificateEmailCode(Text email, Text code, Answered callback) {
    Request([=](const auto& done) { TolvanAccount::CertificateEmailCode(email, code, IsDev(), done); }, true,
            Succeeds(callback));
}

void TolvanAccountControl::RefreshCertificateEmailCode(Text id, Text password, Answered callback) {
    const auto send = [=](const auto& done) {
        TolvanAccount::RefreshCertificateEmailCode(id, password, Region(), IsDev(), done);
    };
    Request(send, true, Succeeds(callback));
}

void TolvanAccountControl::Login(Text id, Text password, LoginKind kind, bool isNotice, SNSLoginCallback callback) {
    // Who types a password needs no old tokens; those of the stored sign-in are renewed when they are used.
    if (HasExpiredTokens() && !LoginControl::IsTolvanAccount()) DeleteTolvanAccountData();
    const auto onBody = [=](Outcome outcome, const Json& body) {
        const Ptr<TokenInfo> tokens = outcome == Outcome::SUCCESS ? Member<TokenInfo>(body, "info") : nullptr;
        if (!tokens)
            return callback(
                ResultOf({.isNeedEmailVerify = outcome == Outcome::LOGIN_FAILED_NOT_VERIFY_EMAIL,
                          .isIncorrectIDorPassword = outcome == Outcome::FAILED_ID_OR_PASSWORD_IS_INCORRECT}));
        if (kind == LoginKind::Simple) return callback(ResultOf({.isSuccess = true, .token = tokens->access_token}));
        KeepTokens(*tokens);
        Identify(tokens->access_token, callback);
    };
    Request([=](const auto& done) { TolvanAccount::Login(id, password, IsDev(), done); }, isNotice, onBody);
}

void TolvanAccountControl::Resume(SNSLoginCallback callback) {
    const bool isStored = LoginControl::IsTolvanAccount() || GetToken().empty();
    Identify(isStored ? LoginControl::LoginAccessToken() : GetToken(), callback);
}

void TolvanAccountControl::RefreshAccessToken(bool isNotice, Answered callback) {
    if (!MayRenew()) return callback(false);
    const std::string refreshToken = StoredLogins::Get().makerRefreshToken;
    const auto onBody = [callback](Outcome outcome, const Json& body) {
        const Ptr<TokenInfo> tokens = outcome == Outcome::SUCCESS ? Member<TokenInfo>(body, "info") : nullptr;
        if (tokens) KeepTokens(*tokens);
        if (tokens && LoginControl::IsTolvanAccount())
            ChangeAccountInfo(LoginControl::AccountCode(), tokens->access_token, false);
        callback(bool(tokens));
    };
    Request([=](const auto& done) { TolvanAccount::RefreshToken(refreshToken, IsDev(), done); }, isNotice, onBody,
            false);
}

bool TolvanAccountControl::MayRenew() { return !StoredLogins::Get().makerRefreshToken.empty(); }

bool TolvanAccountControl::IsStaleToken(int code) {
    return code == ResponseCode::TOLVAN_SSO_TOKEN_EXPIRED || code == ResponseCode::TOLVAN_SSO_TOKEN_VERIFY_FAIL;
}

void TolvanAccountControl::ChangeAccountInfo(Text email, Text accessToken, bool isUpdateState) {
    using enum LoginControl::ConnectingStep;
    if (const std::optional<SNSPlatformType> linked = LoginControl::LinkedPlatform(); linked && isUpdateState)
        LoginControl::SetConnectingStep(*linked, None);
    LoginControl::SetupAccount(AuthProvider::GUEST, SNSPlatformType::TOLVAN_ACCOUNT, email, accessToken);
    if (isUpdateState) LoginControl::SetConnectingStep(SNSPlatformType::TOLVAN_ACCOUNT, LoggingIn);
}

void TolvanAccountControl::DeleteTolvanAccountData() {
    StoredLogins::Change([](StoredLogins::Content& logins) {
        logins.makerRefreshToken.clear();
        logins.makerTokenExpiry.clear();
    });
    LoginControl::SetConnectingStep(SNSPlatformType::TOLVAN_ACCOUNT, LoginControl::ConnectingStep::None);
    mLoginInfo.reset();
}

void TolvanAccountControl::GetInfo(Text accessToken, Delegate<void(Ptr<TolvanAccountInfo>)> callback) {
    const auto onBody = [callback](Outcome outcome, const Json& body) {
        const auto info = outcome == Outcome::SUCCESS ? Member<TolvanAccountInfo>(body, "info") : nullptr;
        if (info) {
            SetLoginInfo(*info);
            MainBus::Notify(BusKey::UserTolvanIdReward);
        }
        callback(info);
    };
    SetLoginInfo(accessToken);  // a repeat takes the one that has replaced it
    Request([](const auto& done) { TolvanAccount::GetInfo(GetToken(), IsDev(), done); }, true, onBody);
}

void TolvanAccountControl::UpdateInfo(Text accessToken, Text year, int gender, bool mailing, Answered callback) {
    const auto onAnswer = [=](bool isSaved) {
        if (isSaved) std::tie(Cache().birth_year, Cache().gender, Cache().mailing) = std::tie(year, gender, mailing);
        callback(isSaved);
    };
    SetLoginInfo(accessToken);
    Request([=](const auto& done) { TolvanAccount::UpdateInfo(GetToken(), year, gender, mailing, IsDev(), done); },
            true, Succeeds(onAnswer));
}

void TolvanAccountControl::FindID(Text email, Answered callback) {
    Request([=](const auto& done) { TolvanAccount::FindID(email, Region(), IsDev(), done); }, true, Succeeds(callback));
}

void TolvanAccountControl::FindPassword(Text email, bool isNotice, Answered callback) {
    Request([=](const auto& done) { TolvanAccount::FindPassword(email, Region(), IsDev(), done); }, isNotice,
            Succeeds(callback));
}

void TolvanAccountControl::ViewMyGamePage() {
    RefreshAccessToken(true, [](bool isNew) {
        constexpr int notAndroid = 1;
        if (!isNew) return MayRenew() ? void() : EndSignIn(true, {});
        const std::string page =
            Format(myGamePage, Percent::Encode(GetToken()), Settings::Text("app.identifier"), notAndroid, Region());
        UriExecuteControl::OpenUrlSafeWithoutEncoded(TolvanAccount::Address(IsDev()) + page, false, 0.5f, {});
    });
}

void TolvanAccountControl::RequestTolvanAccountReward(Answered callback) {
    constexpr int giftSentPopup = 1029;
    const auto onAnswer = [callback](const NetworkHandler& handle) {
        if (handle.code() == ResponseCode::TOLVAN_SSO_ALREADY_EARNED_REWARD) {  // on another device
            SetEnableReward(0);
            Toast::Active(LocaleControl::GetString(630910007));
        }
        if (!handle.isSucceed()) return callback(false);
        PopupRoot::Instance->HideAllPopup();
        ViewControl::OpenLocalePopup(giftSentPopup, [callback](bool) {
            PopupRoot::Instance->ShowAllPopup();
            PopupRoot::Instance->ClosePopupForce();
            SetEnableReward(0);
            callback(true);
        });
    };
    Account::requestReward(onAnswer, "sso");
}

std::vector<std::string> TolvanAccountControl::YearTexts() {
    std::vector<std::string> years;
    for (int year = 2020; year >= 1920; --year) years.push_back(std::to_string(year));
    return years;
}

std::vector<std::string> TolvanAccountControl::GenderTexts() {
    return {LocaleControl::GetString(114004315), LocaleControl::GetString(114004313),
            LocaleControl::GetString(114004314)};
}

int TolvanAccountControl::ConvertGender(Text text) {
    for (const int gender : {GENDER_VALUE_NONE, GENDER_VALUE_MAN})
        if (text == ConvertGender(gender)) return gender;
    return GENDER_VALUE_WOMEN;
}

std::string TolvanAccountControl::ConvertGender(int gender) {
    const bool isListed = gender == GENDER_VALUE_NONE || gender == GENDER_VALUE_MAN;
    return GenderTexts().at(size_t(isListed ? gender : GENDER_VALUE_WOMEN));
}

}
