/*
 * Fills a database with 10,000 players and their scores, then times five ranking queries on it,
 * each as the median of twenty runs. The filling, the content and the queries share one moment, so
 * the weeks written are those that are asked for. Each answer is made inside a transaction and
 * turned into text, so that writing out the result counts as well.
 */
#include "benchmarks/support/Measure.h"
#include "server/LocalServer.h"
#include "server/leagues/ArenaLeague.h"
#include "server/leagues/SongRankings.h"
#include "server/leagues/StarLeague.h"
#include "server/leagues/WeeklyLeague.h"
#include "world/packing/Periods.h"

using namespace serving;

namespace {

// Crowd writes the bests under this song and season, and main asks for the same two; with others
// the song rankings would not find these rows.
constexpr int players = 10'000, song = 2111, season = 2;

/// The worst case: all in one class, with a score in every ranking, last week and this.
void Crowd(Context& context) {
    Database& database = context.database;
    const int64_t thisWeek = WeekOf(context.now), seasonStart = *packing::Periods::Moment("year+3M", context.now);
    // The order matters: players are made from logins, and all the scores below from players.
    database.Run("WITH RECURSIVE numbers (n) AS (VALUES (1) UNION ALL SELECT n + 1 FROM numbers WHERE n < ?) "
                 "INSERT INTO logins (objectID, provider, userID, passwordHash) SELECT n, 0, n, '' FROM numbers",
                 {players});
    database.Run("INSERT INTO players (objectID, nickname, language, channel, maxCardInvenCount, freeHeadphone, "
                 "lastHeadphoneCharge, lastLogin, createdAt) SELECT objectID, userID, 0, 0, 0, 0, 0, 0, 0 FROM logins");

    // 7919 shares no factor with 2,000,000, so the scores are scattered and no two players tie:
    // player 1 gets 7,920, player 2 gets 15,839 and player 10,000 gets 1,190,001. The 0 after it
    // fills updatedAt.
    const std::string scores = " objectID * 7919 % 2000000 + 1, 0 FROM players";
    for (const int64_t start : {thisWeek - week, thisWeek}) {
        // Whole-number division seats twenty to a group: players 1 to 20 in group 0, and 9,981 to
        // 10,000 in group 499.
        database.Run("INSERT INTO leagueSeats (owner, week, leagueClass, groupNumber, totalScore, updatedAt) "
                     "SELECT objectID, ?, 0, (objectID - 1) / 20," +
                         scores,
                     {start});
        database.Run("INSERT INTO starWeeks (owner, week, totalScore, updatedAt) SELECT objectID, ?," + scores,
                     {start});
    }
    database.Run("INSERT INTO arenaSeats (owner, endAt, totalScore, updatedAt) SELECT objectID, ?," + scores,
                 {thisWeek + week});
    database.Run("INSERT INTO seasonBests (owner, musicID, seasonStart, seasonEnd, seasonCode, highscore, updatedAt) "
                 "SELECT objectID, ?, ?, ?, ?," +
                     scores,
                 {song, seasonStart, INT64_MAX, season});
}

}

// What the server does for a call of the leagues with ten thousand players, up to the text of its answer.
int main() {
    const Laboratory laboratory;
    const int64_t now = LocalServer::testTime;
    const packing::World world;
    const packing::Media media{world, [](size_t) {}};
    const Content content(world, media, {"", packing::Periods::Today(now)});
    Database database{Path()};
    Random random;
    Passwords passwords;
    Context context{database, content, random, passwords, now};
    database.InTransaction([&] { Crowd(context); });

    // Player 1 has the lowest score of its weekly group, whose twenty reach from 7,920 to 158,381.
    const Player last(context, 1);
    const auto report = [&database](const char* name, const std::function<Json()>& answer) {
        const auto call = [&] { database.InTransaction([&] { answer().ToString(); }); };
        Report(name, Measure(20, call).milliseconds, "ms", "below 20 ms");
    };
    report("the weekly group", [&] { return WeeklyLeague(last).Group(); });
    report("the star league's ranking", [&] { return StarLeague(last).Rank(); });
    report("the arena's ranking", [&] { return ArenaLeague(last).Rank(); });
    report("a song's hundred best", [&] { return SongRankings(context).Ranking(season, song, false); });
    report("the own place in a song", [&] { return SongRankings(context).OfSeason(last, song, season); });
}
