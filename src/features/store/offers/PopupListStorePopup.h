#pragma once

#include "app/view/parts/TimeLeft.h"
#include "app/view/popups/Popup.h"
#include "features/shared/goods/StoreItem.h"
#include "orrery/canvas/controls/Scroller.h"
#include "orrery/scene/Timer.h"

namespace kestrava {

/// A package of the daily shop, with how long it is still on sale.
class PopupListStoreItem : public StoreItem {
public:
    struct Param : StoreItem::Param {
        void SetBuyCount(int left);  // how often the player may still buy it

        DateTime endTime;
    };

    Bound<TimeLeft> remainTimeText{this, "remainTimeText"};

protected:
    void OnRefresh() override { remainTimeText->CountDownTo(GetParam<Param>().endTime); }
};

/// The daily shop: limited packages side by side.
class PopupListStorePopup : public Popup, public ScrollerDelegate {
public:
    using Items = std::vector<Ptr<PopupListStoreItem::Param>>;

    struct Params : Popup::Params {
        Items itemParam;
        StoreItem::Listener onClickListener;
        bool todayCheckBoxActive = false;
        Delegate<void()> closeToggle;     // the player wants no more of it today
        Delegate<void()> updateCallback;  // again and again, while the player sees it
    };

    Bound<Scroller> shelf{this, "shelf"};
    Bound<CellView> cellViewPrefab{this, "cellViewPrefab"};
    Bound<GameObject> todayCheckBox{this, "todayCheckBox"};
    Bound<GameObject> transactionLink{this, "transactionLink"};
    Field<float> space{this, "space", 264};

    /// Shows these instead.
    void RefreshListStoreItem(Items items);
    // These two answer how many packages are left.
    int SoldOutCheck(const Ptr<PopupListStoreItem::Param>& item, int buyCount);
    int RemoveItem(const Ptr<PopupListStoreItem::Param>& item);
    /// Starts its clock, which ticks every so many seconds until it is hidden.
    void RefreshTimeCheck(float timeTurm = 0.1f);

    void OnTodayCloseToggle();
    void OnClickedTransaction();
    void OnClickedProbability();
    void Show() override;
    void Hide() override;

    int GetNumberOfCells(Scroller&) override { return int(itemParams_.size()); }
    float GetCellViewSize(Scroller&, int) override { return space; }
    CellView& GetCellView(Scroller& list, int dataIndex, int cellIndex) override;

protected:
    void OnAwake() override;
    void OnBuildContents() override;

private:
    Items itemParams_;
    float basePadding_ = 0;
    Timer timeUpdate_;
};

}
