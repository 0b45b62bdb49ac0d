#pragma once

#include "server/Player.h"

namespace serving {

/// What follows from the stages that have been played: best scores, stars and rankings, as the wire wants them.
class Records {
public:
    explicit Records(Context& context) : context_(context) {}

    /// For each song that the player has cleared: stars, and the best scores of this month and this season.
    Json OfSongs(const Player& player) const;
    /// The player's row in the weekly league, with the five best songs of this week.
    Json OfWeek(const Player& player) const;
    /// The best players of a song, or only the first. A season that has not begun this year is that of the last.
    Json Ranking(int season, int song, bool onlyFirst) const;

    int YearMonth() const;

private:
    Context& context_;
};

}
