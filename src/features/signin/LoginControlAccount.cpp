/*
 * Creates accounts, changes their login, and links or unlinks a platform. The work is a chain of
 * server calls whose answers arrive in callbacks, and the caller gets a result code, or for
 * unlinking just a success flag. A login that the next call may turn into the only way in is
 * stored before that call, and the call is dropped when storing fails. Changes of id or password
 * and unlinking share a pair of steps: KeepOfferedLogin before the server decides,
 * SettleOfferedLogin after it. ConnectSNS instead touches the stored account only once the server
 * has agreed.
 */
#include "features/signin/LoginControl.h"

#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "client/commands/Account.h"
#include "data/VersionControl.h"
#include "data/texts/LocaleControl.h"
#include "features/services/TrackingControl.h"
#include "native/SystemControl.h"

namespace kestrava {

namespace {

void ReportCohort(std::string_view cohort) {
    TrackingControl::SetCustomCohort(2, cohort);
    LoginControl::ReportMemberKind();
}

// Both ways of creating a player end here. A failure puts the auth object id back to 0, so
// IsLoginAvailable() turns false. DUPLICATE_ACCOUNT is the exception: the account is there
// already, so the id is kept for signing in.
OnReply<> WhenCreated(const LoginControl::Callback& callback) {
    return [callback](const NetworkHandler& handle) {
        if (handle.isSucceed()) LoginControl::ReportMemberKind();
        else if (handle.code() != ResponseCode::DUPLICATE_ACCOUNT) LoginControl::SetAuthObjectId(0);
        callback(handle.code());
    };
}

// A change needs both the account code and a non-zero auth object id, because changeAuthentication
// names the login by that id. The complaint is logged just for the missing code; a missing id has
// its own message.
bool HasLogin(const char* complaint) {
    if (!LoginControl::IsAccountExists()) Log::Warning(complaint);
    else if (!LoginControl::IsLoginAvailable()) Log::Warning("BAD_LOGIC:AUTH_OBJECT_ID_IS_NULL");
    else return true;
    return false;
}

}

// Creation takes two server calls. The first hands out a user id and a local password, which are
// stored; the second makes the player under them.
void LoginControl::CreateAuthentication(AuthProvider provider, SNSPlatformType snsPlatform, Text idToken, Text nickname,
                                        Language language, Callback callback) {
    Account::createAuthentication([=](const NetworkHandler& handle, const Ptr<Authentication>& auth) {
        // A success that carries no authentication is reported as EXCEPT, since what follows reads
        // from it.
        if (!handle.isSucceed() || !auth) return callback(handle.isSucceed() ? ResponseCode::EXCEPT : handle.code());
        // Must be read before ClearAccount. The stored code is carried over when the account
        // already belongs to this platform; otherwise the name starts empty.
        const std::string platformName = IsOf(snsPlatform) ? AccountCode() : "";
        ClearAccount(false);
        // Apple's users sign in like guests, others by their platform's token: the next start too, if this one fails.
        if (IsPlatform(snsPlatform) && snsPlatform != SNSPlatformType::APPLE)
            SetupAccount(auth->provider, snsPlatform, platformName, idToken);
        else SetupAccount(auth->provider, snsPlatform, auth->userID, auth->localPassword);
        // Stopping here keeps the server from making a player whose login this device could not
        // store.
        if (!StoredLogins::Trouble().empty()) return callback(ResponseCode::LOGIN_NOT_STORED);
        LocaleControl::SetLanguageCode(language);
        isCreatedNow = true;
        // No auth object id is set on this path; it arrives with the first login, in Admit.
        if (IsPlatform(snsPlatform)) {
            CreateSNSAccount(*auth, idToken, nickname, snsPlatform, language, callback);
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

// Takes the id and password from the fresh authentication and not from the stored account, because
// for platforms other than Apple the stored account holds the platform's name and token instead.
void LoginControl::CreateSNSAccount(const Authentication& auth, Text idToken, Text nickname,
                                    SNSPlatformType snsPlatform, Language language, Callback callback) {
    Account::createSNSAccount(WhenCreated(callback), auth.provider, auth.userID, auth.localPassword, int(snsPlatform),
                              idToken, nickname, int16_t(language), VersionControl::TargetDevice());
}

// Until the answer comes, either the old or the new login may be the valid one, so both are on the
// device while the call runs. If the game ends in between, LoginAuto asks the server at the next
// start.
void LoginControl::ChangeAuthentication(Text password, AuthProvider newProvider, Text newId, Text newPassword,
                                        Delegate<void(int, const Rewards&)> callback) {
    if (!KeepOfferedLogin(newProvider, newId, newPassword)) return callback(ResponseCode::LOGIN_NOT_STORED, {});
    const auto onAnswer = [callback](const NetworkHandler& handle, const Rewards& rewards) {
        SettleOfferedLogin(handle.isSucceed());
        callback(handle.code(), rewards);
    };
    Account::changeAuthentication(onAnswer, AuthObjectId(), password, newProvider, newId, newPassword,
                                  VersionControl::TargetDevice());
}

// The current password is taken from the stored token here, while ChangeEmail and ChangePassword
// get it from their caller.
void LoginControl::ChangeAuth(AuthProvider provider, Text id, Text accessToken,
                              Delegate<void(int, const Rewards&)> callback) {
    if (!HasLogin("BAD_LOGIC:ACCOUNT_NOT_FOUND")) return callback(ResponseCode::EXCEPT, {});
    ChangeAuthentication(LoginAccessToken(), provider, id, accessToken, [callback](int code, const Rewards& rewards) {
        if (code == ResponseCode::OK) ReportCohort("Regular");
        callback(code, rewards);
    });
}

void LoginControl::ChangeEmail(Text email, Text password, Callback callback) {
    if (!HasLogin("BAD_LOGIC:AUTH_NOT_FOUND")) return callback(ResponseCode::EXCEPT);
    // The same password is passed as the current and as the new one, so only the id changes.
    ChangeAuthentication(password, Provider(), email, password, [callback](int code, const Rewards&) {
        if (code == ResponseCode::OK)
            TrackingControl::TrackEvent("02_information", "accountInfomation", {}, {{"changeEmail", 1}});
        callback(code);
    });
}

void LoginControl::ChangePassword(Text password, Text passwordNew, Callback callback) {
    if (!HasLogin("BAD_LOGIC:AUTH_NOT_FOUND")) return callback(ResponseCode::EXCEPT);
    ChangeAuthentication(password, Provider(), AccountCode(), passwordNew,
                         [callback](int code, const Rewards&) { callback(code); });
}

void LoginControl::ConnectSNS(SNSPlatformType snsPlatform, Text email, Text idToken, Callback callback) {
    const auto onAnswer = [=](const NetworkHandler& handle) {
        LoadingIndicator::Complete();
        if (handle.isSucceed()) {
            // Apple has no email or platform token to store: its users sign in with a code and
            // token that SendAppleLogin finds in the sign-in result, in the stored account or
            // through the server.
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

// Only opens the popup and returns; quitting is handed to the popup as its action. The caller goes
// on, so ConnectSNS still passes the code to its callback.
bool LoginControl::QuitIfLinkIsRefused(int code) {
    if (code != ResponseCode::TOLVAN_SSO_ALREADY_CONNECTION && code != ResponseCode::TOLVAN_SSO_CONNECTION_FAIL)
        return false;
    ViewControl::OpenUnknownPopup("ErrorCode - " + std::to_string(code), SystemControl::Quit,
                                  StandardPopups::Refusal::ByButton);
    return true;
}

// Unlinking takes two calls: the first brings the guest login that is to replace the platform, the
// second puts it into force. The guest login is stored between them, so a game that ends there
// still has both ways in.
void LoginControl::DisconnectSNS(Delegate<void(bool)> callback) {
    const auto onConfirmed = [callback](const NetworkHandler& handle) {
        LoadingIndicator::Complete();
        SettleOfferedLogin(handle.isSucceed());
        if (handle.isSucceed()) ReportCohort("Member");
        else Log::Info("LOGIN : disconnectSNSConfirm => Account.disconnectSNSConfirm(FAIL)");
        callback(handle.isSucceed());
    };
    LoadingIndicator::Active();
    Account::disconnectSNSBegin([=](const NetworkHandler& handle, const Ptr<DisconnectResponse>& guest) {
        // The order matters: KeepOfferedLogin reads the guest login, so it comes after the null
        // check. If one of the three conditions fails, the confirming call is not sent.
        if (!handle.isSucceed() || !guest ||
            !KeepOfferedLogin(AuthProvider::GUEST, guest->accountCode, guest->accessToken)) {
            LoadingIndicator::Complete();
            Log::Info("LOGIN : disconnectSNSBegin => Account.disconnectSNSBegin(FAIL)");
            return callback(false);
        }
        Account::disconnectSNSConfirm(onConfirmed);
    });
}

}
