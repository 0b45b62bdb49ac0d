/*
 * Works out a player's results for each song from the `stages` table, without writing anything.
 * OfSongs takes the grades of all songs from one grouped query, then calls BestSince for each
 * song, once from the start of the month and once from the start of the running season.
 */
#include "server/stage/Records.h"

#include "world/packing/Periods.h"
#include "world/schema/LeagueRows.h"

namespace serving {

using packing::Periods;

namespace {

// Also the distance between the grades of two difficulties: easy has 0 to 2, normal 3 to 5, hard 6
// to 8.
constexpr int starsOfADifficulty = 3;

// The first place that is open now decides; null between seasons.
const WorldRecordData* RunningSeason(const Context& context) {
    for (const WorldRecordData& place : context.content.All<WorldRecordData>())
        if (Content::IsOpen(place, context.now)) return &place;
    return nullptr;
}

// Of equal scores the earliest wins, so repeating a best score doesn't move its date.
Json BestSince(const Player& player, const Json& song, int64_t since) {
    return player.GetContext().database.Row(
        "SELECT score, completedAt FROM stages WHERE owner = ? AND musicID = ? AND completedAt >= ? "
        "ORDER BY score DESC, completedAt LIMIT 1",
        {player.Id(), song, since});
}

}

Json Records::OfSongs(const Player& player) const {
    // Two stars on hard make 2 - 1 + 2 * 3 = 7. Without a star on a difficulty max gives NULL, and
    // the sum stays NULL.
    Json songs =
        context_.database.Rows("SELECT musicID, max(completedAt) AS updatedAt, "
                               "max(stars) FILTER (WHERE difficulty = 0 AND stars > 0) - 1 AS easyScoreGrade, "
                               "max(stars) FILTER (WHERE difficulty = 1 AND stars > 0) - 1 + ?2 AS normalScoreGrade, "
                               "max(stars) FILTER (WHERE difficulty = 2 AND stars > 0) - 1 + 2 * ?2 AS hardScoreGrade "
                               "FROM stages WHERE owner = ?1 AND completedAt IS NOT NULL GROUP BY musicID",
                               {player.Id(), starsOfADifficulty});

    const WorldRecordData* const season = RunningSeason(context_);
    for (Json& song : songs.Items()) {
        const Json month = BestSince(player, song["musicID"], *Periods::Moment("month", context_.now));
        const Json best = season ? BestSince(player, song["musicID"], season->timeStartAt.value_or(0)) : Json();
        // The date of this month's best replaces that of the last play, which stays only when the
        // month has no stage.
        if (!month.IsNull()) song.Set("updatedAt", month["completedAt"]);
        song.Set("highscore", FromJson<int>(month["score"])).Set("seasonCode", season ? season->seasonCode : -1);
        song.Set("worldRecordHighscore", best["score"]).Set("worldrecordUpdatedAt", best["completedAt"]);
    }
    return songs;
}

int Records::YearMonth() const {
    const DateTime today = Periods::WallClock(context_.now);
    // March 2031 becomes 203103.
    return today.Year() * 100 + today.Month();
}

}
