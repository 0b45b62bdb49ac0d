#pragma once

#include "app/view/popups/Popup.h"
#include "foundation/NotBuilt.h"
#include "world/schema/Enumerations.h"

namespace kestrava {

/// Lets the player choose what a ticket brings.
class SelectGroupAssist {
public:
    static void Open_Store(int64_t, int, int64_t, PaymentCategory, const Ref<Popup>&,
                           const Delegate<void(bool)>& callback) {
        NotBuilt("Choosing a card", callback, false);
    }
};

}
