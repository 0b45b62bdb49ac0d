#pragma once

#include "features/play/rules/IngameSwitches.h"
#include "features/play/rules/Note.h"

#include <vector>

namespace kestrava {

/// The score of one stage: what the hits were worth, what the fever adds, and each member's share.
class ScoreData {
public:
    struct Total {
        int cardScore = 0, score = 0, ravePart = 0;
    };

    /// `addScoreRate` is above 1 on those days of the star league that have a bonus.
    ScoreData(int noteCount, int memberCount, DIFFICULT_MODE difficulty, int startGradeBonus = 0,
              int extraThemeBonus = 0, double addScoreRate = 1);

    static double JudgementScoreRate(Note::JUDGEMENT judge);

    void Reset();
    void NextCard(int member, int cardPointValue);
    void AddScore(Note::JUDGEMENT judge, double raveBonusRate);
    /// Moves what the fever has collected into the score, and tells how much that was.
    int ApplyRaveBonus();
    Total CalcIngameScore() const;

    int CurrentScore() const { return Rounded(currentScore_); }
    int CurrentRaveBonus() const { return Rounded(currentRaveBonus_); }
    int CurrentCardBonus() const { return Rounded(currentCardBonus_); }  // what the last hit was worth

    std::vector<double> MemberScores;
    int CollectNoteCount = 0;

private:
    static int Rounded(double score) { return int(score + 0.5); }
    double CalcNoteScore() const;

    double noteCountInv_;
    double difficultyBonus_;
    double addScoreRate_;
    int startGradeBonus_;
    int selectedMember_ = 0;
    int cardPointValue_ = 0;
    double currentPlainScore_ = 0, currentScore_ = 0, currentRaveBonus_ = 0, currentCardBonus_ = 0;
};

}
