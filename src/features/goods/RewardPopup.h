#pragma once

#include "app/view/popups/Popup.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// Shows what the player has got.
class RewardPopup {
public:
    enum class TYPE { StarPass_Tier = 16 };
    struct Params : Popup::Params {
        TYPE type{};
        std::string starPassCurrentTier, starPassUpCountTier;
    };

    static Ref<Popup> Open(const Params&, const Popup::OnResultCallback& callback) {
        NotBuilt("Showing rewards", callback, nullptr, Popup::Result());
        return {};
    }
};

}
