#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// NotBuilt for something that the player has just asked for: a notice says so, and calls back when it is closed.
void ShowNotBuilt(std::string_view what, Delegate<void()> closed = {}, int messageCode = 630000122);

}
