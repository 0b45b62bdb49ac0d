#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The player's cards.
class InventoryControl {
public:
    static inline int16_t SelectedGroupCode = -1;
};

}
