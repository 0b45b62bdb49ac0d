#pragma once

#include "server/player/Player.h"

namespace serving {

/// What follows from the stages that have been played: best scores and stars, as the wire wants them.
class Records {
public:
    explicit Records(Context& context) : context_(context) {}

    /// For each song that the player has cleared: stars, and the best scores of this month and this season.
    Json OfSongs(const Player& player) const;

    int YearMonth() const;

private:
    Context& context_;
};

}
