/*
 * Covers the popup that reveals new cards, and the ways that lead to it: packs, card and group
 * tickets, and point rewards. The first cases fill the popup's Params themselves and look at
 * paging, layout and the notices held back meanwhile. The later ones begin at a chooser, let the
 * server refuse or grant the choice, and follow the card into the inventory or the deck. Results
 * arrive through callbacks or Answers, so they can be checked for being empty as well as for their
 * value.
 */
#include "app/view/ViewControl.h"
#include "data/ExtraResourceControl.h"
#include "features/cards/InventoryControl.h"
#include "features/cards/tickets/SelectGroupAssist.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/lobby/LocalNoticeControl.h"
#include "features/shared/ViewData.h"
#include "features/store/StoreAssist.h"
#include "orrery/base/text/Format.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("a pack is shown page by page, and no key skips a card that has not been seen") {
    Session game({.start = Session::Start::Tables});
    CardGetPopup::Params params;
    params.itemType = CardGetPopup::TYPE::Premium;
    params.iconPath = ExtraResourceControl::FindPath(805);
    // 23 cards make pages of 10, 10 and 3. The last three use the layout for five, which is why
    // the final card is Five/2.
    params.itemParams.assign(23, ViewData::SetCardLarge(*CardControl::FindThemeToCardList(111).at(0), CardGrade::A, 1));
    // Stays empty until the popup closes, so the check after the tap on Equip can tell a button
    // that was pressed from a result that was handed over.
    std::optional<bool> isEquip;
    ViewControl::OpenPopup("Custom/Popup_Card_Get", params, [&](const Ref<Popup>& popup, const Popup::Result&) {
        isEquip = popup->GetResult<CardGetPopup::Result>().isEquip;
    });
    game.WaitFor("Premium");
    game.Press(Key::Return);
    for (const char* last : {"Ten/9/Card", "Ten/9/Card", "Five/2/Card"}) {
        // One press may turn a page that has been seen, but the further ones must not hurry the
        // new page: its last card is still hidden right after them.
        game.Press(Key::Escape);
        game.Press(Key::Escape);
        game.Press(Key::Escape);
        REQUIRE_FALSE(game.Sees(last));
        game.WaitFor(last);
        game.Advance(1);
    }
    game.Tap("Equip");
    CHECK(game.TextOf("Equip") == "Equipped");
    CHECK_FALSE(isEquip);
    game.Press(Key::Return);
    CHECK(isEquip == true);
}

TEST_CASE("R cards, which are shown larger, leave the words below them free") {
    Session game({.start = Session::Start::Tables});
    // For each count, the name is that of the card compared with the message, in the layout for
    // one, five or ten.
    for (const auto& [count, lowest] : {std::pair{1, "One/0/Card"}, {5, "Five/2/Card"}, {10, "Ten/7/Card"}}) {
        CAPTURE(count);
        CardGetPopup::Params params;
        params.itemType = CardGetPopup::TYPE::Premium;
        params.iconPath = ExtraResourceControl::FindPath(805);
        params.message = "Added to your account.";
        params.itemParams.assign(size_t(count),
                                 ViewData::SetCardLarge(*CardControl::FindThemeToCardList(111).at(0), CardGrade::R, 1));
        ViewControl::OpenPopup("Custom/Popup_Card_Get", params);
        game.Tap("Premium/Touch");
        game.Advance(7);
        const Box card = Rect::Of(game.WaitFor(lowest)).WorldBounds();
        // World y grows upwards, so the card's lower edge must not lie below the message's upper
        // edge.
        CHECK(card.y >= Rect::Of(game.WaitFor("Messages/Message")).WorldBounds().Max().y);
        game.Tap("Popup_Card_Get/Ok");
        // The next round uses the same names, so the old popup has to be gone first.
        game.WaitUntilGone("Popup_Card_Get");
    }
}

TEST_CASE("missions that a pack completes are told when its cards have been seen") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    CardGetPopup::Params params;
    params.itemParams = {ViewData::SetCardLarge(*CardControl::FindThemeToCardList(111).at(0), CardGrade::R, 1)};
    ViewControl::OpenPopup("Custom/Popup_Card_Get", params);
    // The notice arrives while the popup is open and has to wait for it, however long the cards
    // are looked at.
    LocalNoticeControl::AddLocalNotice({}, "Open a pack");
    game.Tap("Popup_Card_Get/Touch");
    game.Advance(5);
    CHECK_FALSE(game.Sees("=Open a pack"));
    game.Tap("Popup_Card_Get/Ok");
    game.WaitFor("=Open a pack");
}

TEST_CASE("a ticket brings the chosen card in the ticket's grade, also after a refusal") {
    Session game({.player = serving::Sample::Rich});
    const int count = InventoryControl::CardMapCount();
    Answers<bool> isTaken;
    SelectGroupAssist::Open_Store(2, 1, 3, PaymentCategory::SELECT_CARD, nullptr, isTaken);
    game.Tap("=Velvet Static");
    game.Tap("Cards/1/Touch");
    // The first choice is refused, and the chooser must stay usable for the same card to be picked
    // again. The refusal must add no card, so the count rises by exactly one.
    game.Server().Next("Store.selectItem", {.code = -6007});
    game.Tap("Popup_SelectCard_Detail/Ok");
    game.Tap("Cards/1/Touch");
    game.Tap("Popup_SelectCard_Detail/Ok");
    game.WaitFor("One/0/Card");
    game.Advance(1);
    game.Tap("Popup_Card_Get/Ok");
    CHECK(game.Await(isTaken));
    REQUIRE(InventoryControl::CardMapCount() == count + 1);
    // The map's last entry is taken as the new card, which relies on new cards sorting behind
    // those already held.
    const CardItem& card = *std::prev(InventoryControl::CardMap.end())->second;
    CHECK(std::tuple(card.Card->ThemeCode(), card.Card->ArtistIndex(), card.Grade()) ==
          std::tuple(132, 0, CardGrade::S));
    CHECK_FALSE(game.Sees("Popup_ChangeGroup"));
}

TEST_CASE("too few group tickets reach no server") {
    Session game({.player = serving::Sample::Rich});
    Answers<bool> isTaken;
    // The case below passes 5 in place of this 4 and gets to the choice of a group; here only a
    // notice comes up, and cancelling it answers false.
    SelectGroupAssist::Open_Store(12, 3, 4, PaymentCategory::SELECT_GROUP, nullptr, isTaken);
    game.Tap("Popup_Notice_2Btn/Cancel");
    CHECK_FALSE(game.Await(isTaken));
    CHECK(game.Server().Requests("Store.selectItem").empty());
}

TEST_CASE("group tickets bring a card of each member, which can go into the deck at once") {
    Session game({.player = serving::Sample::Week});
    Answers<bool> isTaken;
    // The reply is fixed so that the card's id, 9001, is known for the last check. Doubled braces
    // stand for single ones in Format, and {0} takes the card's code.
    game.Server().Next(
        "Store.selectItem",
        {.result = Format(
             R"([{{"tag":"","item":55,"quantity":1,"context":[{{"objectID":9001,"cardID":{0},"grade":1,"level":1,"score":900}}]}}])",
             CardControl::FindThemeToCardList(121).at(0)->Code())});
    SelectGroupAssist::Open_Store(12, 3, 5, PaymentCategory::SELECT_GROUP, nullptr, isTaken);
    game.Tap("=Skyglow");
    game.WaitFor("Popup_SelectSubGroup");
    game.WaitUntil([] { return !LoadingIndicator::IsActive(); });
    // Escape leaves only the choice of the subgroup, so the group can be tapped again.
    game.Press(Key::Escape);
    game.Tap("=Skyglow");
    game.Tap("=Neon Orchard");
    // The refused registration in the card book must not stop the card from being equipped.
    game.Server().Next("CardBook.regist", {.code = -7019});
    game.Server().Next("CardInventory.multiEquip", {.result = "null"});
    game.Tap("Popup_Ticket/Ok");
    game.Tap("Premium/Touch");
    game.WaitFor("One/0/Card");
    game.Advance(1);
    game.Tap("Equip");
    game.Tap("Popup_Card_Get/Ok");
    CHECK_FALSE(game.Await(isTaken));  // it has counted the tickets off itself
    game.WaitUntil([] { return InventoryControl::FindToCardItem(9001)->IsEquip(); });
}

TEST_CASE(
    "a reward's card stays on show when its claim is refused, and one that is put off is claimed without a card") {
    Session game({.player = serving::Sample::Week});
    PointRewardControl::UpdateDisplayList();
    PointRewardControl::SetPointRewardInfo({}, {{"999", "131"}}, {int(CardGrade::A)});
    PointRewardControl::SetPointRewardState(true, 0, 0, {});
    Answers<> closed;
    StoreAssist::OpenPointRewardSelectPopup(false, closed);
    game.Tap("Themes/0/Cards/1/Button");
    game.Server().Next("Store.getPointReward", {.code = -6007});

    // The test runs once for each subcase. With Use the claim is sent and refused at once, and
    // closing must not send another. Without it, one claim must still have gone out by the end, so
    // both expect a single request.
    SUBCASE("claimed") { game.Tap("Use"); }
    SUBCASE("put off") {}
    game.Advance(0.5f);
    CHECK(game.Sees("Picked"));
    game.Press(Key::Escape);
    game.Press(Key::Escape);
    game.Advance(0.5f);
    CHECK(closed.Count() == 1);
    CHECK(game.Server().Requests("Store.getPointReward").size() == 1);
}
