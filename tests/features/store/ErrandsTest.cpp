/*
 * Runs the store's less usual errands: offers that return or end at midnight, tickets and gauges
 * that turn into cards, previews, filters, and a purchase by keys alone. The pattern is to open
 * the store at a page, note a count, buy or use something, close the popups and compare. For the
 * cases about midnight the server's clock is set before the session begins, and the session then
 * lives through the change of day. Purchases are counted by the calls that reached the server,
 * which shows that nothing was bought twice or by mistake.
 */
#include "tests/features/store/Shopping.h"

#include "app/frame/SceneControl.h"
#include "data/AssetSounds.h"
#include "data/TimeControl.h"
#include "features/cards/InventoryControl.h"
#include "features/goods/store/PointRewardControl.h"
#include "native/BgmPlayer.h"
#include "orrery/canvas/controls/KeyReach.h"

namespace kestrava {

namespace {

/// Sets the server's clock so that the next session begins half a minute before that day of the tests' week ends.
void BeginBeforeMidnight(int daysLater) {
    // The tests' time lies 12 hours before a midnight. For daysLater = 0 this adds 12 hours less
    // 30 seconds, and for 4 it adds 12 + 96 = 108 hours less 30 seconds.
    constexpr int64_t hour = 3'600'000;
    Session::Server().SetTime(serving::LocalServer::testTime + (12 + 24 * daysLater) * hour - 30'000);
}

void PassMidnight(Session& game) {
    // Compares the day of the month instead of waiting a fixed time, so it holds at the end of a
    // month too. The limit of 40 leaves room beyond the half minute that BeginBeforeMidnight sets.
    const int today = TimeControl::CurrentDayOfMonth();
    game.WaitUntil([&] { return TimeControl::CurrentDayOfMonth() != today; }, "midnight", 40);
    game.Advance(1);
}

}

TEST_CASE("at midnight the offers of a day can be had again") {
    BeginBeforeMidnight(0);
    Shopping game(101);
    game.Buy("Product13");
    game.ReturnTo();
    // The offer must be used up first, or finding it for sale after midnight would show nothing.
    REQUIRE(game.Sees("Product13/SoldOut"));

    SUBCASE("on the shelf") {
        PassMidnight(game);
        CHECK(game.Find("Product13/Buy")->Get<Button>()->interactable);
    }
    SUBCASE("in the daily shop") {
        game.Tap("DailyShop");
        game.Buy("Offer2");
        game.ReturnTo("Popup_PopupListStore");
        // The bought offer is gone from the list until the day changes.
        REQUIRE_FALSE(game.Sees("Offer2"));
        PassMidnight(game);
        CHECK(game.Sees("Offer2"));
    }
    SUBCASE("in the player's own store") {
        game.store->SetState(StoreType::MyStore);
        game.ReturnTo();
        // The identity of the first item shows whether the goods were really replaced; their
        // number would not.
        const int64_t first = game.store->myStoreView->items.at(0).GetParam<MyStoreItem::Param>().objectID;
        PassMidnight(game);
        CHECK(game.ReturnTo() == "New items;");
        CHECK(game.store->myStoreView->items.at(0).GetParam<MyStoreItem::Param>().objectID != first);
    }
}

TEST_CASE("a page whose offers all end gives way to the first page") {
    // Four days on, the midnight ahead is the one at which the offers of page 101 end.
    BeginBeforeMidnight(4);
    Shopping game(101);
    game.WaitUntil([&] { return game.store->CurrentCode() == 0; }, "the first page", 30);
    game.Tap("Tab1/Head");
    game.Advance(0.3f);
    // The page must have left the menu as well, not just the view.
    CHECK_FALSE(game.Sees("Tab1/101"));
}

TEST_CASE("a ticket is turned into a card, at once or later") {
    Shopping game(4000);
    const int cards = InventoryControl::CardMapCount();
    // Counts what is expected in the end: using a ticket from the stock takes one away, while one
    // that is bought and used at once leaves the number as it was.
    int64_t left = UserControl::FindSelectCardCount(PaymentCategory::SELECT_CARD, 1);
    SUBCASE("later") {
        game.Tap("Product2/Use");
        --left;
    }
    SUBCASE("at once") {
        game.Buy("Product2");
        game.WaitFor("Popup_Reward/Use");
        game.Advance(1);  // it takes no click while the goods arrive
        CHECK(game.TextOf("Popup_Reward/Prize/Name") == "Grade S card ticket");  // as in the store
        game.Tap("Popup_Reward/Use");
    }
    // Both ways lead to the same choice, so the rest is shared: one card more, and the count on
    // the shelf up to date.
    CHECK(game.WaitFor("Popup_ChangeGroup").Get<Popup>()->TitleString() == "Ticket");
    for (const char* control : {"=Velvet Static", "Cards/1/Touch", "Popup_SelectCard_Detail/Ok"}) game.Tap(control);
    game.ReturnTo();
    CHECK(InventoryControl::CardMapCount() == cards + 1);
    CHECK(game.TextOf("Product2/Owned/Count") == std::to_string(left));
}

TEST_CASE("tickets of which a choice takes several are offered for use once there are enough") {
    Shopping game(4001);
    const int cards = InventoryControl::CardMapCount();
    // One choice takes 5 tickets. The loop buys the first 4, after each of which no use may be
    // offered; the fifth purchase, below, brings the button.
    for (int tickets = 1; tickets < 5; ++tickets) {
        game.Buy("Product11");
        game.WaitFor("Popup_Reward/Ok");
        CHECK_FALSE(game.Sees("Popup_Reward/Use"));
        game.ReturnTo();
    }
    game.Buy("Product11");
    game.WaitFor("Popup_Reward/Use");
    game.Advance(1);
    for (const char* control : {"Popup_Reward/Use", "=Velvet Static", "Popup_Ticket/Ok"}) game.Tap(control);
    game.ReturnTo();
    CHECK(InventoryControl::CardMapCount() == cards + 1);
}

TEST_CASE("a full gauge lets the player choose a card, or keeps the choice among the messages") {
    Shopping game(101);
    const int cards = InventoryControl::CardMapCount();
    // Two purchases fill the gauge to 230 + 230 = 460, short of the 500 it takes. The next one
    // adds 75, and at 535 the popup comes.
    for (const char* cell : {"Product11", "Product11"}) {
        game.Buy(cell);
        game.ReturnTo();
    }
    game.Buy("Product12");
    game.ReturnTo("Popup_PointReward");
    int chosen = 0;
    SUBCASE("now") {
        game.Tap("Themes/0/Cards/1");
        game.Tap("Picked/Use");
        chosen = 1;
    }
    SUBCASE("later") { game.Tap("Later"); }
    game.ReturnTo();
    // The purchases bring 20 cards themselves, and one more comes if it was chosen now.
    CHECK(InventoryControl::CardMapCount() == cards + 20 + chosen);
    // The reward is claimed in both subcases, even when the choice is put off.
    CHECK(game.Calls("Store.getPointReward") == 1);
    // What exceeds the gauge is kept: 535 - 500 = 35.
    CHECK(PointRewardControl::CurrentPoint[2] == 230 + 230 + 75 - 500);
}

TEST_CASE("a theme changer is used among the cards, where the store's music does not follow") {
    Shopping game(4002, serving::Sample::Rich, Session::Start::Lobby);
    game.Tap("Product21/Use");
    // Using the item closes the store, and the scene is looked at after that has finished.
    game.Await(game.closed);
    game.Advance(1);
    CHECK(SceneControl::SceneId == SCENE_TYPE::Inventory);
    CHECK_FALSE(LoadingIndicator::IsActive());
    // The closing store must not bring its own music back over that of the cards.
    CHECK_FALSE(BgmPlayer::IsPlaying(AssetSounds::BGM_SHOP));
    CHECK(BgmPlayer::IsPlaying(AssetSounds::BGM_INVENTORY));
}

TEST_CASE("a pack's preview leads to its purchase, or back") {
    Shopping game(2000);
    game.Tap("Product3/Info");
    game.WaitFor("Popup_CardPack_Preview");
    // The first look is closed without buying. The single call counted at the end belongs to the
    // second.
    game.ReturnTo();
    for (const char* control : {"Product3/Info", "Popup_CardPack_Preview/Ok", "Popup_Store_Buy/Ok"}) game.Tap(control);
    game.ReturnTo();
    CHECK(game.Calls("Store.buyCardPack") == 1);
}

TEST_CASE("the page of drop rates tells the server's own chances") {
    Shopping game(2000);
    game.Tap("DropRates");
    game.WaitFor("Blocks/Title");
    const std::string page = game.TextOf("Blocks");
    CHECK(page.find("Grade R: 0.5%") != page.npos);
    // A brace left over would be a placeholder that was not filled in.
    CHECK(page.find('{') == page.npos);
    game.Tap("ClosePage");
    game.ReturnTo();
}

TEST_CASE("backdrops and artist packs are narrowed down to one group") {
    for (const auto& [menu, page] : {std::pair{7000, "Backdrops"}, {8000, "ArtistPacks"}}) {
        CAPTURE(menu);
        Shopping game(menu);
        const std::string list = std::string(page) + "/List", all = game.TextOf(list);
        game.Tap("ChooseGroup");
        game.Tap("=Velvet Static");
        game.ReturnTo();
        CHECK(game.TextOf("Filter/Group/Name") == "Velvet Static");
        const std::string some = game.TextOf(list);
        // Fewer entries make a shorter text, so the group must have left something out.
        CHECK(some.size() < all.size());
        game.Tap("ChooseGroup");
        game.WaitFor("Popup_ChangeGroup");
        // Closes the choice without picking a group, which must leave the earlier one in force.
        game.ReturnTo();
        CHECK(game.TextOf(list) == some);
    }
}

TEST_CASE("a backdrop that the pass hands out leads there, and the store ends") {
    Shopping game(7002, serving::Sample::Week, Session::Start::Lobby);
    game.Tap("Backdrops/0/Left");
    game.Tap("Action");
    game.WaitFor("Popup_StarPass");
    // The store has to end by itself once the pass is open; nothing here closes it.
    game.Await(game.closed);
    game.Advance(0.5f);
    game.Press(Key::Escape);
    game.Advance(0.5f);
    // With the pass closed by Esc, no popup may be left underneath to take the focus.
    CHECK_FALSE(Popup::Focused());
}

TEST_CASE("a purchase is made by keys alone, and the focus stays on the shelf") {
    Shopping game(0);
    // Asks before each press, so no key is sent if the goal is already reached. The limit of 40
    // turns a focus that goes round in circles into a failure instead of an endless loop.
    const auto pressUntil = [&](Key key, const Delegate<bool()>& condition) {
        for (int keys = 0; keys < 40 && !(Events::Selected() && condition()); ++keys) game.Press(key);
        REQUIRE(condition());
    };
    for (const auto& [control, arrow] : {std::pair{"Tab3/Head", Key::Down},
                                         {"Tab3/3002/Toggle", Key::Down},
                                         {"Product2/Buy", Key::Right},
                                         {"Popup_Store_Buy/Ok", Key::Tab}}) {
        CAPTURE(std::string(control));
        game.WaitFor(control);
        const auto list = [&](const Ref<GameObject>& object) { return KeyReach::ListAround(*object); };
        // Tab goes from one list to the next, and the arrow then moves within the list. That is
        // why the control's list is sought first and the control itself afterwards.
        pressUntil(Key::Tab, [&] { return list(Events::Selected()) == list(game.Find(control)); });
        pressUntil(arrow, [&] { return Events::Selected() == game.Find(control); });
        game.Press(Key::Return);
        game.Advance(0.4f);
    }
    game.ReturnTo();
    CHECK(game.Calls("Store.buyHeadphone") == 1);
    // The popup had the focus in between, and it must go back to the button from which the
    // purchase began.
    CHECK(Events::Selected() == game.Find("Product2/Buy"));
}

}
