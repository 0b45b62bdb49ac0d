/*
 * Runs a week of daily songs and one ranking of all players over the sum of their best daily
 * scores. A day gets its row in starDays when it is first played or its song is changed; until
 * then DayOf works it out from the week. StartPlay counts the play, Enter finds that day again by
 * its count and rebuilds the week's total in starWeeks. Rank and TakeReward both read their places
 * from StandingIn, which counts from 0 and adds the server's own players to the stored ones. Days
 * count from 1.
 */
#include "server/leagues/StarLeague.h"

#include "server/goods/Goods.h"
#include "server/leagues/Rivals.h"
#include "server/leagues/WeeklyLeague.h"
#include "world/schema/AppRows.h"
#include "world/schema/LeagueRows.h"
#include "world/schema/MusicRows.h"

namespace serving {

namespace {

// starWeeks holds what can be summed from starDays, so that the ranking can be read from its index
// without adding up the days of all players.
const Database::Step starLeagueTables{"star league", R"(
    CREATE TABLE starDays (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        week INTEGER NOT NULL,                                            -- its start
        day INTEGER NOT NULL,
        music INTEGER NOT NULL,
        score INTEGER NOT NULL DEFAULT 0,
        count INTEGER NOT NULL DEFAULT 0,
        changeCount INTEGER NOT NULL DEFAULT 0,
        PRIMARY KEY (owner, week, day));

    CREATE TABLE starWeeks (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        week INTEGER NOT NULL,
        totalScore INTEGER NOT NULL,
        updatedAt INTEGER NOT NULL,
        leaderCard JSON,
        isRewarded BOOL NOT NULL DEFAULT FALSE,
        PRIMARY KEY (owner, week));
    CREATE INDEX starWeeksByScore ON starWeeks (week, totalScore DESC, updatedAt, owner);
)"};

constexpr int daysOfAWeek = 7, listedPlaces = 10;
constexpr int64_t lastChange = 30 * minute;  // before the day ends

// Throws on an empty list, since DayOf takes a remainder by its size.
std::vector<int> OpenSongs(const Content& content) {
    std::vector<int> songs;
    for (const MusicData& song : content.All<MusicData>())
        if (!song.isHidden && !song.isLocked) songs.push_back(song.code);
    if (songs.empty()) throw packing::WorldError("the star league wants a song that is open to all");
    return songs;
}

auto StarOrderOf(const Json& row) { return RankingOrder(row["totalScore"], row["updatedAt"], row["objectID"]); }

// A band goes either by place or by share. Ranks count from 0, so a gradeMax of 3 covers the ranks
// 0, 1 and 2. Without it the rate, a percentage, must not exceed rangeMax.
bool Covers(const TolvanStageRewardData& band, const Json& standing) {
    if (band.gradeMax) return standing["rank"].AsInt() < *band.gradeMax;
    return standing["rate"].AsDouble() <= band.rangeMax.value_or(0);
}

}

// An index past the end takes the last value, and a missing row or value counts as 0.
int StarLeague::Term(const Content& content, CommonCodes code, int index) {
    const auto* const row = content.Find<CommonData>(int(code));
    return row ? row->value.at(size_t(std::clamp(index, 0, int(row->value.size()) - 1))).value_or(0) : 0;
}

// Thirty hours into the week is one whole day, so this gives 2.
int StarLeague::Today() const { return int((context_.now - WeekOf(context_.now)) / day) + 1; }

// Until a player changes it, a day's song is the same for all.
Json StarLeague::DayOf(int number) const {
    const int64_t start = WeekOf(context_.now);
    const Json kept = context_.database.Row(
        "SELECT day, music, score, count, changeCount FROM starDays WHERE owner = ? AND week = ? AND day = ?",
        {player_.Id(), start, number});
    if (!kept.IsNull()) return kept;
    std::vector<int> songs = OpenSongs(context_.content);
    // Seeded with the start of the week, so the same list of songs gives the same order for each
    // player and each call.
    Random(uint64_t(start)).Shuffle(songs);
    // With fewer songs than days the list starts over: of five songs, day 6 has the first again.
    return Json::Object({{"day", number},
                         {"music", songs[size_t(number - 1) % songs.size()]},
                         {"score", 0},
                         {"count", 0},
                         {"changeCount", 0}});
}

// Gives today a row, so that the updates in ChangeSong and StartPlay have something to change. A
// row that is there stays as it is. What it returns is the state before those updates.
Json StarLeague::KeepToday() {
    const Json today = DayOf(Today());
    context_.database.Run("INSERT OR IGNORE INTO starDays (owner, week, day, music) VALUES (?, ?, ?, ?)",
                          {player_.Id(), WeekOf(context_.now), Today(), today["music"]});
    return today;
}

Json StarLeague::Songs() const {
    Json days = Json::Array();
    for (int number = 1; number <= daysOfAWeek; ++number) days.Add(DayOf(number));
    return Json::Object({{"curday", Today()}, {"musicList", days}});
}

Json StarLeague::ChangeSong() {
    using enum CommonCodes;
    const Json today = KeepToday();
    std::vector<int> others = OpenSongs(context_.content);
    std::erase(others, today["music"].AsInt());
    // Checked before the payment, so that nobody pays when there is no other song or the day is
    // nearly over. On day 2 the day ends 48 hours into the week: with 40 minutes left a change is
    // allowed, with 20 it is refused.
    Require(!others.empty() && WeekOf(context_.now) + Today() * day - context_.now > lastChange,
            Code::NOT_AVAILABLE_PRODUCT);

    const int prices = Term(context_.content, ROZAVORARU_MUSIC_CHANGE_COST_NUMBER);
    // The price goes by the changes already made today, and stays at the last one when they run
    // out: with three prices, the fourth change costs as much as the third.
    player_.Pay(Currency::Diamond, Term(context_.content, ROZAVORARU_MUSIC_CHANGE_COST,
                                        std::min(today["changeCount"].AsInt(), prices - 1)));
    context_.database.Run(
        "UPDATE starDays SET music = ?, changeCount = changeCount + 1 WHERE owner = ? AND week = ? AND day = ?",
        {others[size_t(context_.random.Range(0, int(others.size())))], player_.Id(), WeekOf(context_.now), Today()});
    return DayOf(Today());
}

StarLeague::Play StarLeague::StartPlay(int number) {
    Require(number == Today(), Code::NOT_EQUAL_ROZAVORARU_DAY);
    const Json today = KeepToday();
    context_.database.Run("UPDATE starDays SET count = count + 1 WHERE owner = ? AND week = ? AND day = ?",
                          {player_.Id(), WeekOf(context_.now), number});
    // `today` was read before the count went up, so the first play of a day reports 0 plays before
    // it.
    return {today["music"].AsInt(), today["count"].AsInt()};
}

void StarLeague::Enter(int score, const Json& leaderCard) {
    Database& database = context_.database;
    // The latest day with a play, not simply today: a play begun before midnight and finished
    // after it still counts for the day it began. With no play at all the row is null and the
    // check below returns.
    const Json played = database.Row("SELECT * FROM starDays WHERE owner = ? AND count > 0 AND (week, day) <= (?, ?) "
                                     "ORDER BY week DESC, day DESC LIMIT 1",
                                     {player_.Id(), WeekOf(context_.now), Today()});
    // Others may have been paid for their places by now.
    if (played["week"] != Json(WeekOf(context_.now)) || score <= played["score"].AsInt()) return;
    // Has to come before the next statement, which adds up the days from this table.
    database.Run("UPDATE starDays SET score = ? WHERE owner = ? AND week = ? AND day = ?",
                 {score, player_.Id(), played["week"], played["day"]});
    // Reached only when a day's best has risen, so updatedAt is the moment the total was reached.
    // The replaced row loses its isRewarded, which does no harm: this is the running week, and
    // TakeReward takes past ones.
    database.Run("INSERT OR REPLACE INTO starWeeks (owner, week, totalScore, updatedAt, leaderCard) "
                 "SELECT owner, week, sum(score), ?, ? FROM starDays WHERE owner = ? AND week = ?",
                 {context_.now, leaderCard, player_.Id(), played["week"]});
}

std::vector<Json> StarLeague::RivalsIn(int64_t start) const {
    return Rivals(context_.content).OfStarWeek(start, context_.now);
}

Json StarLeague::StandingIn(int64_t start) const {
    Database& database = context_.database;
    Json own = database.Row("SELECT totalScore, updatedAt, leaderCard FROM starWeeks WHERE owner = ? AND week = ?",
                            {player_.Id(), start});
    if (own.IsNull()) return Json::Object({{"rank", -1}, {"totalScore", 0}, {"rate", 0}});
    // The negated score lets one row comparison sort the best first and then the earliest, the
    // same order as RankingOrder gives for the rivals below.
    const Json counts = database.Row(
        "SELECT count(*) AS players, count(*) FILTER (WHERE (-totalScore, updatedAt, owner) < (-?, ?, ?)) AS better "
        "FROM starWeeks WHERE week = ?",
        {own["totalScore"], own["updatedAt"], player_.Id(), start});
    const std::vector<Json> rivals = RivalsIn(start);
    const auto place = RankingOrder(own["totalScore"], own["updatedAt"], player_.Id());
    const auto better = std::ranges::count_if(rivals, [&](const Json& rival) { return StarOrderOf(rival) < place; });
    const int rank = counts["better"].AsInt() + int(better);
    // The share of the field down to and including this player, in percent: rank 4 among 50 gives
    // 100 * 5 / 50 = 10. The player's own row is in the count, so it is not 0.
    return own.Set("rank", rank).Set("rate", 100. * (rank + 1) / (counts["players"].AsInt() + double(rivals.size())));
}

// The oldest past week still unpaid, or null. Several waiting weeks are paid one by one, a call of
// TakeReward for each.
Json StarLeague::WaitingWeek() const {
    return context_.database.Value("SELECT min(week) FROM starWeeks WHERE owner = ? AND week < ? AND NOT isRewarded",
                                   {player_.Id(), WeekOf(context_.now)});
}

Json StarLeague::Rank() const {
    Json standing = StandingIn(WeekOf(context_.now));
    Json best = context_.database.Rows("SELECT " + rankedUser +
                                           ", starWeeks.leaderCard, totalScore, updatedAt FROM starWeeks JOIN players "
                                           "ON players.objectID = owner WHERE week = ? "
                                           "ORDER BY totalScore DESC, updatedAt, owner LIMIT ?",
                                       {WeekOf(context_.now), listedPlaces});
    for (Json& rival : RivalsIn(WeekOf(context_.now))) best.Add(std::move(rival));
    auto& rows = best.Items();
    std::ranges::sort(rows, {}, StarOrderOf);
    // The database gave at most ten players and the rivals came on top, so the list is cut once
    // more after the sort.
    rows.resize(std::min<size_t>(rows.size(), listedPlaces));
    for (int place = 0; Json & row : best.Items()) row.Set("rank", place++);
    // A player outside the listed places follows as an extra row with the true rank, which may be
    // -1 without a score this week.
    if (const int rank = standing["rank"].AsInt(); rank < 0 || rank >= listedPlaces)
        best.Add(player_.AsUser().Set("rank", rank).Set("totalScore", standing["totalScore"]));
    return standing.Set("isReceived", !WaitingWeek().IsNull()).Set("rankList", best);
}

Json StarLeague::TakeReward() {
    const Json start = WaitingWeek();
    Require(!start.IsNull(), Code::NOT_REWARD_TIMING);
    // Marked before anything is granted. A week in which no band covers the player counts as taken
    // too, with an empty reward.
    context_.database.Run("UPDATE starWeeks SET isRewarded = TRUE WHERE owner = ? AND week = ?", {player_.Id(), start});

    Json standing = StandingIn(start.AsLong());
    const auto& bands = context_.content.All<TolvanStageRewardData>();
    // The first band that covers the standing wins, so the order of the table decides where bands
    // overlap.
    const auto band = std::ranges::find_if(bands, [&](const auto& row) { return Covers(row, standing); });
    const Json items = band == bands.end() ? Json::Array() : Json::Parse(band->rewardItem);
    Goods goods(player_, "starLeagueReward");
    for (const Json& item : items.Items())
        if (item["enable"].AsBool()) goods.Grant(PaymentCategory(item["id"].AsInt()), item["quantity"].AsInt());
    const Json score = standing["totalScore"];
    return standing.Set("turn", start.AsLong() / week).Set("score", score).Set("reward", goods.Granted());
}

}
