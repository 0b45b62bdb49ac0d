#pragma once

#include "data/Storage.h"
#include "world/schema/StoreRows.h"

namespace kestrava {

/// The steps in which room for cards is sold.
class CardInvenExpandStoreControl {
public:
    /// The room of all steps together.
    static int MaxExpandCount() {
        int count = 0;
        for (const auto& row : Storage<int16_t, CardInvenExpandStoreData>::Values())
            count += row->quantity + row->bonusQuantity;
        return count;
    }
};

}
