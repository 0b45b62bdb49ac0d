#pragma once

#include "features/leagues/Ranking.h"

namespace kestrava {

/// The arena, where the best of the weekly league meet.
class ArenaControl {
public:
    static inline Ptr<Ranking> MyRanking;
};

}
