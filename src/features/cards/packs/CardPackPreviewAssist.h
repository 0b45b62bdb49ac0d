#pragma once

#include "app/view/popups/Popup.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// Shows the cards that a pack can hold. With true the player wants to buy it.
class CardPackPreviewAssist {
public:
    static void Open(const Ref<Popup>&, int, int, int, const Delegate<void(bool)>& callback) {
        NotBuilt("The preview of a pack", callback, false);
    }
};

}
