#pragma once

#include "client/records/Reward.h"

// What the server says about songs and how they were played. Times are Unix milliseconds.

namespace kestrava {

enum class ScoreGrade {
    None = -1,
    EASY_ONE_STAR,
    EASY_TWO_STAR,
    EASY_THREE_STAR,
    NORMAL_ONE_STAR,
    NORMAL_TWO_STAR,
    NORMAL_THREE_STAR,
    HARD_ONE_STAR,
    HARD_TWO_STAR,
    HARD_THREE_STAR
};

/// The best that a player has done with a song.
struct SongBest {
    int16_t musicID = 0;
    int highscore = 0;
    std::optional<ScoreGrade> easyScoreGrade, normalScoreGrade, hardScoreGrade;
    int64_t updatedAt = 0;
    RECORD(musicID, highscore, easyScoreGrade, normalScoreGrade, hardScoreGrade, updatedAt)
};

/// That of now.
struct Record : SongBest {
    std::optional<int> worldRecordHighscore;
    std::optional<int64_t> worldrecordUpdatedAt;
    int seasonCode = 0;
    bool isForceUnlock = false;
    RECORD_EXTENDS(SongBest, worldRecordHighscore, worldrecordUpdatedAt, seasonCode, isForceUnlock)
};

/// That of one month or season.
struct MyRecord : SongBest {
    std::string yearMonth;  // "202506"
    RECORD_EXTENDS(SongBest, yearMonth)
};

/// A score to reach within some tries.
struct Challenge {
    int16_t musicID = 0, difficult = 0, missionType = 0;
    int achieveReference = 0, rewardItem = 0;
    int16_t quantity = 0;
    uint8_t remainingCount = 0;
    RECORD(musicID, difficult, missionType, achieveReference, rewardItem, quantity, remainingCount)
};

struct MusicCountInfo {
    int16_t code = 0;
    int count = 0;
    RECORD(code, count)
};

using GroupCountInfo = MusicCountInfo;

struct FavoriteInfo {
    int16_t code = 0;
    std::vector<int16_t> favoriteMusics, favoriteGroups;
    std::vector<MusicCountInfo> playCount, oftenPlayMusics, worldOftenPlayCount, worldFavoriteCount;
    std::vector<GroupCountInfo> oftenPlayGroups;
    RECORD(code, favoriteMusics, favoriteGroups, playCount, oftenPlayGroups, oftenPlayMusics, worldOftenPlayCount,
           worldFavoriteCount)
};

}
