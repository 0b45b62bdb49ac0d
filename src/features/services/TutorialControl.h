#pragma once

#include "features/player/UserControl.h"
#include "foundation/NotBuilt.h"
#include "orrery/base/Preferences.h"

namespace kestrava {

/// How far a new player has come through the first steps.
class TutorialControl {
public:
    static int Step() { return UserControl::TutorialStepValue(); }  // -1: not begun, or nobody is signed in
    static bool IsCompleted() { return Step() > 0; }

    /// True when it has begun, and leads away from the current scene.
    static bool PlayInGameTutorial() {
        NotBuilt("The tutorial");
        return false;
    }

    static bool InGameTutorialDone() { return Preferences::GetInt("INGAME_TUTORIAL_DONE") == 1; }
    static void SetInGameTutorialDone(bool done) { Preferences::SetInt("INGAME_TUTORIAL_DONE", done); }
};

}
