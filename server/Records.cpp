/*
 * Answers questions about played stages straight from the stages table: a player's bests per song,
 * the weekly league row, and the ranking of one song in one season. Nothing is cached, so each
 * call queries again, and the context's clock decides which month, week or season counts. Seasons
 * and qualifying scores come from the content, scores and times from the database. An open stage
 * has no completedAt, so the queries pass over it.
 */
#include "server/Records.h"

#include "tools/packer/Periods.h"
#include "world/schema/LeagueRows.h"
#include "world/schema/MusicRows.h"

namespace serving {

using packing::Periods;

namespace {

constexpr int starsOfADifficulty = 3, songsOfAWeek = 5;

// Null when no season is open, which OfSongs has to allow for.
const WorldRecordData* RunningSeason(const Context& context) {
    for (const WorldRecordData& place : context.content.All<WorldRecordData>())
        if (Content::IsOpen(place, context.now)) return &place;
    return nullptr;
}

Json BestSince(const Player& player, const Json& song, int64_t since) {
    // Equal scores go to the earlier completion, so repeating a best score does not move its date.
    return player.GetContext().database.Row(
        "SELECT score, completedAt FROM stages WHERE owner = ? AND musicID = ? AND completedAt >= ? "
        "ORDER BY score DESC, completedAt LIMIT 1",
        {player.Id(), song, since});
}

}

Json Records::OfSongs(const Player& player) const {
    // Grades run on across the difficulties: one to three stars become 0 to 2 on easy, 3 to 5 on
    // normal and 6 to 8 on hard. Two stars on normal give 2 - 1 + 3 = 4. The filter drops stages
    // without stars, so their grade is NULL and not -1.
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
        // Without a stage this month, the date of the last clear stays.
        if (!month.IsNull()) song.Set("updatedAt", month["completedAt"]);
        song.Set("highscore", FromJson<int>(month["score"])).Set("seasonCode", season ? season->seasonCode : -1);
        song.Set("worldRecordHighscore", best["score"]).Set("worldrecordUpdatedAt", best["completedAt"]);
    }
    return songs;
}

Json Records::OfWeek(const Player& player) const {
    const Json songs = context_.database.Rows(
        "SELECT musicID, max(score) AS best, completedAt FROM stages WHERE owner = ? AND completedAt >= ? "
        "GROUP BY musicID ORDER BY best DESC LIMIT ?",
        {player.Id(), *Periods::Moment("week", context_.now), songsOfAWeek});

    Json row = player.AsUser();
    int64_t updatedAt = 0;
    for (size_t i = 0; i < songsOfAWeek; ++i) {
        const std::string place = std::to_string(i + 1);
        // The row has five places however few songs were played: after two songs, music3ID to
        // music5ID are -1.
        row.Set("music" + place + "ID", i < songs.Size() ? songs[i]["musicID"] : -1);
        row.Set("score" + place, FromJson<int>(songs[i]["best"]));
        updatedAt = std::max(updatedAt, FromJson<int64_t>(songs[i]["completedAt"]));
    }
    row.Set("profileCode", player.Get("profileImage")).Set("leagueClass", player.Get("leagueClass"));
    return row.Set("updatedAt", updatedAt).Set("isArenaMember", false);
}

Json Records::Ranking(int seasonCode, int songCode, bool onlyFirst) const {
    const std::vector<WorldRecordData>& places = context_.content.All<WorldRecordData>();
    const auto season = std::ranges::find(places, seasonCode, &WorldRecordData::seasonCode);
    const auto* const song = context_.content.Find<MusicData>(songCode);
    if (season == places.end() || !song) return {};

    int64_t start = season->timeStartAt.value_or(0), end = season->timeEndAt.value_or(context_.now);
    // Both ends move back together, so the stages come from the same dates a year earlier.
    if (start > context_.now) {
        start = *Periods::Moment("now-1y", start);
        end = *Periods::Moment("now-1y", end);
    }
    // The bounds are in milliseconds, and + 999 counts the last second in full: an end of 5000
    // takes stages up to 5999.
    return context_.database.Rows(  // beside a max(), SQLite takes the other columns from its row
        "SELECT players.objectID, specialUserCode, nickname, profileImage AS profileCode, stages.leaderCard, "
        "max(score) AS highscore, completedAt AS updatedAt FROM stages JOIN players ON players.objectID = owner "
        "WHERE musicID = ? AND completedAt BETWEEN ? AND ? + 999 AND score >= ? "
        "GROUP BY owner ORDER BY highscore DESC, updatedAt LIMIT ?",
        {songCode, start, end, song->worldrecordQualifyingScore,
         onlyFirst ? 1 : context_.content.Integer(GameConfig::MUSIC_RANKING_DISPLAY)});
}

int Records::YearMonth() const {
    // June 2024 gives 2024 * 100 + 6 = 202406.
    const DateTime today = Periods::WallClock(context_.now);
    return today.Year() * 100 + today.Month();
}

}
