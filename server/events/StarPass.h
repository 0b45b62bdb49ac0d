#pragma once

#include "server/player/Player.h"

namespace kestrava {
struct StarPassData;
struct FreePassRewardData;
}

namespace serving {

class Goods;

/// A player's way through the pass that is running. Its points decide the tier; a new pass begins with none.
class StarPass {
public:
    /// Null between passes.
    static const StarPassData* Running(const Context& context);

    /// Refuses when none is running.
    explicit StarPass(Player player);

    Json Status() const;
    void AddExperience(int points);
    void OpenPremium();
    /// For diamonds. The points within the tier are kept.
    void BuyUpTo(int tier);

    Json TakeReward(int tier, bool premium);
    Json TakeAllRewards();

private:
    Json State() const;
    int Tier() const;
    const FreePassRewardData* TierRow(int tier) const;
    bool Take(int tier, bool premium, Goods& goods);

    Player player_;
    Context& context_;
    const StarPassData* pass_;
    int64_t start_ = 0;
};

}
