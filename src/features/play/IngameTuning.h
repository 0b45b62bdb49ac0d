#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The figures that score, fever and life are worked out with. The game's configuration table overwrites them.
struct IngameTuning {
    static inline PerRun<double> JudgementScoreMiss, JudgementScoreGood{0.5};
    static inline PerRun<double> JudgementScorePerfect{1}, JudgementScoreSuperPerfect{2};

    static inline PerRun<int> CardBalanceValue{3};
    static inline PerRun<int> NoteBalanceValue{10000};
    static inline PerRun<double> DifficultyBonusEasy{0.8f}, DifficultyBonusNormal{0.9f}, DifficultyBonusHard{1};

    static constexpr int BaseFeverNoteCount = 100;  // the fever figures below hold for a song of so many notes
    static inline PerRun<double> FeverLevel_1_Score{0.1f}, FeverLevel_2_Score{0.2f};
    static inline PerRun<double> FeverLevel_3_Score{0.3f}, FeverLevel_4_Score{0.4f};
    static inline PerRun<int> FeverLevelEnterCount{10};
    static inline PerRun<float> FeverLevel_1_Enter{10}, FeverLevel_2_Enter{12}, FeverLevel_3_Enter{14};
    static inline PerRun<float> FeverLevel_4_Enter{16}, FeverLevel_5_Enter{16};

    static inline PerRun<float> LifeGaugeMax{100};
    static inline PerRun<float> LifeGaugeEasyPenalty{10}, LifeGaugeEasyRecover{1};
    static inline PerRun<float> LifeGaugeEasyCardPenalty{0.05f}, LifeGaugeEasyCardRecover{0.05f};
    static inline PerRun<float> LifeGaugeNormalPenalty{20}, LifeGaugeNormalRecover{0.5f};
    static inline PerRun<float> LifeGaugeNormalCardPenalty{0.05f}, LifeGaugeNormalCardRecover{0.05f};
    static inline PerRun<float> LifeGaugeHardPenalty{30}, LifeGaugeHardRecover{0.3334f};
    static inline PerRun<float> LifeGaugeHardCardPenalty{0.05f}, LifeGaugeHardCardRecover{0.05f};
    static inline PerRun<float> JudgementLifeGood, JudgementLifePerfect{1}, JudgementLifeSuperPerfect{1};

    static inline PerRun<int> DelayMillisecondsMax{3000};  // a stage begins after a random wait below this
};

}
