#pragma once

#include "orrery/base/Delegate.h"
#include "orrery/canvas/Element.h"
#include "orrery/stage/Input.h"

namespace orrery {

/// For a screen whose arrows, Enter or Space mean something of their own: `with="ScreenKeys"` on its root. It is asked
/// first, as long as nothing lies in front of the screen and the player has not moved the focus to a control.
class ScreenKeys : public Element {
public:
    Delegate<bool(const KeyEvent&)> OnKey;  // true when it has used the key
};

}
