#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/goods/PaymentCategoryControl.h"
#include "features/store/Checkout.h"

namespace kestrava {

class LobbyBgStoreEntry;

/// Buys a backdrop, for whichever store. The caller learns whether its list of offers still holds.
class BackdropPurchaseAssist : public PopupAssist<BackdropPurchaseAssist, bool> {
public:
    struct Order {
        int16_t storeCode = -1;
        Ref<Popup> popup;  // from which it is bought
        Delegate<void(bool isBought)> onAnswered;
        Delegate<void(PaymentCash::TYPE)> onShortage;  // instead of opening the main store
    };

    static void Open(Order order, Callback callback) {
        Start(std::move(callback), &BackdropPurchaseAssist::Ask, order);
    }

private:
    void Ask(const Order& order);
    void OnConfirmed(bool isOk);
    void OpenShortagePopup(int code);
    void OnBought(int code);
    void ShowReward();
    void Finish() { Complete(true); }

    Payment Cost() const;

    Order order_;
    Ptr<LobbyBgStoreEntry> row_;
};

}
