#pragma once

#include "foundation/Prelude.h"
#include "foundation/SceneType.h"
#include "orrery/base/time/DateTime.h"

namespace kestrava {

/// The spine of the app: it opens and closes all that lasts as long as the app, ticks it, and carries it through
/// the time in which the player is away.
class SystemControl {
public:
    // The game's configuration replaces these four.
    static inline PerRun<float> RestartDelay{1200};  // seconds away, after which the game begins anew
    static inline PerRun<int> BaseSoundFile{4};
    static inline PerRun<int> SaveSoundFile{25};
    static inline PerRun<int> SaveNewsFile{14};  // days

    static inline PerRun<bool> ForcedRestart;     // however short the absence
    static inline PerRun<DateTime> RestartTimer;  // when the player left, by the device's clock

    static int TitleBgAsset();  // 1: the title shows the downloaded film
    static void SetTitleBgAsset(int asset);

    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }
    static void Start(SCENE_TYPE sceneType);
    static void Update();

    static void AppSuspend();
    static void AppResume();
    static bool IsPaused() { return isPaused_; }
    /// Restarts when the absence calls for it and nothing would be lost, and tells whether it did.
    static bool CheckRestart();

    /// Back to the logos, without ending the process. Popups close without calling back.
    static void Reset();
    static void Quit();

private:
    static void NoticeSleep();
    static void OpenFramework();
    static void CloseFramework();

    static inline PerRun<bool> isOpened_;
    static inline PerRun<bool> isPaused_;
};

}
