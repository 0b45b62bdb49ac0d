#pragma once

#include "app/view/popups/Popup.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

// These two stand outside their popup so that ViewControl can name them without knowing the store.
enum class StoreBuyType {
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
struct StoreBuyParams : Popup::Params {
    StoreBuyType type = StoreBuyType::NONE;
    std::string btnGiftText;
    Ptr<DownloadPath> productPath, iconPath;
    int16_t paymentIcon = 0;
    std::optional<int> name;  // a text code
    int16_t myLobbyStoreCode = -1;
    Ptr<struct ArtistPackItemParams> artistPackItemParam;
    int messageHeight = 0;
};

/// Asks whether the player wants to buy this.
class StoreBuyPopup {
public:
    using TYPE = StoreBuyType;
    using Params = StoreBuyParams;

    static Ref<Popup> Open(const Params&, const Popup::OnResultCallback& callback) {
        NotBuilt("The question before a purchase", callback, nullptr, Popup::Result());
        return {};
    }
};

}
