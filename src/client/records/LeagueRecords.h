#pragma once

#include "client/records/PlayerRecords.h"

// What the server says about the weekly league, the arena and the star league. Times are Unix milliseconds.

namespace kestrava {

enum class ArenaWeeklyClass { CLASS_M };

/// A player in a ranking, where the picture may also come as "profileCode".
struct RankedUser : User {
    RECORD_EXTENDS(User, Keyed(profileCode, "profileImage", "profileCode"))
};

/// One with the best songs of the running week.
template <size_t songs>
struct WeekRanking : RankedUser {
    int level = 0;
    int64_t updatedAt = 0;
    std::array<int16_t, songs> musicID{};
    std::array<int, songs> score{};
    RECORD_EXTENDS(RankedUser, level, updatedAt, Numbered(musicID, "music#ID"), Numbered(score, "score#"))
};

/// One with the total of a week that is over.
struct SettledRanking : RankedUser {
    int64_t updatedAt = 0;
    int totalScore = 0;
    RECORD_EXTENDS(RankedUser, updatedAt, totalScore)
};

struct LeagueWeeklyInfo {
    struct Ranking : WeekRanking<5> {
        bool isArenaMember = false;
        RECORD_EXTENDS(WeekRanking, isArenaMember)
    };

    LeagueWeeklyClass leagueClass{};
    std::vector<int> lastWeekAverage;  // by class
    int64_t endAt = 0;
    Records<Ranking> ranking;
    RECORD(leagueClass, lastWeekAverage, endAt, ranking)
};

struct LeagueWeeklyReward {
    using Ranking = SettledRanking;

    LeagueWeeklyClass leagueClass{}, updateClass{}, jumpedClass{};  // before, after, and with a ticket
    Rewards reward;
    Records<Ranking> ranking;
    RECORD(leagueClass, updateClass, jumpedClass, reward, ranking)
};

/// A gift from another member of the league, who may be in another group by now.
struct GiveSendHeadphone {
    int64_t senderID = 0;
    std::string nickname;
    int profileCode = -1;
    int quantity = 0;
    std::optional<PaymentCategory> provideItem;
    RECORD(senderID, nickname, profileCode, quantity, provideItem)
};

struct ArenaWeeklyInfo {
    struct Ranking : WeekRanking<8> {
        int64_t sortId = 0;
        RECORD_EXTENDS(WeekRanking, sortId)
    };

    ArenaWeeklyClass leagueClass{};
    std::vector<int> lastWeekAverage;
    int64_t arenaEndAt = 0;
    Records<Ranking> ranking;
    Ptr<Ranking> rankingTop1;
    int myRank = 0;
    int64_t lastMicCharged = 0, micChargeEndAt = 0;
    RECORD(leagueClass, lastWeekAverage, arenaEndAt, ranking, rankingTop1, myRank, lastMicCharged, micChargeEndAt)
};

struct ArenaLeagueReward {
    struct Ranking : SettledRanking {
        int64_t sortId = 0;
        RECORD_EXTENDS(SettledRanking, sortId)
    };

    int myRank = 0;
    Rewards reward;
    Records<Ranking> ranking, rankingTop3;
    RECORD(myRank, reward, ranking, rankingTop3)
};

struct ArenaAvgScore {
    int grade = 0;
    int64_t score = 0;
    RECORD(grade, score)
};

struct ArenaBasicInfo {
    std::vector<ArenaAvgScore> scoreList;
    std::optional<int64_t> scoreUpdateTime, arenaEndAt;
    std::optional<bool> isAvailableArena;
    std::optional<int> lastLeagueTotalScore, lastLeagueClass, lastLeagueRank;
    RECORD(scoreList, scoreUpdateTime, isAvailableArena, arenaEndAt, lastLeagueTotalScore, lastLeagueClass,
           lastLeagueRank)
};

struct DailyMic {
    int mic = 0, freeMic = 0, count = 0;
    RECORD(mic, freeMic, count)
};

struct KestravaLeagueRank {
    struct RankInfo : RankedUser {
        double totalScore = 0;
        int64_t rank = 0, shardID = 0;
        RECORD_EXTENDS(RankedUser, totalScore, rank, shardID)
    };

    int64_t rank = 0;  // from 0; negative: not placed yet
    double totalScore = 0, rate = 0;
    bool isReceived = false;  // true while a reward waits
    Records<RankInfo> rankList;
    RECORD(rank, totalScore, rate, isReceived, rankList)
};

struct KestravaLeagueMusic {
    struct MusicInfo {
        int music = 0;
        int64_t score = 0;
        int count = 0, changeCount = 0;
        RECORD(music, score, count, changeCount)
    };

    int curday = 0;                // from 1
    Records<MusicInfo> musicList;  // one for each day
    RECORD(curday, musicList)
};

struct ChangeMusic : KestravaLeagueMusic::MusicInfo {
    int16_t day = 0;
    RECORD_EXTENDS(MusicInfo, day)
};

struct KestravaLeagueReward {
    int turn = 0;
    int64_t rank = 0, score = 0;
    double rate = 0;
    Ptr<LeaderCard> leaderCard;
    Rewards reward;
    RECORD(turn, rank, score, rate, leaderCard, reward)
};

}
