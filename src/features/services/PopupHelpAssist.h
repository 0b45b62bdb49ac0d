#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The help that belongs to one popup.
class PopupHelpAssist {
public:
    static void Open(int16_t /*helpCode*/, const Delegate<void()>& callback) { NotBuilt("Help for popups", callback); }
};

}
