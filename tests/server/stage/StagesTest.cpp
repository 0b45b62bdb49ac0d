/*
 * Plays stages through the server's calls, as a client would, and checks what is paid, recorded
 * and refused. Start yields the name of one play, Complete hands in the counts under that name,
 * and the tests compare the reply or read the player's state back by further calls. Where time
 * matters the server's clock is set by hand, in milliseconds.
 */
#include "orrery/base/data/Cipher.h"
#include "orrery/base/files/Folders.h"
#include "server/base/Database.h"
#include "tests/server/Wire.h"
#include "tests/support/Engine.h"
#include "world/schema/Chart.h"

using kestrava::Chart;
using orrery::Base64, orrery::Folders, orrery::Path;

namespace {

constexpr int song = 2111, hiddenSong = 2119, otherHiddenSong = 2129, lessonSong = 1005, easy = 0, normal = 1;

// Filled by position, so the order matters. Misses and the three kinds of hits together must make
// up the notes of the chart.
struct Counts {
    int score, miss, good, perfect, stellar, combo;
};

// The musicID in the answer is not the song's code but names this one play: it is the objectID of
// a row in stageSessions.
Json Start(Wire& wire, int code = song, int difficulty = easy) {
    return wire.Result("Game.stageStart", {code, difficulty, 0})["musicID"];
}

// Returns the whole reply and not just its result, since many callers expect a refusal and need
// the code. The three kinds of hits go out twice, after the misses and again at the end.
Json Complete(Wire& wire, const Json& stage, const Counts& counts) {
    return wire.Call("Game.stageComplete",
                     {stage, counts.score, counts.miss, counts.good, counts.perfect, counts.stellar, counts.combo, 0,
                      false, 0, counts.good, counts.perfect, counts.stellar});
}

int Headphones(Wire& wire) { return wire.Me()["freeHeadphone"].AsInt(); }

// Until both steps are done the player is a newcomer, who cannot lose, so a refusal for too many
// misses would not show.
Wire AfterTheTutorial(LocalServer& server) {
    Wire wire(server, Sample::New);
    for (const int step : {0, 1}) wire.Result("Game.tutorialStepComplete", {step});
    return wire;
}

}

// The easy chart of this song has 146 notes; a second star allows 8 % of them to be missed, a third 3 %.

TEST_CASE("a stage pays what the result screen counts, and a card for each new star") {
    LocalServer& server = FreshServer();
    Wire wire = AfterTheTutorial(server);
    // 6 misses and 140 hits make 146. 8 % of 146 is 11.68 and 3 % is 4.38, so 6 misses allow the
    // second star but not the third: two new stars, two cards.
    const Json stage = Start(wire), first = Complete(wire, stage, {600'000, 6, 10, 70, 60, 50})["result"]["reward"];
    CHECK(RowWith(first, "item", 10)["quantity"] == Json(2 * (250 + 600'000 / 8000 + 1 * 20)));
    CHECK(RowWith(first, "item", 0)["context"].Size() == 2);
    CHECK(Complete(wire, stage, {600'000, 6, 10, 70, 60, 50})["code"] == Json(-6009));

    // 4 misses are within 4.38, so the third star comes too. Only that one is new and brings a
    // card. The points are 250 + 50 + 40 = 340, doubled 680.
    const Json second = Complete(wire, Start(wire), {400'000, 4, 0, 71, 71, 90})["result"]["reward"];
    CHECK(RowWith(second, "item", 10)["quantity"] == Json(2 * (250 + 400'000 / 8000 + 2 * 20)));
    CHECK(RowWith(second, "item", 0)["context"].Size() == 1);
    // With no star left to win, the points are the only row.
    CHECK(Complete(wire, Start(wire), {400'000, 4, 0, 71, 71, 90})["result"]["reward"].Size() == 1);
    CHECK(wire.Me()["freeRhythmPoint"] == Json(690 + 680 + 680));
    CHECK(wire.Result("CardInventory.getCardList").Size() == 30 + 3);

    // The best score comes from the first play and the best grade from the second; each is kept on
    // its own. Grades count from 0, so three stars are 2.
    const Json record = wire.Result("Game.getStageStatus")["musicList"][0];
    CHECK(record["highscore"] == Json(600'000));
    CHECK(record["easyScoreGrade"] == Json(2));
    CHECK(record["normalScoreGrade"].IsNull());
}

TEST_CASE("a result that the chart cannot give is refused") {
    LocalServer& server = FreshServer();
    Wire wire = AfterTheTutorial(server), other(server, Sample::Rich);
    // The second start takes the place of the first, so givenUp can no longer be completed.
    const Json givenUp = Start(wire), stage = Start(wire);
    // Several of these add up to 146 notes all the same, so a check of the sum alone would miss
    // them: -10 misses and 156 Stellar make 146.
    const std::pair<const char*, Counts> lies[] = {
        {"more points than all Stellar in Nova", {1'400'000, 0, 0, 0, 146, 146}},
        {"the points of Stellar for Good", {1'000'000, 0, 146, 0, 0, 146}},
        {"more notes than there are", {500'000, 1, 0, 0, 146, 100}},
        {"a longer combo than hits", {500'000, 6, 0, 0, 140, 141}},
        {"a negative count", {500'000, -10, 0, 0, 156, 100}},
        {"fewer notes than there are", {1000, 0, 0, 0, 1, 1}},
        {"more misses than a life lasts", {1000, 145, 0, 0, 1, 1}},
        {"no hit at all", {0, 0, 0, 0, 0, 0}}};
    const LogLines log;
    for (const auto& [lie, counts] : lies)
        CHECK_MESSAGE(Complete(wire, stage, counts)["code"] == Json(-1000), std::string(lie));
    orrery::Log::Deliver();
    // The client learns no more than -1000; the reason goes to the log.
    CHECK(log.text.find("140 hits make a combo of 141") != std::string::npos);

    // This comes to 500'000 * 2.5 * 0.8 = 1'000'000, and each division is even. The same counts
    // with 1'400'000 are refused above.
    const Counts best{5000 * 100 * 25 / 10 * 8 / 10, 0, 0, 0, 146, 146};
    CHECK(Complete(wire, givenUp, best)["code"] == Json(-1000));
    CHECK(Complete(other, stage, best)["code"] == Json(-1000));
    // The refusals have paid nothing, and have not ended the stage either, as the next line shows.
    CHECK(wire.Me()["freeRhythmPoint"] == Json(0));
    CHECK(Complete(wire, stage, best)["code"] == Json(1000));
    CHECK(Complete(wire, Start(wire), {100'000, 110, 0, 0, 36, 1})["code"] == Json(1000));  // with the best of cards
    // Twice the score of best for the same counts: how much is possible depends on the player's
    // cards.
    CHECK(Complete(other, Start(other), {2'000'000, 0, 0, 0, 146, 146})["code"] == Json(1000));  // with R cards
}

TEST_CASE("a result that comes before the song can be over is refused") {
    LocalServer& server = FreshServer();
    Wire wire = AfterTheTutorial(server);
    const Json stage = Start(wire);
    server.SetTime(server.Time() - 20'000);
    CHECK(Complete(wire, stage, {400'000, 0, 0, 146, 0, 146})["code"] == Json(-1000));
    // A refusal for coming too early leaves the stage open, so the same result can be sent again.
    CHECK(Complete(wire, stage, {400'000, 0, 0, 146, 0, 146})["code"] == Json(1000));

    const Json other = Start(wire);
    // A correction of the clock is no lost playing time: it goes back three times as far as the
    // step above, yet the result counts.
    server.SetClockRight(-60'000);
    CHECK(Complete(wire, other, {400'000, 0, 0, 146, 0, 146})["code"] == Json(1000));
}

TEST_CASE("a stage counts by the chart with which it began, and exactly the allowed misses keep a star") {
    const Path folder = Folders::Home() / "charts";
    Json stage;
    {
        // The scope ends this server before its database is opened and changed from outside.
        LocalServer server({.dataFolder = folder, .samples = true, .time = LocalServer::testTime});
        Wire wire = AfterTheTutorial(server);
        stage = Start(wire);
    }
    serving::Database players(folder / "players.sqlite");
    // The chart is kept with the play, packed and in Base64, so the play does not depend on what
    // the song's chart becomes later.
    const Json kept = players.Value("SELECT chart FROM stageSessions WHERE objectID = ?", {stage});
    Chart chart = Chart::Unpack(Base64::Decode(kept.AsText()).value());
    while (chart.PlayNoteCount() > 25) chart.events.pop_back();  // the world's is a longer one by now
    players.Run("UPDATE stageSessions SET chart = ?", {Base64::Encode(chart.Pack())});
    LocalServer server({.dataFolder = folder, .samples = true, .time = LocalServer::testTime + hour});
    // The tutorial steps need no repeating, since they were stored in the same folder by the first
    // server.
    Wire wire(server, Sample::New);
    // 146 notes would fit the song's own chart, but not the 25 stored with this play.
    CHECK(Complete(wire, stage, {400'000, 0, 0, 146, 0, 146})["code"] == Json(-1000));
    // 8 % of 25 is exactly 2, so 2 misses just keep the second star; 3 % is 0.75, so the third is
    // lost.
    CHECK(Complete(wire, stage, {400'000, 2, 0, 23, 0, 23})["code"] == Json(1000));
    constexpr int twoStars = 1;
    CHECK(wire.Result("Game.getStageStatus")["musicList"][0]["easyScoreGrade"] == Json(twoStars));
}

TEST_CASE("headphones are spent at the start, and come back as the client counts them") {
    LocalServer& server = FreshServer();
    Wire wire = AfterTheTutorial(server);
    const int64_t begun = LocalServer::testTime + hour;
    server.SetTime(begun);
    // Twelve is the full number, so the next start finds none.
    for (int i = 0; i < 12; ++i) Start(wire);
    CHECK(wire.Code("Game.stageStart", {song, easy, 0}) == -6002);

    // One comes back every 4 minutes, and not a millisecond sooner.
    server.SetTime(begun + 4 * minute - 1);
    CHECK(Headphones(wire) == 0);
    // 9 / 4 gives 2. The charge is dated to 8 minutes, not 9, so the minute left over counts
    // towards the next one.
    server.SetTime(begun + 9 * minute);
    CHECK(Headphones(wire) == 2);
    CHECK(wire.Me()["lastHeadphoneCharge"] == Json(begun + 8 * minute));
    // Three hours would bring back 45, but 12 is the limit.
    server.SetTime(begun + 3 * hour);
    CHECK(Headphones(wire) == 12);

    server.SetTime(begun + 10 * hour);  // the clock runs ahead, until it is set right
    Start(wire);
    // The last start now lies six hours ahead, which must not stop the recharging: there are 11 at
    // once, and 12 after 4 minutes by the corrected clock.
    for (const int minutes : {0, 4}) {
        server.SetTime(begun + 4 * hour + minutes * minute);
        CHECK(Headphones(wire) == 11 + minutes / 4);
    }
}

TEST_CASE("a hidden stage is free, but comes only once after a cleared one") {
    Wire wire = AfterTheTutorial(FreshServer());
    CHECK(wire.Code("Game.stageStart", {hiddenSong, easy, 0}) == -1000);
    CHECK(wire.Code("Game.stageStart", {song, 3, 0}) == -1000);
    CHECK(wire.Code("Game.stageStart", {7, easy, 0}) == -1000);
    Complete(wire, Start(wire), {400'000, 0, 0, 146, 0, 146});
    // A lesson is not opened by a cleared stage, and asking for it does not use up the chance of a
    // hidden one.
    CHECK(wire.Code("Game.stageStart", {lessonSong, easy, 0}) == -1000);
    Start(wire, hiddenSong);
    // Only the ordinary stage has cost a headphone.
    CHECK(Headphones(wire) == 11);
    CHECK(wire.Code("Game.stageStart", {hiddenSong, easy, 0}) == -1000);
    CHECK(wire.Code("Game.stageStart", {otherHiddenSong, easy, 0}) == -1000);  // the first was not cleared
}

TEST_CASE("a newcomer, who cannot lose, gets through a stage without a hit, but earns nothing by it") {
    Wire wire(FreshServer(), Sample::New);
    // Once the tutorial is done, even 145 misses are refused, as shown above.
    CHECK(Complete(wire, Start(wire), {0, 146, 0, 0, 0, 0})["result"]["reward"].Size() == 1);
    CHECK(wire.Me()["freeRhythmPoint"] == Json(1));
    CHECK(wire.Result("Game.getStageStatus")["musicList"].Size() == 0);
}

TEST_CASE("a rehearsal costs a headphone, leaves nothing behind, and can't be passed off as a stage") {
    Wire wire = AfterTheTutorial(FreshServer());
    const Json stage = wire.Result("Game.rehearsalStageStart", {song, easy, 0})["musicID"];
    // The refusal leaves the rehearsal open, for the next call still completes it.
    CHECK(Complete(wire, stage, {400'000, 0, 0, 146, 0, 146})["code"] == Json(-1000));
    CHECK(wire.Result("Game.rehearsalStageComplete",
                      {stage, 400'000, 0, 0, 146, 0, 146, 0, false, 0, 0, 146, 0})["reward"]
              .Size() == 0);
    CHECK(Headphones(wire) == 11);
    CHECK(wire.Result("Game.getStageStatus")["musicList"].Size() == 0);
    CHECK(wire.Code("Game.provideRewardAgain", {stage}) == -6009);
    // A rehearsal does not count as the cleared stage that opens a hidden one.
    CHECK(wire.Code("Game.stageStart", {hiddenSong, easy, 0}) == -1000);
}

TEST_CASE("a stage pays a second time only once, and only to its player") {
    LocalServer& server = FreshServer();
    Wire wire = AfterTheTutorial(server), other(server, Sample::Week);
    const Json stage = Start(wire);
    CHECK(wire.Code("Game.provideRewardAgain", {stage}) == -6009);
    const Json first = Complete(wire, stage, {400'000, 0, 0, 146, 0, 146})["result"];
    // The stranger asks before the owner has used the bonus, so the refusal is about whose play it
    // is.
    CHECK(other.Code("Game.provideRewardAgain", {first["transactionID"]}) == -6009);
    // Only the first row, the points, is paid again, not the cards for new stars.
    CHECK(wire.Result("Game.provideRewardAgain", {first["transactionID"]}) == Json::Array({first["reward"][0]}));
    CHECK(wire.Code("Game.provideRewardAgain", {first["transactionID"]}) == -6009);

    const Json second = Complete(wire, Start(wire), {400'000, 0, 0, 146, 0, 146})["result"];
    CHECK(wire.Code("Game.provideRewardAgain", {second["transactionID"]}) == -6007);  // the bonus pauses
    CHECK(RowWith(wire.Result("Promotion.getAdminInfo"), "code", 3)["isEnable"] == Json(false));
}

TEST_CASE("a challenge has three tries, whether they are finished or not, and pays once") {
    constexpr int challenged = 2123, hard = 2, notes = 616;
    Wire wire(FreshServer(), Sample::Rich);
    const auto challenge = [&] { return wire.Result("Game.getStageStatus")["challenge"]; };
    const auto play = [&](int score) {
        return Complete(wire, Start(wire, challenged, hard), {score, 0, 0, 0, notes, notes})["result"];
    };
    // Neither start is finished, yet one try is gone, 3 - 1 = 2. The easy one does not count, as
    // the challenge is for the hard chart.
    Start(wire, challenged, hard);
    Start(wire, challenged, easy);
    CHECK(challenge()["remainingCount"] == Json(2));
    CHECK(play(1'649'999)["challenge"]["remainingCount"] == Json(1));

    // The case runs anew for each of these endings, so each begins with one try left.
    SUBCASE("reached") { CHECK(RowWith(play(1'650'000)["reward"], "item", 11)["quantity"] == Json(2)); }
    SUBCASE("used up") { CHECK(play(1'000'000)["challenge"]["remainingCount"] == Json(0)); }
    SUBCASE("given up") { wire.Result("Game.giveUpChallenge"); }
    CHECK(challenge().IsNull());
}

TEST_CASE("favourites are kept for each player, and counted for all, as plays are") {
    LocalServer& server = FreshServer();
    Wire wire(server, Sample::Week), other(server, Sample::Rich);
    Complete(other, Start(other), {600'000, 6, 10, 70, 60, 50});
    // The first two lists add and the last two take away. The doubled 2111 is kept once, 7 is
    // dropped since there is no such song, and 2121 was there before.
    wire.Result("Game.setFavorites", {"[2111,2111,7]", "[11]", "[2122]", "[12]"});
    const Json mine = wire.Result("Game.getFavorites");
    CHECK(mine["favoriteMusics"] == Json::Array({2111, 2121}));
    CHECK(mine["favoriteGroups"] == Json::Array({11}));
    CHECK(RowWith(mine["worldFavoriteCount"], "code", 2111)["count"] == Json(2));
    CHECK(RowWith(mine["oftenPlayMusics"], "code", 2111)["count"] == Json(1));
    CHECK(RowWith(mine["worldOftenPlayCount"], "code", 2111)["count"] == Json(3));
    CHECK(RowWith(mine["oftenPlayGroups"], "code", 11)["count"] == Json(2));
    CHECK(wire.Code("Game.setFavorites", {"rubbish", "[]", "[]", "[]"}) == -1000);
}

TEST_CASE("a song's ranking lists each player's best of the season, from the qualifying score on") {
    LocalServer& server = FreshServer();
    Wire wire = AfterTheTutorial(server);
    const auto ranking = [&](const std::string& path) {
        return Json::Parse(Fetch(server.Address() + "/ranking/" + path).body);
    };
    // The lower score comes last, so a ranking by the latest play would fail below.
    for (const int score : {1'150'000, 1'120'000})
        Complete(wire, Start(wire, song, normal), {score, 0, 0, 0, 291, 291});

    const Json all = ranking("2/2111/latest.json?t=1");
    const auto scoreOf = [](const Json& row) { return row["highscore"].AsInt(); };
    CHECK(std::ranges::is_sorted(all.Items(), std::greater(), scoreOf));
    CHECK(scoreOf(all.Items().back()) >= 1'100'000);
    CHECK(RowWith(all, "nickname", "Weekling").IsNull());  // who has less
    // The rank counts from 0, so it serves as an index into the list.
    const size_t place = size_t(wire.Result("Game.getMyWorldRecords", {song, 2})["rank"].AsInt());
    CHECK(all[place]["objectID"] == Json(wire.id));
    CHECK(scoreOf(all[place]) == 1'150'000);
    CHECK(ranking("2/2111/latest_first.json") == Json::Array({all[0]}));

    const Json rich = RowWith(all, "nickname", "Goldfinch");
    CHECK(rich["leaderCard"]["grade"] == Json(4));
    const Json league = wire.Result("Game.getUserInfo", {rich["objectID"]})["leagueInfo"];
    CHECK(league["leagueClass"] == Json(12));
    CHECK(league["score1"].AsInt() >= league["score5"].AsInt());
    CHECK(league["score5"].AsInt() >= 1'900'000);
    CHECK(wire.Code("Game.getUserInfo", {999}) == -5002);
}

TEST_CASE("points are doubled in the burning hours and after a long absence, and both together make four times") {
    LocalServer& server = FreshServer();
    const int64_t friday = LocalServer::testTime + 2 * day + 9 * hour;  // 21:00
    int64_t begun = friday;
    const char *burning = "burningTime", *back = "combackBonus";
    // Say the stage's own points are 100: the burning hours add 100, and the absence doubles that
    // by adding 200, which makes 400 in all. A tag that is not set here reads as 0.
    std::map<std::string, int> factors;  // of the stage's own points
    SUBCASE("on a Friday evening") { factors = {{burning, 1}}; }
    SUBCASE("on the next morning") { begun += 12 * hour; }
    SUBCASE("after two weeks") { begun += 14 * day + 12 * hour, factors = {{back, 1}}; }
    SUBCASE("on the Friday after two weeks") { begun += 14 * day, factors = {{burning, 1}, {back, 2}}; }
    server.SetTime(begun);
    Wire wire(server, Sample::Week);
    const Json reward = Complete(wire, Start(wire), {400'000, 0, 0, 146, 0, 146})["result"]["reward"];
    for (const char* const tag : {burning, back}) {
        const Json bonus = RowWith(reward, "tag", tag);
        // A missing row counts as 0, so this also fails when a bonus is paid that is not due.
        CHECK((bonus.IsNull() ? 0 : bonus["quantity"].AsInt()) == factors[tag] * reward[0]["quantity"].AsInt());
    }
}
