/*
 * Drives the card inventory as a player would: opens the scene, taps controls by name or by place,
 * waits for what has to appear, then compares the screen, InventoryControl and the requests the
 * server has seen. All but the newcomer's case begin with Browsing, whose helpers pick cards and
 * wait out the loading. A refusal is prepared with Server().Next before the tap that sends the
 * call, or it would come too late. InventoryControl, CardListing and SceneControl are static, so a
 * case reads the state that the scene works on.
 */
#include "features/cards/inventory/InventoryScene.h"
#include "app/frame/SceneControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "features/cards/enhance/CardIntensifyPopup.h"
#include "features/cards/inventory/SellAssist.h"
#include "features/player/UserControl.h"
#include "features/services/HelpAssist.h"
#include "orrery/base/text/Format.h"
#include "orrery/canvas/controls/Toggle.h"
#include "tools/session/Holdings.h"
#include "tools/session/Session.h"
#include "world/schema/ResponseCode.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

/// The rich player in the inventory, with the newest cards first: the two that make one of the next grade.
struct Browsing : Session {
    // The help and the sort type are set before the scene opens, so that it finds both from the
    // start. The wait for Seats keeps a case from going on before the page is there.
    Browsing() : Session({.player = serving::Sample::Rich}) {
        HelpAssist::SetCompleted(HelpControl::STATE::Card, true);
        CardListing::SetSortType(CardListing::SORT_TYPE::Newest);
        SceneControl::OpenScene(SCENE_TYPE::Inventory);
        WaitFor("Seats");
    }

    const InventoryScene& Inventory() { return dynamic_cast<InventoryScene&>(*SceneControl::SceneInstance()); }
    // The card is read before the tap, so the pointer names what stood at that place when it was
    // touched, whatever the tap does to the list. An index beyond the displayed list throws from
    // at().
    Ptr<CardItem> Choose(int index) {
        const Ptr<CardItem> card = Inventory().DisplayCardList().at(size_t(index));
        Tap(Format("Cards/List/Line/{0}", index));
        return card;
    }
    // The tenth of a second comes first because a request just sent may not have raised the
    // indicator yet; the wait could then end before the loading has begun.
    void Settle() {
        Advance(0.1f);
        WaitUntil([] { return !LoadingIndicator::IsActive(); });
    }
    void ConfirmResult() {
        WaitFor("Result/Values");
        Advance(1);
        Tap("Ok");
    }
};

}

TEST_CASE("a card is put into its seat, and a seat that is refused stays as it was") {
    Browsing game;
    // Both cards are fetched before anything moves. The chosen card's artist code finds the card
    // it will push out, so the sample must have one in that seat.
    const Ptr<CardItem> card = game.Choose(0), before = InventoryControl::GetEquippedCard(card->Card->ArtistCode());
    game.Tap("Change");
    // The prepared answer serves for one call: this Equip is refused, the next one goes through.
    game.Server().Next("CardInventory.equip", {.code = -7002});
    game.Tap("Candidate/Equip");
    game.WaitFor("=Deck is full");
    game.Press(Key::Return);
    CHECK(before->IsEquip());

    game.Tap("Candidate/Equip");
    game.WaitFor("=Unequip");
    // Both flags must have changed, or two cards would share the seat. The inner parentheses are
    // needed because doctest does not take apart an expression with && in it.
    CHECK((card->IsEquip() && !before->IsEquip()));
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("a deck is emptied, filled again, and given a theme") {
    Browsing game;
    const auto deck = [] { return InventoryControl::FindToGroupItem(InventoryControl::SelectedGroupCode()); };
    const int16_t first = InventoryControl::SelectedGroupCode();
    game.Tap("Groups/Next");
    game.WaitUntil([&] { return InventoryControl::SelectedGroupCode() != first; });
    game.Tap("Deck/Unequip");
    game.Tap("Ok");
    game.WaitFor("=No grade yet");
    game.Tap("Deck/Auto");
    game.Tap("Ok");
    game.WaitUntil([&] { return deck()->GradeCode == int(CardGrade::R); });
    const int16_t theme = deck()->ThemeCode;

    game.Tap("Deck/Themes");
    game.Tap("Themes/0/Equip");
    game.WaitUntilGone("Popup_Theme_Select");
    CHECK(deck()->ThemeCode != theme);
    CHECK(deck()->ThemeLevel == 3);
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("a grade up is sent once, however the player hammers the keys") {
    Browsing game;
    const Ptr<CardItem> card = game.Choose(0);
    game.Tap("Actions/Enhance");
    game.Tap("Recommend");
    game.Tap("Enhancing/Start");
    auto& popup = *game.WaitFor("Popup_Card_Intensify").Get<CardIntensifyPopup>();
    game.Tap("Try");
    // Calls the handler directly, past the button, as a second try right after the first; Escape
    // and Return follow. One upgrade request in all may come of it.
    popup.OnTry();
    game.Press(Key::Escape);
    game.Press(Key::Return);
    game.ConfirmResult();
    game.WaitFor("Actions");
    CHECK(game.Server().Requests("CardInventory.upgrade").size() == 1);
    CHECK(std::pair(card->Grade(), card->Level()) == std::pair(CardGrade::S, 1));
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("who lacks the points to enhance is led to where they are sold") {
    Browsing game;
    UserControl::DecreaseRhythmPoint(UserControl::RhythmPoint());
    game.Choose(0);
    game.Tap("Actions/Enhance");
    game.Tap("Recommend");
    const auto look = [&] { return game.WaitFor("Enhancing/Start/Face").Get<Image>()->sprite.value.Name(); };
    CHECK(look() == "button-second");
    game.Tap("Enhancing/Start");
    game.WaitFor("=Not enough rhythm points");
    game.Tap("Popup_Notice_1Btn/Close");
    game.WaitFor("Popup_Store");
    // The points come while the store is open, without a purchase. The look of the button
    // afterwards shows that the enhancement has taken notice of the new balance.
    UserControl::SetFreeRhythmPoint(1'000'000);
    game.Tap("Popup_Store/Close");
    CHECK(look() == "button-gold");
}

TEST_CASE("an enhancement at rates that have changed restarts the game") {
    Browsing game;
    game.Choose(0);
    game.Tap("Actions/Enhance");
    game.Tap("Recommend");
    game.Tap("Enhancing/Start");
    game.Server().Next("CardInventory.upgrade", {.code = ResponseCode::MISS_MATCH_INTENSIFY_PRICE});
    game.Tap("Try");
    game.Tap("Popup_Notice_1Btn/Ok");
    game.WaitUntil([&] { return game.Server().Requests("/version/").size() == 2; }, "the restart");
}

TEST_CASE("each material has its moment, and the way back leads to the two cards") {
    Browsing game;
    game.Tap("Seats/0");
    const CardItems& others = game.Inventory().DisplayCardList();
    // The distance of this card from begin() is its index in the displayed list, which is what
    // Choose expects: the third card gives 2. Without a hit it would be the list's size, hence the
    // REQUIRE.
    const auto low = std::ranges::find_if(others, [](const auto& card) { return card->Level() <= 3; });
    REQUIRE(low != others.end());
    game.Choose(int(low - others.begin()));
    game.Tap("Candidate/Enhance");
    // Two materials make two tries, hence two result pages below: the first offers Next, the last
    // says Done.
    game.Choose(0);
    game.Choose(1);
    const std::string chance = game.TextOf("Enhancing/Chance"), price = game.TextOf("Enhancing/Start/Price/Text");
    game.Tap("Enhancing/Start");
    game.WaitFor("=Each card is a try of its own, and gone for good even if it fails.");
    CHECK(game.TextOf("Terms/Chance") == chance);
    CHECK(game.TextOf("Terms/Price/Text") == "−" + price);
    CHECK(game.Sees("=+1"));
    game.Settle();
    game.Press(Key::Return);  // nobody has chosen that
    CHECK(game.Server().Requests("CardInventory.intensify").empty());
    game.Server().Next("CardInventory.intensify", {.code = -7002});
    game.Tap("Try");
    game.Settle();
    game.Press(Key::Escape);
    game.WaitUntilGone("Popup_Card_Intensify");

    // No card is chosen again: after the refusal and the Escape the target and both materials must
    // still be in place.
    game.Tap("Enhancing/Start");
    game.Tap("Try");
    game.WaitFor("=Next");
    game.ConfirmResult();
    game.WaitFor("=Done");
    game.ConfirmResult();
    game.WaitUntilGone("Popup_Card_Intensify");
    game.Press(Key::Escape);
    game.WaitFor("Candidate");
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("the way back to the two cards shows the seat as it is now") {
    Browsing game;
    game.Tap("Seats/0");
    game.Choose(0);
    game.Tap("Candidate/Enhance");
    game.Tap("Target/Lock");
    game.WaitFor("Actions");
    const CardItems& others = game.Inventory().DisplayCardList();
    game.Choose(int(std::ranges::find_if(others, [](const auto& card) { return card->IsEquip(); }) - others.begin()));
    game.Tap("Change");
    game.Settle();
    game.Press(Key::Escape);
    game.WaitFor("Candidate");
    CHECK(game.Sees("=No card equipped"));
}

TEST_CASE("a locked card is not sold; a refused lock does not look like one") {
    Browsing game;
    const Ptr<CardItem> card = game.Choose(0);
    game.Server().Next("CardInventory.lock", {.code = -7002});
    game.Tap("Chosen/Lock");
    game.Settle();
    CHECK_FALSE(game.WaitFor("Chosen/Lock").Get<Toggle>()->IsOn());
    game.Tap("Chosen/Lock");
    game.Settle();
    game.Tap("Chosen/Sell");
    game.Tap("Popup_Notice_1Btn/Ok");
    game.Tap("Chosen/Lock");
    game.Settle();
    game.Tap("Chosen/Sell");
    game.Tap("Popup_Card_Sell/Ok");
    game.WaitFor("Seats");
    CHECK_FALSE(InventoryControl::FindToCardItem(card->ObjectID()));

    // What a sale up to A at all levels has to spare, spelled out apart from the game's own rule.
    // An S card stays, and so does an equipped A card; a loose A card goes, unless it is material
    // or its theme is limited.
    const auto stays = [](const Ptr<CardItem>& card) {
        return card->IsEquip() || card->IsMaterialCard() || card->Grade() > CardGrade::A ||
               card->Card->Theme->IsLimitedTheme();
    };
    CardItems kept = game.Inventory().DisplayCardList();
    std::erase_if(kept, std::not_fn(stays));
    // Some card must be kept for its limited theme alone, as the three other reasons are ruled out
    // here. Otherwise the sale would leave that rule untried.
    REQUIRE(std::ranges::any_of(kept, [](const Ptr<CardItem>& card) {
        return !card->IsEquip() && !card->IsMaterialCard() && card->Grade() <= CardGrade::A;
    }));
    game.Tap("SellMany");
    game.Tap("=Up to A");
    game.Tap("=All levels");
    game.Tap("Popup_Card_Sell_Bundle/Ok");
    game.Tap("Popup_Notice_2Btn/Ok");
    game.Tap("Popup_Notice_1Btn/Ok");
    CHECK(game.Inventory().DisplayCardList() == kept);
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("a newcomer is not asked what could only lead to nothing, and finds the store") {
    Session game({.player = serving::Sample::New});
    HelpAssist::SetCompleted(HelpControl::STATE::Card, true);
    SceneControl::OpenScene(SCENE_TYPE::Inventory);
    game.Tap("Deck/Auto");
    game.WaitFor("=You have no stronger card for this deck.");
    game.Tap("Deck/Unequip");
    game.WaitFor("=The deck is empty already.");
    CHECK_FALSE(Popup::Focused());
    game.Tap("Seats/0");
    game.Tap("None/Store");
    game.WaitFor("Popup_Store");
}

TEST_CASE("who could sell more than a hundred cards is told how many match, and that the first go") {
    Browsing game;
    const CardItems listed = game.Inventory().DisplayCardList();
    const auto card = std::ranges::find_if(listed, [](const auto& one) { return BundleRule().Fits(*one); });
    REQUIRE(card != listed.end());
    // Repeats one card that fits the default rule 240 times, so the number of matches is known
    // without a sample that large.
    SellAssist::OpenBundle(CardItems(240, *card));
    game.Tap("Popup_Card_Sell_Bundle/Ok");
    game.WaitFor("Popup_Notice_2Btn");
    CHECK(game.TextOf("Popup_Notice_2Btn/Message").find("240 cards match. 100 can go at once") != std::string::npos);
}

TEST_CASE("who has nothing to sell is not asked for conditions") {
    Browsing game;
    for (const Ptr<CardItem>& card : game.Inventory().DisplayCardList()) card->Raw->isLock = true;
    game.Tap("SellMany");
    CHECK(game.WaitFor("Popup_Notice_1Btn").Get<Popup>()->TitleString() == "Nothing to sell");
}

TEST_CASE("a swap of the theme can be tried again after a refusal") {
    Browsing game;
    const Ptr<CardItem> card = game.Choose(0);
    game.Tap("Actions/Swap");
    game.Server().Next("CardInventory.changeTheme", {.code = -7013});
    game.Tap("Exchange");
    game.Tap("Popup_Notice_1Btn/Ok");
    game.Tap("Exchange");
    game.WaitFor("Popup_Theme_Exchange/Ok");
    game.Press(Key::Escape);  // too early: the card is still turning
    CHECK(game.Sees("Popup_Theme_Exchange"));
    game.Tap("Popup_Theme_Exchange/Ok");
    // The card is looked up again by its ID, as the swap leaves the pointer from the start with
    // its former theme. That old theme is what the new one is compared with.
    const Ptr<ThemeEntry> theme = InventoryControl::FindToCardItem(card->ObjectID())->Card->Theme;
    CHECK(theme != card->Card->Theme);
    game.WaitFor("=" + theme->Name());
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("a label's page shows the group that was confirmed, and remembers it") {
    Browsing game;
    const auto& groups = InventoryControl::GetMajorGroupItem(11)->SubGroupList;
    const Ptr<GroupEntry> first = groups.at(0)->Group, second = groups.at(1)->Group;
    InventoryControl::SetSelectedGroupCode(first->Code());
    SceneControl::SceneInstance()->Refresh();
    game.Tap("Deck/Unit");
    game.Tap("Popup_Inventory_SelectSubGroup/Groups/1");
    game.Press(Key::Escape);
    CHECK(InventoryControl::SelectedGroupCode() == first->Code());

    game.Tap("Deck/Unit");
    game.Tap("Popup_Inventory_SelectSubGroup/Groups/1");
    game.Tap("Popup_Inventory_SelectSubGroup/Ok");
    // One page on and one back must return to the second group, which shows that it is remembered.
    // The half second lets each turn finish.
    for (const char* arrow : {"Groups/Next", "Groups/Previous"}) {
        game.Tap(arrow);
        game.Advance(0.5f);
    }
    CHECK(game.TextOf("Deck/Head/Name").starts_with(second->Name()));
    game.Tap("Seats/0");
    CHECK(game.TextOf("Chosen/Facts/Artist").starts_with(second->ArtistList.at(0)->Name()));
}

TEST_CASE("what is touched while a page slides in is that page's") {
    Browsing game;
    const int16_t first = InventoryControl::SelectedGroupCode();
    const auto cards = [&] { return InventoryControl::FindToGroupItem(first)->CardItemList; };
    const CardItems before = cards();
    game.Tap("Groups/Next");
    game.Advance(0.2f);
    // At 0.2 seconds the turn must still be under way, or the touches below would prove nothing.
    REQUIRE(InventoryControl::SelectedGroupCode() == first);
    // doctest runs the whole case again for each subcase, so both start in mid-turn with a fresh
    // session.
    SUBCASE("a seat") {
        game.TapAt({590, 190});
        game.WaitFor("Chosen");
    }
    SUBCASE("a button") {
        game.Tap("Deck/Unequip");
        game.Tap("Ok");
        game.WaitFor("=No grade yet");
        CHECK(cards() == before);
    }
    CHECK(InventoryControl::SelectedGroupCode() != first);
}

TEST_CASE("each click on an arrow turns a page, however quick they come") {
    Browsing game;
    const int first = InventoryControl::GetCurrentGroup().index;
    // The second number is the distance from the first page, not from the row before: three clicks
    // on lead to first + 3, three back to first + 0.
    for (const auto& [arrow, turned] : {std::pair{"Groups/Next", 3}, {"Groups/Previous", 0}}) {
        for (int click = 0; click < 3; ++click) game.Tap(arrow);
        game.Advance(1);
        CHECK(InventoryControl::GetCurrentGroup().index == first + turned);
    }
}

TEST_CASE("a double click on a card of the deck does not take it out") {
    Browsing game;
    game.Tap("Order");
    game.Tap("Orders/High");
    game.Advance(0.5f);
    constexpr Vec2 where{490, 460};  // of a card, and then of "Unequip"
    game.TapAt(where);
    game.Advance(0.35f);  // many a desktop takes that for a double click too
    game.TapAt(where);
    game.Advance(1);
    // The first tap has put Unequip under the same point. The second must leave it standing, and
    // no unequip request may have gone out.
    CHECK(game.Sees("=Unequip"));
    CHECK(game.Server().Requests("CardInventory.unequip").empty());
}

TEST_CASE("the menu of orders closes also on the order that is chosen already") {
    Browsing game;
    game.Tap("Order");
    // Browsing has set Newest already, so the order stays the same; a menu that closes on a change
    // alone would remain open.
    game.Tap("Orders/Newest");
    CHECK_FALSE(game.Sees("Orders"));
    game.Tap("Order");
    CHECK(game.WaitFor("Orders/Newest").Get<Toggle>()->IsOn());
    game.Tap("Orders/High");
    CHECK(game.Inventory().DisplayCardList().front()->IsRCard());
}
