#pragma once

#include "app/view/parts/Clones.h"
#include "features/shared/cards/CardLargeView.h"
#include "features/shared/goods/StoreItem.h"
#include "orrery/scene/Timer.h"

namespace kestrava {

enum class MYSTORE_GOODS_TYPE;

/// One of the things that the player's own store offers today: a card, goods, or a mystery box.
class MyStoreItem : public StoreItem {
public:
    struct Param : StoreItem::Param {
        bool IsBuyable() const override { return !isSoldout; }

        int64_t objectID = 0;  // of its slot
        MYSTORE_GOODS_TYPE item_type{};
        std::optional<CardLargeViewParams> item_Card_L;
        std::string descLocale;
        bool isBest = false, isSoldout = false;
    };

    Bound<CardLargeView> product_Card_L{this, "product_Card_L"};
    Bound<GameObject> objBestProduct{this, "objBestProduct"};
    Bound<GameObject> objSoldOut{this, "objSoldOut"};

protected:
    void OnRefresh() override;
};

/// The page of the player's own store: its offers, when they change, and what it costs to change them now.
class MyStoreView : public View {
public:
    struct Param {
        std::vector<Ptr<MyStoreItem::Param>> items;
        Payment resetPrice{};
        int remainCount = 0, resetLimit = 0;
        StoreItem::Listener onClickListener;
        Delegate<void()> onHelp, onPaidRefresh;
        Delegate<void()> onItemsRefresh;  // the day is over
    };

    Clones<MyStoreItem> items{this, "items"};
    Bound<Text> freeRemainTime{this, "freeRemainTime"};
    Bound<Text> paidRemainCount{this, "paidRemainCount"};
    Bound<GameObject> paidButton{this, "paidButton"};

    void SetMyStore(Param param);

    void OnHelp() { paramBuffer_.onHelp(); }
    void OnPaidRefresh() { paramBuffer_.onPaidRefresh(); }
    void OnEnable() override;
    void OnDisable() override { paramBuffer_ = {}; }

private:
    void Tick();

    Param paramBuffer_;
    Timer clock_;
};

}
