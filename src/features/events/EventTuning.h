#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The settings of events and attendance. The game's configuration table overwrites them.
struct EventTuning {
    static inline PerRun<std::array<int, 3>> CollectNoteCount;  // by difficulty
    static inline PerRun<int16_t> GiftBoxCode{215};
};

}
