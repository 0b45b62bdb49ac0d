/*
 * Runs a weekly league in which players of one class share small groups, filled up with the
 * server's own players. Join gives a player a seat for the running week, after SettlePastWeeks has
 * turned finished ones into a place and a new class. Enter adds scores to the seat, and Members
 * builds the sorted group from which places, overtaking and rankings are read. A settled seat then
 * waits until TakeReward marks it, and JumpUp may raise the class once more. The class is kept
 * both with the player and in the seat, and MoveTo changes the two together.
 */
#include "server/leagues/WeeklyLeague.h"

#include "server/goods/Goods.h"
#include "server/leagues/ArenaLeague.h"
#include "server/leagues/Rivals.h"
#include "server/leagues/WeekSongs.h"
#include "world/packing/Periods.h"
#include "world/schema/LeagueRows.h"

namespace serving {

namespace {

// `place` tells how far a seat has come: null until it is settled, and after that the seat waits
// for as long as rewardedAt is null. A gift is one row for each pair of receiver and sender.
const Database::Step weeklyLeagueTables{"weekly league", R"(
    CREATE TABLE leagueSeats (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        week INTEGER NOT NULL,                                            -- its start
        leagueClass INTEGER NOT NULL,
        groupNumber INTEGER NOT NULL,                                     -- within week and class
        songs JSON NOT NULL DEFAULT '[]',                                 -- the best, each [song, score]
        totalScore INTEGER NOT NULL DEFAULT 0,
        updatedAt INTEGER NOT NULL DEFAULT 0,
        leaderCard JSON,
        place INTEGER,                                                    -- these once it is settled
        updateClass INTEGER,
        jumpedClass INTEGER,
        rewardedAt INTEGER,
        PRIMARY KEY (owner, week));
    CREATE INDEX leagueSeatsByGroup ON leagueSeats (week, leagueClass, groupNumber, totalScore);

    CREATE TABLE leagueGifts (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        senderID INTEGER NOT NULL,
        PRIMARY KEY (owner, senderID));
)"};

// Reward rows with a code from firstPlaceRow on go by place, while those below it go to everyone
// in the class.
constexpr int highestClass = int(LeagueWeeklyClass::CLASS_M3), firstPlaceRow = 1001;

// Ends before its WHERE, which the callers add.
const std::string selectSeats = "SELECT " + rankedUser +
                                ", leagueSeats.leaderCard, songs, totalScore, updatedAt FROM leagueSeats "
                                "JOIN players ON players.objectID = owner ";

Json AsWeekRow(Context& context, Json member) {
    // Asked before `member` is moved away below. A rival has no player behind its id, so the arena
    // is not asked about it.
    const bool isArenaMember =
        !Rivals::IsRival(member) && ArenaLeague(Player(context, member["objectID"].AsLong())).HasEntered();
    return WeekSongs::Spread(std::move(member), WeeklyLeague::songsOfAWeek).Set("isArenaMember", isArenaMember);
}

// Counts from 0. A player who is not among the members gets their number, one past the last place.
int PlaceIn(const Json& members, int64_t player) {
    const auto idOf = [](const Json& member) { return member["objectID"].AsLong(); };
    return int(std::ranges::find(members.Items(), player, idOf) - members.Items().begin());
}

}

int64_t WeekOf(int64_t time) { return *packing::Periods::Moment("week", time); }

Json WeeklyLeague::Group() {
    // Join comes first because it may settle the week just ended, and only a settled seat can be
    // found waiting. If one is, its group is shown in place of the running one, and endAt then
    // lies in the past.
    Json seat = Join();
    if (const Json waiting = WaitingWeek(); !waiting.IsNull()) seat = waiting;
    Json members = Members(seat);
    for (Json& member : members.Items()) member = AsWeekRow(context_, std::move(member));
    return Json::Object({{"leagueClass", seat["leagueClass"]},
                         {"lastWeekAverage", LastWeekAverages()},
                         {"endAt", seat["week"].AsLong() + week},
                         {"ranking", members}});
}

// Does not take a seat. Without one the row is made from the player alone, and Spread fills in the
// empty songs.
Json WeeklyLeague::Standing() const {
    Json row =
        context_.database.Row(selectSeats + "WHERE owner = ? AND week = ?", {player_.Id(), WeekOf(context_.now)});
    if (row.IsNull()) row = player_.AsUser().Set("profileCode", player_.Get("profileImage")).Set("updatedAt", 0);
    return AsWeekRow(context_, row).Set("leagueClass", player_.Get("leagueClass"));
}

int WeeklyLeague::Enter(int song, int score, const Json& leaderCard) {
    // The order of the group is taken before the update, as the overtaken are those who stood
    // above the player until now.
    const Json seat = Join(), before = Members(seat);
    WeekSongs songs(seat["songs"], songsOfAWeek);
    const bool isBest = score > songs.Best();
    songs.Add(song, score);
    const int64_t total = songs.Total();
    // The card shown is that of the week's best song, so a lesser song changes it only when there
    // is none yet.
    const bool showsCard = !leaderCard.IsNull() && (isBest || seat["leaderCard"].IsNull());
    context_.database.Run(
        "UPDATE leagueSeats SET songs = ?, totalScore = ?, updatedAt = ?, leaderCard = ? WHERE owner = ? AND week = ?",
        {songs.ToKeep(), total, total > seat["totalScore"].AsLong() ? context_.now : seat["updatedAt"],
         showsCard ? leaderCard : seat["leaderCard"], player_.Id(), seat["week"]});

    // The total cannot fall, since a song is replaced only by a better score. If it is the same,
    // nobody was overtaken.
    if (total == seat["totalScore"].AsLong()) return 0;
    int overtaken = 0;
    // Goes from the top down to the player's old place. If a total rises from 100 to 250 and 300,
    // 250 and 180 stood above, two are overtaken: of equal totals the later one ranks higher.
    // Those without a score do not count.
    for (const Json& member : before.Items()) {
        if (member["objectID"] == Json(player_.Id())) break;
        if (member["totalScore"].AsLong() == 0 || member["totalScore"].AsLong() > total) continue;
        ++overtaken;
        // Rivals count as overtaken but get no gift, as they have no row among the players. A
        // second gift from the same sender is ignored until the first has been taken.
        if (!Rivals::IsRival(member))
            context_.database.Run("INSERT OR IGNORE INTO leagueGifts VALUES (?, ?)",
                                  {member["objectID"], player_.Id()});
    }
    return overtaken;
}

double WeeklyLeague::BonusRate() const {
    const auto* const info = context_.content.Find<LeagueWeeklyInfoData>(player_.Count("leagueClass"));
    return info ? info->scoreRate : 0;
}

Json WeeklyLeague::TakeGifts() {
    // The LEFT JOIN keeps a gift whose sender has no player row any more, so the list is as long
    // as the number granted below.
    const Json gifts = context_.database.Rows(
        "SELECT senderID, nickname, profileImage AS profileCode, 1 AS quantity, ? AS provideItem FROM leagueGifts "
        "LEFT JOIN players ON objectID = senderID WHERE owner = ?",
        {PaymentCategory::FREE_HEADPHONE, player_.Id()});
    if (gifts.Size() == 0) return gifts;
    context_.database.Run("DELETE FROM leagueGifts WHERE owner = ?", {player_.Id()});
    Goods(player_, "leagueGift").Grant(PaymentCategory::FREE_HEADPHONE, int(gifts.Size()));
    return gifts;
}

Json WeeklyLeague::TakeReward() {
    // Gives finished weeks their places first, as WaitingWeek finds settled seats only.
    SettlePastWeeks();
    const Json seat = WaitingWeek();
    if (seat.IsNull()) throw Refusal{WhyNoReward()};
    // Marked before the goods are granted, so the same week cannot be found waiting again.
    context_.database.Run("UPDATE leagueSeats SET rewardedAt = ? WHERE owner = ? AND week = ?",
                          {context_.now, player_.Id(), seat["week"]});

    Goods goods(player_, "leagueReward");
    for (const LeagueWeeklyRewardData& row : context_.content.All<LeagueWeeklyRewardData>()) {
        // Both grade and place count from 0, so a grade of 0 from firstPlaceRow on means the
        // winner. The class compared is the one played that week, not the one the player has moved
        // to since.
        const bool isEarned = row.code < firstPlaceRow ? row.grade == 0 : Json(row.grade) == seat["place"];
        if (isEarned && Json(row.leagueClass) == seat["leagueClass"] && Content::IsOpen(row, context_.now))
            goods.Grant(row.paymentCategory, row.quantity);
    }
    Json members = Members(seat);
    for (Json& member : members.Items()) member.Remove("songs");
    return Json::Object({{"leagueClass", seat["leagueClass"]},
                         {"updateClass", seat["updateClass"]},
                         {"jumpedClass", seat["jumpedClass"]},
                         {"reward", goods.Granted()},
                         {"ranking", members}});
}

// Tells why no seat is waiting, from the latest past one: it ended without a score and so is not
// settled, or its reward was taken since this week began.
Code WeeklyLeague::WhyNoReward() const {
    const int64_t thisWeek = WeekOf(context_.now);
    const Json last = context_.database.Row(
        "SELECT totalScore, rewardedAt FROM leagueSeats WHERE owner = ? AND week < ? ORDER BY week DESC LIMIT 1",
        {player_.Id(), thisWeek});
    if (last["totalScore"] == Json(0)) return Code::REWARD_PREDIROD_OVER;
    return FromJson<int64_t>(last["rewardedAt"]) >= thisWeek ? Code::HAVE_REWARD : Code::NOT_REWARD_TIMING;
}

void WeeklyLeague::JumpUp() {
    const Json last = LastResult();
    // Open only in the week in which the last reward was taken. After a jump the player has the
    // jumped class, so a second one fails the comparison.
    Require(FromJson<int64_t>(last["rewardedAt"]) >= WeekOf(context_.now) &&
                last["jumpedClass"].AsInt() > player_.Count("leagueClass"),
            Code::NOT_REWARD_TIMING);
    // Test and payment in one statement: without a ticket no row changes and the jump is refused,
    // and the count cannot go below 0.
    Require(context_.database.Run("UPDATE items SET count = count - 1 WHERE owner = ? AND category = ? AND count > 0",
                                  {player_.Id(), PaymentCategory::JUMPUP_TICKET}) > 0,
            Code::NOT_AVAILABLE_PRODUCT);
    MoveTo(last["jumpedClass"].AsInt());
}

// This week's seat moves along, with its songs and total, into a group of the new class. If there
// is none yet nothing is updated, and Join later reads the class from the player.
void WeeklyLeague::MoveTo(int leagueClass) {
    player_.Set("leagueClass", leagueClass);
    context_.database.Run("UPDATE leagueSeats SET leagueClass = ?, groupNumber = ? WHERE owner = ? AND week = ?",
                          {leagueClass, GroupWithRoom(leagueClass), player_.Id(), WeekOf(context_.now)});
}

Json WeeklyLeague::LastResult() const {
    return context_.database.Row("SELECT * FROM leagueSeats WHERE owner = ? AND place IS NOT NULL ORDER BY week DESC "
                                 "LIMIT 1",
                                 {player_.Id()});
}

// The zones are those of a full group: the places that are left go to the client's rivals, below all others.
void WeeklyLeague::SettlePastWeeks() {
    Database& database = context_.database;
    // Oldest first, since each seat sets the player's class and the latest week has to have the
    // last word. Weeks without a score are left out and do not change the class.
    const Json seats = database.Rows("SELECT * FROM leagueSeats WHERE owner = ? AND week < ? AND place IS NULL AND "
                                     "totalScore > 0 ORDER BY week",
                                     {player_.Id(), WeekOf(context_.now)});
    for (const Json& seat : seats.Items()) {
        const int place = PlaceIn(Members(seat), player_.Id()), played = seat["leagueClass"].AsInt();
        const auto* const info = context_.content.Find<LeagueWeeklyInfoData>(played);
        const int places = context_.content.Integer(GameConfig::LEAGUE_WEEKLY_MAX_MEMBER_COUNT);
        // With 20 places, a promote of 5 and a degrade of 4, places 0 to 4 rise, 16 to 19 fall,
        // and the rest stay.
        const int step = !info ? 0 : place < info->promote ? 1 : place >= places - info->degrade ? -1 : 0;
        const int next = std::clamp(played + step, 0, highestClass);
        // Who rises from class 3 gets updateClass 4 and jumpedClass 5, both held at the highest
        // class. For the others the two are equal, so JumpUp has nothing to offer them.
        database.Run("UPDATE leagueSeats SET place = ?, updateClass = ?, jumpedClass = ? WHERE owner = ? AND week = ?",
                     {place, next, step > 0 ? std::min(next + 1, highestClass) : next, player_.Id(), seat["week"]});
        player_.Set("leagueClass", next);
    }
}

Json WeeklyLeague::Join() {
    const auto find = [this] {
        return context_.database.Row("SELECT * FROM leagueSeats WHERE owner = ? AND week = ?",
                                     {player_.Id(), WeekOf(context_.now)});
    };
    if (Json seat = find(); !seat.IsNull()) return seat;
    // Has to come before the class is read, because settling may change it and the new seat must
    // be in the new class.
    SettlePastWeeks();
    const int leagueClass = player_.Count("leagueClass");
    context_.database.Run("INSERT INTO leagueSeats (owner, week, leagueClass, groupNumber) VALUES (?, ?, ?, ?)",
                          {player_.Id(), WeekOf(context_.now), leagueClass, GroupWithRoom(leagueClass)});
    // Read again, so that the caller also gets the columns the table filled in by default.
    return find();
}

int WeeklyLeague::GroupWithRoom(int leagueClass) const {
    // Looks at the newest group alone. Room that MoveTo leaves in an earlier group is not filled
    // again.
    const Json last = context_.database.Row(
        "SELECT groupNumber, count(*) AS members FROM leagueSeats WHERE week = ? AND leagueClass = ? "
        "GROUP BY groupNumber ORDER BY groupNumber DESC LIMIT 1",
        {WeekOf(context_.now), leagueClass});
    const bool isFull =
        FromJson<int>(last["members"]) >= context_.content.Integer(GameConfig::LEAGUE_WEEKLY_MAX_MEMBER_COUNT);
    // With 20 to a group, a last group 3 of 20 members leads to 4, and one of 19 to 3.
    return FromJson<int>(last["groupNumber"]) + isFull;
}

// The oldest settled week without a reward, so waiting weeks are paid in order.
Json WeeklyLeague::WaitingWeek() const {
    return context_.database.Row(
        "SELECT * FROM leagueSeats WHERE owner = ? AND place IS NOT NULL AND rewardedAt IS NULL ORDER BY week LIMIT 1",
        {player_.Id()});
}

/// Who has played, and a company of rivals, of whom the weakest give way to each but the first. The places that are
/// left go to the others, this player before them. All in the order in which the client sorts them.
Json WeeklyLeague::Members(const Json& seat) const {
    constexpr int company = 17;
    // Used from the greatest down, so of equal totals the later one comes first, the opposite of
    // RankingOrder.
    const auto key = [](const Json& member) {
        return std::tuple(member["totalScore"].AsLong(), member["updatedAt"].AsLong(), member["objectID"].AsLong());
    };
    // This order decides who is kept when the list is cut below: first those with a score, and in
    // either half this player before the others.
    Json members =
        context_.database.Rows(selectSeats + "WHERE week = ? AND leagueSeats.leagueClass = ? AND groupNumber = ? "
                                             "ORDER BY totalScore = 0, owner != ?, owner",
                               {seat["week"], seat["leagueClass"], seat["groupNumber"], player_.Id()});
    const auto hasPlayed = [](const Json& member) { return member["totalScore"].AsLong() > 0; };
    const int people = int(std::ranges::count_if(members.Items(), hasPlayed));
    // Held at the end of the week, so that the rivals of a finished week are asked for the same
    // moment however late it is settled or shown.
    const int64_t time = std::min(context_.now, seat["week"].AsLong() + week);
    std::vector<Json> rivals = Rivals(context_.content).Of(seat, company, std::max(people - 1, 0), time);

    const size_t places = size_t(context_.content.Integer(GameConfig::LEAGUE_WEEKLY_MAX_MEMBER_COUNT));
    // With 20 places and 5 players who have scored, 4 of the 17 rivals give way and 13 remain,
    // which leaves 7 places: the 5 and two without a score. The number of places must not be below
    // that of the rivals, as the difference is unsigned.
    members.Items().resize(std::min(members.Size(), places - rivals.size()));
    for (Json& rival : rivals) members.Add(std::move(rival));
    std::ranges::sort(members.Items(), std::greater(), key);
    return members;
}

Json WeeklyLeague::LastWeekAverages() const {
    const int64_t lastWeek = WeekOf(context_.now) - week;
    const Json classes = context_.database.Rows("SELECT leagueClass, CAST(avg(totalScore) AS INTEGER) AS average FROM "
                                                "leagueSeats WHERE week = ? AND totalScore > 0 GROUP BY leagueClass",
                                                {lastWeek});
    // The index is the class. What stays null had nobody with a score last week, and the loop
    // below fills it with the rivals' average, so no class is left empty.
    std::vector<Json> averages(highestClass + 1);
    for (const Json& row : classes.Items()) averages.at(size_t(row["leagueClass"].AsInt())) = row["average"];
    const Rivals rivals(context_.content);
    for (int leagueClass = 0; Json & average : averages) {
        if (average.IsNull()) average = rivals.AverageOf(leagueClass, lastWeek);
        ++leagueClass;
    }
    return Json::Array(averages);
}

}
