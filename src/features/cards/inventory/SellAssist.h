#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/cards/CardItem.h"
#include "features/cards/inventory/CardSellPopups.h"

namespace kestrava {

/// Sells one card, or up to a hundred by the player's conditions, after asking. The inventory hears of it on the bus.
class SellAssist : public PopupAssist<SellAssist> {
public:
    static void OpenOne(const Ptr<CardItem>& card) { Start({}, &SellAssist::BeginOne, card); }
    /// Of those that are listed, from the first on.
    static void OpenBundle(const CardItems& listed) { Start({}, &SellAssist::AskForConditions, listed); }

private:
    void BeginOne(const Ptr<CardItem>& card);
    void AskForOne();
    void SellOne(bool isOk);

    void AskForConditions(const CardItems& listed);
    void AskForBundle(const Ref<CardSellBundlePopup>& conditions, const Popup::Result& result);
    void TellNothingToSell();
    void SellBundle(bool isOk);
    void OnBundleSold(int code);

    int TotalPrice() const;
    void End() { Complete(); }

    CardItems cards_;
};

}
