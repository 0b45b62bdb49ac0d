#pragma once

#include "features/services/HelpControl.h"
#include "orrery/scene/Task.h"

namespace orrery {
class Texture;
}

namespace kestrava {

/// Loads them one after the other, from the disk or the network, and hands over those that have come.
Task LoadHelpPages(HelpControl::Pages pages, Delegate<void(std::vector<Ptr<Texture>>)> loaded);

}
