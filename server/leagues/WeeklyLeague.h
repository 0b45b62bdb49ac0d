#pragma once

#include "server/player/Player.h"

namespace serving {

/// A player's weeks in the league. A week's standings never change once it is over, so it is settled whenever the
/// player comes back: the class at once, the reward when it is asked for. A week without a song changes nothing.
/// Rivals of the server's own keep a group company in which few have played.
class WeeklyLeague {
public:
    static constexpr size_t songsOfAWeek = 5;

    explicit WeeklyLeague(Player player) : player_(player), context_(player.GetContext()) {}

    /// That of a past week as long as its reward waits, else that of this week.
    Json Group();
    /// The player's row of this week, as others see it.
    Json Standing() const;

    /// Counts a cleared stage, and says how many members it has overtaken. Each of them gets a headphone.
    int Enter(int song, int score, const Json& leaderCard);
    double BonusRate() const;  // the share of a stage's rhythm points that the class adds
    Json TakeGifts();

    Json TakeReward();
    /// For a ticket, one class beyond the promotion that has just been taken.
    void JumpUp();
    void MoveTo(int leagueClass);  // also into a group of that class

    Json LastResult() const;        // of the latest week that is settled; null without one
    Json LastWeekAverages() const;  // by class; that of its rivals where nobody has played

private:
    void SettlePastWeeks();
    Json Join();
    int GroupWithRoom(int leagueClass) const;
    Json WaitingWeek() const;
    Code WhyNoReward() const;
    Json Members(const Json& seat) const;

    Player player_;
    Context& context_;
};

/// Monday 00:00 of the week in which `time` lies.
int64_t WeekOf(int64_t time);
inline constexpr int64_t week = 7 * day;

/// The columns of `players` that a row of a ranking shows.
inline const std::string rankedUser = "players.objectID, specialUserCode, nickname, profileImage AS profileCode";

}
