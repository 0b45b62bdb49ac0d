/*
 * Follows the league from the standings at sign-in to the rewards of a finished week, together
 * with the song rankings and records around it. Most cases drive a signed-in session by taps and
 * keys, and then compare the screen with what the client holds. Refusals and odd replies are
 * queued with Server().Next ahead of the request that is to meet them. Where a case needs a new
 * week, the server's clock is moved before the session is made, because signing in already brings
 * the standings.
 */
#include "app/frame/DirectStart.h"
#include "app/frame/SceneControl.h"
#include "data/TimeControl.h"
#include "features/events/MissionAssist.h"
#include "features/events/StarPassAssist.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/RecordControl.h"
#include "features/leagues/Standings.h"
#include "features/leagues/records/MyRecordInfoAssist.h"
#include "features/leagues/records/WorldRecordAssist.h"
#include "features/leagues/weekly/LeagueAssist.h"
#include "features/leagues/weekly/LeagueRewardAssist.h"
#include "features/leagues/weekly/LeagueRewardInfoAssist.h"
#include "features/music/MusicControl.h"
#include "features/music/select/SelectMusicView.h"
#include "features/player/UserControl.h"
#include "features/services/HelpAssist.h"
#include "features/shared/ranks/RankingItem.h"
#include "features/stage/GameControl.h"
#include "features/stage/HiddenGameControl.h"
#include "orrery/base/text/Format.h"
#include "tests/features/stage/OnTour.h"
#include "tools/session/Holdings.h"
#include "world/packing/Periods.h"
#include "world/schema/ResponseCode.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("the first places of a group rise and the last ones fall") {
    using enum ZoneMark::Result;
    // Of 20 places the first 3 rise and the last 5 fall: 0 to 2 go up, 3 to 14 stay, and 15 is the
    // first to go down, as 20 - 5 = 15. The pairs sit on both sides of each border. Place -1 means
    // no place and stays too.
    for (const auto& [place, zone] :
         {std::pair{-1, Keep}, {0, Promo}, {2, Promo}, {3, Keep}, {14, Keep}, {15, Degrade}})
        CHECK(ZoneMark::Of(place, 20, 3, 5) == zone);
}

TEST_CASE("signing in brings the player's group, best first") {
    const Session game({.player = serving::Sample::Week});
    REQUIRE(LeagueControl::MyRanking);
    CHECK(LeagueControl::MyRanking->IsMe());
    // Equal scores may stand next to each other; only a row that beats the one before it breaks
    // the order.
    CHECK(std::ranges::is_sorted(LeagueControl::RankingList, std::greater(), [](auto& row) { return row->Score; }));
}

TEST_CASE("a group always has twenty places: rivals below too few players, and the own row among too many") {
    const Session game({.player = serving::Sample::Week});
    for (const int players : {1, 30}) {
        CAPTURE(players);
        Json rows = Json::Array({Json::Object(
            {{"objectID", UserControl::ObjectID()}, {"nickname", "Renamed"}, {"music1ID", 2111}, {"score1", 1000}})});
        // Rivals get 1001, 1002 and so on, so the own 1000 is the lowest score in the reply.
        for (int other = 1; other < players; ++other)
            rows.Add(Json::Object({{"objectID", 100 + other}, {"score1", 1000 + other}}));
        LeagueControl::Open(FromJson<LeagueWeeklyInfo>(Json::Object({{"ranking", rows}})));

        const RankingRows& group = LeagueControl::RankingList;
        REQUIRE(group.size() == 20);
        // Among 30 rows the player would be the last by far, yet the group of twenty has to keep
        // the own row, at place 19. Alone, the player leads at place 0.
        CHECK(LeagueControl::MyRank() == std::min(players, 20) - 1);
        // Starts behind the rows that were sent: with one player it goes through the 19 that were
        // filled in, with thirty it doesn't run at all.
        for (size_t place = size_t(players); place < group.size(); ++place) {
            CHECK(group[place]->Score < group[place - 1]->Score);
            // A filled-in rival is lower than the row before, but by 6 percent at most. After 1000
            // the next score lies between 940 and 999.
            CHECK(group[place]->Score >= group[place - 1]->Score * 94 / 100);
            CHECK_FALSE(group[place]->Name().empty());
        }
    }
}

TEST_CASE("who has no score yet has no place, whatever the screen") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::New});
    REQUIRE(LeagueControl::MyRanking->Score == 0);
    // The comma waits for the object first and only then reads its text, as the text can't be read
    // before the screen is there.
    const auto read = [&](const std::string& name) { return (game.WaitFor(name), game.TextOf(name)); };
    CHECK(read("MyLobby/League/Rank") == "-");
    game.Tap("ShowLeague");
    CHECK(read("League/Weekly/Place/Number") == "-");
    LeagueAssist::Open(LeagueAssist::TYPE::WeeklyLeague);
    // The row is found by the player's rank, which exists even without a score; it is the number
    // shown in it that must be a dash.
    CHECK(read("Standings/" + std::to_string(LeagueControl::MyRanking->Rank) + "/Place") == "-");
}

TEST_CASE("a headphone tells who has sent it, also when that player is in another group by now") {
    Session game({.player = serving::Sample::Week});
    Session::Server().Next("LeagueWeekly.takeLeagueGiftAll",
                           {.result = R"([{"senderID":99, "nickname":"Lark", "profileCode":11012, "quantity":1},
                                          {"senderID":98, "nickname":null, "profileCode":null, "quantity":1}])"});
    const int before = UserControl::Headphone();
    Answers<int, std::vector<LeagueControl::LeagueTakeHeadphone>> taken;
    LeagueControl::TakeLeagueGiftAll(taken);
    const auto [code, gifts] = game.Await(taken);
    // Both gifts count with their quantity of 1, also the one whose sender has no name and is
    // missing from the list.
    CHECK(UserControl::Headphone() == before + 2);
    REQUIRE(gifts.size() == 1);  // nobody is named who has deleted the account
    CHECK(gifts[0].Nickname == "Lark");
    CHECK(gifts[0].ProfilePath == ViewControl::ToProfilePath(11012));
}

TEST_CASE("a song's ranking that is no list comes as an empty one") {
    Session game({.player = serving::Sample::Week});
    // The first body is no JSON at all, the second is valid JSON but an object. Both have to end
    // in an empty list and not in a missing answer.
    for (const char* const body : {"<html>", "{}"}) {
        Session::Server().Next("latest.json", {.body = body});
        Answers<Ptr<MusicRankingControl::Data>> loaded;
        MusicRankingControl::LoadRankData(2111, 2, false, MusicRank::Type::Full, loaded);
        CHECK(game.Await(loaded)->List.empty());
    }
}

TEST_CASE("nobody has a place in a song's ranking without a point") {
    Session game({.player = serving::Sample::Rich});
    for (const auto& [code, song] : MusicControl::Map()) {
        Answers<Ptr<MusicRankingControl::Data>> loaded;
        MusicRankingControl::LoadRankData(code, RecordControl::GetCurrentWorldRecordCode(), false,
                                          MusicRank::Type::Full, loaded);
        // A song with an empty ranking passes; what fails is a row with zero points.
        for (const auto& row : game.Await(loaded)->List) CHECK(row->Score > 0);
    }
}

TEST_CASE("the league, the missions and the pass answer once when they are left") {
    Session game({.player = serving::Sample::Week});
    // doctest runs the whole case anew for each subcase, so one flow is open at a time and the
    // count starts at zero.
    int answers = 0;
    SUBCASE("league") {
        LeagueAssist::Open(LeagueAssist::TYPE::WeeklyLeague, [&] { ++answers; });
    }
    SUBCASE("missions") {
        MissionAssist::Open([&](bool) { ++answers; });
    }
    SUBCASE("pass") {
        StarPassAssist::Open([&](StarPassEnd) { ++answers; });
    }
    game.WaitUntil([] { return Popup::OpenCount() == 1; });
    // A second passes here to show that an open popup hasn't answered yet, and another after
    // Escape so that a second answer would have time to arrive.
    game.Advance(1);
    CHECK(answers == 0);
    game.Press(Key::Escape);
    game.Advance(1);
    CHECK(answers == 1);
    CHECK(Popup::OpenCount() == 0);
}

TEST_CASE("league, songs and lobby open with the standings of now: others have played since") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    HelpAssist::SetCompleted(HelpControl::STATE::Music, true);
    const auto scores = [] {
        int64_t sum = 0;
        // One rival's new points are enough to raise the sum, so the case needn't know who has
        // played.
        for (const Ptr<Ranking>& row : LeagueControl::RankingList) sum += row->Score;
        return sum;
    };
    // The order matters: the session starts in the lobby, and by opening the songs before the
    // lobby each of the two is a real change of scene.
    const Delegate<void()> ways[]{
        [] { LeagueAssist::Open(LeagueAssist::TYPE::WeeklyLeague); },
        [] { SceneControl::OpenScene(SCENE_TYPE::SelectMusic); },
        [] { SceneControl::OpenScene(SCENE_TYPE::Lobby); },
    };
    for (const auto& open : ways) {
        const int64_t before = scores();
        Session::Server().SetTime(Session::Server().Time() + 3 * 3'600'000);
        // The tokens run out in those three hours as well, so the standings have to arrive in
        // spite of that.
        Session::Server().ExpireTokens();
        game.Advance(11);  // what has only just come would not be fetched again
        DirectStart::IsQuietLobby = true;
        open();
        game.WaitUntil([&] { return scores() > before; }, "the others' songs");
    }
}

TEST_CASE("the player's records in the league follow the standings that come while it is open") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    // The true total is kept aside and the client is left with a score of 1. The text can match
    // again only if the open league takes over the standings that are fetched meanwhile.
    const std::string total = Format("{0:N0}", std::exchange(LeagueControl::MyRanking->Score, 1));
    game.Advance(11);
    LeagueAssist::Open(LeagueAssist::TYPE::Arena);
    game.Advance(1);
    game.Tap("ToWeekly");
    game.Advance(1);
    CHECK(game.TextOf("Total/Sum") == total);
}

TEST_CASE("league, rewards and lobby show the standings that are known when the server has no others") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    const std::pair<Delegate<void()>, const char*> ways[]{
        {[] { LeagueAssist::Open(LeagueAssist::TYPE::WeeklyLeague); }, "Popup_League_Weekly/Standings/0"},
        {[] { LeagueRewardInfoAssist::Open({}); }, "Popup_League_Reward_Info"},
        {[] { SceneControl::OpenScene(SCENE_TYPE::Lobby); }, "Dock/Cards"},
    };
    for (const auto& [open, shown] : ways) {
        CAPTURE(std::string(shown));
        // Clears away what the previous way has opened, so that the count at the end speaks of
        // this one alone.
        Popup::CloseAll(true);
        game.Advance(11);
        // One renewal asks for two standings, weekly and star league, and both are refused.
        for (const char* call : {"LeagueWeekly.getRank", "RozaVoraru.getRank"})
            Session::Server().Next(call, {.code = ResponseCode::EXCEPT});
        DirectStart::IsQuietLobby = true;
        open();
        // A prepared refusal is used up by the request that it meets. Once none is left, both
        // requests have been made, and what the screen shows comes from the standings known
        // before.
        game.WaitUntil([] { return !Session::Server().HasMishaps(); }, "both refusals");
        game.Advance(1);
        CHECK(game.Sees(shown));
        // The way's own popup may be open, and the lobby has none. A notice about the refusal on
        // top of the league would make it two.
        CHECK(Popup::OpenCount() <= 1);
    }
}

TEST_CASE("a standing of a moment ago is fetched again when its week has ended since") {
    Session game({.player = serving::Sample::Week});
    const DateTime end = LeagueControl::EndTime;
    for (const bool hasEnded : {false, true}) {
        // In the first round the standings have just come with the sign-in and nothing is fetched.
        // In the second the end is set to the present, which makes them outdated however recent
        // they are.
        if (hasEnded) LeagueControl::EndTime = TimeControl::CurrentTime();
        const size_t before = Session::Server().Requests("getRank").size();
        Answers<> renewed;
        Standings::Renew(renewed);
        game.Await(renewed);
        // The short name counts the requests of both leagues, hence two for one renewal.
        CHECK(Session::Server().Requests("getRank").size() == before + (hasEnded ? 2 : 0));
        // In the second round this also shows that the reply has been taken over, since the end
        // had been overwritten.
        CHECK(LeagueControl::EndTime == end);
    }
}

TEST_CASE("the pages of the star league and the arena lead on to what can be played") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    int answers = 0;
    LeagueAssist::Open(LeagueAssist::TYPE::Arena, [&] { ++answers; });
    game.Tap("Popup_League_Weekly/Help");
    game.Tap("Popup_Guide/Close");
    game.Tap("ToWeekly");
    CHECK(game.Sees("Standings"));
    game.Tap("Tabs/StarLeague");
    game.Tap("StarRewards");
    game.Tap("Popup_RozaVoraru_Reward/Close");
    game.Tap("StarSongs");
    game.WaitUntil([] { return SceneControl::SceneId == SCENE_TYPE::SelectMusicStar; }, "the song of the day", 20);
    // Going on to the star song leaves the league as well, so its callback has run by now, and
    // only once despite the guide and the rewards opened in between.
    CHECK(answers == 1);
    CHECK_FALSE(game.Sees("Popup_League_Weekly"));
}

TEST_CASE("a week without a reward only brings the new group") {
    Session game({.player = serving::Sample::Week});
    const DateTime end = LeagueControl::EndTime;
    // With the end wiped out, it can equal the earlier one again only if the flow has fetched the
    // new group.
    LeagueControl::EndTime = DateTime();
    Session::Server().Next("LeagueWeekly.getReward", {.code = -11002});
    int answers = 0;
    LeagueRewardAssist::Open([&](bool) { ++answers; });
    game.WaitUntil([&] { return answers > 0; });
    game.Advance(1);
    CHECK(answers == 1);
    CHECK(LeagueControl::EndTime == end);
}

TEST_CASE("last week's winner is led through ranking, promotion and rewards into the next class") {
    Session::Server().SetTime(Session::Server().Time() + 7 * 86'400'000);
    Session game({.player = serving::Sample::Week});
    const int before = LeagueControl::LeagueClass, diamonds = UserControl::Diamond();
    int answers = 0;
    std::string place;
    LeagueRewardAssist::Open([&](bool) { ++answers; });
    // Goes through the popups one key a second. The limit of 60 makes a flow that hangs fail at
    // the checks below and not run on for ever.
    for (int second = 0; second < 60 && answers == 0; ++second) {
        game.Advance(1);
        // The popup is gone by the time of the checks, so its text is noted while it is visible.
        if (game.Sees("Popup_League_Result/Place")) place = game.TextOf("Popup_League_Result/Place");
        // Whatever shows a price is left with Escape and not confirmed, so that no diamonds are
        // spent before they are compared.
        game.Press(game.Sees("Ok/Base/Price") ? Key::Escape : Key::Return);
    }
    CHECK(answers == 1);
    CHECK(place == "1st place");
    CHECK(LeagueControl::LeagueClass == before + 1);
    CHECK(UserControl::Diamond() > diamonds);
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("in a new week a song overtakes rivals, and both sides count the headphones that it brings") {
    Session::Server().SetTime(Session::Server().Time() + 7 * 86'400'000);
    OnTour game;
    HiddenGameControl::IsEnabled = false;
    Answers<int, Ptr<LeagueControl::Reward>> settled;
    // Last week's reward is settled first and the game started again, so the new week begins
    // without it and the player, who hasn't played yet, has no place: -1.
    LeagueControl::GetWeeklyReward(settled);
    game.Await(settled);
    game.Relaunch();
    CHECK(LeagueControl::MyRank() == -1);

    game.tour.OpenSongs();
    game.PlayToTheResult();
    // Changed after the song and before the result is left, because the flow behind Escape
    // compares the new standings with what the client remembers here.
    LeagueControl::MyRanking->Score = 1;
    LeagueControl::MyRanking->Rank = 0;  // the place of before: that others have passed since, nobody has told
    game.Press(Key::Escape);
    game.WaitFor("Popup_League_Ranking_Reversal/Ok");
    game.Advance(2);  // until the rows have changed places
    game.Tap("Popup_League_Ranking_Reversal/Ok");
    // The headphones are offered only after the overtaking has been confirmed, so the two taps
    // can't change places.
    game.Tap("Popup_Give_Headphone/Ok");
    game.tour.WaitForSongs();
    CHECK(LeagueControl::MyRank() >= 0);
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("the week's first song passes nobody, and shows its best card whatever was played last week") {
    Session::Server().SetTime(*packing::Periods::Moment("week+7d", Session::Server().Time()));
    OnTour game;
    HiddenGameControl::IsEnabled = false;
    game.tour.OpenSongs();
    game.Advance(1);
    // Gives the first record a huge score, as if an earlier song had been far better than the one
    // about to be played. at() throws if the sample has no record.
    LeagueControl::MyRanking->RecordList.at(0).Score = 9'999'999;
    game.PlayToTheResult();
    // Unlike in the case before, no popup is tapped on the way to the songs, since there is nobody
    // to pass.
    game.Press(Key::Escape);
    game.tour.WaitForSongs();
    CHECK(LeagueControl::MyRank() == 0);

    Answers<int, Ptr<LeagueControl::Reward>> settled;
    LeagueControl::GetWeeklyReward(settled);
    game.Await(settled);
    Answers<int> fetched;
    // Asked for after the reward is settled, so the card is looked for in standings newer than the
    // planted score.
    LeagueControl::GetRank(fetched);
    game.Await(fetched);
    CHECK(LeagueControl::MyRanking->CardItem());
}

TEST_CASE("the ticket is spent only when the jump is made, and the week's goods come either way") {
    Session::Server().SetTime(Session::Server().Time() + 7 * 86'400'000);
    Session game({.player = serving::Sample::Rich});
    const int before = LeagueControl::LeagueClass, diamonds = UserControl::Diamond();
    bool isRefused = false;
    // Left empty on purpose: without a prepared refusal the server makes the jump.
    SUBCASE("made") {}
    SUBCASE("refused") {
        isRefused = true;
        Session::Server().Next("LeagueWeekly.jumpUp", {.code = -11001});
    }
    Answers<bool> received;
    LeagueRewardAssist::Open(received);
    for (int second = 0; second < 60 && received.IsEmpty(); ++second) {
        game.Advance(1);
        // The ticket has to be used by a tap on its own button; everything else on the way is
        // confirmed with Return.
        if (game.Sees("Popup_League_JumpUp_Use")) game.Tap("Ok");
        else game.Press(Key::Return);
    }
    CHECK(game.Await(received));
    // The week itself brings one class and the jump a second one: before + 2 when it is made,
    // before + 1 when it is refused.
    CHECK(LeagueControl::LeagueClass == before + (isRefused ? 1 : 2));
    // The sample owns two tickets. A refused jump leaves both, a successful one takes one.
    CHECK(UserControl::FindJumpUpTicketCount() == (isRefused ? 2 : 1));
    CHECK(UserControl::Diamond() > diamonds);
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("the world ranking shows the places that the server will pay") {
    // The session lives inside the loop, so each sample signs in afresh.
    for (const auto& [player, rank] : {std::pair{serving::Sample::Rich, "1"}, {serving::Sample::Week, ""}}) {
        Session game({.player = player});
        GameControl::SetSelectedMusicCode(2111);
        WorldRecordAssist::Open(WorldRecordAssist::Form::AllPlaces, {});
        game.WaitFor("Record");
        game.Advance(1);
        // A visible goal means that there is no rank to show, and it counts as an empty text here;
        // the rank is read only when the goal is absent.
        CHECK((game.Sees("Record/Goal") ? "" : game.TextOf("Record/Rank")) == rank);
    }
}

TEST_CASE("a song's ranking brings the song screen's world record up to date") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    Tour{game}.OpenSongs();
    // The doubled braces come out of Format as single ones, and {0} becomes the server's present
    // time. The record has to be queued before the ranking is opened, as that is what loads it.
    Session::Server().Next(
        "latest.json", {.body = Format(R"([{{"objectID":9,"nickname":"Swift","highscore":3000000,"updatedAt":{0}}}])",
                                       Session::Server().Time())});
    game.Tap("Records/World");
    game.Tap("Popup_Music_Ranking/Ok");
    // The label belongs to the song screen below the ranking. It has to follow without the scene
    // being opened again.
    CHECK(Scene::Root().GetBelow<SelectMusicView>()->worldRecordView->score->text.value == "3,000,000");
}

TEST_CASE("records that cannot be fetched end their flow, and the popup below comes back") {
    Session game({.player = serving::Sample::Week});
    GameControl::SetSelectedMusicCode(2111);
    Answers<> closed;
    MyRecordInfoAssist::Open(closed);
    // Queued only once the player's own records are open, so that the refusal meets the tap on the
    // world records.
    Session::Server().Next("Game.getMyWorldRecords", {.code = -11001});
    game.Tap("WorldRecord");
    // The distance from the beginning is an index from zero, so 5 is the sixth month.
    const auto played = std::ranges::find_if(RecordControl::myRecords, &MyRecordInfo::isPlay);
    CHECK(played - std::ranges::begin(RecordControl::myRecords) == 5);  // in June
    // Confirms the notice about the refusal. The records have to be there again afterwards, and it
    // is their own Escape that finally answers the caller.
    game.Tap("Ok");
    game.WaitFor("WorldRecord");
    game.Advance(1);
    game.Press(Key::Escape);
    game.Await(closed);
}
