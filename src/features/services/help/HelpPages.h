#pragma once

#include "features/services/HelpControl.h"
#include "orrery/scene/Task.h"

namespace orrery {
class ScreenKeys;
}

namespace kestrava {

/// Loads their pictures side by side, from the disk or the network, and hands over those that have come.
Task LoadHelpPages(HelpControl::Pages pages, Delegate<void(HelpControl::Pages)> loaded);

/// The left and right keys turn them, until the player moves the focus.
void TurnByArrows(ScreenKeys& keys, Delegate<void(int step)> turn);

}
