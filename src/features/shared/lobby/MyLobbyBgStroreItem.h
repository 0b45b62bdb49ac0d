#pragma once

#include "app/view/View.h"
#include "app/view/parts/TimeLeft.h"
#include "features/shared/lobby/MyLobbyBgStoreParam.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"

namespace kestrava {

/// A backdrop as a store offers it, and as a purchase or a reward shows it. Its layout is
/// "Widgets/MyLobbyBgStroreItem".
class MyLobbyBgStroreItem : public View {
public:
    using Param = MyLobbyBgStoreParam;
    using ITEM_TYPE = Param::ITEM_TYPE;
    using SELL_TYPE = Param::SELL_TYPE;
    using OPEN_TYPE = Param::OPEN_TYPE;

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
