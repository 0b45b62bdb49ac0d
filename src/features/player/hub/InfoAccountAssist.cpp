#include "features/player/hub/InfoAccountAssist.h"

#include "app/view/overlays/Toast.h"
#include "data/texts/LocaleControl.h"
#include "data/texts/LocalePopupControl.h"
#include "features/services/TrackingControl.h"
#include "features/signin/AccountPopupCodes.h"
#include "features/signin/LoginControl.h"
#include "features/signin/PlatformSignIn.h"
#include "features/signin/SignInTuning.h"
#include "features/signin/SignUpAssist.h"
#include "features/signin/TolvanAccountControl.h"
#include "features/signin/account/TolvanAccountInfoUpdateAssist.h"
#include "native/NetworkStatusCheck.h"
#include "native/SystemControl.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

using enum SNSPlatformType;

// Codes of the table of popups.
constexpr int linkedNotice = 38, unlinkQuestion = 39, unlinkFirst = 40, linkSucceeded = 47, linkedElsewhere = 50;

SNSPlatformType PlatformOf(ACCOUNT_TYPE type) {
    constexpr SNSPlatformType platforms[] = {TOLVAN_ACCOUNT, GOOGLE, FACEBOOK, APPLE};
    return platforms[int(type)];
}

std::string PopupOf(SNSPlatformType platform, const char* ending) {
    const std::string name = platform == GOOGLE ? "Google" : platform == FACEBOOK ? "Facebook" : "Apple";
    return "Custom/Popup_" + name + ending;
}

// Of two buttons, the first cancels.
Popup::Params ParamsOf(int code) {
    const Ptr<LocalePopupControl::Data> texts = LocalePopupControl::Find(code);
    const bool asks = !texts->GetButton(1).empty();
    Popup::Params params;
    params.icon = texts->Icon();
    params.title = texts->Title();
    params.messageList = {texts->GetMessage(0), texts->GetMessage(1)};
    params.btnOkText = texts->GetButton(asks ? 1 : 0);
    params.btnCancelText = asks ? texts->GetButton(0) : "";
    return params;
}

}

void InfoAccountAssist::Begin(InfoAccountView::EVENT event, Ptr<SignInService> service) {
    using enum InfoAccountView::EVENT;
    service_ = std::move(service);
    platform_ = LoginControl::LinkedPlatform().value_or(NONE);
    switch (event) {
    case Login: return OnEventSignup();
    case Logout: return service_->AskToLogOut(Answer(&InfoAccountAssist::OnLogoutAnswered));
    case Leave: return OnEventLeave();
    case TolvanAccountMyGame: return OnEventTolvanAccountMyGame();
    case TolvanAccountUpdateInfo: return TolvanAccountInfoUpdateAssist::Open(Answer(&InfoAccountAssist::BackToHub));
    case TolvanAccountJoin: return CanJoin() ? OnEventRegularSignup() : BackToHub();
    case RegularSignout: return OnEventSignout();
    }
}

void InfoAccountAssist::Restart() {
    CloseHub();
    SystemControl::Reset();
}

void InfoAccountAssist::OnEventSignup() { service_->ChooseLink(Answer(&InfoAccountAssist::OnAccountChosen)); }

void InfoAccountAssist::OnAccountChosen(bool isConfirmed, ACCOUNT_TYPE type) {
    if (!isConfirmed) BackToHub();
    else if (PlatformOf(type) != TOLVAN_ACCOUNT) SignIn(PlatformOf(type));
    else CanJoin() ? OnEventRegularSignup() : BackToHub();
}

// When not, the player is told so.
bool InfoAccountAssist::CanJoin() {
    if (!SignInTuning::IsEnableTolvanAccountJoin) Toast::Active(LocaleControl::GetString(40103088));
    return SignInTuning::IsEnableTolvanAccountJoin;
}

void InfoAccountAssist::OnEventRegularSignup() {
    service_->OpenTolvanAccount(true, true, Answer(&InfoAccountAssist::OnTolvanAccountAnswered));
}

void InfoAccountAssist::OnTolvanAccountAnswered(const TolvanAccountResult& result) {
    if (result.state == TolvanAccountResult::STATE::FAILED) return BackToHub();
    const SNSLoginResult::TolvanAccount& account = *result.snsLoginResult.tolvanResult;
    const auto next =
        Answer(account.isRestartSystem ? &InfoAccountAssist::AnnounceRestart : &InfoAccountAssist::CloseHub);
    if (account.isCreateAccount && !account.isRestartSystem) ViewControl::OpenTolvanAccountJoinComplete(next);
    else Own(ViewControl::OpenLocalePopupMessageFormat(AccountPopupCodes::joinedAs, account.user_id, next));
}

void InfoAccountAssist::AnnounceRestart() {
    Own(ViewControl::OpenLocalePopup(AccountPopupCodes::restartNeeded, Answer(&InfoAccountAssist::Restart)));
}

void InfoAccountAssist::SignIn(SNSPlatformType platform) {
    platform_ = platform;
    ShowLoading();
    service_->SignIn(platform, Answer(&InfoAccountAssist::OnSignedIn));
}

void InfoAccountAssist::OnSignedIn(const SNSLoginResult& result) {
    const auto& [google, facebook, apple, _] = result;
    if (google && google->isSuccess) return Connect(google->email, google->idToken);
    if (facebook && facebook->isSuccess) return Connect(facebook->GetAccount(), facebook->accessToken);
    if (apple && apple->isSuccess) return Connect(apple->userId, apple->GetAuthorizationCode());

    const int notice = google                                      ? AccountPopupCodes::platformSilent
                       : AppleLoginControl::IsSystemTooOld(result) ? AccountPopupCodes::systemTooOld
                                                                   : 0;
    if (notice == 0) return BackToHub();
    Own(ViewControl::OpenLocalePopup(notice, Answer(&InfoAccountAssist::BackToHub)));
}

void InfoAccountAssist::Connect(const std::string& account, const std::string& token) {
    ShowLoading();
    service_->Connect(platform_, account, token, Answer(&InfoAccountAssist::OnConnected));
}

void InfoAccountAssist::OnConnected(int code) {
    switch (code) {
    case ResponseCode::OK:
        OpenPopup("System/Popup_Notice_1Btn", ParamsOf(linkSucceeded), &InfoAccountAssist::BackToHub);
        return TrackingControl::TrackEvent(TrackingControl::Token::LOGIN_SNS);
    case ResponseCode::SNS_CONNECTED_ANOTHER_ACCOUNT:
        Own(ViewControl::OpenNoticePopup(ParamsOf(linkedElsewhere), Answer(&InfoAccountAssist::OnSwitchAnswered)));
        return;
    case ResponseCode::TOLVAN_SSO_CONNECTION_FAIL:
    case ResponseCode::TOLVAN_SSO_ALREADY_CONNECTION: return GiveUpLink();  // linking has shown its own popup for these
    default:
        if (platform_ == GOOGLE && code == ResponseCode::GOOGLE_ID_TOKEN_EXPIRED)
            GoogleSignInControl::SetForceRefresh(true);
        Own(SignUpAssist::OpenServerErrorPopup(Answer(&InfoAccountAssist::GiveUpLink)));
    }
}

void InfoAccountAssist::OnSwitchAnswered(bool isOk) {
    if (!isOk) return GiveUpLink();
    LoginControl::ClearAccount(true);
    LoginControl::SetConnectingStep(platform_, LoginControl::ConnectingStep::LoggingIn);
    Restart();
}

void InfoAccountAssist::GiveUpLink() {
    service_->SignOut(platform_);
    BackToHub();
}

void InfoAccountAssist::OnEventTolvanAccountMyGame() {
    if (!NetworkStatusCheck::CheckStatus()) {
        Own(ViewControl::OpenNetworkNotConnectedPopup_OneBtn_OK(OnClosed(&InfoAccountAssist::BackToHub)));
        return;
    }
    BackToHub();
    TolvanAccountControl::ViewMyGamePage();
}

void InfoAccountAssist::OnEventLeave() {
    if (platform_ == NONE) return service_->Leave(Answer(&InfoAccountAssist::OnLeft));
    OpenPopup(PopupOf(platform_, "SignState_1Btn"), ParamsOf(unlinkFirst), &InfoAccountAssist::BackToHub);
}

void InfoAccountAssist::OnLeft(bool isConfirmed) { isConfirmed ? Restart() : BackToHub(); }

void InfoAccountAssist::OnLogoutAnswered(bool isConfirmed, ACCOUNT_TYPE type) {
    if (!isConfirmed) return BackToHub();
    service_->SignOut(PlatformOf(type));
    LoginControl::ClearAccount(true);
    Restart();
}

void InfoAccountAssist::OnEventSignout() {
    OpenPopup(PopupOf(platform_, "Sign_Out"), ParamsOf(linkedNotice), &InfoAccountAssist::OnEventSignoutCheck);
}

void InfoAccountAssist::OnEventSignoutCheck(bool isOk) {
    if (!isOk) return BackToHub();
    OpenPopup("Custom/Popup_2Text_2Btn", ParamsOf(unlinkQuestion), &InfoAccountAssist::OnSignoutConfirmed);
}

void InfoAccountAssist::OnSignoutConfirmed(bool isOk) {
    if (!isOk) return BackToHub();
    service_->SignOut(platform_);
    LoginControl::DisconnectSNS(Answer(&InfoAccountAssist::OnDisconnected));
}

}
