#pragma once

#include "app/view/popups/Popup.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// The store.
class StorePopup : public Popup {
public:
    static inline std::string BGM_SHOP;  // its music

    /// Makes the cells of the open menu anew, and goes to that one unless it is -1.
    void SetCurrentItems(bool /*isAlign*/, int /*jumpIndex*/) { NotBuilt("The store"); }
};

}
