#pragma once

#include "features/cards/InventoryControl.h"

namespace kestrava {

/// The cards that the player has chosen to enhance another with. They bear its mark for as long as they are in it.
class MaterialChoice {
public:
    /// What the player is told before trying.
    struct Estimate {
        double chance = 0;  // the sum over the materials, in percent
        int price = 0;
        int captionText = 0, bandText = 0;  // codes of texts; without a material there is no band
        bool isLow = true, isCertain = false;
    };

    MaterialChoice() = default;
    MaterialChoice(const MaterialChoice&) = delete;
    ~MaterialChoice() { Clear(); }

    const CardItems& Cards() const { return cards_; }
    /// A card at its last level takes one, for its next grade.
    static size_t RoomFor(const CardItem& target);

    void Regist(const Ptr<CardItem>& card);
    void Unregist(Ptr<CardItem> card);
    void Clear();
    /// The least valuable of these, instead of those that were chosen.
    void Recommend(const CardItem& target, const CardItems& offered, bool materialCardsFirst);

    Estimate EstimateFor(const CardItem& target, InventoryControl::EventRates rates) const;
    /// Without a discount.
    static int PriceOf(const CardItem& target, const CardItem& material);

private:
    CardItems cards_;
};

}
