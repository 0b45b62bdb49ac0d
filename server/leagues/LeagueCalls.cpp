// The leagues, the records, and the stages that count for them.

#include "orrery/base/text/Format.h"
#include "server/Samples.h"
#include "server/calls/Call.h"
#include "server/goods/Goods.h"
#include "server/leagues/ArenaLeague.h"
#include "server/leagues/SongRankings.h"
#include "server/leagues/StarLeague.h"
#include "server/leagues/WeeklyLeague.h"
#include "server/stage/Stages.h"

namespace serving {

namespace {

// Every sign-in asks this, so it is also when past months and seasons are paid.
Json GetWeeklyRank(Call& call) {
    SongRankings(call).Settle(call.Me());
    return WeeklyLeague(call.Me()).Group();
}

Json GetWeeklyReward(Call& call) { return WeeklyLeague(call.Me()).TakeReward(); }
Json TakeLeagueGiftAll(Call& call) { return WeeklyLeague(call.Me()).TakeGifts(); }

Json JumpUp(Call& call) {
    WeeklyLeague(call.Me()).JumpUp();
    return {};
}

Json GetUserInfo(Call& call) {
    // The call names another player by ID, and both standings are read for that one instead of the
    // caller. arenaInfo is null for somebody without a seat in an arena that is still open.
    const Player other = Player::Find(call, call.Param<int64_t>(0));
    return Json::Object({{"leagueInfo", WeeklyLeague(other).Standing()}, {"arenaInfo", ArenaLeague(other).Standing()}});
}

Json GetStarRank(Call& call) { return StarLeague(call.Me()).Rank(); }
Json GetWeekPlayMusic(Call& call) { return StarLeague(call.Me()).Songs(); }
Json ChangeMusic(Call& call) { return StarLeague(call.Me()).ChangeSong(); }
Json GetStarReward(Call& call) { return StarLeague(call.Me()).TakeReward(); }

Json GetMyRecords(Call& call) {
    // The year arrives as text, and what does not parse as a number is refused before the records
    // are searched.
    const std::optional<int> year = TryParseNumber<int>(call.Param<std::string>(1));
    Require(year.has_value(), Code::EXCEPT);
    return Json::Object({{"myRecordList", SongRankings(call).OfYear(call.Me(), call.Param<int16_t>(0), *year)}});
}

Json GetMyWorldRecords(Call& call) {
    return SongRankings(call).OfSeason(call.Me(), call.Param<int16_t>(0), call.Param<int16_t>(1));
}

Json GetArenaData(Call& call) { return ArenaLeague(call.Me()).Terms(); }
Json EnterArena(Call& call) { return ArenaLeague(call.Me()).Join(call.Param<int16_t>(0)); }
Json GetArenaRank(Call& call) { return ArenaLeague(call.Me()).Rank(); }
Json GetArenaReward(Call& call) { return ArenaLeague(call.Me()).TakeReward(); }
Json GetDailyMic(Call& call) { return ArenaLeague(call.Me()).TakeDailyMics(); }

// Ties the name of each call to its function. The name is the key, so its spelling has to stay
// exactly as it is asked for.
const Calls leagueCalls{
    {"LeagueWeekly.getRank", GetWeeklyRank},
    {"LeagueWeekly.getReward", GetWeeklyReward},
    {"LeagueWeekly.takeLeagueGiftAll", TakeLeagueGiftAll},
    {"LeagueWeekly.jumpUp", JumpUp},
    {"Game.getUserInfo", GetUserInfo},
    {"RozaVoraru.getRank", GetStarRank},
    {"RozaVoraru.getWeekPlayMusic", GetWeekPlayMusic},
    {"RozaVoraru.changeMusic", ChangeMusic},
    {"RozaVoraru.getTolvanStageReword", GetStarReward},
    {"Game.getMyRecords", GetMyRecords},
    {"Game.getMyWorldRecords", GetMyWorldRecords},
    {"Arena.getArenaData", GetArenaData},
    {"Arena.enterArena", EnterArena},
    {"Arena.getArenaRank", GetArenaRank},
    {"Arena.getArenaReward", GetArenaReward},
    {"Arena.getDailyMic", GetDailyMic},
};

// Grants the goods and copies their first record into the stage's reward. A quantity of 0 or less
// grants nothing and leaves no empty record in the answer, so callers can pass what they have
// computed without a check.
void AddToAnswer(const StageCleared& stage, Player player, const char* tag, PaymentCategory category, int quantity) {
    if (quantity > 0) stage.reward.Add(Goods(player, tag).Grant(category, quantity).Granted()[size_t(0)]);
}

// Sends a cleared stage to the rankings it counts for. A Star stage goes to the star league alone;
// any other with a song that is not hidden enters the song rankings, and then either the arena or
// the weekly league, never both.
void CountForLeagues(Player player, const StageCleared& stage) {
    using enum PaymentCategory;
    Context& context = player.GetContext();
    const int score = stage.result.score;
    // The owner is part of the condition, so only a card of the player's own is shown as leader;
    // otherwise the row is null.
    const Json leader = context.database.Row("SELECT cardID, grade, level FROM cards WHERE objectID = ? AND owner = ?",
                                             {stage.result.leaderCard, player.Id()});
    // Comes before the test for hidden songs, so these do count in the star league.
    if (stage.mode == StageMode::Star) return StarLeague(player).Enter(score, leader);
    if (stage.song.isHidden) return;

    SongRankings(context).Enter(player, stage.song, score, leader);
    if (stage.mode == StageMode::Arena) return ArenaLeague(player).Enter(stage.song.code, score, leader);
    WeeklyLeague league(player);
    // Enter answers how many headphones the score has earned.
    AddToAnswer(stage, player, "leagueGiftHeadPhone", FREE_HEADPHONE, league.Enter(stage.song.code, score, leader));
    // The conversion drops the fraction: 25 points at a rate of 0.1 would give 2, and a bonus
    // below one point adds no record.
    AddToAnswer(stage, player, "leagueBonus", FREE_RHYTHM_POINT, int(stage.rhythmPoints * league.BonusRate()));
}

const Listener<StageCleared> leagueStages{"leagues", CountForLeagues};

/// On each day of the week that is over.
void PlayStarLeague(Player player, int score) {
    Context& context = player.GetContext();
    const int64_t now = context.now, monday = WeekOf(now) + 12 * hour;
    // The condition itself moves the context's clock, to noon of each day in turn, and ends the
    // loop at the first noon that is not past. On a Wednesday at 15:00 that makes three plays.
    for (int days = 0; (context.now = monday + days * day) < now; ++days) {
        StarLeague(player).StartPlay(days + 1);
        // Each day is worth 12,345 less than the one before, so a seventh play comes to 74,070
        // below the first.
        StarLeague(player).Enter(score - days * 12'345, player.Get("leaderCard"));
    }
    // Needed even when no day was played, since the condition has already changed the clock.
    context.now = now;
}

/// Those who have played get the class that they were given, and the rich one two tickets to climb faster.
const Listener<SampleMade> leagueSamples{"leagues", [](Player player, const SampleMade& made) {
    WeeklyLeague(player).MoveTo(player.Count("leagueClass"));
    // A new player has no past plays, so the star league stays empty for that sample.
    if (made.sample != Sample::New) PlayStarLeague(player, made.sample == Sample::Rich ? 1'978'450 : 812'300);
    if (made.sample == Sample::Rich) player.AddItem(PaymentCategory::JUMPUP_TICKET, 0, 2);
}};

}

}
