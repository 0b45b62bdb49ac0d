#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The rewards for coming back each day.
class AttendanceAssist {
public:
    /// With `isForce` it opens also when the day has not changed.
    static void Open(bool /*isForce*/, const Delegate<void(bool)>& callback) {
        NotBuilt("Attendance", callback, false);
    }
};

}
