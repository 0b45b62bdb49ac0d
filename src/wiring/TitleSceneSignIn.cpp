#include "wiring/TitleScene.h"

#include "app/frame/TitleView.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/Toast.h"
#include "data/texts/LocaleControl.h"
#include "features/services/TrackingControl.h"
#include "features/signin/PlatformSignIn.h"
#include "features/signin/SignInTuning.h"
#include "native/SystemControl.h"
#include "orrery/base/files/Settings.h"

namespace kestrava {

using enum SNSPlatformType;
using Connecting = LoginControl::ConnectingStep;

static void RecordMemberKind() {
    if (LoginControl::MemberofProvider() != LoginControl::Provider()) LoginControl::ReportMemberKind();
}

/// A failure on the way says nothing about the account.
bool TitleScene::IsOutage(int code) {
    return code == ResponseCode::EXCEPT || code == ResponseCode::TOLVAN_SSO_RESPONSE_ERROR;
}

bool TitleScene::TellOfDamagedLogin() {
    constexpr PopupTexts restored{.icon = 630000210, .title = 630000211, .message = 630000212, .ok = 21600000},
        damaged{.icon = 630000210, .title = 630000213, .message = 630000214, .ok = 21600000};
    return TellOfDamage(StoredLogins::TakeState(), restored, damaged, [this] { ExcuteLogin(); });
}

void TitleScene::ExcuteLogin() {
    if (TellOfDamagedLogin()) return;
    static constexpr SNSPlatformType platforms[] = {GOOGLE, FACEBOOK, APPLE, TOLVAN_ACCOUNT};
    for (const SNSPlatformType platform : platforms) {
        if (LoginControl::ConnectingStepOf(platform) != Connecting::Creating) continue;
        service_->CleanUp(platform);
        LoginControl::SetConnectingStep(platform, Connecting::None);
    }
    for (const SNSPlatformType platform : platforms)
        if (LoginControl::ConnectingStepOf(platform) == Connecting::LoggingIn) return ResumeLogin(platform);

    if (!LoginControl::IsAccountExists() || !LoginControl::IsLoginAvailable()) SetStateMain();
    else if (LoginControl::IsLogined()) SetStateNextScene();
    else SetStateLoginAuto();
}

void TitleScene::ResumeLogin(SNSPlatformType platform) {
    const auto onResult = [=, this](const SNSLoginResult& result) { OnLoginResumed(platform, result); };
    service_->Resume(platform, {this, onResult});
}

void TitleScene::OnLoginResumed(SNSPlatformType platform, const SNSLoginResult& result) {
    if (result.Token()) return SetStateLoginSNS(platform, result, true);
    const Callback giveUp = [this, platform] {
        if (platform == GOOGLE) service_->SignOut(platform);
        // Or every later start would end here, and never sign in with the account that the player chooses now.
        LoginControl::SetConnectingStep(platform, Connecting::None);
        SetStateMain();
    };
    const Callback report = [this, giveUp] {
        ViewControl::OpenLocalePopup(AccountPopupCodes::platformSilent, Either(giveUp, giveUp));
    };
    if (!AppleLoginControl::IsSystemTooOld(result)) return report();
    ViewControl::OpenLocalePopup(AccountPopupCodes::systemTooOld, Either(report, report));
}

void TitleScene::SetStateMain() {
    SetState(STATE::Main);
    view_->ShowMain();
    if (!view_->IsShowTitleIntro()) ShowEmblems(0);
}

TitleScene::Callback TitleScene::Chooser(LOGIN_INDEX toggleIndex) {
    return Step([this, toggleIndex] { SetStateSelectLogin(toggleIndex); });
}

void TitleScene::SetStateSelectLogin(LOGIN_INDEX toggleIndex) {
    SetState(STATE::SelectLogin);
    if (held_) OnLoginChosen(held_->kind);
    else service_->Choose(toggleIndex, Method<&TitleScene::OnLoginChosen>(this));
}

void TitleScene::OnLoginChosen(LOGIN_INDEX kind) {
    switch (kind) {
    case LOGIN_INDEX::Guest: return SetStateGuestLogin();
    case LOGIN_INDEX::Membership: return SetStateMembershipLogin();
    case LOGIN_INDEX::Google: return SetStateProviderLogin(GOOGLE);
    case LOGIN_INDEX::Facebook: return SetStateProviderLogin(FACEBOOK);
    case LOGIN_INDEX::Apple: return SetStateProviderLogin(APPLE);
    case LOGIN_INDEX::None: return SetStateMain();  // where the back key works again
    case LOGIN_INDEX::TolvanAccount:
        if (held_ || MayJoinTolvanAccount(kind)) SetStateTolvanAccountLogin();
    }
}

// When not, it says so and goes back to the chooser.
bool TitleScene::MayJoinTolvanAccount(LOGIN_INDEX kind) {
    if (SignInTuning::IsEnableTolvanAccountJoin) return true;
    Toast::Active(LocaleControl::GetString(40103088));
    SetStateSelectLogin(kind);
    return false;
}

void TitleScene::SetStateGuestLogin() {
    SetState(STATE::GuestLogin);
    if (!HasConnection([this] { SetStateGuestLogin(); }, Chooser(LOGIN_INDEX::Guest))) return;
    const bool startsOver = LoginControl::IsLogined() && LoginControl::ResetCard;
    if (startsOver || !LoginControl::KnowsGuest()) return AskForNickname();
    view_->HideMain();
    AfterQueue([this] {
        LoadingIndicator::Active();
        service_->LoginAsGuest(Method<&TitleScene::OnLoginAuto>(this));
    });
}

// Who has played before is no newcomer, even where a server has lost its players.
void TitleScene::TellOfUnknownLogin() {
    constexpr PopupTexts texts{.icon = 630000210, .title = 630000221, .message = 630000222, .ok = 21600000};
    const Callback next = [this] { AskForNickname(); };
    if (StoredLogins::Get().KnowsPlayer()) ViewControl::OpenNoticePopup(texts.ToParams(), Either(next, next));
    else next();
}

void TitleScene::AskForNickname() {
    SetState(STATE::GuestLogin);
    const auto created = [this] {
        view_->HideMain();
        SetStateLoginAuto();
    };
    service_->CreateUser(NONE, "", Either(created, [this] { SetStateMain(); }));
}

void TitleScene::AfterQueue(Callback signIn) {
    if (Settings::Flag("queue.enter")) RequestSequentialLogin(std::move(signIn));
    else signIn();
}

void TitleScene::SetStateLoginAuto() {
    SetState(STATE::LoginAuto);
    const auto signIn = [this] {
        AfterQueue([this] {
            LoadingIndicator::Active();
            service_->LoginAuto(Method<&TitleScene::OnLoginAuto>(this));
        });
    };
    if (!LoginControl::IsMembership()) return signIn();
    ViewControl::OpenLocalePopup(membershipEndsPopup, Either(signIn, [this] { ForgetAccount(); }));
}

void TitleScene::OnLoginAuto(int code, const Rewards& rewards) {
    LoadingIndicator::Complete();
    if (code == ResponseCode::NOT_EXIST_USER) {  // of another kind of account: the guests have not been tried yet
        const bool mayBeGuest = IsIn(STATE::LoginAuto) && !LoginControl::IsGuest() && LoginControl::KnowsGuest();
        return mayBeGuest ? SetStateGuestLogin() : TellOfUnknownLogin();
    }
    if (code != ResponseCode::OK) return OnLoginAutoFailed(code);
    RecordMemberKind();
    ShowLoginRewards(rewards, Step([this] {
        if (!LoginControl::IsMembership()) return SetStateNextScene();
        OpenTolvanAccount(true, [this](const TolvanResult&) { ForgetAccount(); },
                          [this](const SNSLoginResult& result) { SetStateTolvanAccountLogin(result); });
    }));
}

// A guest's login exists nowhere else, so it is kept for the next start. Others are forgotten only when they are
// refused, and not because something on the way to the lobby has failed.
void TitleScene::OnLoginAutoFailed(int code) {
    if (LoginControl::IsGuest() && LoginControl::IsAccountExists()) {
        ViewControl::OpenNetworkIrreducibleFailedPopup(code, ViewControl::WhenClosed(SystemControl::Reset));
    } else if (IsOutage(code) && LoginControl::IsAccountExists()) {
        const auto tryAgain = [this] { SetStateLoginAuto(); };
        const auto giveUp = [this] { SetStateMain(); };
        ViewControl::OpenNetworkFailedPopup(code, ViewControl::WhenAnswered(Either(tryAgain, giveUp)));
    } else {
        ForgetAccount();
    }
}

void TitleScene::ForgetAccount() {
    service_->ClearAccount();
    SetStateMain();
}

void TitleScene::SetStateLoginSNS(SNSPlatformType platform, const SNSLoginResult& result, bool isNew) {
    SetState(STATE::LoginSNS);
    if (held_) {
        if (!AssetControl::IsResourceDownloadComplete) return SetResourceDownload();
        held_.reset();
        return OpenLobby(true);
    }
    LoginControl::SetConnectingStep(platform, Connecting::LoggingIn);
    view_->HideMain();
    const HeldLogin login{KindOf(platform), result, isNew};
    AfterQueue([=, this] {
        LoadingIndicator::Active();
        service_->LoginSNS(platform, result, {this, [=, this](int code, const Rewards& rewards) {
            LoadingIndicator::Complete();
            OnLoginSNS(platform, login, code, rewards);
        }});
    });
}

void TitleScene::OnLoginSNS(SNSPlatformType platform, const HeldLogin& login, int code, const Rewards& rewards) {
    view_->ShowMain();
    LoginControl::SetConnectingStep(platform, Connecting::None);
    if (code == ResponseCode::OK) {
        RecordMemberKind();
        if (login.isNew) ShowLoginRewards(rewards, Step([this] { SetStateNextScene(); }));
        else OpenLobbyAfterDownload(login);
    } else if (code == ResponseCode::NOT_EXIST_USER && platform == TOLVAN_ACCOUNT) {
        CreateAccount(platform, login.result);
    } else {
        ViewControl::OpenLocalePopup(refusedPopup, {this, [=, this](bool) {
            if (!IsOutage(code)) {
                if (platform != TOLVAN_ACCOUNT) service_->SignOut(platform);
                service_->ClearAccount();
            }
            SystemControl::Reset();
        }});
    }
}

void TitleScene::OpenLobbyAfterDownload(HeldLogin login) {
    if (AssetControl::IsResourceDownloadComplete) return OpenLobby(login.kind != LOGIN_INDEX::TolvanAccount);
    held_ = std::move(login);
    SetResourceDownload();
}

}
