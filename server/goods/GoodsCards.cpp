/*
 * Turns purchases and gifts into rows of the cards table and lists them among the goods granted.
 * Packs, materials and named cards differ in how they settle the card and its grade, but all end
 * in AddCard, which rolls score and energy, stores the row and reads it back for the answer. Named
 * cards are refused when the inventory lacks room; the pack and material paths make no such check
 * themselves and leave it to their caller.
 */
#include "server/goods/Goods.h"

#include "server/base/Chance.h"
#include "server/base/Deeds.h"
#include "world/schema/Enhancing.h"

#include <set>

namespace serving {

using enum PaymentCategory;

namespace {

/// The draw that gives each card of a pack its grade.
const char* PackOf(PaymentCategory category) {
    // Both ends belong to the range, so the packs rely on the numeric order of the values in
    // PaymentCategory.
    const auto from = [&](PaymentCategory first, PaymentCategory last) {
        return first <= category && category <= last;
    };
    if (category == CARD_PACK_NORMAL || category == AD_CARD_PACK_NORMAL || from(CARD_PACK_NORMAL_1, CARD_PACK_NORMAL_3))
        return "normal card";
    const bool isPremium =
        from(CARD_PACK_PREMIUM, CARD_PACK_SPECIAL) || from(CARD_PACK_PREMIUM_5, CARD_PACK_PREMIUM_30) ||
        from(CARD_PACK_YEAR_2015, CARD_PACK_YEAR_2018) || from(CARD_PACK_YEAR_2019, CARD_PACK_YEAR_2030) ||
        from(LIMITED_THEME_CARD, LIMITED_CARD_PACK_PREMIUM_30) || category == CARD_PACK_EVENT ||
        category == AD_CARD_PACK_PREMIUM;
    // Null says that the category is no pack of random cards, and TakesRoom builds on that.
    return isPremium ? "premium card" : nullptr;
}

/// Those of a year's pack; none stands for all.
std::vector<int> ThemesOf(const Content& content, PaymentCategory category) {
    for (const CardPackYearData& pack : content.All<CardPackYearData>())
        if (pack.category == category) return FromJson<std::vector<int>>(Json::Parse(pack.themeList));
    return {};
}

}

bool Goods::TakesRoom(PaymentCategory category) { return PackOf(category) || category == CARD_PACK_MATERIAL; }

bool Goods::HasRoomFor(PaymentCategory category, int quantity) const {
    if (!TakesRoom(category)) return true;
    // Materials are rows of the same table, so they use up room as well. With 198 held and a
    // maximum of 200, two more fit and three do not.
    const Json held = player_.GetContext().database.Value("SELECT count(*) FROM cards WHERE owner = ?", {player_.Id()});
    return held.AsInt() + quantity <= player_.Count("maxCardInvenCount");
}

void Goods::GrantPack(PaymentCategory category, int quantity) {
    Context& context = player_.GetContext();
    const std::vector<int> themes = ThemesOf(context.content, category);
    const auto fits = [&](const CardData& card) {
        return themes.empty() || std::ranges::count(themes, card.theme) > 0;
    };
    Json cards = Json::Array();
    for (int i = 0; i < quantity; ++i) {
        // Card and grade are drawn independently: the themes of a year narrow the first and leave
        // the odds of the second alone.
        const int card = DrawCard(context, fits).code;
        cards.Add(AddCard(card, DrawRow(context, PackOf(category))["grade"].AsInt(), 1));
    }
    ListCards(category, cards);
}

// The client takes all cards of a record for the same material.
void Goods::GrantMaterial(int quantity, int code) {
    const CardData* const named = player_.GetContext().content.Find<CardData>(code);
    std::map<int, Json> byKind;
    for (int i = 0; i < quantity; ++i) {
        // Without the code of a material card each piece is a draw of its own, so five pieces may
        // come as three kinds and make three records.
        const int kind =
            named && named->material ? code : DrawRow(player_.GetContext(), "material card")["code"].AsInt();
        // Materials have grade 0 and level 1, so CardBalanceData needs a row for that pair too, or
        // AddCard throws.
        byKind[kind].Add(AddCard(kind, 0, 1));
    }
    // List and not ListCards, because CardsGained must not count materials.
    for (const auto& [kind, cards] : byKind) List(CARD_PACK_MATERIAL, int(cards.Size()), cards);
}

Goods& Goods::GrantCard(PaymentCategory category, int cardCode, int grade, int level) {
    return GrantCards(category, {cardCode}, grade, level);
}

Goods& Goods::GrantCards(PaymentCategory category, const std::vector<int>& cardCodes, int grade, int level) {
    // Checked for the whole list before the first card is added, so it is granted or refused as
    // one. HasRoomFor lets categories pass that take no room, hence the fixed CARD_PACK_SPECIAL,
    // which does take it.
    Require(HasRoomFor(CARD_PACK_SPECIAL, int(cardCodes.size())), Code::EXCEED_MAX_CARD_INVENTORY);
    Json cards = Json::Array();
    for (const int code : cardCodes) cards.Add(AddCard(code, grade, level));
    ListCards(category, cards);
    return *this;
}

Goods& Goods::GrantChoice(int cardCode, int grade, PaymentCategory category) {
    const CardData* const card = player_.GetContext().content.Find<CardData>(cardCode);
    Require(card && CanBeChosen(player_.GetContext(), *card), Code::NOT_AVAILABLE_PRODUCT);
    return GrantCard(category, cardCode, grade);
}

bool Goods::CanBeChosen(const Context& context, const CardData& card) {
    // A card without an opening time counts as open.
    return card.isSelect && card.openingTime.value_or(0) <= context.now;
}

Json Goods::Choice(const Context& context, int grade) {
    // The set yields each theme once and in ascending order, however many cards share it.
    std::set<int> themes;
    for (const CardData& card : context.content.All<CardData>())
        if (CanBeChosen(context, card)) themes.insert(card.theme);
    Json themeList = Json::Array();
    for (const int theme : themes) themeList.Add(std::to_string(theme));
    return Json::Object({{"grade", grade}, {"themeList", themeList}, {"isLimited", false}});
}

void Goods::ListCards(PaymentCategory category, const Json& cards) {
    List(category, int(cards.Size()), cards);
    Announce(player_, CardsGained{int(cards.Size())});
}

const CardData& Goods::DrawCard(Context& context, const Delegate<bool(const CardData&)>& fits) {
    return Pick(context.content.All<CardData>(), context.random, "a card", [&](const CardData& card) {
        // Closed and unfitting cards get the weight 0; an empty `fits` accepts every open card.
        return Content::IsOpen(card, context.now) && (!fits || fits(card)) ? card.percentage : 0;
    });
}

Json Goods::AddCard(int cardID, int grade, int level) {
    Context& context = player_.GetContext();
    const auto* const range = context.content.Find<CardBalanceData>(Enhancing::BalanceCode(grade, level));
    if (!range) throw packing::WorldError("CardBalanceData lacks grade " + std::to_string(grade));

    // Range leaves out its upper bound, so the + 1 lets the maximum itself come up.
    const int64_t id = context.database.Insert(
        "INSERT INTO cards (owner, cardID, grade, level, score, energy) VALUES (?, ?, ?, ?, ?, ?)",
        {player_.Id(), cardID, grade, level, context.random.Range(range->minScore, range->maxScore + 1),
         context.random.Range(range->minEnergy, range->maxEnergy + 1)});
    return context.database.Row(selectCards + "WHERE objectID = ?", {id});
}

}
