#pragma once

#include "server/player/Player.h"

namespace kestrava {
struct MusicData;
}

namespace serving {

/// The best scores of each song by month and by season, the rankings that follow from them, and what those pay.
class SongRankings {
public:
    explicit SongRankings(Context& context) : context_(context) {}

    void Enter(const Player& player, const MusicData& song, int score, const Json& leaderCard);

    /// The best players of a song, or only the first; null for an unknown season or song.
    Json Ranking(int season, int song, bool onlyFirst) const;
    Json OfSeason(const Player& player, int song, int season) const;
    Json OfYear(const Player& player, int song, int year) const;

    /// Sends the rewards of all months and seasons that have ended, each once.
    void Settle(Player player);

private:
    std::optional<int64_t> StartOfSeason(int season) const;
    std::vector<Json> RivalsOf(int song, int64_t seasonStart) const;
    int LeastScore(const MusicData& song) const;
    int PlaceOf(const Json& best) const;
    void SettleMonths(Player player);
    void SettleSeasons(Player player);

    Context& context_;
};

}
