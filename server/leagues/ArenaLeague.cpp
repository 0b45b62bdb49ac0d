/*
 * Runs the arena: Join sells a seat, Enter adds songs to it, and TakeReward pays it out once. A
 * seat knows its arena by endAt, which also divides its life: while that lies ahead, FindSeat
 * finds the seat and scores count; afterwards only TakeReward picks it up. PlaceOf and Places must
 * rank by the same columns in the same directions, because a place counted by the one becomes an
 * offset in the other. Places count from 0.
 */
#include "server/leagues/ArenaLeague.h"

#include "server/goods/Goods.h"
#include "server/leagues/WeekSongs.h"
#include "server/leagues/WeeklyLeague.h"
#include "world/packing/Periods.h"

namespace serving {

namespace {

// The index follows the ranking: within an arena by score, then by who reached it first, then by
// who entered first.
const Database::Step arenaTables{"arena", R"(
    CREATE TABLE arenaSeats (
        sortId INTEGER PRIMARY KEY AUTOINCREMENT,                         -- who has entered first
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        endAt INTEGER NOT NULL,                                           -- of the arena: the codes come again
        songs JSON NOT NULL DEFAULT '[]',
        totalScore INTEGER NOT NULL DEFAULT 0,
        updatedAt INTEGER NOT NULL,
        leaderCard JSON,
        lastMicCharged INTEGER NOT NULL DEFAULT 0,
        isRewarded BOOL NOT NULL DEFAULT FALSE,
        UNIQUE (owner, endAt));
    CREATE INDEX arenaSeatsByScore ON arenaSeats (endAt, totalScore DESC, updatedAt, sortId);
)"};

constexpr size_t songsOfAnArena = 8;
constexpr int podium = 3, neighbours = 20;
constexpr int64_t lastEntry = 30 * minute;  // before the end

const std::string selectArenaSeats = "SELECT " + rankedUser +
                                     ", arenaSeats.leaderCard, songs, totalScore, updatedAt, sortId FROM arenaSeats "
                                     "JOIN players ON players.objectID = owner ";

int64_t EndOf(const Json& arena) { return arena["timeEndAt"].AsLong() + 1000; }  // its last second counts whole

}

/// Null when there is none.
Json ArenaLeague::Running() const {
    for (const Json& arena : context_.content.List("arenas").Items())
        if (arena["timeStartAt"].AsLong() <= context_.now && context_.now < EndOf(arena)) return arena;
    return {};
}

Json ArenaLeague::FindSeat() const {
    return context_.database.Row("SELECT * FROM arenaSeats WHERE owner = ? AND endAt > ?",
                                 {player_.Id(), context_.now});
}

Json ArenaLeague::Seat() const {
    // Asked before the seat, so that between two arenas the player hears that none is running and
    // not that the entry is missing.
    Require(!Running().IsNull(), Code::ARENA_IS_NOT_PROGRESS);
    const Json seat = FindSeat();
    Require(!seat.IsNull(), Code::ARENA_NOT_ENTERED_LEAGUE);
    return seat;
}

// Answers the first reason that keeps the player out, or nothing. Terms derives isAvailableArena
// from it and Join refuses with it, so the two agree. The null check has to stay first, since
// later ones read the arena's fields.
std::optional<Code> ArenaLeague::Obstacle(const Json& arena) const {
    if (arena.IsNull()) return Code::ARENA_IS_NOT_PROGRESS;
    if (!FindSeat().IsNull()) return Code::ARENA_ALREADY_ENTERED;
    // With exactly 30 minutes left one may still enter.
    if (EndOf(arena) - context_.now < lastEntry) return Code::ARENA_CAN_NOT_ENTER_TIME;
    const int leagueClass = player_.Count("leagueClass");
    if (leagueClass != arena["entryLeague"].AsInt()) return Code::ARENA_NOT_ENOUGH_LEAGUE_GRADE_TO_JOIN;

    const WeeklyLeague league(player_);
    const Json last = league.LastResult();
    // Only the result of the week just past counts; an older one is refused even if its score was
    // high enough.
    if (last["week"] != Json(WeekOf(context_.now) - week)) return Code::ARENA_NOT_CALCULATED_WEEKLY_LEAGUE;
    // The bar is last week's average of the player's own class, and a score equal to it passes.
    if (last["totalScore"].AsLong() < league.LastWeekAverages()[size_t(leagueClass)].AsLong())
        return Code::ARENA_LOW_ENTRY_SCORE;
    return std::nullopt;
}

Json ArenaLeague::Terms() const {
    const WeeklyLeague league(player_);
    const Json arena = Running(), last = league.LastResult(), averages = league.LastWeekAverages();
    Json scores = Json::Array();
    for (size_t leagueClass = 0; leagueClass < averages.Size(); ++leagueClass)
        if (averages[leagueClass].AsLong() > 0)
            scores.Add(Json::Object({{"grade", int(leagueClass)}, {"score", averages[leagueClass]}}));
    // The place counts from 0, so lastLeagueRank adds one for display. scoreUpdateTime is the
    // start of the next week, when another week becomes the last one.
    return Json::Object({{"scoreList", scores},
                         {"scoreUpdateTime", WeekOf(context_.now) + week},
                         {"isAvailableArena", !Obstacle(arena)},
                         {"arenaEndAt", arena.IsNull() ? Json() : Json(EndOf(arena))},
                         {"lastLeagueTotalScore", last["totalScore"]},
                         {"lastLeagueClass", last["leagueClass"]},
                         {"lastLeagueRank", last.IsNull() ? Json() : Json(last["place"].AsInt() + 1)}});
}

Json ArenaLeague::Join(int code) {
    const Json arena = Running();
    Require(arena["code"] == Json(code), Code::ARENA_IS_NOT_PROGRESS);
    // Comes before both payments, so that a refused entry costs nothing.
    if (const std::optional<Code> obstacle = Obstacle(arena)) throw Refusal{*obstacle};
    player_.Pay(Currency::Diamond, arena["diamonds"].AsInt());
    player_.Pay(Currency::RhythmPoint, arena["rhythmPoints"].AsInt());
    context_.database.Run("INSERT INTO arenaSeats (owner, endAt, updatedAt) VALUES (?, ?, ?)",
                          {player_.Id(), EndOf(arena), context_.now});
    return Goods(player_, "arenaEntry").GrantIcon(arena["giftIcon"].AsInt(), arena["giftQuantity"].AsInt()).Granted();
}

// A stage that outlasts its arena does not count: others may have been paid for their places by now.
void ArenaLeague::Enter(int song, int score, const Json& leaderCard) {
    const Json seat = FindSeat();
    if (seat.IsNull()) return;
    WeekSongs songs(seat["songs"], songsOfAnArena);
    // Asked before Add, while the songs do not yet contain this score. The seat keeps the leader
    // card of its best score, not of its latest.
    const bool isBest = score > songs.Best();
    songs.Add(song, score);
    // Without a gain the row stays untouched. updatedAt breaks ties, so renewing it here would put
    // the player behind others with the same total.
    if (songs.Total() == seat["totalScore"].AsLong()) return;
    context_.database.Run(
        "UPDATE arenaSeats SET songs = ?, totalScore = ?, updatedAt = ?, leaderCard = ? WHERE sortId = ?",
        {songs.ToKeep(), songs.Total(), context_.now, isBest && !leaderCard.IsNull() ? leaderCard : seat["leaderCard"],
         seat["sortId"]});
}

Json ArenaLeague::TakeDailyMics() {
    const Json seat = Seat();
    // The seat stores the moment and not the day: mics taken yesterday at 23:50 lie before the
    // start of today, those taken today at 00:10 do not. A new seat has 0 and can take them at
    // once.
    Require(seat["lastMicCharged"].AsLong() < packing::Periods::Today(context_.now),
            Code::ARENA_ALREADY_RECEIVED_FREE_DAILY_MIC);
    context_.database.Run("UPDATE arenaSeats SET lastMicCharged = ? WHERE sortId = ?", {context_.now, seat["sortId"]});
    const int count = Running()["dailyHeadphones"].AsInt();
    Goods(player_, "arenaDaily").Grant(PaymentCategory::FREE_HEADPHONE, count);
    return Json::Object(
        {{"mic", player_.Get("headphone")}, {"freeMic", player_.Get("freeHeadphone")}, {"count", count}});
}

int ArenaLeague::PlaceOf(const Json& seat) const {
    // Counts the seats strictly ahead, so the first one has place 0. Negating the score lets a
    // single row comparison cover one descending and two ascending columns: -900 comes before
    // -800, and at equal scores the earlier updatedAt leads.
    return context_.database
        .Value("SELECT count(*) FROM arenaSeats WHERE endAt = ? AND (-totalScore, updatedAt, sortId) < (-?, ?, ?)",
               {seat["endAt"], seat["totalScore"], seat["updatedAt"], seat["sortId"]})
        .AsInt();
}

// In the order in which the client sorts them.
Json ArenaLeague::Places(const Json& seat, int first, int count) const {
    Json rows = context_.database.Rows(
        selectArenaSeats + "WHERE endAt = ? ORDER BY totalScore DESC, updatedAt, sortId LIMIT ? OFFSET ?",
        {seat["endAt"], count, first});
    for (Json& row : rows.Items()) row = WeekSongs::Spread(std::move(row), songsOfAnArena);
    return rows;
}

/// The neighbours of a place, without the first ones, whom the answer names apart.
Json ArenaLeague::Around(const Json& seat, int place, int listedApart) const {
    // At place 25 the window of 20 runs from 15 to 34. Near the top it shifts down instead of
    // shrinking: at place 4 with one listed apart it runs from 1 to 20.
    return Places(seat, std::max(place - neighbours / 2, listedApart), neighbours);
}

Json ArenaLeague::Rank() const {
    const Json seat = Seat();
    const int place = PlaceOf(seat);
    // The player's own seat is part of the ranking, so there is a first row even when nobody else
    // has entered.
    return Json::Object({{"leagueClass", 0},
                         {"lastWeekAverage", WeeklyLeague(player_).LastWeekAverages()},
                         {"arenaEndAt", seat["endAt"]},
                         {"rankingTop1", Places(seat, 0, 1)[size_t(0)]},
                         {"ranking", Around(seat, place, 1)},
                         {"myRank", place},
                         {"lastMicCharged", seat["lastMicCharged"]},
                         {"micChargeEndAt", seat["endAt"]}});
}

Json ArenaLeague::Standing() const {
    const Json row =
        context_.database.Row(selectArenaSeats + "WHERE owner = ? AND endAt > ?", {player_.Id(), context_.now});
    return row.IsNull() ? row : WeekSongs::Spread(row, songsOfAnArena);
}

// Who has entered and not played is ranked, but gets nothing.
Json ArenaLeague::TakeReward() {
    // The oldest unpaid arena comes first and one call settles one seat, so a player with two of
    // them has to call twice.
    const Json seat = context_.database.Row(
        "SELECT * FROM arenaSeats WHERE owner = ? AND endAt <= ? AND NOT isRewarded ORDER BY endAt LIMIT 1",
        {player_.Id(), context_.now});
    Require(!seat.IsNull(), Code::ARENA_REWARD_FAILED);
    // Marked whatever the score, so a seat without points is used up as well.
    context_.database.Run("UPDATE arenaSeats SET isRewarded = TRUE WHERE sortId = ?", {seat["sortId"]});

    const int place = PlaceOf(seat);
    Goods goods(player_, "arenaReward");
    for (const Json& band : context_.content.List("arena-rewards").Items()) {
        // gradeMax is exclusive, and null leaves the band open: one from 0 to 3 covers the places
        // 0, 1 and 2.
        const bool covers =
            place >= band["gradeMin"].AsInt() && (band["gradeMax"].IsNull() || place < band["gradeMax"].AsInt());
        if (covers && seat["totalScore"].AsLong() > 0) goods.GrantIcon(band["icon"].AsInt(), band["quantity"].AsInt());
    }
    return Json::Object({{"myRank", place},
                         {"reward", goods.Granted()},
                         {"rankingTop3", Places(seat, 0, podium)},
                         {"ranking", Around(seat, place, podium)}});
}

}
