#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The settings of live themes and lobby backgrounds. The game's configuration table overwrites them.
struct LiveThemeTuning {
    static inline PerRun<bool> IsLiveThemeOpen{true};
    static inline PerRun<std::string> DefaultBG;  // JSON array of the backgrounds that everybody has
    static inline PerRun<int> SlideAppearTime{2}, MaxEquipBGCount{5};
};

}
