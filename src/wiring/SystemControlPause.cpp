#include "native/SystemControl.h"

#include "app/frame/SceneControl.h"
#include "client/NetworkControl.h"
#include "client/NetworkHandler.h"
#include "features/goods/ads/ADControl.h"
#include "features/livetheme/LiveThemeAssist.h"
#include "features/music/SelectMusicScene.h"
#include "features/services/TrackingControl.h"
#include "features/signin/LoginControl.h"
#include "features/signin/PlatformSignIn.h"
#include "features/store/StoreAssist.h"
#include "native/BgmPlayer.h"

namespace kestrava {

namespace {

using enum SCENE_TYPE;

PerRun<bool> isAudioShutDown;  // what the suspension did, for the return to undo

bool IsInScene(std::initializer_list<SCENE_TYPE> scenes) {
    return std::ranges::find(scenes, SceneControl::SceneId) != scenes.end();
}

SelectMusicScene* SongSelection() { return dynamic_cast<SelectMusicScene*>(SceneControl::SceneInstance().Get()); }

void SuspendAudio() {
    isAudioShutDown = !StoreAssist::IsViewingStore() && !LiveThemeAssist::IsViewingLiveTheme() &&
                      !IsInScene({IngameLoading, Entry, Title}) && NetworkControl::IsDone;
    if (!isAudioShutDown) {
        if (LiveThemeAssist::IsViewingLiveTheme()) LiveThemeAssist::StopPlayingSound();
        return BgmPlayer::PauseAll();
    }
    if (SongSelection()) SongSelection()->StopPreview();
    if (!MiniAudioCS::IsActivate()) return;
    BgmPlayer::StopAll();
    MiniAudioCS::TerminateMina();
}

void ResumeAudio() {
    if (!isAudioShutDown) return BgmPlayer::ResumeAll(false);
    if (!MiniAudioCS::IsActivate()) MiniAudioCS::InitMina();
    if (SongSelection()) SongSelection()->PlayPreview();
    else if (StoreAssist::Instance()) StoreAssist::ResetAudio();
    else if (!IsInScene({Ingame})) BgmPlayer::PlaySaveBgm(0.7f);
}

}

void SystemControl::AppSuspend() {
    if (!isOpened_ || std::exchange(isPaused_, true)) return;
    if (ForcedRestart && LoginControl::SequentialLoginID() != 0) LoginControl::SequentialLoginCancel();
    RestartTimer = DateTime::UtcNow();
    NetworkHandler::setSuspended(true);
    SuspendAudio();
    SceneControl::AppSuspend();
    TrackingControl::EndSession();
}

void SystemControl::AppResume() {
    if (!std::exchange(isPaused_, false)) return;
    NetworkHandler::setSuspended(false);
    ResumeAudio();
    if (BgmPlayer::IsBluetoothSync) BgmPlayer::SetVolume(0);
    if (CheckRestart() || NetworkControl::CheckTimeSync()) return;  // the clock's answer resumes the scene
    SceneControl::AppResume();
    TrackingControl::StartSession();
}

bool SystemControl::CheckRestart() {
    if (ADControl::CheckShowingAd() || GoogleSignInControl::IsOpened || FacebookControl::IsOpened) return false;
    if (IsInScene({Ingame, IngameLoading, Title, Result})) return false;
    const float secondsAway = float(std::abs((DateTime::UtcNow() - RestartTimer).TotalSeconds()));
    if (secondsAway <= RestartDelay && !std::exchange(ForcedRestart, false)) return false;
    Reset();
    return true;
}

}
