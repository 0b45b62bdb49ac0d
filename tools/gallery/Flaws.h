#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/GameObject.h"

namespace kestrava {

/// What is wrong with all from `root` downwards as it was last drawn, a line each: a text that is cut, leaves its box
/// or the screen, lies on another or was not filled in; a control that is off the screen or covered; a blurred picture.
std::vector<std::string> FindFlaws(const GameObject& root);

}
