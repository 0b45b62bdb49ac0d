#pragma once

#include "features/shared/cards/CardViewParams.h"
#include "orrery/base/Color.h"

namespace kestrava {

class ArenaRewardEntry;
class LeagueRewardEntry;

/// What a row of a ranking shows.
struct RankingItemParams {
    enum class PLACE {
        LOBBY_RANK,
        LOBBY_RANK_SUPER,
        MUSIC_RANKING,
        RANKING_RESULT,
        CHANGE_RANK,
        LOBBY_RANK_ARENA,
        WORLD_RECORD
    };
    enum class TYPE { None, My, Promote, Degrade };

    PLACE place = PLACE::LOBBY_RANK;
    TYPE type = TYPE::None;
    bool isTransformRefresh = false;
    Ptr<LeagueRewardEntry> rewardInfo;
    Ptr<ArenaRewardEntry> rewardArenaInfo;
    int rank = 0;
    double rate = 0;
    Ptr<DownloadPath> emblemPath, profilePath;
    int16_t specialUserCode = 0;
    std::string nickname;
    int64_t score = 0;
    std::string noRecord;
    CardSmallViewParams cardParams;
    std::optional<Color> color;
    bool is1stEffect = false;
};

}
