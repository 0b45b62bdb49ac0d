#pragma once

#include "app/view/View.h"
#include "app/view/parts/TimeLeft.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// A backdrop as a store offers it, and as a purchase or a reward shows it. Its layout is
/// "Widgets/MyLobbyBgStroreItem".
class MyLobbyBgStroreItem : public View {
public:
    enum class ITEM_TYPE { Normal, Limited, Event, Free };
    enum class SELL_TYPE { Diamond = 1, RhythmPoint, ArenaCoin, None };
    enum class OPEN_TYPE { STORE, STORE_BUY, REWARD };

    struct Param {
        std::string bgName, sellName;
        int64_t startAt = 0, endAt = 0;  // Unix milliseconds; below 1 there is no end
        Ptr<DownloadPath> bgPath;
        ITEM_TYPE itemType{};
        SELL_TYPE sellType = SELL_TYPE::None;
        std::string price;
        bool canPay = true;
        Skin cashIcon;
        Color bgColor, titleColor;
        OPEN_TYPE openType{};
        bool haveState = false, usingState = false, newitem = false;
        std::string haveName, usingName, eventName;
        int16_t storeCode = -1;  // not its place in the list, which another store may sort meanwhile
        Delegate<void(int16_t storeCode)> onClickListener;
    };

    Bound<RawImage> bgImage{this, "bgImage"};
    Bound<Image> backgroundImage{this, "backgroundImage"};
    Bound<Text> title{this, "title"};
    Bound<GameObject> timePill{this, "timePill"};
    Bound<TimeLeft> timeLimit{this, "timeLimit"};
    Bound<GameObject> lockedObj{this, "lockedObj"};
    Bound<GameObject> badgeLimited{this, "badgeLimited"}, badgeEvent{this, "badgeEvent"}, badgeNew{this, "badgeNew"};
    // One of these four at most stands beside the title.
    Bound<GameObject> priceObj{this, "priceObj"}, messageItemObj{this, "messageItemObj"};
    Bound<GameObject> haveObj{this, "haveObj"}, usingObj{this, "usingObj"};
    Bound<Image> priceFace{this, "priceFace"};
    Bound<Text> priceText{this, "priceText"}, messageItemDec{this, "messageItemDec"};
    Bound<Text> haveText{this, "haveText"}, usingText{this, "usingText"};
    Bound<Image> priceIcon{this, "priceIcon"}, messageIcon{this, "messageIcon"};
    Bound<GameObject> usingFrame{this, "usingFrame"};

    Param& GetParam() { return paramBuffer_; }
    void SetParam(Param param) { paramBuffer_ = std::move(param); }
    void Refresh() override;
    void Refresh(Param param);

    void OnClick() { paramBuffer_.onClickListener(paramBuffer_.storeCode); }

private:
    bool ShowSaleWindow();
    std::string Message(bool isExpired) const;

    Param paramBuffer_;
};

}
