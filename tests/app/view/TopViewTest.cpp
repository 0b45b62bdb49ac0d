/*
 * Runs a whole session of the game and checks the bar at the top: its amounts, the scenes it is
 * seen in, its menu, its mark of new messages and its lock on the screen. WithBar enters a scene
 * by hand, setting the scene id and telling the control. The amounts and the download flag are
 * static state outside the bar, which takes them up at the latest when a scene that shows it is
 * entered.
 */
#include "tests/app/view/Support.h"

#include "app/frame/SceneControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/TopViewControl.h"
#include "client/commands/Platform.h"
#include "data/AssetControl.h"
#include "features/player/UserControl.h"
#include "tests/support/Pixels.h"
#include "wiring/TopView.h"

namespace kestrava {

namespace {

struct WithBar : Session {
    WithBar() : Session({.player = serving::Sample::Week}) { Enter(SCENE_TYPE::Inventory); }

    void Enter(SCENE_TYPE scene) {
        SceneControl::SceneId = scene;
        control.UpdateScene(scene);
    }

    // Bound after the Session base has been built and before the constructor's body calls Enter,
    // which needs it.
    TopViewControl& control = *TopViewControl::Instance();
};

}

TEST_CASE("the bar shows what the player has, and catches up when it comes back") {
    WithBar game;
    game.Enter(SCENE_TYPE::Result);
    CHECK(game.TextOf("Info/NickName") == UserControl::Nickname());
    game.Enter(SCENE_TYPE::Inventory);
    UserControl::SetPaidDiamond(12'345'678);
    UserControl::SetPaidTolvanCoin(1000);
    UserControl::SetFreeTolvanCoin(234);
    UserControl::SetPaidHeadphone(0);
    UserControl::SetFreeHeadphone(700);
    // 12,345,678 is more than the counter shows, so it stops at 9,999,999. Paid and free coins are
    // added: 1000 + 234.
    CHECK(game.TextOf("Diamond") == "9,999,999");
    CHECK(game.TextOf("TolvanCoin") == "1,234");
    CHECK(game.TextOf("Headphone").starts_with("700\n"));
    CHECK((game.Sees("Headphone/Full") && !game.Sees("Headphone/Note")));

    game.Enter(SCENE_TYPE::CardBook);
    UserControl::SetPaidDiamond(0);
    UserControl::SetFreeDiamond(1200);
    UserControl::SetFreeHeadphone(2);
    // While the bar is away its text is not brought up to date: the player now has 1,200, and the
    // old amount stays until the bar is back.
    CHECK(game.control.GetView()->diamond->text.value == "9,999,999");
    game.Enter(SCENE_TYPE::Inventory);
    CHECK(game.TextOf("Diamond") == "1,200");
    // The time left is passed as a DateTime counted from the default one, here 4 minutes and 5
    // seconds.
    game.control.GetView()->RefreshRemainingTime(DateTime() + TimeSpan(0, 4, 5));
    CHECK(game.TextOf("Headphone/Note") == "04:05");
}

TEST_CASE("each scene has its bar") {
    struct Case {
        SCENE_TYPE scene;
        bool isDownloaded, bar, buttons;
    };
    WithBar game;
    // One game goes through the rows in turn, so a row also checks that what the one before it
    // showed is taken away. The lobby has its bar only when the download is complete.
    for (const Case& one : {Case{SCENE_TYPE::Title, true, false, false},
                            {SCENE_TYPE::Result, true, true, false},
                            {SCENE_TYPE::Lobby, false, false, false},
                            {SCENE_TYPE::Lobby, true, true, true},
                            {SCENE_TYPE::Ingame, true, false, false},
                            {SCENE_TYPE::SelectMusicStar, true, true, true}}) {
        CAPTURE(NameOf(one.scene));
        AssetControl::IsResourceDownloadComplete = one.isDownloaded;
        game.Enter(one.scene);
        CHECK(game.Sees("Diamond") == one.bar);
        CHECK(game.Sees("Right/More") == one.buttons);
        CHECK(game.Sees("Right/Message") == one.buttons);
    }
}

TEST_CASE("on a screen of another shape the bar stays with the design") {
    WithBar game;
    game.Frames(1);
    const Box usual = Rect::Of(game.WaitFor("Right/More")).WorldBounds();
    for (const auto& [width, height] : {std::pair{1136, 852}, {1420, 640}}) {
        const ScreenOfSize size(width, height);
        game.Frames(1);
        CHECK(Rect::Of(game.WaitFor("Right/More")).WorldBounds() == usual);
    }
}

TEST_CASE("the menu closes for an entry, a touch beside it or Escape, and on the result screen no button acts") {
    WithBar game;
    game.Tap("Right/More");
    game.TapAt({200, 400});
    CHECK_FALSE(game.Sees("Menu"));
    game.Tap("Right/More");
    game.Press(Key::Escape);
    CHECK_FALSE(game.Sees("Menu"));
    // Escape is used up by the menu: the same press must not open a popup as well.
    CHECK_FALSE(Popup::Focused());
    game.Tap("Right/More");
    game.Tap("Menu/Settings");
    CHECK_FALSE(game.Sees("Menu"));
    game.WaitFor("Popup_Setting");

    // The settings must be gone first, or they would count as the focused popup below.
    Popup::CloseAll(true);
    game.Enter(SCENE_TYPE::Result);
    game.Tap("Diamond");
    CHECK_FALSE((LoadingIndicator::IsActive() || Popup::Focused()));
}

TEST_CASE("the mark of the messages goes when the player has looked, and comes back with the next one") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::New});
    int refreshes = 0;
    MainBus::Add(BusKey::EventRefresh, [&] { ++refreshes; });
    // The first mark belongs to the new player, the second comes from the push that the next
    // answer of the server carries. Each look announces one refresh.
    for (int look = 1; look <= 2; ++look) {
        CHECK(game.Sees("Message/New"));
        game.Tap("Right/Message");
        game.Tap("Popup_Message_List/Close");
        game.Advance(1);
        CHECK_FALSE(game.Sees("Message/New"));
        CHECK(refreshes == look);
        Session::Server().Next("Platform.getClientIP", {.pushes = R"([{"method":"sendCardPackInPostBox"}])"});
        command::Platform::getClientIP({});
        game.Advance(1);
    }
}

TEST_CASE("spending headphones locks the screen until both clips have ended") {
    WithBar game;
    bool done = false;
    game.control.PlayConsumeTicket(105'000, 1, [&] { done = true; });
    game.Advance(0.6f);
    CHECK((!done && game.control.IsScreenLocked()));
    // 105,000 is cut to 99,999 before the one is taken off; the other way round 99,999 would be
    // shown.
    CHECK(game.TextOf("Headphone").starts_with("99,998\n"));
    CHECK(game.TextOf("Minus") == "-1");

    LoadingIndicator::Active();
    game.Advance(0.3f);
    // The clips are over, but a loading that began meanwhile keeps the lock until it is complete.
    CHECK((done && game.control.IsScreenLocked()));
    LoadingIndicator::Complete();
    game.Frames(2);
    CHECK_FALSE(game.control.IsScreenLocked());
}

}
