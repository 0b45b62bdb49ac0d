#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// Asks when the player was born.
class DateOfBirthAssist {
public:
    static void Open(const Delegate<void(bool isOk)>& callback) { NotBuilt("The date of birth", callback, false); }
};

}
