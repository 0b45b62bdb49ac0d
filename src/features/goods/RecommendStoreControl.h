#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The offers that the store recommends.
class RecommendStoreControl {
public:
    static inline std::vector<int16_t> DisplayList;  // the codes of those that are shown now

    static void UpdateDisplayList() { NotBuilt("The recommended offers"); }
};

}
