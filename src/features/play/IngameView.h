#pragma once

#include "app/view/SceneView.h"
#include "app/view/overlays/Wait.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/play/drawing/IngameHud.h"
#include "features/play/drawing/IngameScreen.h"
#include "features/play/overlays/IngamePaused.h"
#include "features/play/overlays/IngameThemeBonus.h"
#include "features/play/rules/IngameSong.h"
#include "features/play/rules/IngameStage.h"
#include "features/play/rules/IngameTouchReader.h"
#include "foundation/Setting.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/scene/Tasks.h"

namespace kestrava {

/// The play screen. It runs one stage from the fade-in to the last note, with its song, its pauses and its end,
/// and tells the scene the outcome by its events.
class IngameView : public MainView {
public:
    enum class STATE { Waiting, Idle, ReadyToStart, Intro, DelayTime, Running, Stopped, EndingRaveFinal, Ending };
    enum class EVENT {
        Clear,
        Gameover,
        Lobby,
        SelectMusic,
        Retry,
        Restart,
        Error,
        DeprecatedInterface_SendLeague,
        DeprecatedInterface_ClearAutoSync,
        DeprecatedInterface_ClearTutorial,
        ForceClear
    };

    /// For the next stage that is loaded.
    static inline PerRun<IngameSwitches> Switches;
    static inline PerRun<bool> IsTutorialNext;

    static const Ref<IngameView>& Instance() { return instance_; }
    /// By the player's settings, or with a calibration that is being tried out.
    static NoteTiming Timing(float calibration = Setting::Calibration());
    static JudgementWindows ApplyJudgeTimming();

    /// Takes the record over, which must be complete. The stage then starts by itself.
    void Load(IngameLoadingDatas datas, DIFFICULT_MODE difficult, bool isChallengeMission = false);
    void Unload();
    bool IsLoaded() const { return stage_.has_value(); }
    const IngameStage& Stage() const { return stage_.value(); }
    const IngameSong& Song() const { return song_; }
    STATE State() const { return state_; }
    bool IsPaused() const { return isPaused_; }
    bool IsGameOver() const { return isGameOver_; }

    // For the overlays that drive a lesson.
    void GameFireRun();
    void Reset();
    void ResyncNotes(float calibration);
    void Pause();
    void Resume();
    static Ptr<MiniAudioCS> OpenSfx(INGAME_SFX effect);
    int PlaySfx(INGAME_SFX effect);  // the play id, or -1
    void FinishLesson(EVENT event);  // fades out, and then raises it
    Delegate<void()> SyncModeOnBackDel;

    // For developers. The first two are set before Load.
    bool IsAutoPlay = false;
    float TestPlayTime = 0;
    bool ForceClear = false;
    void ForceStageClear();

    // IngameViewPopups.cpp
    void OnBack();
    void AppSuspend();
    void AppResume();
    void ShowGameOverPopup();
    void OnPauseButton();
    void OnClickRetry();
    void OnClickLobby() { Leave(EVENT::Lobby); }
    void OnClickSelectMusic() { Leave(EVENT::SelectMusic); }

    void OnBuild() override;
    void OnUpdate() override;
    void OnDestroy() override { Unload(); }

    Bound<GameObject> Root{this, "Root"}, WaitCollider{this, "WaitCollider"}, RehearsalMode{this, "RehearsalMode"};
    Bound<GameObject> GameOverRetryButton{this, "GameOverRetryButton"}, gameOverRetryCost{this, "gameOverRetryCost"};
    Bound<GameObject> GameOverSelectMusicButton{this, "GameOverSelectMusicButton"};
    Bound<Image> GameOverSelectMusicBox{this, "GameOverSelectMusicBox"};
    Bound<IngameScreen> screen{this, "screen"};
    Bound<IngameHud> hud{this, "hud"};
    Bound<IngameThemeBonus> themeBonus{this, "themeBonus"};
    Bound<IngamePaused> pausePopup{this, "pausePopup"};
    Bound<Button> pauseButton{this, "pauseButton"};
    Bound<GameObject> popupPanel{this, "popupPanel"}, countdown{this, "countdown"};
    Bound<GameObject> gameOverPopup{this, "gameOverPopup"}, bluetoothMark{this, "bluetoothMark"};
    Bound<Text> gameOverScore{this, "gameOverScore"}, gameOverReached{this, "gameOverReached"};

private:
    using Voice = VoiceControl::VoiceType;

    const IngameSwitches& Rules() const { return Stage().GetRules().switches; }
    void LoadSfxs();
    void LoadStage(DIFFICULT_MODE difficult);
    void OpenOverlays();
    void GameReady();
    void GameStart();
    void OnDelayTime();
    void StartChart();
    void UpdateGame();
    void UpdateScreenSaver();
    void UpdatePointer();
    void OnSound(INGAME_SFX effect);
    void OnLifeLost();
    float Reached() const;  // how much of the song is played
    void Stop();
    void OnEnd();
    void OnClose();
    void PlayVoiceOr(Voice voice, std::optional<INGAME_SFX> effect);

    void BindPopups();
    bool IsPauseTouchedByOtherFinger() const;
    void HoldUp();
    void OnFocusChanged(bool isFocused);
    void OpenPausePopup();
    void ShowPauseMenu();
    void RefreshRestart();
    void OnClickResume();
    void StopCountdown();
    void OnClickGameRestart();
    void PlayRetrySound();
    Task ReopenSong();
    void OnGameOver();
    void Leave(EVENT event);

    static inline Ref<IngameView> instance_;
    IngameLoadingDatas datas_;
    std::optional<IngameStage> stage_;
    std::optional<IngameTouchReader> touchReader_;
    IngameSong song_;
    Ref<RunningTask> reopening_;
    std::vector<Voice> voices_;  // those that the player's voice pack has
    STATE state_ = STATE::Waiting;
    bool wasPlaying_ = true;
    std::optional<Vec2> mouseAtLastKey_;
    double startsAt_ = 0;
    bool isChallengeMission_ = false;
    bool isPaused_ = false, isSuspended_ = false, isUnfocused_ = false, isLifeLost_ = false, isGameOver_ = false;
    Wait::Handle countdownWait_;
    int countdownBeep_ = -1;
};

}
