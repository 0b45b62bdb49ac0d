#pragma once

#include "server/player/Player.h"

namespace serving {

/// A player's weeks in the star league: a song for each day, whose best scores add up, and one ranking of all players.
class StarLeague {
public:
    struct Play {
        int song;
        int playsBefore;  // of that day
    };

    explicit StarLeague(Player player) : player_(player), context_(player.GetContext()) {}

    /// One of the league's terms in the table of common values.
    static int Term(const Content& content, CommonCodes code, int index = 0);

    Json Songs() const;
    /// For diamonds, another song for today. Its score and its plays stay.
    Json ChangeSong();

    /// Refuses unless `day`, from 1, is today.
    Play StartPlay(int day);
    /// Counts for the day on which the last play began.
    void Enter(int score, const Json& leaderCard);

    Json Rank() const;
    Json TakeReward();

private:
    int Today() const;
    Json DayOf(int day) const;
    Json KeepToday();
    Json WaitingWeek() const;
    std::vector<Json> RivalsIn(int64_t week) const;
    Json StandingIn(int64_t week) const;

    Player player_;
    Context& context_;
};

}
