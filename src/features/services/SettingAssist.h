#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The settings.
class SettingAssist {
public:
    static void Open(bool /*isForce*/, bool /*showsCheckBox*/, const Delegate<void()>& callback) {
        NotBuilt("The settings", callback);
    }
};

}
