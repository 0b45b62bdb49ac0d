#pragma once

#include "features/leagues/MusicRankingControl.h"
#include "features/leagues/WorldRecordControl.h"
#include "features/shared/ranks/RankingItemParams.h"

namespace kestrava {

class MusicEntry;

/// A row of a season: a player's record of the song, or a place that nobody holds.
struct WorldRecordRow : RankingItemParams {
    WorldRecordRow() : RankingItemParams{.place = PLACE::WORLD_RECORD, .rank = -1} {}

    int64_t objectID = -1;
    int64_t updatedAt = 0;         // 0: no time is shown
    std::string notAvailableText;  // instead of all else
    std::vector<RecordReward> rewards;
};

/// What is known of one song in one season: the server's list, and the player's own record, which may be newer.
class WorldRecordPage {
public:
    static constexpr int noSeason = -1;
    static constexpr size_t placesShown = 100;

    WorldRecordPage(Ptr<MusicEntry> song, int seasonCode);

    void SetMyRecord(Ptr<MyRecord> record, int rank, int playerCount);
    /// For the page that shows the first alone.
    void SetWorldRecord(const MusicRankingControl::Data& ranking);
    /// For the list: all places, with the player's own sorted in.
    void SetWorldRecordList(const MusicRankingControl::Data& ranking);

    bool Qualifies(int64_t score) const;
    std::string Period() const;
    std::string MinScore() const;
    std::vector<Ptr<DownloadPath>> GetPreloadTexturePath() const;

    const Ptr<MusicEntry> song;
    const int seasonCode;
    const Ptr<WorldRecordEntry> season;  // its first place; absent between seasons
    WorldRecordRow mine;
    int playerCount = 0;
    std::vector<WorldRecordRow> rows;

private:
    WorldRecordRow EmptyRow() const;
    WorldRecordRow RowOf(const Ranking& ranker) const;
    bool Counts(const Ranking& ranker) const;
    void SetWorldRecordOrder();
    void AddRewards();

    Ptr<MyRecord> myRecord_;
};

}
