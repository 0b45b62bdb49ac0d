/*
 * Buys, uses and gives away goods through the store's popups, and compares the player's holdings
 * before and after. Ordinary purchases go from a product's cell to the question, then to the
 * server, and back to the page; ReturnTo escapes from whatever comes in between. Refusals are
 * either queued at the server or brought about by changing the player's room for cards. The
 * remaining cases cover tickets, packages, the daily shop, single offers and gifts, which have
 * popups of their own.
 */
#include "tests/features/store/Shopping.h"

#include "data/TimeControl.h"
#include "features/cards/InventoryControl.h"
#include "features/events/AttendanceSystemControl.h"
#include "features/goods/store/HeadphoneStoreControl.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/goods/store/PopupStoreControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/store/StorePurchaseAssist.h"
#include "features/store/gifts/StoreSendAssist.h"
#include "features/store/offers/PopupListStoreAssist.h"
#include "features/store/offers/PopupListStorePopup.h"
#include "features/store/offers/PopupStoreAssist.h"
#include "orrery/base/text/Format.h"
#include "tests/features/goods/Shopper.h"
#include "tools/session/Holdings.h"

namespace kestrava {

TEST_CASE("each kind of product is paid and arrives") {
    using Count = int64_t (*)();
    // These lambdas capture nothing and so convert to plain function pointers. The table can hold
    // them, and each call reads the present amount instead of one saved when the table was made.
    const Count diamonds = [] { return int64_t(UserControl::Diamond()); }, points = [] {
        return int64_t(UserControl::RhythmPoint());
    }, coins = [] { return int64_t(UserControl::TolvanCoin()); };
    // Each row pairs what is paid with what arrives: at menu 3002, Product1 takes 15 diamonds and
    // brings 10 headphones.
    const struct {
        int menu;
        const char* cell;
        Count money;
        int price;
        Count goods;
        int gain;
    } cases[] = {
        {100, "Product2", diamonds, 40, points, 20'000},
        {2001, "Product13", points, 7200, [] { return int64_t(InventoryControl::CardMapCount()); }, 10},
        {3001, "Product1", diamonds, 20, points, 5000},
        {3002, "Product1", diamonds, 15, [] { return int64_t(UserControl::Headphone()); }, 10},
        {4000, "Product2", coins, 240, [] { return UserControl::FindSelectCardCount(PaymentCategory::SELECT_CARD, 1); },
         1},
        {4002, "Product21", diamonds, 30, [] { return int64_t(UserControl::ThemeChanger()); }, 1},
    };
    for (const auto& purchase : cases) {
        CAPTURE(purchase.menu);
        // Each row gets a session of its own, so one purchase cannot shift the amounts of the
        // next.
        Shopping game(purchase.menu);
        const int64_t money = purchase.money(), goods = purchase.goods();
        game.Buy(purchase.cell);
        game.ReturnTo();
        CHECK(purchase.money() == money - purchase.price);
        CHECK(purchase.goods() == goods + purchase.gain);
        CHECK(game.store->CurrentCode() == purchase.menu);
        CHECK(HoldingsInDispute() == "");
    }
}

TEST_CASE("a refusal is told, costs nothing, and leads to the page that helps") {
    // The server's code decides the page: after -6001 the store, opened at 2000, has to stand at
    // 3000, while -6007 and -6031 leave it where it was.
    const struct {
        int code, leadsTo;
    } cases[] = {{-6001, 3000}, {-6004, 3001}, {-6007, 2000}, {-6031, 2000}};
    for (const auto& refusal : cases) {
        CAPTURE(refusal.code);
        Shopping game(2000);
        const int diamonds = UserControl::Diamond();
        game.Server().Next("Store.buyCardPack", {.code = refusal.code});
        game.Buy("Product3");
        // ReturnTo ends each title with a semicolon, so one semicolon means that exactly one popup
        // was met on the way back.
        CHECK(std::ranges::count(game.ReturnTo(), ';') == 1);
        CHECK(game.store->CurrentCode() == refusal.leadsTo);
        CHECK(UserControl::Diamond() == diamonds);
    }
}

TEST_CASE("cards for which there is no room are not ordered, and room is sold") {
    Shopping game(2000, serving::Sample::Week);
    const int room = UserControl::CardInvenMaxCount();
    // Leaves nine free places, which is too few for this pack. The shortage has to be noticed
    // before the order, so no request may reach the server.
    UserControl::SetCardInvenMaxCount(InventoryControl::CardMapCount() + 9);
    game.Buy("Product3");
    game.ReturnTo();
    CHECK(game.Calls("Store.buyCardPack") == 0);
    // Everything below needs the page that sells room, so the case stops here if the store is
    // elsewhere.
    REQUIRE(game.store->Type() == StoreType::InvenExpand);

    // The true limit has to be back before room is bought, as the sums below start from it. One
    // purchase adds 20, and the page then offers the next step, from room + 20 to room + 40.
    UserControl::SetCardInvenMaxCount(room);
    game.Buy("CardSpace");
    game.ReturnTo();
    CHECK(UserControl::CardInvenMaxCount() == room + 20);
    CHECK(HoldingsInDispute() == "");
    CHECK(game.TextOf("CardSpace/Before") == std::to_string(room + 20));
    CHECK(game.TextOf("CardSpace/After") == std::to_string(room + 40));
}

TEST_CASE("a ticket's cards for which there is no room lead to where room is sold") {
    const struct {
        int menu;
        std::string cell, group;  // chosen before it is known how many cards come
    } cases[] = {{4000, "Product2", ""}, {4001, "Product12", "=Velvet Static"}};
    for (const auto& ticket : cases) {
        CAPTURE(ticket.menu);
        Shopping game(ticket.menu);
        // Without tickets the choice would be stopped by their shortage, before room is looked at.
        UserControl::AddSelectCardCount(PaymentCategory::SELECT_GROUP, 3, 5);
        UserControl::SetCardInvenMaxCount(0);
        game.Tap(ticket.cell + "/Use");
        if (!ticket.group.empty()) game.Tap(ticket.group);
        CHECK(game.ReturnTo() == "No space left;");
        CHECK(game.store->Type() == StoreType::InvenExpand);
    }
}

TEST_CASE("when a package's cards find no room, the player hears where they are") {
    Shopper game(serving::Sample::Week);
    // Fills the inventory up to three free places: with a limit of 100 and 40 cards held, 57 would
    // be received.
    game.Receive(Format("[[0, {0}]]", UserControl::CardInvenMaxCount() - InventoryControl::CardMapCount() - 3));
    Answers<int, bool> bought;
    StorePurchaseAssist::Open(StoreOrder::Of(RecommendStoreControl::Find(11)), bought);
    game.Tap("Popup_Store_Buy/Ok");
    game.Tap("Popup_Inventory_Full/Ok");
    CHECK(game.Await(bought) == std::tuple(1000, false));
}

TEST_CASE("the question shows both prices, survives its details, and Enter pays nothing") {
    Shopping game(4000);
    game.Tap("Product3/Buy");
    // The leading = searches for a shown text instead of an object's name. The minus is the
    // typographic sign, not a hyphen, and a hyphen would not match.
    game.WaitFor("=−800");
    CHECK(game.Sees("=−300"));
    game.Tap("Popup_Store_Buy/Info");
    // Names the question as the place to return to; with the default, ReturnTo would escape from
    // the question as well.
    game.ReturnTo("Popup_Store_Buy");
    // Enter must not count as consent. ReturnTo then leaves the question, and no purchase may have
    // been requested.
    game.Press(Key::Return);
    game.ReturnTo();
    CHECK(game.Calls("Store.buySpecialItem") == 0);
}

TEST_CASE("a package runs out at its limit, and a full gauge pays") {
    Shopping game(101);
    const int headphones = UserControl::Headphone();
    game.Tap("Next/Turn");
    // Product14 is bought twice, which uses up its limit. Product15 then adds enough to fill the
    // gauge.
    for (const char* cell : {"Product14", "Product14", "Product15"}) {
        game.Advance(0.5f);
        game.Buy(cell);
        game.ReturnTo();
    }
    CHECK(game.Sees("Product14/SoldOut"));
    CHECK_FALSE(game.Find("Product14/Buy")->Get<Button>()->interactable);
    // Each Product14 brings 60 headphones and Product15 brings 20, 140 in all.
    CHECK(UserControl::Headphone() == headphones + 2 * 60 + 20);
    // The three purchases add 60, 60 and 70 to the gauge, 190 in all. The reward takes 150 of it
    // and the remaining 40 are kept, not reset to zero.
    CHECK(PointRewardControl::CurrentPoint[1] == 60 + 60 + 70 - 150);
}

TEST_CASE("a ticket is kept when its choice is given up") {
    Shopping game(4000, serving::Sample::Week);
    game.Tap("Product1/Use");
    // At least one popup has to have been met, otherwise the unchanged count below would prove
    // nothing.
    CHECK_FALSE(game.ReturnTo().empty());
    CHECK(game.TextOf("Product1/Owned/Count") == "1");
}

TEST_CASE("a choice for which there are too few tickets is not begun, and another ticket is offered") {
    Shopping game(4000, serving::Sample::New);
    UserControl::SetCardInvenMaxCount(0);  // room would be of no use yet
    game.Tap("Product2/Use");
    CHECK(game.WaitFor("Popup_Notice_2Btn").Get<Popup>()->MessageString() == "Tickets needed: 1\nYour tickets: 0");
    // Agreeing leads to the question for another ticket, which ReturnTo then declines; its title
    // is therefore the only one collected.
    game.Tap("Popup_Notice_2Btn/Ok");
    game.WaitFor("Popup_Store_Buy");
    CHECK(game.ReturnTo() == "Buy this?;");
}

TEST_CASE("a signpost says where diamonds come from") {
    Shopping game(3000);
    game.Tap("Product2/Buy");
    // This product's Buy button leads to a notice with a single button, not to the question
    // whether to buy.
    CHECK(game.WaitFor("Popup_Notice_1Btn").Get<Popup>()->MessageString().ends_with("never sold for money."));
    game.ReturnTo();
}

TEST_CASE("the daily shop sells each offer up to its limit, and the lobby's offer can be waved away for the day") {
    Shopping game(0);
    const int headphones = UserControl::Headphone();
    game.Tap("DailyShop");
    // The limit is read before each purchase, so it shows 2 and then 1. The two purchases bring 30
    // headphones each.
    for (const char* left : {"Purchases left: 2", "Purchases left: 1"}) {
        game.WaitFor("Offer1");
        CHECK(game.TextOf("Offer1/Limit") == left);
        game.Buy("Offer1");
        game.ReturnTo("Popup_PopupListStore");
    }
    CHECK(UserControl::Headphone() == headphones + 60);
    CHECK_FALSE(game.Sees("Offer2"));
    // The button to hide the shop for today is missing when the shop is opened from the store;
    // opened with true, as below, it is there.
    CHECK_FALSE(game.Sees("HideToday"));
    game.ReturnTo();

    Answers<> done;
    PopupListStoreAssist::Open(done, true);
    game.Tap("HideToday");
    game.Await(done);
    // Once hidden for the day, the shop answers at once without being shown. Await took the first
    // answer, so the one counted belongs to this second call.
    PopupListStoreAssist::Open(done, true);
    CHECK(done.Count() == 1);
}

TEST_CASE("the daily shop drops what is sold out, steps back on another day, and can ask before it closes") {
    Session game({.player = serving::Sample::Week});
    Answers<> done;
    PopupListStoreAssist::Open(done, false);
    PopupListStorePopup& shop = *game.WaitFor("Popup_PopupListStore").Get<PopupListStorePopup>();
    // A copy, because the checks below change the list of offers that it was taken from.
    const auto first = shop.GetParam<PopupListStorePopup::Params>().itemParam.front();
    // The number given is what is left of that offer, and it appears in the offer's text. With 7
    // left all three offers stay; with 0 the first is dropped and two remain.
    CHECK(shop.SoldOutCheck(first, 7) == 3);
    CHECK(game.TextOf("Offer0/Limit") == "Purchases left: 7");
    CHECK(shop.SoldOutCheck(first, 0) == 2);

    // The row with a changed day has to come last, since the shop then steps back and its offers
    // are no longer seen.
    for (const auto& [daysAgo, isChanged] : {std::pair{0, false}, {25, false}, {1, true}}) {
        AttendanceSystemControl::LastOpenTime = TimeControl::CurrentTime().AddDays(-daysAgo);
        CHECK(PopupStoreAssist::DayChangedCheck(shop) == isChanged);
        CHECK(game.Sees("Offer0") != isChanged);
    }

    // Cancel brings the stepped-back shop into view again, while Ok ends the visit and delivers
    // the answer.
    PopupListStoreAssist::OpenWarningPopup(shop);
    game.Tap("Cancel");
    game.WaitFor("Offer0");
    PopupListStoreAssist::OpenWarningPopup(shop);
    game.Tap("Popup_PopupStore_Warning/Ok");
    game.Await(done);
}

TEST_CASE("a daily shop without offers says so, unless it has come by itself") {
    Session game({.player = serving::Sample::Week});
    // Both calls to Open get this answer, in which nothing is left to buy. The first, which has
    // come by itself, ends silently; the second has to say so.
    game.Server().Next("Store.isAvailablePopupStore", {.result = R"({"1":0,"2":0,"3":0})", .times = 2});
    Answers<> done;
    PopupListStoreAssist::Open(done, true);
    game.Await(done);
    PopupListStoreAssist::Open(done, false);
    game.WaitFor("=All bought for today");
    game.Tap("Ok");
    game.Await(done);
}

TEST_CASE("a single offer is left only after a question, and then counts as shown") {
    Session game({.player = serving::Sample::Week});
    PopupStoreControl::Open();
    PopupStoreControl::Increase(PrintSight::LOBBY, ActionType::ENTRY);
    Answers<> done;
    // Meant for the first Open only. It ends without showing the offer, and the second Open gets
    // the server's ordinary answer.
    game.Server().Next("Store.isAvailablePopupStore", {.result = R"({"1":0})"});
    PopupStoreAssist::Open(done);
    game.Await(done);  // it is sold out

    PopupStoreAssist::Open(done);
    game.WaitFor("Popup_PopupStore");
    game.Advance(1);
    game.Press(Key::Escape);
    // The first tap works only if Escape has left the offer open. Close asks, Cancel returns to
    // the offer, and only the second question is answered with Ok.
    for (const char* control :
         {"Popup_PopupStore/Close", "Cancel", "Popup_PopupStore/Close", "Popup_PopupStore_Warning/Ok"})
        game.Tap(control);
    game.Await(done);
    CHECK(PopupStoreControl::Find(1)->DayCount() == 1);

    // Takes back the showing counted above, so that the offer can come once more on the same day.
    PopupStoreControl::Find(1)->SetDayCount(0);
    PopupStoreControl::Increase(PrintSight::LOBBY, ActionType::ENTRY);
    PopupStoreAssist::Open(done);
    game.Tap("HideToday");
    game.Await(done);
    CHECK(PopupListStoreControl::SameTodayCheck());  // nor does the daily shop come by itself
}

TEST_CASE("a gift goes to the player whose name was typed last") {
    Session game({.player = serving::Sample::Rich});
    const Ptr<HeadphoneStoreEntry> row = HeadphoneStoreControl::Find(1);
    const int diamonds = UserControl::Diamond();
    Answers<bool> isShortage;
    StoreSendAssist::Open({StoreGift::TYPE::Headphone, nullptr, row->Code(), row->Price(), row->Quantity()},
                          isShortage);
    game.WaitFor("=Headphones ×" + std::to_string(row->Quantity()));
    // Selects all of the field's text before typing, so that a name written earlier is replaced
    // and not extended.
    const auto write = [&](const char* field, const std::string& text) {
        game.Tap(field);
        game.Shortcut('a');
        game.Type(text);
    };
    // The space makes this name unacceptable and keeps Ok disabled. The greeting is not the
    // obstacle: it stays as it is and is sent later.
    write("Nickname", "a b");
    write("Greeting", "For you, Loser");
    CHECK_FALSE(game.Find("Ok")->Get<Button>()->interactable);

    // Two other players are needed, so that a recipient remembered from the first confirmation
    // would show up as the wrong one.
    const auto first = game.Server().CredentialsOf(serving::Sample::New),
               second = game.Server().CredentialsOf(serving::Sample::Week);
    write("Nickname", first.nickname);
    game.Tap("Ok");
    game.WaitFor("Confirm");
    game.Frames(2);
    game.Press(Key::Escape);  // a step back
    write("Nickname", second.nickname);
    game.Tap("Ok");
    game.WaitFor("Confirm");
    game.Tap("Ok");
    game.WaitFor("Result");
    CHECK(game.TextOf("Sent").ends_with(second.nickname));
    // The last request is inspected because the shown name alone would not prove who receives the
    // gift. It has to carry the second player's ID, and the greeting with its five-letter insult
    // replaced by five asterisks.
    const std::string sent = game.Server().Requests("Store.buyHeadphone").back().params;
    CHECK(sent.find(std::to_string(second.objectID)) != std::string::npos);
    CHECK(sent.find("For you, *****") != std::string::npos);
    CHECK(UserControl::Diamond() == diamonds - row->Price());
    game.Tap("Ok");
    CHECK(game.Await(isShortage) == false);
}

}
