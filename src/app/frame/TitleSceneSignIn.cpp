#include "app/frame/TitleScene.h"

#include "app/frame/LocaleControl.h"
#include "app/frame/SceneControl.h"
#include "app/frame/SignInService.h"
#include "app/frame/SystemControl.h"
#include "app/frame/TitleView.h"
#include "app/view/LoadingIndicator.h"
#include "app/view/Toast.h"
#include "app/view/ViewControl.h"
#include "features/services/TrackingControl.h"
#include "features/signin/CreateUserAssist.h"
#include "features/signin/LoginControl.h"
#include "features/signin/SignInTuning.h"

namespace kestrava {

using enum SNSPlatformType;
using Connecting = LoginControl::ConnectingStep;

static void RecordMemberKind() {
    if (std::exchange(LoginControl::MemberofProvider, LoginControl::Provider) != LoginControl::Provider)
        TrackingControl::SetTargetingData("Member", int(LoginControl::Provider));
}

void TitleScene::ExcuteLogin() {
    SceneControl::IsTutorialBackbuttonLock = false;
    for (const SignInService& service : SignInService::All()) {
        if (LoginControl::ConnectingSteps[service.platform] != Connecting::Creating) continue;
        service.cleanUp();
        LoginControl::ConnectingSteps[service.platform] = Connecting::None;
    }
    for (const SignInService& service : SignInService::All())
        if (LoginControl::ConnectingSteps[service.platform] == Connecting::LoggingIn)
            return ResumeLogin(service.platform);

    if (!LoginControl::IsAccountExists || !LoginControl::IsLoginAvailable) SetStateMain();
    else if (LoginControl::IsLogined()) SetStateNextScene();
    else SetStateLoginAuto();
}

void TitleScene::ResumeLogin(SNSPlatformType platform) {
    const auto onResult = [=, this](const SNSLoginResult& result) { OnLoginResumed(platform, result); };
    SignInService::Of(platform).resume({this, onResult});
}

void TitleScene::OnLoginResumed(SNSPlatformType platform, const SNSLoginResult& result) {
    if (SignInService::Of(platform).token(result)) return SetStateLoginSNS(platform, result, true);
    const Callback giveUp = [this, platform] {
        if (platform == GOOGLE || platform == TOLVAN_ACCOUNT) SignInService::Of(platform).signOut();
        SetStateMain();
    };
    const Callback report = [this, giveUp] { ViewControl::OpenLocalePopup(noAnswerPopup, Either(giveUp, giveUp)); };
    if (!result.appleResult || result.appleResult->error != oldSystemError) return report();
    ViewControl::OpenLocalePopup(oldSystemPopup, Either(report, report));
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
    else TitleLoginAssist::Open(Method<&TitleScene::OnLoginChosen>(this), toggleIndex);
}

void TitleScene::OnLoginChosen(LOGIN_INDEX kind) {
    switch (kind) {
    case LOGIN_INDEX::Guest: return SetStateGuestLogin();
    case LOGIN_INDEX::Membership: return SetStateMembershipLogin();
    case LOGIN_INDEX::Google: return SetStateProviderLogin(GOOGLE);
    case LOGIN_INDEX::Facebook: return SetStateProviderLogin(FACEBOOK);
    case LOGIN_INDEX::Apple: return SetStateProviderLogin(APPLE);
    case LOGIN_INDEX::None: return SetStateMain();       // where the back key works again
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
    const auto created = [this] {
        view_->HideMain();
        SetStateLoginAuto();
    };
    CreateUserAssist::Open(Either(created, [this] { SetStateMain(); }), AuthProvider::GUEST, NONE, "");
}

void TitleScene::SetStateLoginAuto() {
    SetState(STATE::LoginAuto);
    const auto signIn = [this] {
        LoadingIndicator::Active();
        LoginControl::LoginAuto(Method<&TitleScene::OnLoginAuto>(this));
    };
    if (!LoginControl::IsMembership) return signIn();
    ViewControl::OpenLocalePopup(membershipEndsPopup, Either(signIn, [this] { ForgetAccount(); }));
}

void TitleScene::OnLoginAuto(int code, const ProvideControl::Rewards& rewards) {
    LoadingIndicator::Complete();
    if (code == ResponseCode::NOT_EXIST_USER) return SetStateGuestLogin();
    if (code != ResponseCode::OK) return ForgetAccount();
    RecordMemberKind();
    ShowLoginRewards(rewards, Step([this] {
        if (!LoginControl::IsMembership) return SetStateNextScene();
        OpenTolvanAccount(true, [this](const TolvanResult&) { ForgetAccount(); },
                          [this](const SNSLoginResult& result) { SetStateTolvanAccountLogin(result); });
    }));
}

void TitleScene::ForgetAccount() {
    LoginControl::ClearAccount(true);
    SetStateMain();
}

void TitleScene::SetStateLoginSNS(SNSPlatformType platform, const SNSLoginResult& result, bool isNew) {
    SetState(STATE::LoginSNS);
    if (held_) {
        if (!AssetControl::IsResourceDownloadComplete) return SetResourceDownload();
        held_.reset();
        return OpenLobby(true);
    }
    LoginControl::ConnectingSteps[platform] = Connecting::LoggingIn;
    view_->HideMain();
    const HeldLogin login{SignInService::Of(platform).kind, result, isNew};
    LoginControl::LoginSNS(platform, result, false, {this, [=, this](int code, const ProvideControl::Rewards& rewards) {
        OnLoginSNS(platform, login, code, rewards);
    }});
}

void TitleScene::OnLoginSNS(SNSPlatformType platform, const HeldLogin& login, int code,
                            const ProvideControl::Rewards& rewards) {
    view_->ShowMain();
    LoginControl::ConnectingSteps[platform] = Connecting::None;
    if (code == ResponseCode::OK) {
        RecordMemberKind();
        if (login.isNew) ShowLoginRewards(rewards, Step([this] { SetStateNextScene(); }));
        else OpenLobbyAfterDownload(login);
    } else if (code == ResponseCode::NOT_EXIST_USER && platform == TOLVAN_ACCOUNT) {
        CreateAccount(platform, login.result);
    } else {
        ViewControl::OpenLocalePopup(refusedPopup, [platform](bool) {
            if (platform != TOLVAN_ACCOUNT) SignInService::Of(platform).signOut();
            LoginControl::ClearAccount(true);
            SystemControl::Reset();
        });
    }
}

void TitleScene::OpenLobbyAfterDownload(HeldLogin login) {
    if (AssetControl::IsResourceDownloadComplete) return OpenLobby(login.kind != LOGIN_INDEX::TolvanAccount);
    held_ = std::move(login);
    SetResourceDownload();
}

}
