#pragma once

#include "server/Player.h"
#include "world/schema/MusicRows.h"

namespace serving {

/// What the client says of a stage that was played to its end.
struct StageResult {
    int score = 0;
    int miss = 0, good = 0, perfect = 0, stellar = 0;
    int combo = 0;
    int64_t leaderCard = 0;

    int Hits() const { return good + perfect + stellar; }
};

/// A player's stages: what one costs, whether its result can be true, and what it pays.
class Stages {
public:
    explicit Stages(Player player) : player_(player), context_(player.GetContext()) {}

    /// Its number, which the completion must name. A stage that is still open is given up.
    int64_t Start(int song, Difficult difficulty);
    /// The goods that it has paid.
    Json Complete(int64_t stage, const StageResult& result);

    static const std::string& ChartOf(const MusicData& song, Difficult difficulty);

private:
    bool FollowsAClear() const;
    int BestCardScore(int group) const;
    Json LeaderCard(int64_t card) const;

    Player player_;
    Context& context_;
};

}
