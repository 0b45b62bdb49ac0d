#pragma once

#include "features/leagues/Ranking.h"

namespace kestrava {

/// The weekly league.
class LeagueControl {
public:
    static inline int LeagueClass = 0;
    static inline std::string ClassName;  // empty until the league has been loaded
    static inline Ptr<Ranking> MyRanking;
};

}
