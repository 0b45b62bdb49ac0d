#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/PopupAssist.h"
#include "features/events/StarPassState.h"

namespace kestrava {

/// A tier that would be bought, with its premium reward.
class StarPassTierCellView : public Component {
public:
    Bound<RawImage> icon{this, "icon"};
    Bound<Text> quantity{this, "quantity"};
    Bound<Text> tier{this, "tier"};
};

/// How many tiers to buy, the rewards on the way, and the price.
class StarPassTierBuyPopup : public Popup {
public:
    struct Params : Popup::Params {
        Ptr<StarPassState> pass;
        int tierPrice = 0;
        Delegate<void(int count)> onBuy;
    };

    Bound<ScrollRect> strip{this, "strip"};
    Clones<StarPassTierCellView> cells{this, "cells"};
    Bound<Text> price{this, "price"};
    Bound<Text> quantity{this, "quantity"};

    void OnClickBuyCount(int step);

protected:
    void OnRefresh() override;
    bool OnClickOverride(GameObject& button) override;

private:
    int MaxBuyCount() const;

    int selectBuyCount_ = 1;
};

enum class TierBuyOutcome { BackToPass, LeavesPass };

/// Sells tiers of the pass for diamonds.
class StarPassTierBuyAssist : public PopupAssist<StarPassTierBuyAssist, TierBuyOutcome> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &StarPassTierBuyAssist::OpenChoice); }

private:
    void OpenChoice();
    void OnBuy(int count);
    void OnConfirmed(bool isOk);
    void OnBought(int code);
    void End() { Complete(outcome_); }

    TierBuyOutcome outcome_{};
    int tierPrice_ = 0, price_ = 0;
    int16_t fromTier_ = 0, targetTier_ = 0;
    Ref<Popup> popup_;
};

}
