#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/store/mystore/MyStoreView.h"

namespace kestrava {

class MyStoreEntry;
class StorePopup;

/// The player's own store: fills its page, and runs one errand of that page at a time, over the hidden store.
class MyStoreAssist : public PopupAssist<MyStoreAssist, int> {
public:
    /// Shows today's offers, which are fetched first when they are due. Without any it leads to the first page.
    static void Open(StorePopup& store);

private:
    using Offer = Ptr<MyStoreItem::Param>;

    static MyStoreView::Param GetContantsData(const Ref<StorePopup>& store);
    template <class... A, class... B>
    static void Run(const Ref<StorePopup>& store, void (MyStoreAssist::*errand)(A...), B... arguments);

    void OnRefreshData(bool tellsPlayer);
    void OnHelp();
    void Notify(int popupCode);  // and ends
    void Finish() { Complete(code_); }

    void OnPaidRefresh();
    void ResetPage(Payment price);

    void OnItemDetailPopup(Offer offer);
    void OpenDetail(const Offer& offer, Delegate<void()> closed);
    void OnItemBuyPopup(Offer offer);
    void Buy();
    void OnBought(int code, const Rewards& goods);
    void BuyRandomBox();
    void DoBuyResult();

    Offer offer_;
    Rewards goods_;
    int code_ = 0;
};

}
