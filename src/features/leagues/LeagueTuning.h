#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The sizes of leagues and rankings. The game's configuration table overwrites them.
struct LeagueTuning {
    static inline PerRun<int> MaxCount{20};  // in a group of the weekly league
    static inline PerRun<int16_t> ForcedPromote{5};
    static inline PerRun<int> DisplayCount{100};  // in the ranking of a song
    static inline PerRun<int64_t> RefreshSummarySeconds{864000}, RefreshViewSeconds{1800};
    static inline PerRun<int> RankingSeparate{1000};  // of the star league
};

}
