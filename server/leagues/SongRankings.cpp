/*
 * Keeps a player's best score of a song for a season, notes which songs reached their qualifying
 * score in a month, and ranks and pays from both. Enter writes the two tables as scores come in.
 * The season's rankings mix the stored bests with the server's own players, who are worked out
 * anew for each question and stand in no table. Places count from 0, and -1 means none. Settle
 * pays for what is over, and deletes or marks the rows before it sends anything, so that a second
 * call finds nothing left to pay.
 */
#include "server/leagues/SongRankings.h"

#include "server/goods/Goods.h"
#include "server/leagues/Rivals.h"
#include "server/leagues/WeeklyLeague.h"
#include "server/post/PostBox.h"
#include "world/packing/Periods.h"
#include "world/schema/AppRows.h"
#include "world/schema/LeagueRows.h"
#include "world/schema/MusicRows.h"

namespace serving {

using packing::Periods;

namespace {

// The index follows the order of the rankings behind song and season, so the best rows of a song
// can be read off in order. Enter fills both tables by position, so a new column has to be added
// there too.
const Database::Step songRankingTables{"song rankings", R"(
    CREATE TABLE seasonBests (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        musicID INTEGER NOT NULL,
        seasonStart INTEGER NOT NULL,                                     -- the codes come again each year
        seasonEnd INTEGER NOT NULL,
        seasonCode INTEGER NOT NULL,
        highscore INTEGER NOT NULL,
        updatedAt INTEGER NOT NULL,
        leaderCard JSON,
        isSettled BOOL NOT NULL DEFAULT FALSE,
        PRIMARY KEY (owner, musicID, seasonStart));
    CREATE INDEX seasonBestsByScore ON seasonBests (musicID, seasonStart, highscore DESC, updatedAt, owner);

    CREATE TABLE achievedSongs (                                          -- until their month has been paid
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        month INTEGER NOT NULL,
        musicID INTEGER NOT NULL,
        PRIMARY KEY (owner, month, musicID));
)"};

constexpr int monthlyRewardTexts = 625900001, seasonRewardTexts = 625900003;  // subject; the description follows

// Has to agree with the ORDER BY in Ranking and the comparison in PlaceOf, or a player's place
// would not match the list.
auto OrderOf(const Json& row) { return RankingOrder(row["highscore"], row["updatedAt"], row["objectID"]); }

// Entry n of `icon` belongs to entry n of `quantity`. An empty icon is passed over, and a missing
// quantity is sent as 0.
template <class Row>
void SendRewardsOf(const Row& row, Player player, int texts) {
    for (size_t column = 0; column < row.icon.size(); ++column)
        if (row.icon[column]) PostBox(player).SendReward(*row.icon[column], row.quantity[column].value_or(0), texts);
}

}

void SongRankings::Enter(const Player& player, const MusicData& song, int score, const Json& leaderCard) {
    // The key is owner, month and song, so a song that qualifies five times in a month still
    // counts once towards the monthly reward.
    if (score >= song.myrecordQualifyingScore)
        context_.database.Run("INSERT OR IGNORE INTO achievedSongs VALUES (?, ?, ?)",
                              {player.Id(), *Periods::Moment("month", context_.now), song.code});

    const auto& places = context_.content.All<WorldRecordData>();
    // A season has one row for each rewarded place. The first open one stands for the season, and
    // gives its start, end and code.
    const auto season =
        std::ranges::find_if(places, [&](const auto& row) { return Content::IsOpen(row, context_.now); });
    if (season == places.end()) return;
    // An equal score changes nothing, so the earlier time stays, and that is what wins a tie. A
    // season without an end gets the greatest number and so is not settled.
    context_.database.Run(
        "INSERT INTO seasonBests VALUES (?, ?, ?, ?, ?, ?, ?, ?, FALSE) ON CONFLICT DO UPDATE SET highscore = "
        "excluded.highscore, updatedAt = excluded.updatedAt, leaderCard = excluded.leaderCard "
        "WHERE excluded.highscore > highscore",
        {player.Id(), song.code, season->timeStartAt.value_or(0), season->timeEndAt.value_or(INT64_MAX),
         season->seasonCode, score, context_.now, leaderCard});
}

// A missing start becomes 0 here as it does in Enter, so that both name the same rows.
std::optional<int64_t> SongRankings::StartOfSeason(int code) const {
    const auto& places = context_.content.All<WorldRecordData>();
    const auto season = std::ranges::find(places, code, &WorldRecordData::seasonCode);
    if (season == places.end()) return std::nullopt;
    return season->timeStartAt.value_or(0);
}

/// As the client has it: a record needs the song's qualifying score only until the date in the settings.
int SongRankings::LeastScore(const MusicData& song) const {
    const auto* const setting = context_.content.Find<GameConfigData>(int(GameConfig::WORLDRECORD_VER));
    const std::optional<DateTime> until = setting ? DateTime::TryParse(setting->stringValue) : std::nullopt;
    // With no readable date, or once it has passed, one point is enough, while a score of 0 still
    // stays out of the rankings.
    return until && Periods::WallClock(context_.now) < *until ? song.worldrecordQualifyingScore : 1;
}

std::vector<Json> SongRankings::RivalsOf(int song, int64_t seasonStart) const {
    return Rivals(context_.content).OfSong(song, seasonStart, context_.now);
}

Json SongRankings::Ranking(int season, int songCode, bool onlyFirst) const {
    const auto* const song = context_.content.Find<MusicData>(songCode);
    const std::optional<int64_t> start = StartOfSeason(season);
    if (!song || !start) return {};
    const int places = onlyFirst ? 1 : context_.content.Integer(GameConfig::MUSIC_RANKING_DISPLAY);
    // The first `places` players are enough even before the rivals join, since a rival can only
    // push players down.
    Json ranking = context_.database.Rows(
        "SELECT " + rankedUser +
            ", seasonBests.leaderCard, highscore, updatedAt FROM seasonBests JOIN players ON players.objectID = owner "
            "WHERE musicID = ? AND seasonStart = ? AND highscore >= ? ORDER BY highscore DESC, updatedAt, owner LIMIT ?",
        {songCode, start, LeastScore(*song), places});
    for (Json& rival : RivalsOf(songCode, *start))
        if (rival["highscore"].AsInt() >= LeastScore(*song)) ranking.Add(std::move(rival));
    auto& rows = ranking.Items();
    std::ranges::sort(rows, {}, OrderOf);
    // Cut after the sort, as players and rivals together may be up to twice too many or more.
    rows.resize(std::min(rows.size(), size_t(places)));
    return ranking;
}

/// -1 below the song's least score.
int SongRankings::PlaceOf(const Json& best) const {
    const auto* const song = best.IsNull() ? nullptr : context_.content.Find<MusicData>(best["musicID"].AsInt());
    if (!song || best["highscore"].AsInt() < LeastScore(*song)) return -1;
    // Counts those who are better: a higher score, or the same score reached earlier, or at the
    // same time by a lower id. With two such players and one such rival the place is 3, which is
    // the fourth.
    const int players =
        context_.database
            .Value("SELECT count(*) FROM seasonBests WHERE musicID = ?1 AND seasonStart = ?2 AND highscore >= ?3 AND "
                   "(highscore > ?3 OR (updatedAt, owner) < (?4, ?5))",
                   {song->code, best["seasonStart"], best["highscore"], best["updatedAt"], best["owner"]})
            .AsInt();
    const auto place = RankingOrder(best["highscore"], best["updatedAt"], best["owner"]);
    const auto rivals = RivalsOf(song->code, best["seasonStart"].AsLong());
    return players + int(std::ranges::count_if(rivals, [&](const Json& rival) { return OrderOf(rival) < place; }));
}

Json SongRankings::OfSeason(const Player& player, int song, int season) const {
    const std::optional<int64_t> start = StartOfSeason(season);
    const Json best = context_.database.Row(
        "SELECT * FROM seasonBests WHERE owner = ? AND musicID = ? AND seasonStart = ?", {player.Id(), song, start});
    Json records = Json::Array();
    if (!best.IsNull())
        records.Add(
            Json::Object({{"musicID", song}, {"highscore", best["highscore"]}, {"updatedAt", best["updatedAt"]}}));
    // Counts everyone with a best in the season, even those below the least score who have no
    // place, and the rivals besides.
    const int players =
        context_.database.Value("SELECT count(*) FROM seasonBests WHERE musicID = ? AND seasonStart = ?", {song, start})
            .AsInt() +
        int(RivalsOf(song, start.value_or(context_.now)).size());
    return Json::Object({{"rank", PlaceOf(best)}, {"musicPlayCount", players}, {"myRecordList", records}});
}

Json SongRankings::OfYear(const Player& player, int song, int year) const {
    // Months are cut nine hours ahead of UTC, so a stage completed at 16:00 UTC on 31 March
    // belongs to April. The month reads like 202404, and divided by 100 as an integer that gives
    // the year 2024.
    return context_.database.Rows(  // beside a max(), SQLite takes the other columns from its row
        "SELECT musicID, max(score) AS highscore, completedAt AS updatedAt, "
        "strftime('%Y%m', completedAt / 1000, 'unixepoch', '+9 hours') AS yearMonth FROM stages "
        "WHERE owner = ? AND musicID = ? AND CAST(yearMonth AS INTEGER) / 100 = ? GROUP BY yearMonth",
        {player.Id(), song, year});
}

void SongRankings::Settle(Player player) {
    SettleMonths(player);
    SettleSeasons(player);
}

void SongRankings::SettleMonths(Player player) {
    // The count and the delete share this condition and its values, so just the rows that were
    // counted go. The running month is left alone.
    const std::string past = " FROM achievedSongs WHERE owner = ? AND month < ?";
    const Database::Values values{player.Id(), *Periods::Moment("month", context_.now)};
    const Json counts = context_.database.Column("SELECT count(*)" + past + " GROUP BY month", values);
    context_.database.Run("DELETE" + past, values);
    // Each past month is paid by itself: 12 songs in one and 3 in another are looked up as 12 and
    // 3, not as 15. Both bounds of a tier belong to it.
    for (const Json& songs : counts.Items())
        for (const MyRecordData& tier : context_.content.All<MyRecordData>())
            if (songs.AsInt() >= tier.clearMusicMin && songs.AsInt() <= tier.clearMusicMax)
                SendRewardsOf(tier, player, monthlyRewardTexts);
}

void SongRankings::SettleSeasons(Player player) {
    const std::string ended = " WHERE owner = ? AND seasonEnd <= ? AND NOT isSettled";
    const Database::Values values{player.Id(), context_.now - 1000};  // its last second counts whole
    const Json bests = context_.database.Rows("SELECT * FROM seasonBests" + ended, values);
    // Marked and not deleted, because the places of other players are still counted from these
    // rows.
    context_.database.Run("UPDATE seasonBests SET isSettled = TRUE" + ended, values);
    // The rows of a season stand in the order of their places. The countdown moves only on rows of
    // the right season: from place 2 it meets 2, 1 and 0, so the third row pays. From -1 it never
    // meets 0, and nothing is sent.
    for (const Json& best : bests.Items())
        for (int place = PlaceOf(best); const WorldRecordData& row : context_.content.All<WorldRecordData>())
            if (Json(row.seasonCode) == best["seasonCode"] && place-- == 0)
                SendRewardsOf(row, player, seasonRewardTexts);
}

}
