#pragma once

#include "app/view/Popup.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// Asks whether the player wants to buy this.
class StoreBuyPopup {
public:
    enum class TYPE {
        NONE = -1,
        Diamond,
        RhythmPoint,
        Headphone,
        CardPack,
        InvenExpand,
        Recommend,
        Popup,
        Special,
        MyLobby,
        MyStore,
        ArtistPack
    };
    struct Params : Popup::Params {
        TYPE type = TYPE::NONE;
        std::string btnGiftText;
        Ptr<DownloadPath> productPath, iconPath;
        int16_t paymentIcon = 0;
        std::optional<int> name;  // a text code
        int messageHeight = 0;
    };

    static Ref<Popup> Open(const Params&, const Popup::OnResultCallback& callback) {
        NotBuilt("The question before a purchase", callback, nullptr, Popup::Result());
        return {};
    }
};

}
