/*
 * Drives the weekly league, the missions and the pass through signed-in wires and compares the
 * answers before and after a stage, a claim or a change of week. The helpers bring a sample player
 * to the state that a test starts from: past the tutorial, into the next week, or promoted. They
 * share the server's clock, so a week that one wire has ended is over for the others too.
 */
#include "tests/server/Wire.h"

namespace {

constexpr int leagueSong = 2111;

Json ClearLeagueSong(Wire& wire, int score, const std::string& league = "Game") {
    // The musicID of the stage that was started, not the song's code, is what the completion has
    // to name.
    const Json stage = wire.Result(league + ".stageStart", {leagueSong, 0, 0})["musicID"];
    return wire.Result(league + ".stageComplete", {stage, score, 0, 0, 73, 73, 146, 0, false, 0, 0, 73, 73});
}

/// An hour into the next week.
Wire NextWeek(LocalServer& server, Sample sample) {
    // A first wire is signed in just to learn when the week ends. The second signs in after the
    // clock has jumped, so its token starts in the new week.
    server.SetTime(Wire(server, sample).Result("LeagueWeekly.getRank")["endAt"].AsLong() + hour);
    return Wire(server, sample);
}

/// The rich player wins a week in Master 1, and jumps to Master 3.
Wire Champion(LocalServer& server) {
    Wire wire = NextWeek(server, Sample::Rich);
    // The reward comes first: a jump before it is refused with -11001, as the promotion test
    // shows.
    wire.Result("LeagueWeekly.getReward");
    wire.Result("LeagueWeekly.jumpUp");
    return wire;
}

int DiamondsOf(Wire& wire) {
    const Json me = wire.Me();
    return me["diamond"].AsInt() + me["freeDiamond"].AsInt();
}

Wire LeagueNewcomer(LocalServer& server) {
    Wire wire(server, Sample::New);
    // Step 1 is refused until step 0 is done, so the order counts.
    for (const int step : {0, 1}) wire.Result("Game.tutorialStepComplete", {step});
    return wire;
}

Json OwnSeat(Wire& wire) { return RowWith(wire.Result("LeagueWeekly.getRank")["ranking"], "objectID", wire.id); }

}

TEST_CASE("a song counts for the week with its best score alone") {
    Wire wire = LeagueNewcomer(FreshServer());
    // The three scores go to one seat in turn: 300'000 after 400'000 changes nothing, and 500'000
    // then replaces the total instead of adding to it.
    for (const auto& [score, counted] : {std::pair{400'000, 400'000}, {300'000, 400'000}, {500'000, 500'000}}) {
        ClearLeagueSong(wire, score);
        const Json seat = OwnSeat(wire);
        CHECK(seat["totalScore"] == Json(counted));
        CHECK(seat["music1ID"] == Json(leagueSong));
        // Repeating the song must not fill the second slot, which stays at -1.
        CHECK(seat["music2ID"] == Json(-1));
    }
}

TEST_CASE("a week is paid once, after any absence") {
    for (const int weeksAway : {1, 9}) {
        CAPTURE(weeksAway);
        LocalServer& server = FreshServer();
        Wire wire = LeagueNewcomer(server);
        ClearLeagueSong(wire, 500'000);
        const Json group = wire.Result("LeagueWeekly.getRank");
        CHECK(wire.Code("LeagueWeekly.getReward") == -11001);

        // One week away is an hour after the end of the week. Nine are eight more weeks on top of
        // that.
        server.SetTime(group["endAt"].AsLong() + (weeksAway - 1) * 7 * day + hour);
        Wire back(server, Sample::New);
        // The finished group stays in view until its reward is taken, however late. After that,
        // getRank shows the new class and a seat at 0.
        CHECK(back.Result("LeagueWeekly.getRank")["endAt"] == group["endAt"]);
        const Json paid = back.Result("LeagueWeekly.getReward");
        CHECK(paid["reward"].Size() > 0);
        CHECK(back.Code("LeagueWeekly.getReward") == -11003);
        CHECK(back.Result("LeagueWeekly.getRank")["leagueClass"] == paid["updateClass"]);
        CHECK(OwnSeat(back)["totalScore"] == Json(0));
    }
}

TEST_CASE("missions count the stages that were cleared") {
    Wire wire = LeagueNewcomer(FreshServer());
    const Json before = wire.Result("Mission.getMissionList");
    ClearLeagueSong(wire, 500'000);
    // The list is compared as a whole, so a change in one mission's progress is enough.
    CHECK(wire.Result("Mission.getMissionList") != before);
    CHECK(wire.Code("Mission.getMissionReward", {-1}) == -13002);
}

TEST_CASE("the pass pays the tiers that are reached, each once") {
    Wire wire(FreshServer(), Sample::Week);
    const int tier = wire.Result("StarPass.getPassStatus")["tier"].AsInt();
    CHECK(wire.Code("StarPass.getTierReward", {tier + 1, false}) == -15002);
    CHECK(wire.Code("StarPass.buyTier", {tier}) == -15002);
    CHECK(wire.Code("StarPass.getTierReward", {1, true}) == -15003);
    // This payout has to come before the claim of tier 1 below, which must then find nothing left
    // to pay.
    CHECK(wire.Result("StarPass.getTierRewardAll")["reward"].Size() > 0);
    CHECK(wire.Code("StarPass.getTierReward", {1, false}) == -15003);
}

TEST_CASE("a ticket adds one class to a promotion that has been taken, once") {
    LocalServer& server = FreshServer();
    CHECK(Wire(server, Sample::Rich).Code("LeagueWeekly.jumpUp") == -11001);
    Wire rich = Champion(server);
    CHECK(rich.Result("LeagueWeekly.getRank")["leagueClass"] == Json(14));
    CHECK(rich.Code("LeagueWeekly.jumpUp") == -11001);

    // Champion has already moved the clock past the end of the week, so this player can take the
    // reward at once.
    Wire ticketless(server, Sample::Week);
    const Json paid = ticketless.Result("LeagueWeekly.getReward");
    CHECK(ticketless.Code("LeagueWeekly.jumpUp") != 1000);
    // Comparing with the class from the reward shows that the refused jump has changed nothing.
    CHECK(ticketless.Result("LeagueWeekly.getRank")["leagueClass"] == paid["updateClass"]);
}
