#pragma once

#include "features/play/rules/IngameSwitches.h"
#include "features/play/rules/Note.h"

namespace kestrava {

enum class FEVER { LifeGauge, Begin, Fever, FeverEx, FeverEx2, FeverFinal, FeverMaxNum };

/// What each fever level asks and gives. A longer song asks more.
struct FeverTableData {
    explicit FeverTableData(int noteCount);

    int FeverCount;  // hits within which the next level must be reached
    std::array<double, size_t(FEVER::FeverMaxNum)> FeverLevelPoint;
    std::array<double, size_t(FEVER::FeverMaxNum)> FeverLevelBonus;
};

/// Life and fever: misses cost life, hits win it back, and with a full life they climb the fever levels.
class IngameGauge {
public:
    IngameGauge(const FeverTableData& table, DIFFICULT_MODE difficulty);

    void Reset();
    void SetCardPoint(int energy) { cardPoint_ = energy; }  // the front card softens the rules
    /// False when it changed nothing, because the life is gone.
    bool CalcLifeAndFeverState(Note::JUDGEMENT judge);
    void SetFeverState(FEVER state);

    FEVER CurrentFeverState() const { return state_; }
    double CurrentRaveBonusRate() const { return table_.FeverLevelBonus.at(size_t(state_)); }
    float CurrentLifeGauge() const { return life_; }
    double CurrentLifeGaugeNormalized() const { return double(life_) / lifeMax_; }
    double CurrentGaugeNormalized() const;  // the fever's while the life is full, else the life's
    bool IsLifeMax() const { return life_ >= lifeMax_; }

private:
    struct LifeRules {
        float penalty, recover, cardPenalty, cardRecover;
    };

    static LifeRules RulesOf(DIFFICULT_MODE difficulty);
    void LoseLife();
    void RecoverLife(Note::JUDGEMENT judge);
    void FeedFever(Note::JUDGEMENT judge);

    FeverTableData table_;
    LifeRules rules_;
    float lifeMax_;
    float life_ = 0;
    int cardPoint_ = 0;
    FEVER state_ = FEVER::LifeGauge;
    double feverGauge_ = 0;
    int feverCount_ = 0;
};

}
