#pragma once

#include "client/records/Reward.h"
#include "features/player/UserControl.h"
#include "orrery/base/files/Preferences.h"

namespace kestrava {

enum class TutorialStep;

/// How far a new player has come through the first steps.
class TutorialControl {
public:
    static inline PerRun<bool> IsOpened;

    static void Open() { IsOpened = true; }
    static void Close() { IsOpened = false; }

    static int Step() { return UserControl::TutorialStepValue(); }  // -1: not begun, or nobody is signed in
    static void SetStep(TutorialStep step) { UserControl::SetTutorialStepValue(int(step)); }
    static bool IsCompleted() { return Step() > 0; }
    /// Tells the server, and puts the cards that it grants into the book.
    static void TutorialStepComplete(TutorialStep step, Delegate<void(int code, const Rewards& rewards)> callback);

    /// True when the lesson has begun, and leads away from the current scene. The first is given once on a device, and
    /// to nobody who has played before; the second until the server knows of a step.
    static bool PlayInGameTutorial();
    static bool PlayTutorialAutoSync();
    static bool InGameTutorialDone() { return DevicePreferences::GetInt("INGAME_TUTORIAL_DONE") == 1; }
    static void SetInGameTutorialDone(bool done) { DevicePreferences::SetInt("INGAME_TUTORIAL_DONE", done); }
};

}
