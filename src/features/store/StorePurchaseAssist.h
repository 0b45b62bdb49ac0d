#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/store/StoreOrder.h"

namespace kestrava {

/// One purchase: asks, pays, shows the goods, and tells how it went. The caller learns the code, which is 0 when
/// nothing was ordered, and whether the player wants to use the ticket at once.
class StorePurchaseAssist : public PopupAssist<StorePurchaseAssist, int, bool> {
public:
    static void Open(const StoreOrder& order, Callback callback) {
        Start(std::move(callback), &StorePurchaseAssist::Ask, order);
    }

private:
    void Ask(const StoreOrder& order);
    void OpenDetail();
    void OpenGift();
    void OnConfirmed(bool isOk);
    void Buy();
    void OnAnswered(int code, const Rewards& goods);
    void OpenBuyResultPopup();
    void Finish() { Complete(code_, false); }

    StoreOrder order_;
    Ref<Popup> question_;
    int code_ = 0;
};

/// Offers the rewards of the gauges of bonus points that are full, one after the other.
class PointRewardAssist : public PopupAssist<PointRewardAssist> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &PointRewardAssist::Ask); }

private:
    void Ask();
    void OnGauges(const StoreControl::PointRewardData& gauges);
    void GetPointRewardItem();
    void Claim();
    void OnClaimed(bool isSucceed, int code);

    std::vector<int16_t> offered_;  // the codes of their gauges
};

}
