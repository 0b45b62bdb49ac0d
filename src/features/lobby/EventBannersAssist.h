#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The news, as banners.
class EventBannersAssist {
public:
    static void Open(const Delegate<void()>& callback) { NotBuilt("The news", callback); }
};

}
