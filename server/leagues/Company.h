#pragma once

#include "server/Player.h"

namespace serving {

/// Players of the house, so that whoever is alone on a server has somebody to overtake in the weekly league and in the
/// rankings of the songs. A server with the sample players has none.
class Company {
public:
    /// Makes those of world/lists/company.csv, once.
    static void Found(Context& context);
    /// Seats them beside the player, unless another player has them this week. What they sing is worth a little less
    /// than the songs of those who have earned that class.
    static void Join(const Player& player, int leagueClass);
};

}
