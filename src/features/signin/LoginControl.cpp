#include "features/signin/LoginControl.h"

#include "client/Client.h"
#include "data/TimeControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/services/TrackingControl.h"
#include "features/signin/SignInService.h"
#include "features/signin/TolvanAccountControl.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

constexpr const char* memberKey = "ynhklop";
constexpr const char* formerKindKey = "formerSignIn";

PerRun<DateTime> accountCreatedAt;

const char* ConnectingStepKey(SNSPlatformType platform) {
    return std::array{"rnfmrfrhdmsl", "vpdltmqnrtmxpq", "dovmftmxpq", "wuvokrnlqep"}.at(size_t(platform));
}

const StoredLogins::Login& Current() { return StoredLogins::Get().current; }

}

void LoginControl::Open() {
    IsOpened = true;
    SetBgmSound();
    SetEffectSound();
}

DateTime LoginControl::CreatedAt() { return accountCreatedAt; }

void LoginControl::SetCreatedAt(DateTime time) {
    accountCreatedAt = time;
    RecommendStoreControl::UpdateDisplayList();  // some offers are for young accounts only
}

double LoginControl::CreationIntervalDays() {
    return accountCreatedAt == DateTime() ? 3650 : (TimeControl::CurrentTime() - accountCreatedAt).TotalDays();
}

void LoginControl::AddProvideList(const Rewards& goods) {
    LoginProvideList.insert(LoginProvideList.end(), goods.begin(), goods.end());
}

AuthProvider LoginControl::Provider() { return Current().provider; }
SNSPlatformType LoginControl::SNSPlatform() { return Current().platform; }
std::string LoginControl::AccountCode() { return Current().code; }
std::string LoginControl::LoginAccessToken() { return Current().token; }
int64_t LoginControl::AuthObjectId() { return Current().authObjectId; }

std::optional<AuthProvider> LoginControl::MemberofProvider() {
    const int provider = Preferences::GetInt(memberKey, -1);
    return provider < 0 ? std::nullopt : std::optional(AuthProvider(provider));
}

void LoginControl::ReportMemberKind() {
    Preferences::SetInt(memberKey, int(Provider()));
    TrackingControl::SetTargetingData("Member", int(Provider()));
}

std::optional<SNSPlatformType> LoginControl::LinkedPlatform() {
    return IsGoogle() || IsFacebook() || IsAppleAccount() ? std::optional(SNSPlatform()) : std::nullopt;
}

void LoginControl::SetupAccount(AuthProvider provider, SNSPlatformType snsPlatform, Text accountCode, Text accessToken,
                                bool isUpdateData) {
    const bool isPlatform = IsPlatform(snsPlatform);
    if (IsAccountExists() && !accountCode.empty() && accountCode != AccountCode() && snsPlatform != SNSPlatform())
        strChangeLogin = Format("{0}_{1}", WordFor(SNSPlatform()), WordFor(snsPlatform));
    StoredLogins::Change([&](StoredLogins::Content& logins) {
        logins.current.provider = isPlatform ? AuthProvider::GUEST : provider;
        logins.current.platform = isPlatform ? snsPlatform : SNSPlatformType::NONE;
        if (isUpdateData) std::tie(logins.current.code, logins.current.token) = std::tie(accountCode, accessToken);
    });
}

void LoginControl::SetAuthObjectId(int64_t id) {
    StoredLogins::Change([id](StoredLogins::Content& logins) { logins.current.authObjectId = id; });
}

bool LoginControl::KeepOfferedLogin(AuthProvider provider, Text accountCode, Text password) {
    StoredLogins::Change([&](StoredLogins::Content& logins) {
        logins.offered = {.provider = provider, .code = accountCode, .token = password};
    });
    return StoredLogins::Trouble().empty();
}

void LoginControl::SettleOfferedLogin(bool isTaken) {
    StoredLogins::Change([isTaken](StoredLogins::Content& logins) {
        const StoredLogins::Login offered = std::exchange(logins.offered, {});
        if (!isTaken) return;
        const int64_t authObjectId = logins.current.authObjectId;  // it is the same player
        logins.current = offered;
        logins.current.authObjectId = authObjectId;
    });
}

void LoginControl::KeepFormerGuest() {
    StoredLogins::Change([](StoredLogins::Content& logins) { logins.KeepFormer(); });
}

bool LoginControl::KnowsGuest() { return !StoredLogins::Get().Guests().empty(); }
bool LoginControl::KnowsMember() { return StoredLogins::Get().KnowsMember(); }

LOGIN_INDEX LoginControl::FormerKind() {
    return LOGIN_INDEX(Preferences::GetInt(formerKindKey, int(LOGIN_INDEX::Guest)));
}

void LoginControl::ClearAccount(bool isDeleteTolvanAccountData) {
    if (IsAccountExists())
        Preferences::SetInt(formerKindKey, int(IsMembership() ? LOGIN_INDEX::Membership
                                               : IsGuest()    ? LOGIN_INDEX::Guest
                                                              : KindOf(SNSPlatform())));
    UserControl::Close();  // and with it the step of the tutorial
    StoredLogins::Change([](StoredLogins::Content& logins) {
        logins.KeepFormer();
        logins.current = logins.offered = {};
    });
    if (isDeleteTolvanAccountData) TolvanAccountControl::DeleteTolvanAccountData();
    ResetCard = isCreatedNow = false;
    LoginProvideList.clear();
    Client::SetUserObjectID(0);
}

LoginControl::ConnectingStep LoginControl::ConnectingStepOf(SNSPlatformType platform) {
    return ConnectingStep(Preferences::GetInt(ConnectingStepKey(platform)));
}

void LoginControl::SetConnectingStep(SNSPlatformType platform, ConnectingStep step) {
    Preferences::SetInt(ConnectingStepKey(platform), int(step));
    Preferences::Save();
}

}
