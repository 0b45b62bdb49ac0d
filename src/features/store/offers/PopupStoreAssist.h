#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/shared/goods/StoreItem.h"

namespace kestrava {

class PopupStoreEntry;

/// One special offer with a large picture. No click closes it, nor does the back key: its opener does.
class PopupStorePopup : public Popup {
public:
    struct Params : Popup::Params {
        Ptr<StoreItem::Param> itemParam;
        Delegate<void()> detailClickedCallback, buyClickedCallback, warningConfirmCallback;
        Delegate<void()> closeToggle;  // the player wants no more of them today
    };

    Bound<StoreItem> item{this, "item"};

    void OnTodayCloseToggle();

protected:
    void OnBuildContents() override;
    bool OnClickOverride(GameObject& object) override;
};

/// Shows the special offers that are due, one after the other.
class PopupStoreAssist : public PopupAssist<PopupStoreAssist> {
public:
    /// A test shows the offer with code 0, due or not.
    static void Open(Callback callback, bool isTest = false) {
        Start(std::move(callback), &PopupStoreAssist::Begin, isTest);
    }
    /// Whether another day of the month has begun since the calendar was due. That popup is then hidden.
    static bool DayChangedCheck(Popup& popup);

private:
    void Begin(bool isTest);
    void SkipSoldOut();
    void Next();
    void OpenPopupStorePopup();
    void OnDetail();
    void OnBuy();
    void HideForToday();
    void OpenWarningPopup();
    void OnOfferClosed();

    std::deque<Ptr<PopupStoreEntry>> offers_;  // the first is being shown
    Ref<Popup> popup_;
};

}
