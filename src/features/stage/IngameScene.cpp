#include "app/frame/SceneControl.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/Fade.h"
#include "app/view/parts/Price.h"
#include "data/AssetControl.h"
#include "data/VideoControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/music/MusicEntry.h"
#include "features/music/SelectMusicScene.h"
#include "features/play/IngameView.h"
#include "features/play/TestPlay.h"
#include "features/signin/LoginControl.h"
#include "features/stage/AbandonedPlayReport.h"
#include "features/stage/StageResults.h"
#include "features/stage/loading/IngameLoadingScene.h"
#include "foundation/ScreenHelper.h"
#include "native/BgmPlayer.h"
#include "native/SystemControl.h"
#include "orrery/stage/Input.h"

namespace kestrava {

namespace {

using ChallengeMission = GameControl::ChallengeMission;
using Voice = VoiceControl::VoiceType;

/// On the song screen, after the last try of a challenge.
void OfferOrdinaryPlay() {
    SelectMusicScene::WhenReady([] {
        ViewControl::OpenLocalePopup(7, [](bool plays) {
            if (plays) Fade::Out(Fade::black, 0.5f, [] { SceneControl::OpenScene(SCENE_TYPE::IngameLoading); });
        });
    });
}

/// Hosts the play screen for one try, and leads on from however that ends.
class IngameScene : public based::Scene {
    enum class STATE {
        Ingame,
        StageClear,
        ForceClear,
        ChallengeClear,
        Lobby,
        SelectMusic,
        Retry,
        Restart,
        Error,
        GameOver,
        DeprecatedInterface_AutoSyncClear,
        DeprecatedInterface_TutorialClear
    };

    void OnOpen() override {
        view_ = MainViewComponent()->Object().Get<IngameView>();
        PrepareDevice();
        if (LoginControl::IsLogined()) Popup::SetActive(false);
        const Ptr<MusicEntry> music = GameControl::SelectedMusic();
        isChallengeMission_ = IngameView::Switches.EnableMission && music &&
                              GameControl::GetGoalsValue(*music, GameControl::SelectedDifficult()) >= 0;
        GameControl::RehearsalProgress = 1;
        DressView();
        BindEvents();
        SetState(STATE::Ingame);
        if (TestPlay::Current()) TestPlay::Current()->SetUp(*view_, IngameLoadingScene::Datas);
        view_->Load(std::exchange(IngameLoadingScene::Datas, {}), DIFFICULT_MODE(GameControl::SelectedDifficult()),
                    isChallengeMission_);
    }

    void OnClose() override {
        if (view_) view_->Unload();
        Input::multiTouchEnabled = false;
        Popup::SetActive(true);
        SceneControl::IsUpdateGC = true;
    }

    void OnBack() override {
        if (IsOnStage()) view_->OnBack();
    }
    void OnAppSuspend() override { view_->AppSuspend(); }
    void OnAppResume() override { view_->AppResume(); }

    static void PrepareDevice() {
        SleepTimeoutWrapper::SetNeverSleep();
        if (VideoControl::Instance()) VideoControl::Instance()->Close();
        BgmPlayer::StopAll();
        Input::multiTouchEnabled = true;
    }

    void DressView() {
        const bool isRehearsal = GameControl::RehearsalModeState() && !GameControl::IsLesson();
        const bool canRetry = !GameControl::ComesOnce();
        view_->GameOverRetryButton->SetActive(canRetry);
        view_->gameOverRetryCost->SetActive(GameControl::CostsHeadphone());
        if (GameControl::IsKestravaLeague()) view_->GameOverSelectMusicBox->sprite = Skin::Named("button-star");
        else if (!canRetry) ShowLook(*view_->GameOverSelectMusicButton, "primary");
        // Leaving the first lesson would only begin it again, as "Restart" does.
        const bool isFirstLesson = GameControl::PlayMode == GameControl::PLAYMODE_TYPE::Tutorial;
        view_->pausePopup->btnLeave->Object().SetActive(!isFirstLesson || TestPlay::Current());
        view_->RehearsalMode->SetActive(isRehearsal);
        view_->hud->rehearsalBase->SetActive(isRehearsal &&
                                             GameControl::SelectedRehearsalHUD() == RehearsalHUD::HUD_ON);
    }

    void BindEvents() {
        using EVENT = IngameView::EVENT;
        view_->AddEvent(EVENT::Gameover, Method<&IngameScene::OnGameOver>(this));
        view_->AddEvent(EVENT::DeprecatedInterface_SendLeague, [] { IngameView::IsTutorialNext = true; });
        AddExit(EVENT::Clear, STATE::StageClear, [this] { OnCleared(); });
        AddExit(EVENT::ForceClear, STATE::ForceClear, [this] { OnCleared(); });
        AddExit(EVENT::Lobby, STATE::Lobby, [this] { FireLeave(SCENE_TYPE::Lobby); });
        AddExit(EVENT::SelectMusic, STATE::SelectMusic, [this] { LeaveForSongs(); });
        AddExit(EVENT::Retry, STATE::Retry, [this] { OnRetry(SelectMusicScene::OfferHeadphones); });
        AddExit(EVENT::Restart, STATE::Restart, [this] { OnRetry({}); });
        AddExit(EVENT::Error, STATE::Error, [this] { isFailedChallenge_ ? ChallengeFailed() : LeaveForSongs(); });
        AddExit(EVENT::DeprecatedInterface_ClearAutoSync, STATE::DeprecatedInterface_AutoSyncClear,
                [this] { NextScene(SCENE_TYPE::Lobby); });
        AddExit(EVENT::DeprecatedInterface_ClearTutorial, STATE::DeprecatedInterface_TutorialClear,
                [this] { NextScene(SCENE_TYPE::Title); });
    }

    /// Only the first way out counts. Whoever leaves a stage that is not over has given it up.
    void AddExit(IngameView::EVENT event, STATE state, Callback leave) {
        view_->AddEvent(event, Callback(this, [=, this] {
            if (!IsOnStage()) return;
            SetState(state);
            if (state >= STATE::Lobby && state <= STATE::Error && !view_->IsGameOver()) CountAsLost(true);
            leave();
        }));
    }

    bool IsOnStage() const { return State() == int(STATE::Ingame); }

    void OnCleared() {
        GameControl::Results::WriteResultData(view_->Stage(), isChallengeMission_);
        NextScene(SCENE_TYPE::Result);
    }

    void OnGameOver() {
        Popup::SetActive(true);
        view_->ShowGameOverPopup();
        GameControl::StageFailed(GameControl::SelectedMusic()->Code(), GameControl::SelectedDifficult());
        CountAsLost(false);
    }

    void CountAsLost(bool isSurrender) {
        if (isChallengeMission_) {
            ChallengeMission::CheckMissionNotServer();
            ChallengeMission::CheckMissionStateClear();
            isFailedChallenge_ = ChallengeMission::TryCount < 1;
        }
        if (!GameControl::IsLesson()) AbandonedPlayReport::Of(view_->Stage(), isSurrender).Send();
    }

    void OnRetry(Callback withoutHeadphones) {
        UserControl::UpdateHeadphone(true);
        if (GameControl::IsLesson()) return FireLeave(SCENE_TYPE::IngameLoading);
        // A hidden stage comes once: begun again, it would be another song.
        if (GameControl::ComesOnce()) return LeaveForSongs();
        if (GameControl::CostsHeadphone() && UserControl::Headphone() < 1)
            return LeaveForSongs(0.4f, std::move(withoutHeadphones));
        if (isFailedChallenge_) return ChallengeFailed();
        const bool speaks = VoiceControl::Speak(isChallengeMission_ ? Voice::Challenge_Retry : Voice::Game_Retry);
        FireLeave(SCENE_TYPE::IngameLoading, speaks ? 2.8f : 0.8f);
    }

    void ChallengeFailed() {
        LeaveForSongs(VoiceControl::Speak(Voice::Challenge_Fail) ? 2.2f : 0.2f,
                      UserControl::Headphone() > 0 ? OfferOrdinaryPlay : Callback());
    }

    void LeaveForSongs(float seconds = 0.4f, Callback opened = {}) {
        FireLeave(GameControl::SongScene(), seconds, std::move(opened));
    }

    void FireLeave(SCENE_TYPE scene, float seconds = 0.4f, Callback opened = {}) {
        view_->WaitCollider->SetActive(true);
        Fade::Out(Fade::black, seconds, {this, [=, this] { NextScene(scene, opened); }}, -100);
    }

    void NextScene(SCENE_TYPE scene, Callback opened = {}) {
        const bool staysWithTheSong = scene == SCENE_TYPE::Result || scene == SCENE_TYPE::IngameLoading;
        const bool hasNowhereToGo =
            TestPlay::Current()
                ? !staysWithTheSong
                : !LoginControl::IsLogined() && GameControl::PlayMode != GameControl::PLAYMODE_TYPE::Tutorial;
        view_->Unload();
        // After a challenge's last try, the song screen offers the same song once more.
        if (!staysWithTheSong && !isFailedChallenge_) AssetControl::DeleteMusicFile(AssetControl::PATH_FOLDER_SOUND);
        if (hasNowhereToGo) return SystemControl::Quit();
        // A lesson that is begun again stays a lesson.
        if (scene != SCENE_TYPE::Result && !(staysWithTheSong && GameControl::IsLesson()))
            GameControl::EndSpecialPlay();
        SceneControl::OpenScene(scene, std::move(opened));
    }

    Ref<IngameView> view_;
    bool isChallengeMission_ = false;
    bool isFailedChallenge_ = false;  // this was its last try
};

const RegisterScene<IngameScene> ingameScene{SCENE_TYPE::Ingame};

}

}
