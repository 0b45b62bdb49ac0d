#include "features/events/MissionAssist.h"
#include "features/events/StarPassAssist.h"
#include "features/events/StarPassControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/RankingItem.h"
#include "features/leagues/weekly/LeagueAssist.h"
#include "features/leagues/weekly/LeagueRewardAssist.h"
#include "features/player/UserControl.h"
#include "tests/support/Engine.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("the first places of a group rise and the last ones fall") {
    using enum ZoneMark::Result;
    for (const auto& [place, zone] : {std::pair{0, Promo}, {2, Promo}, {3, Keep}, {14, Keep}, {15, Degrade}})
        CHECK(ZoneMark::Of(place, 20, 3, 5) == zone);
}

TEST_CASE("signing in brings the player's group, best first") {
    const Session game({.player = serving::Sample::Week});
    REQUIRE(LeagueControl::MyRanking);
    CHECK(LeagueControl::MyRanking->IsMe());
    CHECK(std::ranges::is_sorted(LeagueControl::RankingList, std::greater(), [](auto& row) { return row->Score; }));
}

TEST_CASE("the league, the missions and the pass answer once when they are left") {
    Session game({.player = serving::Sample::Week});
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
    game.Advance(1);
    CHECK(answers == 0);
    game.Press(Key::Escape);
    game.Advance(1);
    CHECK(answers == 1);
    CHECK(Popup::OpenCount() == 0);
}

TEST_CASE("a week without a reward only brings the new group") {
    Session game({.player = serving::Sample::Week});
    const DateTime end = LeagueControl::EndTime;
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
    LeagueRewardAssist::Open([&](bool) { ++answers; });
    for (int second = 0; second < 60 && answers == 0; ++second) {
        game.Advance(1);
        game.Press(game.Sees("Ok/Base/Price") ? Key::Escape : Key::Return);
    }
    CHECK(answers == 1);
    CHECK(LeagueControl::LeagueClass == before + 1);
    CHECK(UserControl::Diamond() > diamonds);
}

TEST_CASE("what is taken from a mission or the pass is asked for once and shown") {
    Session game({.player = serving::Sample::Week});
    const auto take = [&game](const char* button, const char* call) {
        game.Tap(button);
        game.WaitUntil([] { return Popup::OpenCount() > 1; });
        for (int second = 0; second < 60 && Popup::OpenCount() > 1; ++second) {
            game.Press(Key::Return);
            game.Advance(1);
        }
        CHECK(Popup::OpenCount() == 1);
        CHECK(Session::Server().Requests(call).size() == 1);
    };
    SUBCASE("mission") {
        MissionAssist::Open({});
        take("Take", "Mission.getMissionReward");
    }
    SUBCASE("pass") {
        StarPassAssist::Open({});
        take("TakeAll", "StarPass.getTierRewardAll");
    }
}

TEST_CASE("tiers cost the price that was shown") {
    Session game({.player = serving::Sample::Week});
    const int diamonds = UserControl::Diamond();
    StarPassAssist::Open({});
    game.Tap("BuyTiers");
    game.Tap("BtnNext");
    CHECK(game.TextOf("Ok/Base/Price") == "24");
    for (int step = 0; step < 4 && UserControl::Diamond() == diamonds; ++step) {
        game.Tap("Ok");
        game.Advance(2);
    }
    CHECK(UserControl::Diamond() == diamonds - 24);
    CHECK(Session::Server().Requests("StarPass.buyTier").size() == 1);
}
