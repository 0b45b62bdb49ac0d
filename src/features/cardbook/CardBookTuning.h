#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The icons and switches of the card book and the artists. The game's configuration table overwrites them.
struct CardBookTuning {
    static inline int16_t UpdateNotice = 803;
    static inline std::string BadgeGo = "[901,902]";
    static inline bool IsAddLimitedThemePoint = false;
    static inline bool IsOnArtistPack = true;
};

}
