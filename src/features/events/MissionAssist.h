#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The missions of the day, the week and the events.
class MissionAssist {
public:
    enum class TAB { Daily, Weekly, Event };

    static inline bool IsNewMark = false;

    static void GetMissionList(const Delegate<void()>& callback = {}) { callback(); }
    static void Open(const Delegate<void(bool)>& callback, TAB) { NotBuilt("The mission list", callback, false); }
};

}
