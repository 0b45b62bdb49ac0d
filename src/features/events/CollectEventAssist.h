#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// What has been collected in the event, and what that earns.
class CollectEventAssist {
public:
    static void Open(const Delegate<void(bool)>& callback, const Delegate<void()>& closed) {
        NotBuilt("The collect event", callback, false);
        closed();
    }
};

}
