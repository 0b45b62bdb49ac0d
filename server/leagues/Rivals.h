#pragma once

#include "server/Context.h"

namespace serving {

/// The server's own players, who keep a weekly group company that has too few others. What they do follows from the
/// group and the clock, so nothing of it is kept, and a week that is over stays as it was.
/// Names and strength are in world/lists.
class Rivals {
public:
    explicit Rivals(const Content& content);

    /// `count` of them in the group of that seat, as they stand at `time`: rows like its players', without an id.
    std::vector<Json> Of(const Json& seat, int count, int64_t time) const;
    /// How some of that class have ended the week that began at `start`.
    int AverageOf(int leagueClass, int64_t start) const;

    static bool IsRival(const Json& member) { return member["objectID"] == Json(nobody); }

private:
    static constexpr int64_t nobody = -1;

    Json Play(const Json& name, const Json& seat, Random random, int64_t time) const;
    Json LeaderCard(int leagueClass, Random& random) const;
    int StrengthOf(int leagueClass) const;

    const Content& content_;
    std::vector<int> songs_, cards_;  // that they may play and show
};

}
