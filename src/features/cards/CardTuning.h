#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The limits of cards, and the bonuses of their themes. The game's configuration table overwrites them.
struct CardTuning {
    static constexpr const char* DefaultExtraThemeBonus = "[0,0,0,1,2,3,4,5,6,7,8,9,10]";
    static constexpr int16_t NotAvailableGroupCode = 9999;  // its cards can be kept and sold, and nothing else

    static inline PerRun<int> MaxCardLevel{5}, MaxRCardLevel{99}, MaxThemeLevel{3};
    static inline PerRun<int> MaxCardScore{99}, MaxCardEnergy{99};
    static inline PerRun<int> MinRCardScore{100}, MaxRCardScore{199}, MaxRCardTierRange{10};
    static inline PerRun<int> MaxMaterial{5};
    static inline PerRun<std::array<int, 4>> IntensifyPercent;

    /// At grade * (MaxThemeLevel + 1) + theme level, where the grades run from none, 0, over C, 1, to R, 5.
    static inline PerRun<std::vector<int>> GradeThemeBonus;
    static inline PerRun<std::array<int, 3>> ThemeAbilityValues;
    static inline PerRun<std::string> ExtraThemeBonus{DefaultExtraThemeBonus};
};

}
