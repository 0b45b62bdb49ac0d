#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// What a stage pays, and its bonuses on special days. The game's configuration table overwrites them.
struct StageTuning {
    static inline PerRun<int> RPBonus{275}, RPBonusRevision{9000};
    static inline PerRun<int> RPBonusEasy{30}, RPBonusNormal{75}, RPBonusHard{150};
    static inline PerRun<int16_t> ReleaseBonusDays{3}, BirthdayBonusDays{3};
    static inline PerRun<float> ReleaseBonusValue{1}, BirthdayBonusValue{0.5f};
};

}
