/*
 * Takes rewards, buys tiers and lets days and seasons run out in missions, events and the star
 * pass, then compares popups, request counts and the controls' data with what should follow.
 * Session::Server() is static, so its clock can be set before a session exists. A reset is reached
 * by starting shortly before it and letting the session's time run. Prepared answers must be in
 * place before the call they are meant for, and an Answers object shows what came back or how
 * often.
 */
#include "app/frame/SceneControl.h"
#include "client/commands/Platform.h"
#include "features/events/EventManagementAssist.h"
#include "features/events/EventMissionAssist.h"
#include "features/events/MissionAssist.h"
#include "features/events/StarPassAssist.h"
#include "features/events/StarPassControl.h"
#include "features/player/UserControl.h"
#include "tools/session/Holdings.h"
#include "tools/session/Session.h"
#include "world/packing/Periods.h"
#include "world/schema/ResponseCode.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

/// For the session that follows.
void BeginShortlyBefore(const char* moment) {
    // The clock is put 20'000 before the moment, near enough for the waits of 30 in the cases
    // below to run past it.
    Session::Server().SetTime(*packing::Periods::Moment(moment, Session::Server().Time()) - 20'000);
}

}

TEST_CASE("what is taken from a mission or the pass is asked for once and shown") {
    Session game({.player = serving::Sample::Week});
    // The open page is the first popup, so a count above 1 means that a reward is being shown.
    // Return is pressed until the page is alone again; the limit of 60 rounds turns a popup that
    // will not close into a failed check instead of an endless loop. In spite of all those keys
    // the call may have gone out once.
    const auto take = [&game](const char* button, const char* call) {
        game.Tap(button);
        game.WaitUntil([] { return Popup::OpenCount() > 1; });
        for (int second = 0; second < 60 && Popup::OpenCount() > 1; ++second) {
            game.Press(Key::Return);
            game.Advance(1);
        }
        CHECK(Popup::OpenCount() == 1);
        CHECK(Session::Server().Requests(call).size() == 1);
        CHECK(HoldingsInDispute() == "");
    };
    SUBCASE("mission") {
        MissionAssist::Open({});
        game.WaitFor("Take");
        CHECK_FALSE(game.Sees("Done"));
        take("Take", "Mission.getMissionReward");
        CHECK(game.Sees("Done"));
    }
    SUBCASE("event") {
        EventMissionAssist::Open(1, {});
        take("Take", "Mission.getMissionReward");
        CHECK(EventMissionControl::GetDisplayList(1).front()->IsTaken());
    }
    SUBCASE("pass") {
        StarPassAssist::Open({});
        take("TakeAll", "StarPass.getTierRewardAll");
        using enum STARPASS_REWARD_STATE_TYPE;
        CHECK(StarPassControl::DisplayData->GetRewardState(false, 1) == Complete);
        CHECK(StarPassControl::DisplayData->GetRewardState(true, 1) != Complete);  // it was never bought
        game.Press(Key::Return);
        CHECK(Session::Server().Requests("StarPass.getTierRewardAll").size() == 1);  // nothing waits: no main button
    }
}

TEST_CASE("points complete a tier at its very end, and never wrap round beyond the last") {
    const Session game({.player = serving::Sample::Week});
    StarPassState& pass = *StarPassControl::DisplayData;
    const int tier = pass.CurrentStarPassTier();
    // Stops one point short of the tier: with 100 needed and 30 in hand it adds 69. The single
    // point that follows returns the tier just completed, while CurrentStarPassTier() already
    // names the next.
    pass.AddTierPointLevel(pass.NextPoint() - pass.CurretnPoint() - 1);
    CHECK(pass.CurrentStarPassTier() == tier);
    CHECK(pass.AddTierPointLevel(1) == tier);
    CHECK(pass.CurrentStarPassTier() == tier + 1);
    // 40'000 is more than 16 signed bits hold and would wrap to -25'536. The experience has to
    // stop at 32'767 instead.
    pass.AddTierPointLevel(40'000);
    CHECK(pass.CurrentStarPassTier() == pass.PassMaxTier);
    CHECK(pass.GetCurrentExperience(true) == INT16_MAX);
}

TEST_CASE("a pass without its missions is not shown, and asked for again") {
    Session game({.player = serving::Sample::Week});
    // The mission list alone is refused. Its code must reach the caller, and the pass must stay
    // closed with a refresh still due.
    Session::Server().Next("StarPass.getMissionList", {.code = ResponseCode::NOT_EXISTS_MISSION});
    Answers<int> fetched;
    StarPassControl::GetStarPassState(fetched);
    CHECK(game.Await(fetched) == ResponseCode::NOT_EXISTS_MISSION);
    CHECK_FALSE(StarPassAssist::IsOpenStarPass());
    CHECK(StarPassAssist::IsRefreshStarPassInfo());
}

TEST_CASE("tiers cost the price that was shown") {
    Session game({.player = serving::Sample::Week});
    const int diamonds = UserControl::Diamond();
    StarPassAssist::Open({});
    game.Tap("BuyTiers");
    game.Tap("BtnNext");
    CHECK(game.TextOf("Ok/Base/Price") == "24");
    // Buying takes more than one Ok, as a question follows the first popup. The loop ends as soon
    // as the balance moves, so that no further Ok is tapped after the purchase.
    for (int step = 0; step < 4 && UserControl::Diamond() == diamonds; ++step) {
        game.Tap("Ok");
        game.Advance(2);
    }
    CHECK(UserControl::Diamond() == diamonds - 24);
    CHECK(HoldingsInDispute() == "");
    CHECK(Session::Server().Requests("StarPass.buyTier").size() == 1);
}

TEST_CASE("who lacks the diamonds for tiers is led to the store") {
    Session game({.player = serving::Sample::Week});
    UserControl::DecreaseDiamond(UserControl::Diamond());
    StarPassAssist::Open({});
    game.Tap("BuyTiers");
    game.Tap("Popup_StarPassTier_Buy/Ok");
    game.WaitFor("=Buy these tiers?");
    CHECK(game.WaitFor("Popup_Notice_2Btn/Ok/Face").Get<Image>()->sprite.value.Name() == "button-second");
    game.Tap("Popup_Notice_2Btn/Ok");
    game.WaitFor("=Not enough diamonds");
    game.Tap("Popup_Notice_1Btn/Close");
    game.Tap("Popup_Store/Close");
    game.WaitUntilGone("Popup_Store");
    CHECK_FALSE(game.Sees("Popup_StarPass"));
}

TEST_CASE("open missions begin anew at two o'clock, and a failing server is not pressed") {
    // Twenty-six hours from the start of today is two o'clock tomorrow.
    BeginShortlyBefore("today+26h");
    Session game({.player = serving::Sample::Week});
    MissionAssist::Open({});
    game.WaitFor("Take");
    const auto requests = [] { return Session::Server().Requests("Mission.getMissionList").size(); };
    const size_t before = requests();
    // Prepared after the page has loaded its missions, so the refusal meets the request made by
    // the reset.
    Session::Server().Next("Mission.getMissionList", {.code = -13002});
    game.WaitUntil([&] { return requests() > before; }, "the reset", 30);
    game.Advance(3);
    CHECK(requests() == before + 1);
    game.WaitUntilGone("Take");
    game.Advance(10);
    // The refused request was before + 1 and had no successor within three seconds; ten more
    // seconds bring exactly one.
    CHECK(requests() == before + 2);
    const DateTime end = MissionControl::GetEndTime(MissionControl::EVENT_TYPE::Weekly);
    // A week has 168 hours, so 170 is two o'clock on the first day of the next.
    CHECK(end == packing::Periods::WallClock(*packing::Periods::Moment("week+170h", Session::Server().Time())));
}

TEST_CASE("the open pass tells of a new day and goes on, and of its end and closes") {
    bool isOver = false;
    SUBCASE("a new day") { BeginShortlyBefore("today+1d"); }
    SUBCASE("its end") {
        isOver = true;
        BeginShortlyBefore("month+1M");
    }
    Session game({.player = serving::Sample::Week});
    Answers<StarPassEnd> ended;
    StarPassAssist::Open(ended);
    game.WaitFor("BuyTiers");
    game.WaitUntilGone("BuyTiers", 30);
    game.Tap("Ok");
    game.Advance(10);
    // A new day gives the caller no answer and the pass stays open; its end gives exactly one.
    CHECK(ended.Count() == int(isOver));
    CHECK(game.Sees("BuyTiers") != isOver);
    if (!isOver) CHECK(StarPassControl::GetMissionData(0)->size() == 3);
}

TEST_CASE("an event's mission leads from the banners to where it is done, and leaves no popup behind") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    game.Tap("Dock/Events");
    game.Tap("1/Item/Banner");
    game.Tap("=Backstage");
    game.Tap("Go");
    game.WaitUntil([] { return SceneControl::SceneId == SCENE_TYPE::SelectMusic; }, "the songs");
    CHECK_FALSE(EventManagementAssist::Instance());
    CHECK_FALSE(EventMissionAssist::Instance());
}

TEST_CASE("missions of several weeks that one deed completes are told as one, with their weeks") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    Json missions = Json::Array();
    // The first two share a title and are told in one line with both weeks; the third gets a line
    // of its own.
    for (const int code : {1303, 1103, 1302})  // the third has another title
        missions.Add(Json::Object({{"category", MISSION_CATEGORY_TYPE::StarPass_Weekly},
                                   {"status", MISSION_RESULT_TPYE::ActiveReward},
                                   {"code", code}}));
    const Json push = Json::Object({{"method", "updateMissionProgress"}, {"params", missions}});
    // The push rides on the answer to a call that has nothing to do with missions, so getClientIP
    // is sent merely to carry it.
    Session::Server().Next("Platform.getClientIP", {.pushes = "[" + push.ToString() + "]"});
    command::Platform::getClientIP({});
    game.WaitFor("=Normal and above (Week 1, 3)");
    game.WaitFor("=Card collector (Week 3)");
    CHECK_FALSE(game.Sees("Third"));
}

TEST_CASE("from the boxes of an event the player comes back to the banners") {
    Session game({.player = serving::Sample::Week});
    EventManagementAssist::Open({});
    game.Tap("0/Item/Banner");
    game.Tap("Popup_Collect_Event/Close");
    game.WaitUntilGone("Popup_Collect_Event");
    game.Advance(1);
    CHECK(game.Sees("0/Item/Banner"));
}

TEST_CASE("a pass without an end counts nothing down") {
    Session game({.player = serving::Sample::Week});
    // The ends are removed from the stored rows first; Open and GetStarPassState then build the
    // pass from them.
    for (const auto& row : Storage<int16_t, StarPassData>::Values()) row->timeEndAt.reset();
    StarPassControl::Open();
    Answers<int> fetched;
    StarPassControl::GetStarPassState(fetched);
    game.Await(fetched);
    StarPassAssist::Open({});
    game.WaitFor("BuyTiers");
    CHECK_FALSE(game.Sees("Ending/Time"));
    CHECK(game.TextOf("Season") == "");
}

TEST_CASE("at midnight the banners drop an event that has ended") {
    BeginShortlyBefore("week+7d");
    Session game({.player = serving::Sample::Week});
    EventManagementAssist::Open({});
    game.WaitFor("Banner");
    const size_t before = EventManagementControl::DisplayList.size();
    // Runs past midnight with the banners open, so the list has to drop the event without being
    // opened again.
    game.Advance(30);
    CHECK(EventManagementControl::DisplayList.size() == before - 1);
    CHECK(game.Sees("Banner"));
}

TEST_CASE("an event's pictures have words in the player's language, and one for all serves where they have none") {
    // The language is given when a session is built, hence a new one for each row. zh-TW has no
    // picture of its own and must get 2_ko, the one that serves for the rest.
    for (const auto& [language, banner] : {std::pair{"en", "2_en"}, {"ja", "2_ja"}, {"zh-TW", "2_ko"}}) {
        const Session game({.start = Session::Start::Tables, .language = language});
        const auto event = EventManagementControl::FindMission(1);
        CHECK(event->EventMainPath()->FilePath().ends_with(std::string(banner) + ".i.bytes"));
        CHECK(event->EventTailPath());
    }
}
