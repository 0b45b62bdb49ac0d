#pragma once

#include "server/goods/Goods.h"
#include "world/schema/MusicRows.h"

namespace serving {

/// Now and then a good stage is followed by a challenge: nearly that score again, with another song of the group.
/// A player has one at a time, and three tries at it. The records here are those of the wire.
class Challenges {
public:
    explicit Challenges(Player player) : player_(player), context_(player.GetContext()) {}

    Json Current() const;  // null when there is none with tries left
    /// True when this stage is the challenge's. It has cost a try then, however it ends.
    bool Try(const MusicData& song, Difficult difficulty);
    /// Pays when the score reaches the target, and tells the challenge as it was after that try.
    Json Settle(int score, Goods& pay);
    /// After an ordinary stage: a new challenge, or null.
    Json Offer(const MusicData& played, Difficult difficulty, int score);
    void Set(int song, Difficult difficulty, int targetScore);
    void GiveUp();

private:
    Json Stored() const;
    bool HasUnlockedAll(Difficult difficulty) const;

    Player player_;
    Context& context_;
};

}
