#pragma once

#include "features/cards/CardTuning.h"
#include "foundation/Prelude.h"

namespace kestrava {

/// The player's cards.
class InventoryControl {
public:
    static inline int FavoriteCount = 0;
    static Ptr<class GroupItem> FindToGroupItem(int) { return nullptr; }
    static void SetLiveThemeData() {}
    static inline int16_t SelectedGroupCode = -1;

    // What an R card scores beyond the least of its grade counts in tiers.
    static int ScoreRCard(int score) {
        return score > CardTuning::MinRCardScore ? score - CardTuning::MinRCardScore : -1;
    }
    static int ScoreRCardTier(int score) {
        return ScoreRCard(score) > 0 ? (ScoreRCard(score) - 1) / TierRange() + 1 : 0;
    }
    static int ModRCardTierValue(int value) { return (value - 1) % TierRange() + 1; }
    static int TierRange() { return std::max(CardTuning::MaxRCardTierRange, 1); }
};

}
