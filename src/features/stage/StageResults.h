#pragma once

#include "features/stage/GameControl.h"

namespace kestrava {

class ArtistEntry;

/// What one member of the group has scored.
struct CardScore {
    int Score = 0;
    Ptr<ArtistEntry> Artist;
    Ptr<CardItem> Card;  // absent for an empty seat
};

/// What a cleared stage has come to.
struct GameControl::Results {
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

    std::vector<CardScore> CardScoresWithOrderIndex;                       // by seat
    std::vector<CardScore> CardScoresWithScore, CardScoresWithExistsCard;  // the best first
    Ptr<CardItem> LeaderCard;

    int StarCount = 0;
    int GameMoney = 0, GameMoneyLevelBonus = 0;  // together, the rhythm points to be expected
    double AnniversaryBonusValue = 0;            // per cent
    int AnniversaryBonusScore = 0;
};

}
