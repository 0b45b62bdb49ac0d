/*
 * Plays the contests that run for a time and then pay: weekly league, star league, arena, months
 * and seasons, missions and the pass. The usual path is to sign in, clear one known song with a
 * chosen score, move the server's clock past the end, sign in again and collect. Standings hold
 * both real players and rivals made by the server, whose objectID is -1. The clock is shared by
 * everybody on a server, so moving it ends the week for all players there.
 */
#include "tests/server/Wire.h"

namespace {

constexpr int leagueSong = 2111;

// The start gives the id of the stage, which the completion must name. The counts go with
// leagueSong, 73 and 73 making 146, so another song would need others. The league is the prefix of
// both calls, "Game" or "Arena".
Json ClearLeagueSong(Wire& wire, int score, const std::string& league = "Game") {
    const Json stage = wire.Result(league + ".stageStart", {leagueSong, 0, 0})["musicID"];
    return wire.Result(league + ".stageComplete", {stage, score, 0, 0, 73, 73, 146, 0, false, 0, 0, 73, 73});
}

/// An hour into the next week.
Wire NextWeek(LocalServer& server, Sample sample) {
    // The end is asked for before the clock moves, and the player signs in again after it. getRank
    // goes on showing an unpaid week after its end, so the reward has to be taken before a second
    // call can move on by another week.
    server.SetTime(Wire(server, sample).Result("LeagueWeekly.getRank")["endAt"].AsLong() + hour);
    return Wire(server, sample);
}

/// The rich player wins a week in Master 1, and jumps to Master 3.
Wire Champion(LocalServer& server) {
    Wire wire = NextWeek(server, Sample::Rich);
    // The reward must come first: jumpUp adds to a promotion that has been taken, and answers
    // -11001 without one.
    wire.Result("LeagueWeekly.getReward");
    wire.Result("LeagueWeekly.jumpUp");
    return wire;
}

// Adds up both kinds, so that a price or reward can be checked whichever of them it touches.
int DiamondsOf(Wire& wire) {
    const Json me = wire.Me();
    return me["diamond"].AsInt() + me["freeDiamond"].AsInt();
}

/// The song of the day is changed until it is the one whose notes are known.
void ClearStarSong(Wire& wire, int score) {
    const Json week = wire.Result("RozaVoraru.getWeekPlayMusic");
    // curday counts from 1, the list from 0.
    Json today = week["musicList"][size_t(week["curday"].AsInt() - 1)];
    while (today["music"] != Json(leagueSong)) today = wire.Result("RozaVoraru.changeMusic");
    const Json stage = wire.Result("RozaVoraru.tolvanStageStart", {week["curday"], 0, 0})["musicID"];
    // This completion takes more arguments than the league's, so ClearLeagueSong cannot serve for
    // it.
    wire.Result("RozaVoraru.tolvanStageComplete", {stage, score, 0, 0, 73, 73, 146, 0, 0, 0, 0, 0, 0, 73, 73});
}

/// The quantities of the messages with that subject.
std::vector<int> RewardsInPost(Wire& wire, int subject) {
    // Kept in the order of the post, and empty when there is no such message, which lets a case
    // check both amounts and repetitions.
    std::vector<int> quantities;
    const Json messages = wire.Result("PostBox.getMessageList");
    for (const Json& message : messages.Items())
        if (message["subject"] == Json("Locale@" + std::to_string(subject)))
            quantities.push_back(message["quantity"].AsInt());
    return quantities;
}

Wire LeagueNewcomer(LocalServer& server) {
    // The second tutorial step brings the first cards, so a new player goes through both before
    // playing.
    Wire wire(server, Sample::New);
    for (const int step : {0, 1}) wire.Result("Game.tutorialStepComplete", {step});
    return wire;
}

/// A new player like any other, who can sign in again in another week.
class Guest {
public:
    // The server hands out the login, and the account is then created with it. Both go through
    // Send, as nobody is signed in yet; SignIn needs the stored login, so that comes after.
    Guest(LocalServer& server, const std::string& nickname) : server_(server) {
        Wire wire(server.Address());
        guest_ = wire.Send("Account.createAuthentication")["result"];
        wire.Send("Account.createAccount", Json::Array({0, guest_["userID"], guest_["localPassword"], nickname, 9, 2}));
        wire = SignIn();
        for (const int step : {0, 1}) wire.Result("Game.tutorialStepComplete", {step});
    }

    Wire SignIn() const {
        // A new connection each time, so that the player arrives at the server's present time. A
        // failed sign-in ends the case.
        Wire wire(server_.Address());
        REQUIRE(wire.SignIn(guest_["userID"].AsText(), guest_["localPassword"].AsText(), 0) == 1000);
        return wire;
    }

private:
    // Held by reference, so the server has to outlive the guest.
    LocalServer& server_;
    Json guest_;
};

Json OwnSeat(Wire& wire) { return RowWith(wire.Result("LeagueWeekly.getRank")["ranking"], "objectID", wire.id); }

}

TEST_CASE("a song counts for the week with its best score alone") {
    Wire wire = LeagueNewcomer(FreshServer());
    // Pairs of the score played and the total expected: 300,000 after 400,000 changes nothing, and
    // 500,000 replaces the 400,000 and is not added to it.
    for (const auto& [score, counted] : {std::pair{400'000, 400'000}, {300'000, 400'000}, {500'000, 500'000}}) {
        ClearLeagueSong(wire, score);
        const Json seat = OwnSeat(wire);
        CHECK(seat["totalScore"] == Json(counted));
        CHECK(seat["music1ID"] == Json(leagueSong));
        // Playing one song three times fills one place; -1 marks an empty one.
        CHECK(seat["music2ID"] == Json(-1));
    }
}

TEST_CASE("a week is paid once, and ends the same after any absence") {
    std::vector<Json> standings;
    for (const int weeksAway : {1, 9}) {
        CAPTURE(weeksAway);
        // Both rounds start from an equal server, so the standings at the end can be compared.
        LocalServer& server = FreshServer();
        Wire wire = LeagueNewcomer(server);
        ClearLeagueSong(wire, 500'000);
        const Json group = wire.Result("LeagueWeekly.getRank");
        CHECK(wire.Code("LeagueWeekly.getReward") == -11001);

        // For 1 this is an hour after the end of the week, for 9 eight weeks and an hour after it.
        server.SetTime(group["endAt"].AsLong() + (weeksAway - 1) * 7 * day + hour);
        Wire back(server, Sample::New);
        // The old week stays in view until its reward is taken; from then on getRank shows the new
        // class with a total of 0.
        CHECK(back.Result("LeagueWeekly.getRank")["endAt"] == group["endAt"]);
        const Json paid = back.Result("LeagueWeekly.getReward");
        CHECK(paid["reward"].Size() > 0);
        CHECK(back.Code("LeagueWeekly.getReward") == -11003);
        CHECK(back.Result("LeagueWeekly.getRank")["leagueClass"] == paid["updateClass"]);
        CHECK(OwnSeat(back)["totalScore"] == Json(0));
        standings.push_back(paid["ranking"]);
    }
    CHECK(standings.front() == standings.back());
}

TEST_CASE("two players share their weeks with the same rivals, over the turn of the year") {
    constexpr int places = 20;
    LocalServer& server = FreshServer();
    server.SetTime(server.Time() + 183 * day);  // the 18th of December
    const std::pair<Guest, int> players[] = {{Guest(server, "Lark"), 500'000}, {Guest(server, "Wren"), 300'000}};
    const Json classes = players[0].first.SignIn().Table("LeagueWeeklyInfoData");
    // The first round has nothing to collect. Each later one takes the reward of the week before
    // and then plays for the next.
    for (int weeks = 0; weeks < 4; ++weeks, server.SetTime(server.Time() + 7 * day)) {
        CAPTURE(weeks);
        std::vector<Json> settled;
        for (const auto& [player, score] : players) {
            Wire wire = player.SignIn();
            if (weeks > 0) {
                // Taken before the song is played, because until then getRank would show the old
                // week and not the new seat.
                const Json week = settled.emplace_back(wire.Result("LeagueWeekly.getReward"));
                const auto& rows = week["ranking"].Items();
                const auto place =
                    std::ranges::find(rows, RowWith(week["ranking"], "objectID", wire.id)) - rows.begin();
                const Json zones = RowWith(classes, "code", week["leagueClass"]);
                // Gives 1, -1 or 0, with places counted from 0. If 5 were to rise and 5 to fall,
                // place 4 would give 1, place 15 would give -1, and places 5 to 14 would give 0.
                const int step = (place < zones["promote"].AsInt()) - (place >= places - zones["degrade"].AsInt());
                CHECK(week["updateClass"].AsInt() == week["leagueClass"].AsInt() + step);
                CHECK(wire.Code("LeagueWeekly.getReward") == -11003);
            }
            ClearLeagueSong(wire, score);
            CHECK(OwnSeat(wire)["totalScore"] == Json(score));
        }
        // Compared for the first week alone: the players' different scores can bring them into
        // different classes afterwards.
        if (weeks == 1) CHECK(settled[0]["ranking"] == settled[1]["ranking"]);
    }
}

TEST_CASE("as many rise as the class says, and not one more") {
    constexpr int best = 500'000;  // less than any rival has at the end
    for (const bool rises : {true, false}) {
        CAPTURE(rises);
        LocalServer& server = FreshServer();
        const Guest player(server, "Lark");
        const Json week = player.SignIn().Result("LeagueWeekly.getRank");
        const int promote =
            RowWith(player.SignIn().Table("LeagueWeeklyInfoData"), "code", week["leagueClass"])["promote"].AsInt();
        // Close to the end, when the rivals have nearly all of their points.
        server.SetTime(week["endAt"].AsLong() - hour);
        // Takes the connection by value, so that a temporary one can be passed; ClearLeagueSong
        // needs one that has a name.
        const auto play = [](Wire wire, int score) { ClearLeagueSong(wire, score); };
        // Counts those with more points than the player, which is the player's place counted from
        // 0.
        const auto place = [&] {
            const Json group = player.SignIn().Result("LeagueWeekly.getRank")["ranking"];
            return std::ranges::count_if(group.Items(),
                                         [](const Json& row) { return row["totalScore"].AsInt() > best; });
        };
        play(player.SignIn(), best);
        // Stops at the last place that rises, or at the first that does not. With 5 to rise, that
        // is 4 above the player in one round and 5 in the other. The others score half of the
        // best, so they remove a rival from above without passing the player themselves.
        for (int others = 0; place() >= promote + !rises; ++others)  // for each a rival gives way
            play(Guest(server, "Wren" + std::to_string(others)).SignIn(), best / 2);

        server.SetTime(week["endAt"].AsLong() + hour);
        const Json paid = player.SignIn().Result("LeagueWeekly.getReward");
        // The bool counts as 1 or 0, so the class goes up by one or stays.
        CHECK(paid["updateClass"].AsInt() == week["leagueClass"].AsInt() + rises);
    }
}

TEST_CASE("rivals give way to those who play, the weakest first, and to nobody who has only signed in") {
    LocalServer& server = FreshServer();
    // Finishes the tutorial for the sample player as well, who can therefore play after signing in
    // again below.
    server.SetTime(LeagueNewcomer(server).Result("LeagueWeekly.getRank")["endAt"].AsLong() - hour);
    Wire player(server, Sample::New);
    const auto rivals = [&] {
        std::vector<Json> names;  // the best first
        const Json group = player.Result("LeagueWeekly.getRank")["ranking"];
        CHECK(group.Size() <= 20);
        // Real players have ids of their own; -1 marks a rival.
        for (const Json& member : group.Items())
            if (member["objectID"] == Json(-1)) names.push_back(member["nickname"]);
        return names;
    };
    ClearLeagueSong(player, 100'000);
    std::vector<Json> company = rivals();
    CHECK(company.size() == 17);

    std::vector<Guest> guests;
    // Looking at the standings is all that these guests do, and the company of rivals must not
    // change for it.
    for (int number = 1; number < 20; ++number) {
        guests.emplace_back(server, "Onlooker" + std::to_string(number));
        guests.back().SignIn().Result("LeagueWeekly.getRank");
    }
    CHECK(rivals() == company);
    // Any cleared song earns a seat, even with 50,000, which is less than the player's 100,000.
    // The names are ordered from the best down, so the one that leaves is the last.
    for (const int score : {150'000, 50'000}) {
        Wire other = guests.back().SignIn();
        guests.pop_back();
        ClearLeagueSong(other, score);
        company.pop_back();
        CHECK(rivals() == company);
    }
}

TEST_CASE("missions count the stages that were cleared") {
    Wire wire = LeagueNewcomer(FreshServer());
    // The lists are compared as a whole: one cleared stage has to change something in them.
    const Json before = wire.Result("Mission.getMissionList");
    ClearLeagueSong(wire, 500'000);
    CHECK(wire.Result("Mission.getMissionList") != before);
    CHECK(wire.Code("Mission.getMissionReward", {-1}) == -13002);
}

TEST_CASE("the pass pays the tiers that are reached, each once") {
    Wire wire(FreshServer(), Sample::Week);
    const int tier = wire.Result("StarPass.getPassStatus")["tier"].AsInt();
    // The next tier is not reached yet, and the present one cannot be bought again; both answer
    // -15002.
    CHECK(wire.Code("StarPass.getTierReward", {tier + 1, false}) == -15002);
    CHECK(wire.Code("StarPass.buyTier", {tier}) == -15002);
    CHECK(wire.Code("StarPass.getTierReward", {1, true}) == -15003);
    // Collects tier 1 along with the others, which is why asking for it alone is refused
    // afterwards.
    CHECK(wire.Result("StarPass.getTierRewardAll")["reward"].Size() > 0);
    CHECK(wire.Code("StarPass.getTierReward", {1, false}) == -15003);

    constexpr int price = 12;
    const auto diamonds = [&] {
        const Json user = wire.Result("Account.getUserData")["user"];
        return user["diamond"].AsInt() + user["freeDiamond"].AsInt();
    };
    const int before = diamonds();
    // The argument is the tier to arrive at, not the number of tiers: three more cost 3 times 12,
    // or 36.
    CHECK(wire.Result("StarPass.buyTier", {tier + 3})["starPassStatus"]["tier"] == Json(tier + 3));
    CHECK(diamonds() == before - 3 * price);
}

TEST_CASE("a ticket adds one class to a promotion that has been taken, once") {
    LocalServer& server = FreshServer();
    // The week is still running, so there is no promotion to add to.
    CHECK(Wire(server, Sample::Rich).Code("LeagueWeekly.jumpUp") == -11001);
    Wire rich = Champion(server);
    CHECK(rich.Result("LeagueWeekly.getRank")["leagueClass"] == Json(14));
    CHECK(rich.Code("LeagueWeekly.jumpUp") == -11001);

    // The clock has moved for this player too, whose reward can be taken; without a ticket the
    // class stays as the reward left it.
    Wire ticketless(server, Sample::Week);
    const Json paid = ticketless.Result("LeagueWeekly.getReward");
    CHECK(ticketless.Code("LeagueWeekly.jumpUp") != 1000);
    CHECK(ticketless.Result("LeagueWeekly.getRank")["leagueClass"] == paid["updateClass"]);
}

TEST_CASE("overtaking brings a headphone for each member, and one to each player among them") {
    LocalServer& server = FreshServer();
    Wire slow = LeagueNewcomer(server), quick = Guest(server, "Lark").SignIn();
    ClearLeagueSong(slow, 300'000);
    for (int before = 0; const int score : {200'000, 400'000, 500'000}) {
        const Json group = quick.Result("LeagueWeekly.getRank")["ranking"];
        // Both bounds are strict. The player's own seat, which holds exactly the score before, is
        // not counted, and neither are members with 0 in the first round. The standings have to be
        // read before the song is cleared.
        const auto passed = std::ranges::count_if(group.Items(), [&](const Json& member) {
            return member["totalScore"].AsInt() > before && member["totalScore"].AsInt() < score;
        });
        const Json gift = RowWith(ClearLeagueSong(quick, score)["reward"], "tag", "leagueGiftHeadPhone")["quantity"];
        // With nobody overtaken there is no such reward at all, rather than one of 0.
        CHECK(gift == (passed > 0 ? Json(passed) : Json()));
        before = score;
    }
    const Json gifts = slow.Result("LeagueWeekly.takeLeagueGiftAll");
    // The slow player stands at 300,000 and is passed once, on the way from 200,000 to 400,000.
    // The step to 500,000 brings no second gift.
    REQUIRE(gifts.Size() == 1);
    CHECK(gifts[0]["senderID"] == Json(quick.id));
    CHECK(gifts[0]["nickname"] == Json("Lark"));
    CHECK(slow.Result("LeagueWeekly.takeLeagueGiftAll").Size() == 0);
}

TEST_CASE("the star league adds up the best of each day, and pays the place once") {
    LocalServer& server = FreshServer();
    CHECK(Wire(server, Sample::New).Result("RozaVoraru.getRank")["rank"] == Json(-1));
    Wire wire(server, Sample::Rich);
    const int before = wire.Result("RozaVoraru.getRank")["totalScore"].AsInt();
    CHECK(wire.Code("RozaVoraru.tolvanStageStart", {1, 0, 0}) == -8026);
    // The lower second score of the day does not count, so with the next day's 300,000 the total
    // grows by 800,000.
    for (const int score : {500'000, 400'000}) ClearStarSong(wire, score);
    server.SetTime(server.Time() + day);
    wire = Wire(server, Sample::Rich);
    ClearStarSong(wire, 300'000);
    CHECK(wire.Result("RozaVoraru.getRank")["totalScore"] == Json(before + 800'000));
    server.SetTime(server.Time() - day);  // the clock ran ahead
    // Back on the first day, 600,000 replaces its 500,000; with the 300,000 of the other day that
    // makes 900,000.
    ClearStarSong(wire, 600'000);
    CHECK(wire.Result("RozaVoraru.getRank")["totalScore"] == Json(before + 900'000));
    CHECK(wire.Code("RozaVoraru.getTolvanStageReword") != 1000);

    wire = NextWeek(server, Sample::Rich);
    // Despite its name the flag is true while a reward is waiting, and false once it has been
    // paid.
    CHECK(wire.Result("RozaVoraru.getRank")["isReceived"] == Json(true));
    const int diamonds = DiamondsOf(wire);
    const Json paid = wire.Result("RozaVoraru.getTolvanStageReword");
    CHECK(paid["score"] == Json(before + 900'000));
    const Json bands = wire.Table("TolvanStageRewardData");
    // Ranks count from 0 and gradeMax lies just beyond the band, so the first row with a greater
    // gradeMax is the right one. That relies on the rows being in rising order.
    const auto band = std::ranges::find_if(
        bands.Items(), [&](const Json& row) { return row["gradeMax"].AsInt() > paid["rank"].AsInt(); });
    CHECK(DiamondsOf(wire) == diamonds + (*band)["itemValue2"].AsInt());
    CHECK(wire.Code("RozaVoraru.getTolvanStageReword") != 1000);
    CHECK(wire.Result("RozaVoraru.getRank")["isReceived"] == Json(false));
}

TEST_CASE("a month and a season pay by message when they are over, once") {
    constexpr int monthly = 625900001, seasonal = 625900003;
    constexpr int season = 12, songs[] = {2111, 2112, 2121, 2122, 2131, 2132, 2141, 2142, 2151};  // open to all
    LocalServer& server = FreshServer();
    const auto signIn = [&](Sample sample) {
        Wire wire(server, sample);
        // Asks twice, so that a reward sent by every call would show up as a second message.
        for (int times = 0; times < 2; ++times) wire.Result("LeagueWeekly.getRank");
        return wire;
    };
    Wire rich = signIn(Sample::Rich);
    CHECK(RewardsInPost(rich, monthly).empty());
    CHECK(RewardsInPost(rich, seasonal).empty());

    server.SetTime(server.Time() + 200 * day);  // into the next year, where the second season has become the twelfth
    rich = signIn(Sample::Rich);
    CHECK(RewardsInPost(rich, monthly) == std::vector{9000, 10});
    // Rank 0 is the first place. Each song that was led in the finished season has to bring one
    // message of 5000, so the expected number is counted from the records and not written down.
    const auto firstPlaces = std::ranges::count_if(
        songs, [&](int song) { return rich.Result("Game.getMyWorldRecords", {song, season})["rank"] == Json(0); });
    CHECK(firstPlaces > 0);
    CHECK(std::ranges::count(RewardsInPost(rich, seasonal), 5000) == firstPlaces);

    Wire belowTheMinimum = signIn(Sample::Week);
    CHECK(RewardsInPost(belowTheMinimum, seasonal).empty());
}

TEST_CASE("an event's mission pays its owner once, and only while the event runs") {
    LocalServer& server = FreshServer();
    Wire wire(server, Sample::Week), stranger(server, Sample::Rich);
    const Json missions = wire.Result("Mission.getEventMissionList");
    // Status 0 is a mission still under way, 1 one that can be collected, and 2 one that has been
    // paid.
    const Json ready = RowWith(missions, "status", 1)["progressId"];
    CHECK(wire.Code("Mission.getMissionReward", {RowWith(missions, "status", 0)["progressId"]}) == -13002);
    CHECK(stranger.Code("Mission.getMissionReward", {ready}) == -13002);
    // The pass has a reward call of its own, which must not pay a mission of an event.
    CHECK(wire.Code("StarPass.getMissionReward", {ready}) == -13002);

    // The case runs once for each subcase, from a new server. The check after them thus covers
    // both a second collection and one after the event.
    SUBCASE("in time") {
        const Json answer = wire.Call("Mission.getMissionReward", {ready});
        CHECK(answer["result"]["reward"][0]["quantity"] == Json(5));
        CHECK(RowWith(answer["invoke"], "method", "updateMissionProgress")["params"][0]["status"] == Json(2));
    }
    SUBCASE("too late") { wire = NextWeek(server, Sample::Week); }
    CHECK(wire.Code("Mission.getMissionReward", {ready}) == -13002);
}

TEST_CASE("the arena takes its fee from those who may enter, ranks their songs, and pays once") {
    LocalServer& server = FreshServer();
    // Before the promotion the player's class does not open the arena; Champion brings the player
    // to one that does.
    CHECK(Wire(server, Sample::Rich).Code("Arena.enterArena", {0}) == -14002);
    Wire wire = Champion(server);
    CHECK(wire.Result("Arena.getArenaData")["isAvailableArena"] == Json(true));
    // No stage without having entered, and no entry of an unknown kind.
    CHECK(wire.Code("Arena.stageStart", {leagueSong, 0, 0}) == -14003);
    CHECK(wire.Code("Arena.enterArena", {7}) == -14015);

    const int diamonds = DiamondsOf(wire);
    CHECK(wire.Result("Arena.enterArena", {0}).Size() == 1);
    CHECK(wire.Code("Arena.enterArena", {0}) == -14005);
    // Checked after the second attempt too, so the fee of 20 was taken for one entry and not for
    // the refused one.
    CHECK(DiamondsOf(wire) == diamonds - 20);
    CHECK(wire.Result("Arena.getDailyMic")["count"] == Json(3));
    CHECK(wire.Code("Arena.getDailyMic") == -14008);

    for (const int score : {500'000, 400'000}) ClearLeagueSong(wire, score, "Arena");
    const Json first = wire.Result("Arena.getArenaRank")["rankingTop1"];
    // As in the league, the best score of a song counts, and -1 marks a place without a song.
    CHECK(first["score1"] == Json(500'000));
    CHECK(first["music8ID"] == Json(-1));
    CHECK(wire.Result("Game.getUserInfo", {wire.id})["arenaInfo"] == first);
    CHECK(OwnSeat(wire)["isArenaMember"] == Json(true));
    // Songs played in the arena add nothing to the weekly league.
    CHECK(OwnSeat(wire)["totalScore"] == Json(0));
    CHECK(wire.Code("Arena.getArenaReward") == -14011);

    wire = NextWeek(server, Sample::Rich);
    CHECK(wire.Result("Arena.getArenaReward")["reward"][0]["quantity"] == Json(100));
    // The code is the same as before the end: there is nothing to collect, be it too early or
    // already paid.
    CHECK(wire.Code("Arena.getArenaReward") == -14011);
    CHECK(wire.Code("Arena.enterArena", {0}) == -14001);  // that week had no song in the weekly league
}

TEST_CASE("entry to the arena closes half an hour before its end") {
    LocalServer& server = FreshServer();
    // Champion makes the player one who may enter, so the refusal comes from the time alone: 29
    // minutes are left, one less than the half hour.
    server.SetTime(Champion(server).Result("Arena.getArenaData")["arenaEndAt"].AsLong() - 29 * minute);
    CHECK(Wire(server, Sample::Rich).Code("Arena.enterArena", {0}) == -14006);
}
