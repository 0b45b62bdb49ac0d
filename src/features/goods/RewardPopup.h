#pragma once

#include "app/view/popups/Popup.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// Shows what the player has got.
class RewardPopup {
public:
    enum class TYPE { MyLobby = 14, StarPass_Tier = 16 };
    struct Params : Popup::Params {
        TYPE type{};
        Ptr<class LobbyBgStoreEntry> myLobbyData;
        std::string starPassCurrentTier, starPassUpCountTier;
    };

    static Ref<Popup> Open(const Params&, const Popup::OnResultCallback& callback) {
        NotBuilt("Showing rewards", callback, nullptr, Popup::Result());
        return {};
    }
};

}
