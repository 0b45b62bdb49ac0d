#include "features/play/rules/IngameGauge.h"

#include "features/play/IngameTuning.h"
#include "features/play/rules/ScoreData.h"

namespace kestrava {

using Tuning = IngameTuning;
using JUDGEMENT = Note::JUDGEMENT;

FeverTableData::FeverTableData(int noteCount) {
    const float length = float(noteCount) / Tuning::BaseFeverNoteCount;  // in double, 110 notes would give 12 hits
    FeverCount = int(std::ceil(length * float(Tuning::FeverLevelEnterCount)));
    FeverLevelPoint = {0,
                       Tuning::FeverLevel_1_Enter * length,
                       Tuning::FeverLevel_2_Enter * length,
                       Tuning::FeverLevel_3_Enter * length,
                       Tuning::FeverLevel_4_Enter * length,
                       Tuning::FeverLevel_5_Enter * length};
    FeverLevelBonus = {0,
                       0,
                       Tuning::FeverLevel_1_Score,
                       Tuning::FeverLevel_2_Score,
                       Tuning::FeverLevel_3_Score,
                       Tuning::FeverLevel_4_Score};
}

IngameGauge::IngameGauge(const FeverTableData& table, DIFFICULT_MODE difficulty)
    : table_(table), rules_(RulesOf(difficulty)), lifeMax_(std::max<float>(Tuning::LifeGaugeMax, 1)) {
    Reset();
}

IngameGauge::LifeRules IngameGauge::RulesOf(DIFFICULT_MODE difficulty) {
    const std::array<LifeRules, 3> rules{{
        {Tuning::LifeGaugeEasyPenalty, Tuning::LifeGaugeEasyRecover, Tuning::LifeGaugeEasyCardPenalty,
         Tuning::LifeGaugeEasyCardRecover},
        {Tuning::LifeGaugeNormalPenalty, Tuning::LifeGaugeNormalRecover, Tuning::LifeGaugeNormalCardPenalty,
         Tuning::LifeGaugeNormalCardRecover},
        {Tuning::LifeGaugeHardPenalty, Tuning::LifeGaugeHardRecover, Tuning::LifeGaugeHardCardPenalty,
         Tuning::LifeGaugeHardCardRecover},
    }};
    return rules.at(size_t(difficulty));
}

void IngameGauge::Reset() {
    life_ = lifeMax_;
    cardPoint_ = 0;
    SetFeverState(FEVER::Begin);
}

bool IngameGauge::CalcLifeAndFeverState(JUDGEMENT judge) {
    if (life_ <= 0 || judge == JUDGEMENT::Max) return false;
    if (judge == JUDGEMENT::Miss) LoseLife();
    else if (state_ == FEVER::LifeGauge) RecoverLife(judge);
    else FeedFever(judge);
    return true;
}

void IngameGauge::LoseLife() {
    const float penalty = rules_.penalty - rules_.penalty * rules_.cardPenalty * float(cardPoint_) * 0.1f;
    life_ = std::max(0.f, life_ - std::max(1.f, penalty));
    SetFeverState(FEVER::LifeGauge);
}

void IngameGauge::RecoverLife(JUDGEMENT judge) {
    const float rate = std::array<float, 4>{0, Tuning::JudgementLifeGood, Tuning::JudgementLifePerfect,
                                            Tuning::JudgementLifeSuperPerfect}
                           .at(size_t(judge));
    const float recover = rules_.recover + rules_.recover * rules_.cardRecover * float(cardPoint_) * 0.5f;
    life_ = std::min(lifeMax_, life_ + rate * recover);
    if (IsLifeMax()) SetFeverState(FEVER::Begin);
}

void IngameGauge::FeedFever(JUDGEMENT judge) {
    if (judge != JUDGEMENT::Good) feverGauge_ += ScoreData::JudgementScoreRate(judge);
    --feverCount_;
    const int level = int(state_);
    if (feverGauge_ >= table_.FeverLevelPoint.at(level)) SetFeverState(std::min(FEVER(level + 1), FEVER::FeverFinal));
    else if (feverCount_ <= 0) SetFeverState(std::max(FEVER(level - 1), FEVER::Begin));
}

void IngameGauge::SetFeverState(FEVER state) {
    state_ = state == FEVER::LifeGauge && IsLifeMax() ? FEVER::Begin : state;
    feverGauge_ = 0;
    feverCount_ = table_.FeverCount;
}

double IngameGauge::CurrentGaugeNormalized() const {
    if (!IsLifeMax()) return CurrentLifeGaugeNormalized();
    const double needed = table_.FeverLevelPoint.at(size_t(state_));
    return needed > 0 ? feverGauge_ / needed : 0;
}

}
