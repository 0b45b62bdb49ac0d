#pragma once

#include "server/player/Player.h"

namespace serving {

/// A player's weeks in the arena, which the highest class of the weekly league may enter for a fee: eight songs add up,
/// and all who have entered stand in one ranking. Its terms are in world/lists/arenas.csv.
class ArenaLeague {
public:
    explicit ArenaLeague(Player player) : player_(player), context_(player.GetContext()) {}

    /// Last week's result, and whether it lets the player in.
    Json Terms() const;
    /// Takes the fees, and answers the gift.
    Json Join(int code);
    bool HasEntered() const { return !FindSeat().IsNull(); }
    /// Refuses unless an arena runs and the player has entered it.
    Json Seat() const;
    void Enter(int song, int score, const Json& leaderCard);
    /// Once a day. The arena's microphones are headphones by another name.
    Json TakeDailyMics();

    /// The first, and those around the player.
    Json Rank() const;
    Json Standing() const;  // the player's row as others see it; null without one
    /// Of the earliest arena that is over and has not paid yet.
    Json TakeReward();

private:
    Json Running() const;
    Json FindSeat() const;
    std::optional<Code> Obstacle(const Json& arena) const;
    int PlaceOf(const Json& seat) const;
    Json Places(const Json& seat, int first, int count) const;
    Json Around(const Json& seat, int place, int listedApart) const;

    Player player_;
    Context& context_;
};

}
