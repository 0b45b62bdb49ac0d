#pragma once

#include "app/frame/UriExecuteControl.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// The missions of one event.
class EventMissionAssist {
public:
    static inline bool IsChanged = false, OpenUri = false;

    static void GetEventMissionList(const Delegate<void()>& callback = {}) { callback(); }
    static void Open(int16_t /*eventCode*/, const Delegate<void(bool)>& callback,
                     const UriExecuteControl::ResultCallback& closed = {}, const Delegate<void()>& /*loaded*/ = {}) {
        NotBuilt("The mission event", callback, false);
        closed(URI_RESULT::Cancel);
    }
};

}
