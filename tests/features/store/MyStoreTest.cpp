/*
 * Plays through the player's own store at menu 6000 by tapping the interface, and checks each step
 * against the store's live state. The tests buy the offers one by one, deal them anew until that
 * is refused, and let them expire while they are on screen. Waiting and clearing of popups is left
 * to ReturnTo, whose collected titles show what the player was told.
 */
#include "tests/features/store/Shopping.h"

#include "data/TimeControl.h"
#include "features/goods/store/MyStoreControl.h"

namespace kestrava {

namespace {

// Reads whatever the view holds at the moment of the call, so it has to be called again once the
// offers have been dealt anew.
const MyStoreItem::Param& OfferAt(Shopping& game, size_t index) {
    return game.store->myStoreView->items.at(index).GetParam<MyStoreItem::Param>();
}

}

TEST_CASE("every offer of the player's own store is bought once") {
    Shopping game(6000);
    game.ReturnTo();
    REQUIRE(game.store->myStoreView->items.size() == 6);
    for (size_t index = 0; index < 6; ++index) {
        const std::string cell = "Offers/" + std::to_string(index);
        const Payment price = OfferAt(game, index).payments.front();
        const bool isBox = OfferAt(game, index).item_type == MYSTORE_GOODS_TYPE::RandomBox;
        const int before = Checkout::Balance(price.type);
        game.Buy(cell);
        game.WaitFor("Popup_Notice_1Btn");
        CHECK(Checkout::Balance(price.type) == before - price.price);
        game.Tap("Ok");
        // A random box shows its opening after the notice, and that has to be tapped away.
        if (isBox) game.Tap("Popup_MyShop_Open/Touch");
        game.ReturnTo();
        CHECK(game.Sees(cell + "/SoldOut"));
    }
}

TEST_CASE("the offers are dealt again for nothing, then for a price, and then no more") {
    Shopping game(6000);
    game.ReturnTo();
    const int points = UserControl::RhythmPoint(), diamonds = UserControl::Diamond();
    CHECK(game.TextOf("PaidRefresh") == "Free");
    // All five deals together cost 7000 points and 30 diamonds, the free first one included; the
    // sixth is refused.
    for (int reset = 0; reset < 5; ++reset) {
        const int64_t first = OfferAt(game, 0).objectID;
        game.Tap("PaidRefresh");
        game.Tap("Popup_Notice_2Btn/Ok");
        game.ReturnTo();
        CHECK(OfferAt(game, 0).objectID != first);
    }
    CHECK(UserControl::RhythmPoint() == points - 7000);
    CHECK(UserControl::Diamond() == diamonds - 30);
    game.Tap("PaidRefresh");
    CHECK(game.ReturnTo() == "No refreshes left;");
}

TEST_CASE("offers that change under the player's eyes are told, and never bought") {
    Shopping game(6000);
    game.ReturnTo();
    // Left empty on purpose: doctest runs the case once for each subcase, and this run stays on
    // the page.
    SUBCASE("on the page") {}
    SUBCASE("during the question") { game.Tap("Offers/0/Buy"); }
    // Makes the offers due at once, so that the next second already finds them outdated.
    MyStoreInfoControl::RefreshTime = TimeControl::CurrentTime();
    game.Advance(1);
    if (game.Sees("Popup_Store_Buy")) game.Tap("Popup_Store_Buy/Ok");
    CHECK(game.ReturnTo() == "New items;");
    CHECK(game.Calls("Store.buyMyStore") == 0);
    CHECK(MyStoreInfoControl::RefreshTime > TimeControl::CurrentTime());
}

}
