#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The icons and switches of the card book and the artists. The game's configuration table overwrites them.
struct CardBookTuning {
    static inline PerRun<int16_t> UpdateNotice{803};
    static inline PerRun<std::string> BadgeGo{"[901,902]"};
    static inline PerRun<bool> IsAddLimitedThemePoint;
    static inline PerRun<bool> IsOnArtistPack{true};
};

}
