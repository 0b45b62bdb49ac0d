/*
 * Pins down the rules for cards where a wrong number would show: enhancing, deck bonuses,
 * listings, material and codes. Pure arithmetic is checked without a Session, while the rest needs
 * one for the tables or the player's inventory. Some cases build loose cards with CardOf; others
 * write to storage or to static settings, whose effect lasts for the following steps, so the order
 * of the steps matters.
 */
#include "features/cards/CardIntensifyControl.h"
#include "features/cards/CardPackYearControl.h"
#include "features/cards/SelectCardControl.h"
#include "features/cards/enhance/MaterialChoice.h"
#include "features/cards/inventory/CardListing.h"
#include "features/player/UserPrefs.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

// Makes a card that is not in the inventory. A seat beyond the theme's cards throws through at.
Ptr<CardItem> CardOf(int theme, int seat, CardGrade grade = CardGrade::S, int level = 1) {
    return New<CardItem>(CardControl::FindThemeToCardList(theme).at(size_t(seat)), grade, level);
}

}

TEST_CASE("enhancing reckons as the server does, to the point") {
    CHECK(CardIntensifyControl::GetCode(CardGrade::R, 100) == 119);
    CHECK(CardIntensifyControl::GetCode(CardGrade::S, 5) == 19);
    CHECK(CardIntensifyControl::GetCode(CardGrade::C, 6) == -1);
    CHECK(CardIntensifyControl::GetCode(CardGrade::NON, 1) == -1);
    CHECK(Enhancing::Discounted(1000, 1) == 1000);
    // Exact reckoning would give 900 * 0.46 = 414. The 413 fixes the loss in the fraction, so a
    // tidier formula would break the agreement.
    CHECK(Enhancing::Discounted(900, 54) == 413);
    // The float is widened for the comparison, as double(41.43f) differs from the literal 41.43.
    CHECK(Enhancing::Chance(30, 150) == double(41.43f));
    CHECK(Enhancing::Chance(10, 1) == double(9.99f));
    // A tier begins one point above a multiple of ten: 101 to 110 is tier 1, 111 is tier 2, and
    // 199 falls into tier 10.
    for (const auto& [score, tier] : {std::pair(100, 0), {101, 1}, {110, 1}, {111, 2}, {199, 10}})
        CHECK(InventoryControl::ScoreRCardTier(score) == tier);
}

TEST_CASE("a deck's bonus follows its grades and its themes") {
    Session game({.player = serving::Sample::Week});
    // The bonuses are set here so that the sum below is known: 200 from this entry and 2 for the
    // theme.
    CardTuning::GradeThemeBonus.at(18) = 200;
    CardTuning::ExtraThemeBonus = CardTuning::DefaultExtraThemeBonus;
    GroupItem deck(GroupControl::Find(12), {CardOf(121, 0), CardOf(121, 1), CardOf(122, 2), CardOf(122, 3)});
    CHECK(deck.GradeCode == -1);
    CHECK(deck.ThemeCode == 122);  // of two equal ones, that of the last card

    // Kept so that its theme level can still be checked once it has left the deck.
    const Ptr<CardItem> replaced = deck.CardItemList[2];
    deck.EquipCard(CardOf(121, 2), false);
    deck.EquipCard(CardOf(121, 4), false);
    CHECK(replaced->ThemeLevel == 0);
    CHECK(std::tuple(deck.GradeCode, deck.ThemeCode, deck.ThemeLevel) == std::tuple(3, 121, 2));
    CHECK(deck.GradeBonusValue + deck.ThemeMemberCountBonusValue == 202);
    CHECK(deck.CardItemList[0]->ThemeLevel == 2);
    // The last place does not count towards theme 121, so it carries no level, unlike the first.
    CHECK(deck.CardItemList[3]->ThemeLevel == 0);

    const Ptr<GroupItem> rehearsal = InventoryControl::CreateRehearsalCard(15);
    CHECK(std::tuple(rehearsal->GradeCode, rehearsal->ThemeLevel) == std::tuple(4, 3));
}

TEST_CASE("the inventory opens past an unknown card, and marks where the unseen ones begin") {
    Session game({.player = serving::Sample::Week});
    // The old marks are cleared first, so the only new cards are those added below.
    InventoryControl::HideNewMark();
    const int count = InventoryControl::CardMapCount();
    // The cards go into the raw storage, from which Open builds the inventory. Code 32000 has no
    // card and must be skipped, so three additions make two cards.
    for (const auto& [id, code] : {std::pair(9001, 32000), {9002, 101}, {9003, 102}})
        Storage<int64_t, Card>::Add(id, New<Card>(Card{.objectID = id, .level = 1, .cardID = int16_t(code)}));
    InventoryControl::Open();
    CHECK(InventoryControl::CardMapCount() == count + 2);
    // Of the two unseen cards, only the first carries the mark: it shows where they begin.
    CHECK(InventoryControl::FindAll([](const CardItem& card) { return card.IsNew; }) ==
          CardItems{InventoryControl::FindToCardItem(9002)});

    // No group has this code, so the selection falls back to the first one displayed.
    InventoryControl::SetSelectedGroupCode(777);
    CHECK(InventoryControl::GetCurrentGroup().index == 0);
    CHECK(InventoryControl::DisplayGroupList.front()->Covers(InventoryControl::SelectedGroupCode()));
}

TEST_CASE("cards are listed, offered as material and sold by the player's choices") {
    Session game({.player = serving::Sample::Rich});
    const Ptr<CardItem> twin = std::prev(InventoryControl::CardMap.end())->second;
    // The lock is set on the raw data. It moves the card in the sorted list and keeps it out of
    // the bundles below.
    twin->Raw->isLock = true;
    CHECK(CardListing().List().front()->Grade() == CardGrade::C);
    CHECK(CardListing().List().back()->IsMaterialCard());
    CardListing::IsSortLock.Set(true);
    CHECK(CardListing().List().front() == twin);
    // Both settings are on now, and material goes before locked cards.
    CardListing::IsSortMaterial.Set(true);
    CHECK(CardListing{.isGroup = true}.List().front()->IsMaterialCard());

    // Material for a grade-up must share the artist and the IntensifyCode, and the selected card
    // must not be offered as its own material.
    const CardItems forGradeUp = CardListing{.type = CardListing::EXTRACT_TYPE::Material, .selected = twin}.List();
    REQUIRE_FALSE(forGradeUp.empty());
    for (const Ptr<CardItem>& card : forGradeUp)
        CHECK((card != twin && card->Card->Artist == twin->Card->Artist && card->IntensifyCode == twin->IntensifyCode));

    // The same card 150 times is enough to show that a bundle stops at 100.
    CardItems many(150, CardOf(121, 0, CardGrade::B));
    CHECK(BundleRule{CardGrade::B}.Select(many).size() == 100);
    CHECK(BundleRule{CardGrade::C}.Select(many).empty());
    // Three reasons to be left out: the card of theme 123, the one at level 2 and the locked twin.
    CHECK(
        BundleRule{CardGrade::B}.Select({CardOf(123, 0, CardGrade::B), CardOf(121, 0, CardGrade::B, 2), twin}).empty());
    // The wider rule accepts the theme 123 card even at level 2, but still not the locked one.
    CHECK(BundleRule{CardGrade::A, true, 99}.Select({CardOf(123, 0, CardGrade::B, 2), twin}).size() == 1);
}

TEST_CASE("the estimate is certain only for material cards that cannot fail") {
    Session game({.player = serving::Sample::Week});
    const Ptr<CardItem> target = CardOf(121, 0), gem = New<CardItem>(CardControl::Find(102), CardGrade::C, 1);
    MaterialChoice choice;
    choice.Recommend(*target, {gem}, false);
    CHECK(choice.EstimateFor(*target, {150, 1}).chance == 25);
    CHECK(choice.EstimateFor(*target, {}).bandText == 50703001);
    // At 100 percent the gem cannot fail, and the same choice gets another text.
    gem->Card->model->intensifyPercentage = 100;
    CHECK(choice.EstimateFor(*target, {}).bandText == 50503005);
    // A new recommendation lets go of the earlier one: a single card is chosen from the three, and
    // the gem loses its mark.
    choice.Recommend(*CardOf(121, 0, CardGrade::S, 5), {gem, CardOf(121, 1), CardOf(121, 2)}, false);
    CHECK(choice.Cards().size() == 1);
    CHECK_FALSE(gem->IsMaterial);
    const int price = choice.EstimateFor(*target, {}).price;
    CHECK(price > 0);
    // The second field is a discount in percent, so 50 halves the price.
    CHECK(choice.EstimateFor(*target, {1, 50}).price == price / 2);
}

// The ticket's code depends on both its category and the number beside it, where -1 is valid as
// well.
TEST_CASE("tickets and a year's packs are found by their codes") {
    Session game({.start = Session::Start::Tables});
    CHECK(SelectCardControl::Find(PaymentCategory::SELECT_CARD, 0)->Code() == 14);
    CHECK(SelectCardControl::Find(PaymentCategory::SELECT_GROUP, 3)->Code() == 31);
    CHECK(SelectCardControl::Find(PaymentCategory::SELECT_ARTIST, -1)->Code() == 20);
    CHECK(CardPackYearControl::Find(1)->GetIconPath(30) == ExtraResourceControl::FindPath(813));
    CHECK(CardPackYearControl::Find(101)->GetIconPath(30) == ExtraResourceControl::FindPath(841));
}
