#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The message box.
class MessageAssist {
public:
    static void Open(const Delegate<void(bool isOk)>& callback) { NotBuilt("The message box", callback, false); }
};

}
