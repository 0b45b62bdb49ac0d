#include "features/play/IngameView.h"

#include "features/player/UserControl.h"
#include "features/stage/GameControl.h"
#include "native/MiniAudioCS.h"
#include "native/SeqSequencer.h"
#include "orrery/base/text/Format.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/controls/Navigation.h"

// All that holds a stage up: the pause with its countdown, the game being put away, and the game over.

namespace kestrava {

using ACTIVE = IngamePaused::ACTIVE;

void IngameView::BindPopups() {
    pausePopup->Resumed = Method<&IngameView::OnClickResume>(this);
    pausePopup->Restarted = Method<&IngameView::OnClickGameRestart>(this);
    pausePopup->Stayed = Method<&IngameView::ShowPauseMenu>(this);
    pausePopup->Left = Method<&IngameView::OnClickLobby>(this);
    pausePopup->ErrorConfirmed = {this, [this] { Leave(EVENT::Error); }};
    pausePopup->AskedToLeave = {this, [this] {
        PlaySfx(INGAME_SFX::CANCEL);
        pausePopup->SetActive(ACTIVE::LOBBYPOPUP);
    }};
}

void IngameView::OnBack() {
    if (!stage_ || state_ >= STATE::EndingRaveFinal) return;
    if (Rules().IsSyncMode) return SyncModeOnBackDel();
    if (!popupPanel->IsActive()) {
        OnPauseButton();
        return Navigation::Begin(*pausePopup->btnResume);
    }
    if (gameOverPopup->IsActive()) return Leave(EVENT::SelectMusic);
    switch (pausePopup->GetActiveType()) {
    case ACTIVE::ACTIVATES: return OnClickResume();
    case ACTIVE::LOBBYPOPUP: return ShowPauseMenu();
    case ACTIVE::ERRORPOPUP: return Leave(EVENT::Error);
    case ACTIVE::DEACTIVATES: return;
    }
}

void IngameView::OnPauseButton() {
    if (isGameOver_) return;
    PlaySfx(INGAME_SFX::PAUSE);
    OpenPausePopup();
}

// Buttons follow the first finger only, and that one may be holding a note.
bool IngameView::IsPauseTouchedByOtherFinger() const {
    if (Input::Touches().size() < 2 || isPaused_ || !pauseButton->Object().IsActive()) return false;
    return std::ranges::any_of(Input::Touches(), [this](const Touch& touch) {
        return touch.phase == TouchPhase::Began &&
               Rect::Of(pauseButton->Object()).Contains(Canvas::ToWorld(touch.position));
    });
}

void IngameView::OpenPausePopup() {
    StopCountdown();
    popupPanel->SetActive(true);
    ShowPauseMenu();
    Events::Select(pausePopup->btnResume->Object());  // also when the keys have left it elsewhere last time
    Pause();
}

void IngameView::ShowPauseMenu() {
    pausePopup->SetActive(ACTIVE::ACTIVATES);
    RefreshRestart();
}

// A headphone that comes back during the pause unlocks it.
void IngameView::RefreshRestart() {
    const bool isPaid = GameControl::CostsHeadphone();
    UserControl::UpdateHeadphone(true);
    pausePopup->ShowRestart(!GameControl::ComesOnce() && (!isPaid || UserControl::Headphone() > 0), isPaid);
}

void IngameView::OnClickResume() {
    pausePopup->SetActive(ACTIVE::DEACTIVATES);
    countdown->SetActive(true);
    countdownBeep_ = PlaySfx(INGAME_SFX::RESUMEBEEP);
    countdownWait_ = Wait::Active(3, true, {this, [this](const Wait::Handle&) {
        countdownBeep_ = -1;
        StopCountdown();
        popupPanel->SetActive(false);
        Resume();
    }});
}

void IngameView::StopCountdown() {
    if (countdownWait_) Wait::Stop(std::exchange(countdownWait_, nullptr));
    if (countdownBeep_ >= 0) MiniAudioCS::Stop(std::exchange(countdownBeep_, -1));
    if (countdown) countdown->SetActive(false);
}

// A lesson goes on by itself when the player is back.
void IngameView::HoldUp() {
    if (state_ != STATE::Running || isGameOver_) return;
    if (Rules().IsCustomMode && !popupPanel->IsActive()) Pause();
    else OpenPausePopup();
}

void IngameView::OnFocusChanged(bool isFocused) {
    isUnfocused_ = !isFocused;
    if (!stage_) return;
    if (!isFocused) HoldUp();
    else if (isPaused_ && !isSuspended_ && Rules().IsCustomMode && !popupPanel->IsActive()) Resume();
}

void IngameView::AppSuspend() {
    isSuspended_ = true;
    if (!stage_) return;
    HoldUp();
    if (reopening_) reopening_->Cancel();
    song_.Suspend();
    datas_.LoadedIngameSfxs.clear();
}

void IngameView::AppResume() {
    isSuspended_ = false;
    if (!stage_) return;
    if (!reopening_) reopening_ = AddTask(this, ReopenSong());
    LoadSfxs();
    if (Rules().IsCustomMode && !popupPanel->IsActive()) Resume();
}

// The chart may be running again before the song is back: then the song joins it.
Task IngameView::ReopenSong() {
    co_await song_.Reopen();
    datas_.LoadedAudio = song_.Audio();
    if (!isPaused_) song_.Resume(datas_.LoadedSequencer->SecAt(Time::Unscaled()));
}

void IngameView::OnClickGameRestart() {
    if (!GameControl::CostsHeadphone() || UserControl::Headphone() > 0) {
        PlayRetrySound();
        return DoEvent(EVENT::Restart);
    }
    PlaySfx(INGAME_SFX::CANCEL);
    pausePopup->SetActive(ACTIVE::ERRORPOPUP);
}

void IngameView::OnClickRetry() {
    PlayRetrySound();
    DoEvent(EVENT::Retry);
}

// Where there is a voice for it, the scene lets that speak.
void IngameView::PlayRetrySound() {
    if (!VoiceControl::IsVoiceUse(isChallengeMission_ ? Voice::Challenge_Retry : Voice::Game_Retry))
        PlaySfx(INGAME_SFX::CANCEL);
}

void IngameView::Leave(EVENT event) {
    PlaySfx(INGAME_SFX::CANCEL);
    DoEvent(event);
}

void IngameView::OnGameOver() {
    if (std::exchange(isGameOver_, true)) return;
    pauseButton->interactable = false;
    Pause();
    DoEvent(EVENT::Gameover);
}

void IngameView::ShowGameOverPopup() {
    PlayVoiceOr(isChallengeMission_ ? Voice::Challenge_Game_Over : Voice::Game_Over, INGAME_SFX::GAMEOVER);
    StopCountdown();
    pausePopup->SetActive(ACTIVE::DEACTIVATES);
    popupPanel->SetActive(true);
    gameOverScore->text = Format("{0:N0}", Stage().Score().CurrentScore());
    gameOverReached->text = Format("{0}%", int(Reached() * 100));
    gameOverPopup->SetActive(true);
}

}
