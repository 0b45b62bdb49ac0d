#include "features/signin/LoginControl.h"

#include "app/frame/LocaleControl.h"
#include "app/frame/SystemControl.h"
#include "app/frame/VersionControl.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "client/commands/Account.h"
#include "features/services/TrackingControl.h"

namespace kestrava {

namespace {

void ReportCohort(std::string_view cohort) {
    TrackingControl::SetCustomCohort(2, cohort);
    LoginControl::ReportMemberKind();
}

OnReply<> WhenCreated(const LoginControl::Callback& callback) {
    return [callback](const NetworkHandler& handle) {
        if (handle.isSucceed()) LoginControl::ReportMemberKind();
        else if (handle.code() != ResponseCode::DUPLICATE_ACCOUNT) LoginControl::SetAuthObjectId(0);
        callback(handle.code());
    };
}

bool HasLogin(const char* complaint) {
    if (!LoginControl::IsAccountExists()) Log::Warning(complaint);
    else if (!LoginControl::IsLoginAvailable()) Log::Warning("BAD_LOGIC:AUTH_OBJECT_ID_IS_NULL");
    else return true;
    return false;
}

/// For a member, who proves it with the present password.
void ChangeMemberLogin(const std::string& password, const std::string& newId, const std::string& newPassword,
                       const LoginControl::Callback& callback) {
    if (!HasLogin("BAD_LOGIC:AUTH_NOT_FOUND")) return callback(ResponseCode::EXCEPT);
    const auto onAnswer = [=](const NetworkHandler& handle, const Rewards&) {
        if (handle.isSucceed())
            LoginControl::SetupAccount(LoginControl::Provider(), LoginControl::SNSPlatform(), newId, newPassword);
        callback(handle.code());
    };
    Account::changeAuthentication(onAnswer, LoginControl::AuthObjectId(), password, LoginControl::Provider(), newId,
                                  newPassword, VersionControl::TargetDevice());
}

}

void LoginControl::CreateAuthentication(AuthProvider provider, SNSPlatformType snsPlatform, Text idToken, Text nickname,
                                        Language language, Callback callback) {
    ClearAccount(false);
    Account::createAuthentication([=](const NetworkHandler& handle, const Ptr<Authentication>& auth) {
        if (!handle.isSucceed() || !auth) return callback(handle.isSucceed() ? ResponseCode::EXCEPT : handle.code());
        SetupAccount(auth->provider, snsPlatform, auth->userID, auth->localPassword);
        LocaleControl::SetLanguageCode(language);
        isCreatedNow = true;
        if (IsPlatform(snsPlatform)) {
            CreateSNSAccount(idToken, nickname, snsPlatform, language, callback);
            return TrackingControl::TrackEvent(ADJUST_TOKEN::LOGIN_SNS);
        }
        // Should the game end before the first login, the next start tries this one and finds the player.
        SetAuthObjectId(auth->userObjectID);
        CreateAccount(provider, nickname, language, callback);
    });
}

void LoginControl::CreateAccount(AuthProvider provider, Text nickname, Language language, Callback callback) {
    Account::createAccount(WhenCreated(callback), provider, AccountCode(), LoginAccessToken(), nickname,
                           int16_t(language), VersionControl::TargetDevice());
}

void LoginControl::CreateSNSAccount(Text idToken, Text nickname, SNSPlatformType snsPlatform, Language language,
                                    Callback callback) {
    Account::createSNSAccount(WhenCreated(callback), Provider(), AccountCode(), LoginAccessToken(), int(snsPlatform),
                              idToken, nickname, int16_t(language), VersionControl::TargetDevice());
}

void LoginControl::ChangeAuth(AuthProvider provider, SNSPlatformType snsPlatform, Text id, Text accessToken,
                              Delegate<void(int, const Rewards&)> callback) {
    if (!HasLogin("BAD_LOGIC:ACCOUNT_NOT_FOUND")) return callback(ResponseCode::EXCEPT, {});
    const auto onAnswer = [=](const NetworkHandler& handle, const Rewards& rewards) {
        if (handle.isSucceed()) {
            SetupAccount(provider, snsPlatform, id, accessToken);
            ReportCohort("Regular");
        }
        callback(handle.code(), rewards);
    };
    Account::changeAuthentication(onAnswer, AuthObjectId(), LoginAccessToken(), provider, id, accessToken,
                                  VersionControl::TargetDevice());
}

void LoginControl::ChangeEmail(Text email, Text password, Callback callback) {
    ChangeMemberLogin(password, email, password, [callback](int code) {
        if (code == ResponseCode::OK)
            TrackingControl::TrackEvent("02_information", "accountInfomation", {}, {{"changeEmail", 1}});
        callback(code);
    });
}

void LoginControl::ChangePassword(Text password, Text passwordNew, Callback callback) {
    ChangeMemberLogin(password, AccountCode(), passwordNew, callback);
}

void LoginControl::ConnectSNS(SNSPlatformType snsPlatform, Text email, Text idToken, Callback callback) {
    const auto onAnswer = [=](const NetworkHandler& handle) {
        LoadingIndicator::Complete();
        if (handle.isSucceed()) {
            if (snsPlatform == SNSPlatformType::APPLE) SetupAccount(AuthProvider::GUEST, snsPlatform, "", "", false);
            else SetupAccount(AuthProvider::GUEST, snsPlatform, email, idToken);
            ReportCohort("Regular");
        }
        QuitIfLinkIsRefused(handle.code());
        callback(handle.code());
    };
    LoadingIndicator::Active();
    Account::connectSNS(onAnswer, int(snsPlatform), idToken);
}

bool LoginControl::QuitIfLinkIsRefused(int code) {
    if (code != ResponseCode::TOLVAN_SSO_ALREADY_CONNECTION && code != ResponseCode::TOLVAN_SSO_CONNECTION_FAIL)
        return false;
    ViewControl::OpenUnknownPopup("ErrorCode - " + std::to_string(code), SystemControl::Quit);
    return true;
}

void LoginControl::DisconnectSNS(Delegate<void(bool)> callback) {
    const auto onConfirmed = [callback](const NetworkHandler& handle) {
        LoadingIndicator::Complete();
        if (handle.isSucceed()) {
            SetupAccount(AuthProvider::GUEST, SNSPlatformType::NONE, OfferedGuestCode(), LoginLoaclPassword());
            ReportCohort("Member");
        } else {
            Log::Info("LOGIN : disconnectSNSConfirm => Account.disconnectSNSConfirm(FAIL)");
        }
        KeepOfferedGuest("", "");
        callback(handle.isSucceed());
    };
    LoadingIndicator::Active();
    Account::disconnectSNSBegin([=](const NetworkHandler& handle, const Ptr<DisconnectResponse>& guest) {
        if (!handle.isSucceed() || !guest) {
            LoadingIndicator::Complete();
            Log::Info("LOGIN : disconnectSNSBegin => Account.disconnectSNSBegin(FAIL)");
            return callback(false);
        }
        KeepOfferedGuest(guest->accountCode, guest->accessToken);  // from the next call on it may be the only way in
        Account::disconnectSNSConfirm(onConfirmed);
    });
}

}
