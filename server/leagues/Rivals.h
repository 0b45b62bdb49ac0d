#pragma once

#include "server/base/Context.h"

namespace serving {

/// The order of the rankings of all players: the best first, and of equal scores the earliest.
inline auto RankingOrder(const Json& score, const Json& updatedAt, const Json& id) {
    return std::tuple(-score.AsLong(), updatedAt.AsLong(), id.AsLong());
}

/// The server's own players, who keep a weekly group company that has too few others, and stand in the rankings of all
/// players. What they do follows from the ranking and the clock, so nothing of it is kept, and what is over stays as it
/// was. Names and strength are in world/lists.
class Rivals {
public:
    explicit Rivals(const Content& content);

    /// The first `count` of them in the group of that seat, but for the weakest, who give way to `people`. As they
    /// stand at `time`: rows like its players', without an id.
    std::vector<Json> Of(const Json& seat, int count, int people, int64_t time) const;
    /// How some of that class have ended the week that began at `start`.
    int AverageOf(int leagueClass, int64_t start) const;

    /// Those who have played by `time`, each with a negative id of its own: their best scores of a song in the season
    /// that began at `start`, and their totals of that week in the star league.
    std::vector<Json> OfSong(int song, int64_t start, int64_t time) const;
    std::vector<Json> OfStarWeek(int64_t start, int64_t time) const;

    static bool IsRival(const Json& member) { return member["objectID"] == Json(nobody); }

private:
    static constexpr int64_t nobody = -1;

    /// One of those whom all players meet. They come from all classes.
    struct Star {
        Json row;  // as others see it
        double skill;
        Random random;

        int Score() { return int(skill * (0.9 + 0.15 * random.Value())); }
    };

    std::vector<Star> Stars(int64_t start, int ranking) const;
    Json Play(const Json& name, const Json& seat, Random random, int64_t time) const;
    Json LeaderCard(int leagueClass, Random& random) const;
    int StrengthOf(int leagueClass) const;

    const Content& content_;
    std::vector<int> songs_, cards_;  // that they may play and show
};

}
