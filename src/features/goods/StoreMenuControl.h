#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The menus of the store.
class StoreMenuControl {
public:
    struct Data {
        int16_t TapGroup = 0, StoreType = 0;
    };

    static inline std::vector<Ptr<Data>> DisplayList;

    static Ptr<Data> Find(int16_t /*code*/) {
        NotBuilt("The store");
        return {};
    }
    static void UpdateDisplayList(int16_t /*tapGroup*/) { NotBuilt("The store"); }
};

}
