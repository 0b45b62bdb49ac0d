#include "features/play/rules/ScoreData.h"

#include "features/play/IngameTuning.h"

namespace kestrava {

namespace {

double DifficultyBonus(DIFFICULT_MODE difficulty) {
    return std::array{IngameTuning::DifficultyBonusEasy, IngameTuning::DifficultyBonusNormal,
                      IngameTuning::DifficultyBonusHard}
        .at(size_t(difficulty));
}

}

ScoreData::ScoreData(int noteCount, int memberCount, DIFFICULT_MODE difficulty, int startGradeBonus,
                     int extraThemeBonus, double addScoreRate)
    : MemberScores(memberCount), noteCountInv_(noteCount > 0 ? 1.0 / noteCount : 0),
      difficultyBonus_(DifficultyBonus(difficulty)), addScoreRate_(addScoreRate),
      startGradeBonus_(extraThemeBonus + int(std::nearbyint(addScoreRate * startGradeBonus))) {  // halves to even
    Reset();
}

double ScoreData::JudgementScoreRate(Note::JUDGEMENT judge) {
    return std::array{IngameTuning::JudgementScoreMiss, IngameTuning::JudgementScoreGood,
                      IngameTuning::JudgementScorePerfect, IngameTuning::JudgementScoreSuperPerfect}
        .at(size_t(judge));
}

void ScoreData::Reset() {
    currentPlainScore_ = currentScore_ = startGradeBonus_;
    currentRaveBonus_ = currentCardBonus_ = 0;
    CollectNoteCount = 0;
    std::ranges::fill(MemberScores, 0);
}

void ScoreData::NextCard(int member, int cardPointValue) {
    selectedMember_ = member;
    cardPointValue_ = cardPointValue;
}

double ScoreData::CalcNoteScore() const {
    return noteCountInv_ * IngameTuning::NoteBalanceValue * (IngameTuning::CardBalanceValue + cardPointValue_);
}

void ScoreData::AddScore(Note::JUDGEMENT judge, double raveBonusRate) {
    currentCardBonus_ = 0;
    if (judge == Note::JUDGEMENT::Miss) return;

    const double rate = JudgementScoreRate(judge), noteScore = CalcNoteScore();
    const double judgeScore = rate * noteScore * difficultyBonus_ * addScoreRate_;
    const double raveScore = addScoreRate_ * difficultyBonus_ * (rate + raveBonusRate) * noteScore;
    currentPlainScore_ += judgeScore;
    currentScore_ += judgeScore;
    currentRaveBonus_ += raveScore - judgeScore;
    currentCardBonus_ = judgeScore;
    if (size_t(selectedMember_) < MemberScores.size()) MemberScores[selectedMember_] += raveScore;
}

int ScoreData::ApplyRaveBonus() {
    currentScore_ += currentRaveBonus_;
    return Rounded(std::exchange(currentRaveBonus_, 0));
}

ScoreData::Total ScoreData::CalcIngameScore() const {
    const int cardScore = Rounded(currentPlainScore_), score = Rounded(currentScore_ + currentRaveBonus_);
    return {cardScore, score, score - cardScore};
}

}
