#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"
#include "widgets/canvas/ButtonCache.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

enum class ArtistPackPlace { StorePopup, StoreBuyPopup };

/// One offer of an artist pack. List, cell and the question before buying all hold the same.
struct ArtistPackItemParams {
    int16_t code = 0;  // of the store's row
    int orderIndex = 0;
    int64_t startAt = 0, endAt = 0;  // Unix milliseconds; 0: open
    bool purchased = false;
    int16_t artistPackID = 0, group = 0;
    int groupOrderIndex = 0;
    bool isShow = true;   // it passes the list's filters
    bool isLock = false;  // its sale is over
    bool renew = false;   // its period is still to begin or to end
    Ptr<DownloadPath> productImagePath;
    std::string productName, periodText;
    bool voiceOn = false, signOn = false;
    int badgeType = 0;  // from 1; 0: none
    bool buyOn = true, equipOn = false, bottomOn = false;
    std::string bottomText, priceText, notPriceText, priceSymbolText;
    Ptr<DownloadPath> priceIconImagePath;
    bool canPay = true;
    Delegate<void(int16_t code)> onClickListener, onClickEquipListener;
    Delegate<void(int16_t code, ArtistPackPlace type)> onClickDetailListener;

    bool HasStarted() const;
    /// Sets buttons, lock and the time left by the server's clock.
    void UpdatePeriod();
    void SetPurchasedState();
};

/// An artist pack with what it holds, and its price or its button to use it. Its layout is "Widgets/ArtistPackItem".
class ArtistPackItem : public View {
public:
    using Params = ArtistPackItemParams;
    using TYPE = ArtistPackPlace;

    Bound<RawImage> productImage{this, "productImage"};
    Bound<Text> productName{this, "productName"};
    Bound<GameObject> period{this, "period"};
    Bound<Text> periodText{this, "periodText"};
    Bound<GameObject> voiceIcon{this, "voiceIcon"}, signIcon{this, "signIcon"}, lockIcon{this, "lockIcon"};
    List<Bound<GameObject>> badgeIcon{this, "badgeIcon"};  // the last says that it is in use
    Bound<Text> bottomText{this, "bottomText"};
    Bound<RawImage> priceIconImage{this, "priceIconImage"};
    ButtonCache btnBuy{this, "btnBuy"}, btnEquip{this, "btnEquip"};

    void Refresh(Ptr<Params> params, TYPE type);  // without any, or one that is not shown, it sleeps
    void Refresh() override;
    const Ptr<Params>& GetParam() const { return paramBuffer_; }

    void OnClickBuy() { paramBuffer_->onClickListener(paramBuffer_->code); }
    void OnClickDetail() { paramBuffer_->onClickDetailListener(paramBuffer_->code, type_); }
    void OnClickEquip() { paramBuffer_->onClickEquipListener(paramBuffer_->code); }

private:
    void RefreshUseState();

    Ptr<Params> paramBuffer_;
    TYPE type_{};
};

}
