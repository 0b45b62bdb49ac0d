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
#include "foundation/OrreryExtension.h"
#include "native/BgmPlayer.h"
#include "orrery/base/time/Time.h"

namespace kestrava {

namespace {

using enum SCENE_TYPE;

PerRun<bool> isAudioShutDown;  // what the suspension did, for the return to undo
PerRun<DateTime> frameAt;      // when the last frame began, by the device's clock,
PerRun<double> steadyFrameAt;  // and by that of the frames

bool IsInScene(std::initializer_list<SCENE_TYPE> scenes) {
    return std::ranges::count(scenes, SCENE_TYPE(SceneControl::SceneId)) > 0;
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
    OrreryExtension::UnloadUnused();  // nobody looks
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

// While a computer sleeps its own clock goes on, and that of the frames does not: a jump between them is an absence
// that nobody has told of. So is a clock that the player has set.
void SystemControl::NoticeSleep() {
    const DateTime now = DateTime::UtcNow(), before = std::exchange(frameAt, now);
    const double steady = Time::Unscaled(), passed = steady - std::exchange(steadyFrameAt, steady);
    if (before == DateTime() || isPaused_) return;
    if (std::abs((now - before).TotalSeconds() - passed) <= NetworkControl::TimeSyncCheckRange) return;
    AppSuspend();
    RestartTimer = before;
    AppResume();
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
