// The tickets that a player holds, and the cards that they are turned into.

#include "server/base/Chance.h"
#include "server/goods/Goods.h"
#include "server/store/Prices.h"
#include "server/store/Tickets.h"
#include "world/schema/CardRows.h"
#include "world/schema/StoreRows.h"

namespace serving {

namespace {

using enum PaymentCategory;

constexpr int ticketCodes = 5;  // from grade R down to C

// Finds the first row that is open now for this kind and grade. Codes count down while grades
// count up: code 0 asks for grade 4, code 4 for grade 0. The result refers to a row of the content
// tables, and a refusal is thrown when none fits.
const SelectCardData& TermsOfTicket(const Context& context, PaymentCategory category, int code) {
    // A category other than the first two is taken for a group ticket, so callers must pass one of
    // the three.
    const std::string kind = category == SELECT_CARD     ? "selectTicket"
                             : category == SELECT_ARTIST ? "artistTicket"
                                                         : "groupTicket";
    for (const SelectCardData& terms : context.content.All<SelectCardData>())
        if (terms.cardData == kind && terms.grade == ticketCodes - 1 - code && Content::IsOpen(terms, context.now))
            return terms;
    throw Refusal{Code::NOT_AVAILABLE_PRODUCT};
}

bool OffersGroup(const SelectCardData& terms, int group) {
    // Text that can't be parsed is replaced by an empty Json value before it is converted. An
    // empty list sets no limit: the ticket is then good for each group.
    const auto groups = FromJson<std::vector<int>>(Json::TryParse(terms.groupData).value_or(Json()));
    return groups.empty() || std::ranges::count(groups, group) > 0;
}

// Takes what one use costs. A card ticket costs one; for the others the game's settings say how
// many, at 200 to 204 for artist tickets and 205 to 209 for group tickets. Group code 2 thus reads
// setting 207.
void UseTickets(Player player, PaymentCategory category, int code) {
    static constexpr int artistSettings = 200, groupSettings = artistSettings + ticketCodes;
    const Context& context = player.GetContext();
    const auto setting = GameConfig((category == SELECT_ARTIST ? artistSettings : groupSettings) + code);
    const int count = category == SELECT_CARD ? 1 : context.content.Integer(setting);
    // The condition on count makes the check and the deduction one statement, so the count can't
    // fall below zero. With too few tickets, or no such row, nothing changes and the result is 0
    // instead of 1.
    const int changed = context.database.Run(
        "UPDATE items SET count = count - ?1 WHERE owner = ?2 AND category = ?3 AND code = ?4 AND count >= ?1",
        {count, player.Id(), category, code});
    Require(changed == 1, Code::NOT_AVAILABLE_PRODUCT);
}

/// Any card of the group, or one of each member, all of one theme.
std::vector<int> DrawFromGroup(Context& context, int group, bool isEveryMember) {
    // A copy, since the cards that can't be drawn are erased from it.
    std::vector<CardData> cards = context.content.All<CardData>();
    std::erase_if(cards,
                  [&](const CardData& card) { return card.group != group || !Goods::CanBeChosen(context, card); });
    // With no card left there would be no index to draw.
    Require(!cards.empty(), Code::UNABLE_CONFIRMED_THEME);
    const CardData& drawn = cards[size_t(context.random.Range(0, int(cards.size())))];
    std::vector<int> codes;
    // The drawn card decides the theme. If cards 11 and 12 share a theme, 21 has another and 12 is
    // drawn, every member gives 11 and 12, otherwise 12 alone. Cards already erased are missing
    // from the set too.
    for (const CardData& card : cards)
        if (isEveryMember ? card.theme == drawn.theme : card.code == drawn.code) codes.push_back(card.code);
    return codes;
}

/// The store's row says which ticket it is, also when that is no longer sold.
Json SelectItem(Call& call) {
    const auto* const row = call.content.Find<SpecialStoreData>(call.Param<int64_t>(0));
    Require(row, Code::NOT_EXIST_PRODUCT);
    const PaymentCategory ticket = row->paymentCategory;
    Require(ticket == SELECT_CARD || ticket == SELECT_ARTIST || ticket == SELECT_GROUP, Code::NOT_EXIST_PRODUCT);
    // The second parameter is a card's code for a card ticket, but a group for the other two.
    const int code = row->itemDetailCode.value_or(0), chosen = call.Param<int16_t>(1);
    // Takes its own path, because the player names the card and nothing is drawn.
    if (ticket == SELECT_CARD) return ChooseCardByTicket(call.Me(), code, chosen, "selectItem");
    const SelectCardData& terms = TermsOfTicket(call, ticket, code);
    UseTickets(call.Me(), ticket, code);

    Goods goods(call.Me(), "selectItem");
    Require(OffersGroup(terms, chosen), Code::UNABLE_CONFIRMED_THEME);
    const PaymentCategory category = ticket == SELECT_GROUP ? SELECT_GROUP_CARD_SELECTED : SELECT_ARTIST_CARD_SELECTED;
    // The grade and level come from the ticket's terms and are the same for each card of the set.
    return goods.GrantCards(category, DrawFromGroup(call, chosen, ticket == SELECT_GROUP), terms.grade, terms.level)
        .Granted();
}

// Counts are not filtered: a row that UseTickets has brought down to zero is still listed, while a
// ticket without a row is absent.
Json GetConsumableItemCount(Call& call) {
    return call.database.Rows("SELECT category, code, count FROM items WHERE owner = ? AND category IN (?, ?, ?, ?)",
                              {call.Me().Id(), SELECT_CARD, SELECT_ARTIST, SELECT_GROUP, JUMPUP_TICKET});
}

const Calls ticketCalls{
    {"Store.selectItem", SelectItem},
    {"Store.getConsumableItemCount", GetConsumableItemCount},
};

}

Json ChooseCardByTicket(Player player, int ticketCode, int cardCode, const std::string& tag) {
    const Context& context = player.GetContext();
    const SelectCardData& terms = TermsOfTicket(context, SELECT_CARD, ticketCode);
    const CardData* const card = context.content.Find<CardData>(cardCode);
    // The null check must stand first, as the others read the card. All of them come before
    // UseTickets, so a refused choice takes no ticket.
    Require(card && Goods::CanBeChosen(context, *card) && OffersGroup(terms, card->group), Code::NOT_AVAILABLE_PRODUCT);
    UseTickets(player, SELECT_CARD, ticketCode);
    return Goods(player, tag).GrantCard(SELECT_CARD_SELECTED, cardCode, terms.grade, terms.level).Granted();
}

}
