#pragma once

#include "app/view/popups/Popup.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// The store.
class StorePopup : public Popup {
public:
    enum class TYPE { Diamond = 2, RhythmPoint = 4 };
    void SetState(TYPE) { NotBuilt("The store"); }
    void ArtistPackRefresh_OnlyScroll() { NotBuilt("The store"); }
    static inline std::string BGM_SHOP;  // its music

    /// Makes the cells of the open menu anew, and goes to that one unless it is -1.
    void SetCurrentItems(bool /*isAlign*/, int /*jumpIndex*/) { NotBuilt("The store"); }
};

}
