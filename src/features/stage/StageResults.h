#pragma once

#include "features/stage/GameControl.h"
#include "orrery/base/data/Record.h"

namespace kestrava {

class ArtistEntry;
class IngameStage;

/// What one member of the group has scored.
struct CardScore {
    int Score = 0;
    Ptr<ArtistEntry> Artist;
    Ptr<CardItem> Card;  // absent for an empty seat
};

/// The figures of a cleared stage.
struct StageCounts {
    bool IsStageClear = false, IsNewRecord = false, IsMonthlyAchievement = false;
    bool IsMissionCompleted = false, IsChallengeMode = false;

    int MissCount = 0, GoodCount = 0, PerfectCount = 0, SPerfectCount = 0;
    int NoneCount = 0;        // notes that were never judged
    int LongExceptCount = 0;  // pieces of long notes that were closed as Good without a touch
    int RehearsalMiss = 0, NoteCount = 0;
    int TotalScore = 0;  // with the anniversaries' bonus
    int MaxCombo = 0;
    int StarMissCount = 0, StarGoodCount = 0, StarPerfectCount = 0, StarSPerfectCount = 0;
    bool IsCollectEvent = false;
    int CollectCount = 0;

    int StarCount = 0;
    int GameMoney = 0, GameMoneyLevelBonus = 0;  // together, the rhythm points to be expected
    double AnniversaryBonusValue = 0;            // per cent
    int AnniversaryBonusScore = 0;

    RECORD(IsStageClear, IsNewRecord, IsMonthlyAchievement, IsMissionCompleted, IsChallengeMode, MissCount, GoodCount,
           PerfectCount, SPerfectCount, NoneCount, LongExceptCount, RehearsalMiss, NoteCount, TotalScore, MaxCombo,
           StarMissCount, StarGoodCount, StarPerfectCount, StarSPerfectCount, IsCollectEvent, CollectCount, StarCount,
           GameMoney, GameMoneyLevelBonus, AnniversaryBonusValue, AnniversaryBonusScore)
};

/// What a cleared stage has come to.
struct GameControl::Results : StageCounts {
    /// Makes the current results from a stage that has ended, and enters them into the player's records.
    static void WriteResultData(const IngameStage& stage, bool isChallenge);

    static int BonusOn(int score);  // of the anniversaries
    /// Each passes what it has lost or won by rounding on to the next.
    static std::vector<int> RoundShares(std::span<const double> scores);

    void SetCardScores(std::vector<CardScore> members);
    Ptr<CardItem> BestCard() const;       // absent when all seats are empty
    Ptr<ArtistEntry> BestArtist() const;  // who has that card, or else whoever scored most
    void EstimateGameMoney(Difficult difficult);
    void CountStars(const MusicEntry& music);

    std::vector<CardScore> CardScoresWithOrderIndex{};                         // by seat
    std::vector<CardScore> CardScoresWithScore{}, CardScoresWithExistsCard{};  // the best first
    Ptr<CardItem> LeaderCard{};
};

}
