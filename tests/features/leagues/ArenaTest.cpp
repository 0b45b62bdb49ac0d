/*
 * Plays the weekly arena from entry to prize, with the real client flows against the session's
 * server. AdmitToArena fills in the client's arena data and copies the league's class and end, so
 * it is called only once a session has signed in and the league is in its final state. The flows
 * answer into Answers objects, which the session then awaits. The last two cases feed prepared
 * replies to the client, to check who is celebrated and how places are counted.
 */
#include "client/commands/Leagues.h"
#include "data/TimeControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/arena/ArenaJoinAssist.h"
#include "features/leagues/arena/ArenaRewardAssists.h"
#include "features/player/UserControl.h"
#include "features/stage/HiddenGameControl.h"
#include "foundation/containers/Storage.h"
#include "tests/support/Engine.h"
#include "tools/session/Session.h"
#include "tools/session/Tour.h"
#include "world/schema/ResponseCode.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

using ArenaEntries = Answers<bool, int, std::optional<ArenaWeeklyClass>>;
constexpr int64_t arenaWeek = 7 * 86'400'000;

/// What the game itself never loads: the server's arena, and the player's right to enter it.
void AdmitToArena(int diamonds) {
    const auto arena = New<ArenaInfoData>();
    arena->entryLeague = ArenaControl::entryClass;
    arena->arenaStartTime = 0;
    // The window reaches from zero to a week after the present, so the arena is running whatever
    // the clock has been set to.
    arena->arenaEndTime = TimeControl::CurrentTimeMs() + arenaWeek;
    arena->payment = {int16_t(PaymentCategory::DIAMOND)};
    arena->entryFeeValue = {diamonds};
    Storage<int16_t, ArenaInfoData>::Open({arena}, [](const ArenaInfoData& row) { return row.code; });
    ArenaInfoControl::Open();
    // These are copies: a case that changes the league's class afterwards would have to call this
    // again.
    ArenaControl::EndTime = LeagueControl::EndTime;
    ArenaControl::LastLeagueWeeklyClass = LeagueControl::LeagueClass;
    ArenaControl::IsAvailableJoinArena = true;
}

}

TEST_CASE("without its tables no arena runs, and nothing opens") {
    Session game({.player = serving::Sample::Rich});
    ArenaEntries entries;
    ArenaJoinAssist::Open(entries);
    CHECK(std::get<int>(game.Await(entries)) == ResponseCode::ARENA_IS_NOT_PROGRESS);
    CHECK(Popup::OpenCount() == 0);
}

TEST_CASE("a fee that cannot be paid leads back to the terms") {
    Session game({.player = serving::Sample::Week});
    // One diamond more than the player owns, so the fee is out of reach whatever the sample holds.
    AdmitToArena(UserControl::Diamond() + 1);
    ArenaEntries entries;
    ArenaJoinAssist::OpenArenaJoinPopup(entries);
    game.Tap("Ok");
    game.WaitUntilGone("Terms");
    // This Cancel belongs to what has replaced the terms and brings them back. The next one
    // refuses the terms themselves, which ends the flow without a request to enter.
    game.Tap("Cancel");
    game.WaitFor("Terms");
    game.Tap("Cancel");
    CHECK(std::get<int>(game.Await(entries)) == ResponseCode::EXCEPT);
    CHECK(Session::Server().Requests("Arena.enterArena").empty());
}

TEST_CASE("a champion enters the arena for its fee, plays there, and is paid for the place a week later") {
    // The clock moves before the session signs in, so the player arrives when the week of the
    // sample data is over and its reward is due.
    Session::Server().SetTime(Session::Server().Time() + arenaWeek);
    Session game({.player = serving::Sample::Rich});
    Answers<int> ranked;
    LeagueControl::GetWeeklyReward({});
    LeagueWeekly::jumpUp({});
    // The rank is asked for last and is the only answer awaited, so that AdmitToArena copies the
    // class and end that follow from the reward and the jump.
    LeagueControl::GetRank(ranked);
    game.Await(ranked);

    AdmitToArena(20);
    const int before = UserControl::Diamond();
    ArenaEntries entries;
    ArenaJoinAssist::OpenArenaJoinPopup(entries);
    game.Tap("Ok");
    CHECK(std::get<int>(game.Await(entries)) == ResponseCode::OK);
    CHECK(UserControl::Diamond() == before - 20);

    const Tour tour{game};
    HiddenGameControl::IsEnabled = false;
    GameControl::LeagueMode = GameControl::LEAGUE_TYPE::Arena;
    tour.OpenSongs();
    game.Tap("Play/Start");
    tour.PlayStage();
    tour.WaitForResult();
    game.Press(Key::Escape);
    tour.WaitForSongs();
    CHECK(Session::Server().Requests("Arena.stageComplete").size() == 1);
    // The mode was switched on by hand before the song; coming back to the songs has to switch it
    // off again.
    CHECK_FALSE(GameControl::IsArenaLeague());

    Session::Server().SetTime(Session::Server().Time() + arenaWeek);
    game.Relaunch();
    // Read after the relaunch, so that whatever signing in changes isn't taken for part of the
    // arena's 100.
    const int diamonds = UserControl::Diamond();
    Answers<> settled;
    ArenaRewardAssist::Open(settled);
    game.WaitFor("Nickname");
    game.Advance(6);  // the winner is celebrated
    tour.GetPastPopups([&] { return !settled.IsEmpty(); });
    CHECK(UserControl::Diamond() == diamonds + 100);
}

TEST_CASE("who has entered the arena alone, and has not played, is not celebrated") {
    Session game({.player = serving::Sample::Week});
    const Json own = Json::Object({{"objectID", UserControl::ObjectID()}, {"nickname", UserControl::Nickname()}});
    // Ranks count from zero, so myRank 0 puts the player first. The row has no score, though, and
    // that has to keep the celebration away.
    const Json reply = Json::Object({{"myRank", 0}, {"rankingTop3", Json::Array({own})}});
    Session::Server().Next("Arena.getArenaReward", {.result = reply.ToString()});
    Answers<> settled;
    ArenaRewardAssist::Open(settled);
    game.WaitFor("Nickname");
    CHECK_FALSE(game.Sees("Celebration"));
    game.Press(Key::Escape);
    game.Await(settled);
}

TEST_CASE("the arena's rows are numbered around the player's place, the earlier score first") {
    const Session game({.player = serving::Sample::Week});
    const auto row = [](int64_t id, const std::string& name, int score, int time) {
        return Json::Object({{"objectID", id}, {"nickname", name}, {"score3", score}, {"updatedAt", time}});
    };
    const Json around =
        Json::Array({row(8, "Late", 500, 9), row(UserControl::ObjectID(), UserControl::Nickname(), 500, 2),
                     row(9, "Above", 600, 5)});
    ArenaControl::Open();
    // The rows arrive out of order on purpose. The player is known to be at 40 with 500 points
    // from time 2. "Above" has 600 and so gets 39; "Late" has the same 500 but from time 9, and
    // gets 41. The leader comes separately and stands at 0.
    ArenaControl::SetArenaRankingItem(FromJson<ArenaWeeklyInfo>(
        Json::Object({{"myRank", 40}, {"rankingTop1", row(7, "First", 900, 1)}, {"ranking", around}})));
    for (const auto& [id, rank] : {std::pair<int64_t, int>{7, 0}, {9, 39}, {UserControl::ObjectID(), 40}, {8, 41}})
        CHECK(ArenaControl::Find(rank) == ArenaControl::GetRankingObjectID(id));
}
