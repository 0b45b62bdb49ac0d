#pragma once

#include "features/player/UserControl.h"

namespace kestrava {

/// How far a new player has come through the first steps.
class TutorialControl {
public:
    static int Step() { return UserControl::TutorialStepValue(); }        // -1: not begun, or nobody is signed in
    static bool IsCompleted() { return Step() > 0; }
};

}
