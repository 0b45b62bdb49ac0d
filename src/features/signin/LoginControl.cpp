#include "features/signin/LoginControl.h"

#include "client/Client.h"
#include "data/TimeControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/services/TrackingControl.h"
#include "features/signin/TolvanAccountControl.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

constexpr const char* providerKey = "adkjsad";
constexpr const char* platformKey = "dptmdpsdptm";
constexpr const char* accountCodeKey = "vjckkjd";
constexpr const char* offeredProviderKey = "adkjsad_next";
constexpr const char* offeredCodeKey = "vjckkjd_next";
constexpr const char* authObjectKey = "gsdkln23r8yu9";
constexpr const char* memberKey = "ynhklop";
// Among the secrets.
constexpr const char* accessTokenKey = "675tgh";
constexpr const char* localPasswordKey = "gaegfadfa";

PerRun<DateTime> accountCreatedAt;

const char* ConnectingStepKey(SNSPlatformType platform) {
    return std::array{"rnfmrfrhdmsl", "vpdltmqnrtmxpq", "dovmftmxpq", "wuvokrnlqep"}.at(size_t(platform));
}

void KeepSecret(const char* key, const std::string& value) {
    if (value.empty()) Secrets::Delete(key);
    else Secrets::Set(key, value);
}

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

AuthProvider LoginControl::Provider() {
    if (Preferences::GetInt(providerKey) > int(AuthProvider::MEMBERSHIP)) Preferences::SetInt(providerKey, 0);
    return AuthProvider(Preferences::GetInt(providerKey));
}

// Older builds knew Google as a provider of its own.
void LoginControl::UpgradeOldAccount() {
    constexpr int oldGoogle = 3;
    if (Preferences::GetInt(providerKey) == oldGoogle)
        SetupAccount(AuthProvider::GUEST, SNSPlatformType::GOOGLE, "", "", false);
}

SNSPlatformType LoginControl::SNSPlatform() { return SNSPlatformType(Preferences::GetInt(platformKey, -1)); }
std::string LoginControl::AccountCode() { return Preferences::GetString(accountCodeKey); }
std::string LoginControl::LoginAccessToken() { return Secrets::Get(accessTokenKey); }
std::string LoginControl::LoginLoaclPassword() { return Secrets::Get(localPasswordKey); }
AuthProvider LoginControl::OfferedProvider() { return AuthProvider(Preferences::GetInt(offeredProviderKey)); }
std::string LoginControl::OfferedCode() { return Preferences::GetString(offeredCodeKey); }

int64_t LoginControl::AuthObjectId() {
    return TryParseNumber<int64_t>(Preferences::GetString(authObjectKey)).value_or(0);
}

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
    Preferences::SetInt(providerKey, int(isPlatform ? AuthProvider::GUEST : provider));
    Preferences::SetInt(platformKey, int(isPlatform ? snsPlatform : SNSPlatformType::NONE));
    if (isUpdateData) {
        Preferences::SetString(accountCodeKey, accountCode);
        KeepSecret(accessTokenKey, accessToken);
    }
    Preferences::Save();
}

void LoginControl::SetAuthObjectId(int64_t id) {
    Preferences::SetString(authObjectKey, std::to_string(id));
    Preferences::Save();
}

void LoginControl::KeepOfferedLogin(AuthProvider provider, Text accountCode, Text password) {
    KeepSecret(localPasswordKey, password);
    Preferences::SetInt(offeredProviderKey, int(provider));
    Preferences::SetString(offeredCodeKey, accountCode);
    Preferences::Save();
}

void LoginControl::TakeOfferedLogin() {
    SetupAccount(OfferedProvider(), SNSPlatformType::NONE, OfferedCode(), LoginLoaclPassword());
}

void LoginControl::KeepFormerGuest() {
    if (IsGuest() && IsLoginAvailable()) Secrets::Set("formerGuest." + AccountCode(), LoginAccessToken());
}

void LoginControl::ClearAccount(bool isDeleteTolvanAccountData) {
    KeepFormerGuest();     // it may only be this server that does not know the guest
    UserControl::Close();  // and with it the step of the tutorial
    SetupAccount(AuthProvider::GUEST, SNSPlatformType::NONE, "", "");
    ForgetOfferedLogin();
    if (isDeleteTolvanAccountData) TolvanAccountControl::DeleteTolvanAccountData();
    ResetCard = isCreatedNow = false;
    LoginProvideList.clear();
    Client::SetUserObjectID(0);
    SetAuthObjectId(0);
}

LoginControl::ConnectingStep LoginControl::ConnectingStepOf(SNSPlatformType platform) {
    return ConnectingStep(Preferences::GetInt(ConnectingStepKey(platform)));
}

void LoginControl::SetConnectingStep(SNSPlatformType platform, ConnectingStep step) {
    Preferences::SetInt(ConnectingStepKey(platform), int(step));
    Preferences::Save();
}

}
