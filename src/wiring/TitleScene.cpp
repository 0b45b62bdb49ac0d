/*
 * Leads the player from the opening of the title through server check, language, intro, terms and
 * tutorial to the loading, and at the far end out to the lobby. A step sets its state and then
 * calls the next one itself, or leaves that to a state task, a button or a popup's answer. Steps
 * whose check fails are entered again from their beginning, so they must bear being run more than
 * once; isRetry_ and termsPage_ remember how far things have come.
 */
#include "wiring/TitleScene.h"

#include "app/frame/SceneControl.h"
#include "app/frame/TitleView.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/Fade.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/Wait.h"
#include "app/view/parts/EmblemInfo.h"
#include "client/NetworkControl.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/ads/ADControl.h"
#include "features/services/TrackingControl.h"
#include "features/services/TutorialControl.h"
#include "features/signin/SequentialLoginAssist.h"
#include "features/signin/TolvanAccountControl.h"
#include "features/stage/GameControl.h"
#include "foundation/ScreenHelper.h"
#include "foundation/SystemExtension.h"
#include "native/BgmPlayer.h"
#include "native/NetworkStatusCheck.h"
#include "native/SoundFx.h"
#include "native/SystemControl.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

static const RegisterScene<TitleScene> titleScene{SCENE_TYPE::Title};

// Each page of the terms has four texts in a row.
enum TermsPart { agreeButton, address, checkedSprite, uncheckedSprite, termsParts };
static constexpr int firstTermsText = 200103004, termsPages = 2;
static constexpr std::array termsHeadings{630000101, 630000125};

void TitleScene::OnOpen() {
    SceneControl::IsEnableBackButton = true;  // after the logos
    SceneControl::IsTutorialBackbuttonLock = false;
    GameControl::LeagueMode = GameControl::LEAGUE_TYPE::Weekly;
    BgmPlayer::PlaySingle(AssetControl::BGM_MAIN);
    SleepTimeoutWrapper::SetNeverSleep();
    ADControl::CreateOfferwallPlacement();
    ADControl::RequestRewardVideo(ADType::Lobby, {});
    ADControl::CreateAnnouncementPlacement();

    using enum TitleView::EVENT;
    view_ = SceneViewComponent()->Object().Get<TitleView>();
    // The address is looked up at the press and not here, so that it belongs to the page of the
    // terms shown by then.
    BindButton(int(LinkTerms), [this] { ViewControl::OpenWebBrowser(TermsText(address), 1, true); });
    BindButton(int(CheckTerms), nullptr);
    BindButton(int(AgreeTerms), [this] { OnAgreeTerms(); });
    BindButton(int(DownloadConfirm), AssetControl::OnDownloadConfirm);
    BindButton(int(NewGame), [this] { SetStateSelectLogin(LoginControl::FormerKind()); });
    // Last, because for a returning player this call can run on as far as ShowEmblems, which
    // already needs view_.
    SetStateNetworkStatusCheck();
}

void TitleScene::OnClose() { SequentialLoginAssist::Close(); }

void TitleScene::OnBack() {
    // A refused download does not change the scene's own state, so it has to be read from
    // AssetControl.
    const bool waits = IsIn(STATE::Main) || AssetControl::State == AssetControl::STATE::RejectDownload;
    if (waits && view_->IsTouchToStart()) ViewControl::OpenExitPopup();
}

void TitleScene::BindButton(int event, Callback handler) {
    view_->BindEvent(event, Step([handler] {
        SoundFx::Play(AssetControl::SOUND_SELECT);
        handler();
    }));
}

TitleScene::Answered TitleScene::Either(Callback ok, Callback otherwise) {
    // A popup with a single way on gets the same callback twice, as in TellOfDamage, and goes on
    // whatever the answer.
    return {this, [ok, otherwise](bool isOk) { (isOk ? ok : otherwise)(); }};
}

// False comes back at once, before the player has answered, so the caller must stop there; retry
// then enters the caller's step afresh.
bool TitleScene::HasConnection(Callback retry, Callback cancel) {
    if (NetworkStatusCheck::CheckStatus()) return true;
    ViewControl::OpenNetworkNotConnectedPopup(ViewControl::WhenAnswered(Either(retry, cancel)));
    return false;
}

void TitleScene::AskForConnection(Callback retry) {
    ViewControl::OpenNetworkNotConnectedPopup_OrQuit(ViewControl::WhenAnswered(Either(retry, SystemControl::Quit)));
}

// With a connection, a first failure goes to ReportServerState, which may wait a second and come
// back with isRetry_ true; if NetworkControl is still not valid then, the player is asked. Trying
// again opens NetworkControl anew and comes back with false, so that the server's state can be
// reported once more.
void TitleScene::SetStateNetworkStatusCheck() {
    SetState(STATE::NetworkStatusCheck);
    if (NetworkControl::IsValid()) {
        using enum Language;
        const Language language = LocaleControl::LanguageCode();
        const bool isReturning = LoginControl::IsAccountExists() && LoginControl::IsLoginAvailable();
        // These players keep the language that is set; the others pass through
        // SetStateSelectLanguage, which takes the device's.
        if (isReturning && (language == enUS || language == jaJP || language == zhTW)) SetStateIntro();
        else SetStateSelectLanguage();
    } else if (NetworkStatusCheck::CheckStatus() && !isRetry_) {
        ReportServerState();
    } else {
        AskForConnection([this] {
            NetworkControl::Open();
            CheckNetworkAgain(false);
        });
    }
}

void TitleScene::ReportServerState() {
    // While the checks run the state is still unknown, and that is no reason to begin anew.
    if (!NetworkControl::IsDone && !NetworkControl::IsMaintenanceChecked) return CheckNetworkAgain(true);

    const Popup::OnResultCallback reset = ViewControl::WhenClosed(SystemControl::Reset);
    switch (NetworkControl::ServerState) {
        using enum NetworkControl::SERVER_STATE;
    case Unknwon: SystemControl::Reset(); break;
    case Online: CheckNetworkAgain(true); break;
    case Updated: ViewControl::OpenClientUpdatedPopup(); break;
    case Failed: ViewControl::OpenHttpIrreducibleErrorPopup(NetworkControl::ServerStateErrHttpStatus, reset); break;
    case TimeOut:
    case Error: ViewControl::OpenNetworkIrreducibleFailedPopup(NetworkControl::ServerStateErrCode, reset); break;
    case Maintenance:
        if (NetworkControl::MaintenanceUrl.empty()) ViewControl::OpenServerMainternancePopup(reset);
        else NetworkControl::OpenMaintenanceNoticeURL();
    }
}

void TitleScene::CheckNetworkAgain(bool isRetry) {
    LoadingIndicator::Active();
    Wait::Active(1, true, {this, [this, isRetry](const Wait::Handle&) {
        isRetry_ = isRetry;
        LoadingIndicator::Complete();
        SetStateNetworkStatusCheck();
    }});
}

// The player chooses nothing in this state: the intro follows within the same call. Tracking is
// told after the change, since it reads the language from LocaleControl.
void TitleScene::SetStateSelectLanguage() {
    SetState(STATE::SelectLanguage);
    LocaleControl::IsReCheckedLanguage = true;  // once more, when the server's configuration has come
    LocaleControl::UseDeviceLanguage();
    TrackingControl::SetTargetingData(LocaleControl::stringLanguage, int(LocaleControl::LanguageCode()));
    SetStateIntro();
}

void TitleScene::SetStateIntro() {
    SetState(STATE::Intro);
    if (LoginControl::IsLogined() && LoginControl::ResetCard) return SetStateGuestLogin();
    ShowEmblems(size_t(SystemExtension::RandomRange(0, int(EmblemInfo::OrderList.size()))));
    AddStateTask([this] {
        if (view_->IsIntroAnimCompleted()) SetStateTermsAndPolicy();
    });
}

// Turns the list without dropping any: with five emblems and first = 3 the order is 3, 4, 0, 1, 2.
// An empty list never enters the loop, so the modulo cannot divide by zero.
void TitleScene::ShowEmblems(size_t first) {
    const EmblemInfo::List& emblems = EmblemInfo::OrderList;
    TitleEmblemView::Paths paths;
    for (size_t i = 0; i < emblems.size(); ++i)
        paths.push_back(emblems[(first + i) % emblems.size()]->GetDownloadPath());
    view_->ShowIntro(std::move(paths));
}

void TitleScene::SetStateTermsAndPolicy() {
    SetState(STATE::TermsAndPolicy);
    // Closing the notice leads back into this function, so the terms appear only when neither file
    // has anything left to tell.
    if (TellOfLostSettings()) return;
    if (NetworkControl::IsTermsAndPolicy()) return SetStateTutorial();
    view_->termsHeading->text = LocaleControl::GetString(termsHeadings.at(size_t(termsPage_)));
    view_->ShowTerms(TermsText(agreeButton), TermsText(checkedSprite), TermsText(uncheckedSprite));
}

bool TitleScene::TellOfLostSettings() {
    using enum KeptFile::State;
    constexpr PopupTexts restored{.icon = 630000210, .title = 630000217, .message = 630000218, .ok = 21600000},
        lost{.icon = 630000210, .title = 630000219, .message = 630000220, .ok = 21600000};
    // One notice covers both files. The order of KeptFile::State counts: Missing must be the
    // lowest value, or one missing file would not show in `least`. Given a list, std::minmax
    // returns copies, so nothing refers to the temporaries.
    const auto [least, most] = std::minmax({DevicePreferences::TakeState(), Preferences::TakeState()});
    // A missing file is natural for a new player; it counts as damage only when the stored logins
    // know the player.
    const bool areMissing = least == Missing && StoredLogins::Get().KnowsPlayer();
    return TellOfDamage(areMissing ? Damaged : most, restored, lost, [this] { SetStateTermsAndPolicy(); });
}

bool TitleScene::TellOfDamage(KeptFile::State state, const PopupTexts& restored, const PopupTexts& damaged,
                              Callback next) {
    if (state != KeptFile::State::Restored && state != KeptFile::State::Damaged) return false;
    Popup::Params notice = (state == KeptFile::State::Restored ? restored : damaged).ToParams();
    notice.message = FormatOrLog(notice.message, Folders::Realm());
    ViewControl::OpenNoticePopup(std::move(notice), Either(next, next));
    return true;
}

std::string TitleScene::TermsText(int offset) const {
    // For uncheckedSprite on the second page, where termsPage_ is 1, this gives 200103004 + 1 * 4
    // + 3 = 200103011.
    return LocaleControl::GetString(firstTermsText + termsPage_ * termsParts + offset);
}

void TitleScene::OnAgreeTerms() {
    // A late press, after the last page, must not raise termsPage_ any further.
    if (!IsIn(STATE::TermsAndPolicy)) return;
    if (!view_->IsTermCheck()) {
        ViewControl::OpenNeedPolicyCheckAgreePopup();
        return;
    }
    if (++termsPage_ == termsPages) {
        view_->HideTerms();
        // Must be set before the terms are entered again: termsPage_ is 2 by now, and
        // termsHeadings.at(2) would throw.
        NetworkControl::SetIsTermsAndPolicy(true);
    }
    SetStateTermsAndPolicy();
}

void TitleScene::SetStateTutorial() {
    SetState(STATE::Tutorial);
    if (Fade::IsActive()) Fade::In(Fade::black, 0.01f, {}, -100);
    if (!NetworkStatusCheck::CheckStatus()) return AskForConnection([this] { SetStateTutorial(); });
    if (!TutorialControl::PlayInGameTutorial()) SetStateLoading();
}

void TitleScene::SetStateNextScene() {
    SetState(STATE::NextScene);
    if (LoginControl::ResetCard) return SetStateGuestLogin();
    GameControl::MyLobbyViewType = GameControl::MyLobbyTypeState();
    OpenLobby(!LoginControl::IsTolvanAccount());
}

void TitleScene::OpenLobby(bool offersTolvanAccount) {
    ViewControl::IsEscapeTitle = true;
    if (offersTolvanAccount) TolvanAccountControl::IsViewJoinEvent = true;
    LoadingIndicator::Active();
    SetStateOpenScene(SCENE_TYPE::Lobby);
}

}
