#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The best scores by month.
class MyRecordInfoAssist {
public:
    static void Open(const Delegate<void()>& callback) { NotBuilt("The records", callback); }
};

}
