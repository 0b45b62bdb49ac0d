#pragma once

#include "app/frame/Scene.h"
#include "app/view/popups/StandardPopups.h"
#include "data/AssetControl.h"
#include "features/signin/AccountPopupCodes.h"
#include "features/signin/SignInService.h"
#include "orrery/base/files/KeptFile.h"

namespace kestrava {

class TitleView;

/// The only road from the start to the lobby: server, language, terms, tutorial, tables, media, and signing in.
class TitleScene : public based::Scene {
public:
    enum class STATE {
        NetworkStatusCheck,
        SelectLanguage,
        Intro,
        TermsAndPolicy,
        Tutorial,
        Loading,
        LoadingDone,
        Main,
        CreateUser,
        SelectLogin,
        GuestLogin,
        MembershipLogin,
        GoogleLogin,
        TolvanAccountLogin,
        LoginSNS,
        LoginAuto,
        NextScene = 17,
        ResourceDownload
    };

    explicit TitleScene(Ptr<SignInService> service = New<SignInService>()) : service_(std::move(service)) {}

    bool IsIn(STATE state) const { return State() == int(state); }

    /// Waits in the login queue, and calls back when the player may sign in.
    void RequestSequentialLogin(Callback callback);

protected:
    void OnOpen() override;
    void OnClose() override;
    void OnBack() override;

private:
    using Answered = Delegate<void(bool)>;
    using TolvanResult = TolvanAccountResult;

    // Codes of the table of popups.
    static constexpr int knownAccountPopup = 42, refusedPopup = 49, membershipEndsPopup = 1004, appleFailedPopup = 1006;

    /// A sign-in that the server has accepted, while the media are still being fetched.
    struct HeldLogin {
        LOGIN_INDEX kind;
        SNSLoginResult result;
        bool isNew = false;
    };

    /// A callback that is silent once the scene is closed.
    template <class Function>
    Callback Step(Function function) {
        return {this, std::move(function)};
    }
    /// For a question: what follows OK, and what follows every other answer.
    Answered Either(Callback ok, Callback otherwise);

    // Up to the tutorial, and out to the lobby (TitleScene.cpp).
    void BindButton(int event, Callback handler);
    void SetStateNetworkStatusCheck();
    void ReportServerState();
    void CheckNetworkAgain(bool isRetry);
    void SetStateSelectLanguage();
    void SetStateIntro();
    void ShowEmblems(size_t first);
    void SetStateTermsAndPolicy();
    bool TellOfLostSettings();
    /// Of a kept file, before `next`. Answers false when nothing has happened to it.
    bool TellOfDamage(KeptFile::State state, const PopupTexts& restored, const PopupTexts& damaged, Callback next);
    std::string TermsText(int offset) const;
    void OnAgreeTerms();
    void SetStateTutorial();
    void SetStateNextScene();
    void OpenLobby(bool offersTolvanAccount);
    /// When there is none it asks the player, and answers false.
    bool HasConnection(Callback retry, Callback cancel);
    void AskForConnection(Callback retry);  // without it there is no title: the player tries again, or ends the game

    // Tables and media (TitleSceneDownload.cpp).
    void SetStateLoading();
    void ShowTips();
    void UpdateLoading();
    void CheckTryDownload();
    void OnDownloadBegun();
    void OnLoadingDone();
    void OnLoadingFailed();
    void SetResourceDownload();
    void SetStateLoadingDone();

    // Signing in (TitleSceneSignIn.cpp).
    void ExcuteLogin();
    bool TellOfDamagedLogin();
    void ResumeLogin(SNSPlatformType platform);
    void OnLoginResumed(SNSPlatformType platform, const SNSLoginResult& result);
    void SetStateMain();
    void SetStateSelectLogin(LOGIN_INDEX toggleIndex);
    Callback Chooser(LOGIN_INDEX toggleIndex);
    static bool IsOutage(int code);
    void OnLoginChosen(LOGIN_INDEX kind);
    bool MayJoinTolvanAccount(LOGIN_INDEX kind);
    void SetStateGuestLogin();
    void TellOfUnknownLogin();
    void AskForNickname();
    void AfterQueue(Callback signIn);
    void SetStateLoginAuto();
    void OnLoginAuto(int code, const Rewards& rewards);
    void OnLoginAutoFailed(int code);
    void ForgetAccount();
    void SetStateLoginSNS(SNSPlatformType platform, const SNSLoginResult& result, bool isNew);
    void OnLoginSNS(SNSPlatformType platform, const HeldLogin& login, int code, const Rewards& rewards);
    void OpenLobbyAfterDownload(HeldLogin login);

    // The ways to get a credential (TitleSceneProviders.cpp).
    void SetStateMembershipLogin();
    void ConvertMembership();
    void SetStateProviderLogin(SNSPlatformType platform);
    void OnCredential(SNSPlatformType platform, const SNSLoginResult& result);
    void CheckCredential(SNSPlatformType platform, const SNSLoginResult& result, int renewals = 0);
    void OnCredentialRefused(const SNSLoginResult& result, int code, int renewals);
    void RenewTolvanToken(const SNSLoginResult& result, int renewals);
    void FetchApplePassword(const SNSLoginResult& result);
    void ConfirmKnownAccount(SNSPlatformType platform, const SNSLoginResult& result);
    void CreateAccount(SNSPlatformType platform, const SNSLoginResult& result);
    void GiveUp(SNSPlatformType platform);
    void ReturnToChooser(SNSPlatformType platform);
    void SetStateTolvanAccountLogin(std::optional<SNSLoginResult> conversionResult = {});
    void OpenTolvanAccount(bool isConversion, Delegate<void(const TolvanResult&)> failed,
                           Delegate<void(const SNSLoginResult&)> next);

    Ptr<SignInService> service_;
    Ref<TitleView> view_;
    std::optional<HeldLogin> held_;
    AssetControl::STATE loadingState_ = AssetControl::STATE::None;  // the last one that was answered
    int termsPage_ = 0;
    bool isRetry_ = false;
    bool isOpenTryDownloadPopup_ = false;
};

}
