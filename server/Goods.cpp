/*
 * Hands goods to a player and lists what was handed out. Grant checks the room for cards, then
 * adds to a number of the player's row, draws the cards of a pack or stores a ticket, and notes
 * the result in granted_. Draw picks a weighted row of the content and passes it to Grant. Packs
 * without room go to PostBox as a message, and PostBox::Take later comes back to Grant with them.
 */
#include "server/Goods.h"

#include "server/PostBox.h"
#include "world/schema/CardRows.h"

namespace serving {

using enum PaymentCategory;

namespace {

/// The goods that are one number of the player's row.
const char* ColumnOf(PaymentCategory category) {
    switch (category) {
    case DIAMOND: return "diamond";
    case FREE_DIAMOND: return "freeDiamond";
    case RHYTHM_POINT: return "rhythmPoint";
    case FREE_RHYTHM_POINT: return "freeRhythmPoint";
    case HEADPHONE: return "headphone";
    case FREE_HEADPHONE: return "freeHeadphone";
    case TOLVANCOIN: return "tolvanCoin";
    case FREE_TOLVANCOIN: return "freeTolvanCoin";
    case NICKNAME_CHANGER: return "nicknameChanger";
    case THEME_CHANGER: return "themeChanger";
    default: return nullptr;
    }
}

/// The draw that gives each card of a pack its grade.
const char* PackOf(PaymentCategory category) {
    switch (category) {
    case CARD_PACK_NORMAL: return "normal card";
    // The number in the name plays no part here: Grant draws one card for each unit of quantity.
    case CARD_PACK_PREMIUM:
    case CARD_PACK_PREMIUM_5:
    case CARD_PACK_PREMIUM_10:
    case CARD_PACK_PREMIUM_30: return "premium card";
    default: return nullptr;
    }
}

bool IsTicket(PaymentCategory category) {
    return category == SELECT_CARD || category == SELECT_ARTIST || category == SELECT_GROUP ||
           category == JUMPUP_TICKET;
}

// Goes through the rows once, without the total in advance. With weights 1 and 3 the first row is
// taken at once and the second replaces it with chance 3/4, which leaves 1/4 for the first. Rows
// of weight 0 use up no random number. The result points into `rows`, which must outlive it.
template <class Row, class Weigh>
const Row& Pick(const std::vector<Row>& rows, Random& random, const std::string& what, Weigh weigh) {
    const Row* picked = nullptr;
    double total = 0;
    for (const Row& row : rows) {  // each row takes the place by its share of the weight so far
        const double weight = weigh(row);
        if (weight > 0 && random.Value() * (total += weight) < weight) picked = &row;
    }
    if (!picked) throw packing::WorldError("wanted to draw " + what + ", but no row has a weight");
    return *picked;
}

}

Goods& Goods::Grant(PaymentCategory category, int quantity, int code) {
    // All or nothing: with 98 cards held of 100, a pack of 3 waits whole, with no card drawn and
    // nothing added to granted_.
    if (!HasRoomFor(category, quantity)) {
        PostBox(player_).KeepCards(category, quantity);
        return *this;
    }
    Json details = Json::Array();
    if (const char* const column = ColumnOf(category)) {
        player_.Add(column, quantity);
    } else if (const char* const pack = PackOf(category)) {
        for (int i = 0; i < quantity; ++i) details.Add(DrawCard(pack));
    } else if (IsTicket(category)) {
        player_.AddItem(category, code, quantity);
        details.Add(Json::Object({{"category", category}, {"code", code}, {"count", quantity}}));
    } else {
        throw std::logic_error("Goods::Grant knows no way to give category " + std::to_string(int(category)));
    }
    granted_.Add(Json::Object({{"tag", tag_}, {"item", category}, {"quantity", quantity}, {"context", details}}));
    return *this;
}

Goods& Goods::Draw(const std::string& name, int times) {
    const Json& row = DrawRow(name);
    // One draw, multiplied: a row of quantity 2 and `times` 3 give 6 of the same goods, not three
    // separate draws.
    return Grant(PaymentCategory(row["category"].AsInt()), row["quantity"].AsInt() * times, FromJson<int>(row["code"]));
}

bool Goods::HasRoomFor(PaymentCategory category, int quantity) const {
    if (!PackOf(category)) return true;
    const Json held = player_.GetContext().database.Value("SELECT count(*) FROM cards WHERE owner = ?", {player_.Id()});
    return held.AsInt() + quantity <= player_.Count("maxCardInvenCount");
}

const Json& Goods::DrawRow(const std::string& name) {
    Context& context = player_.GetContext();
    return Pick(context.content.List("draws").Items(), context.random, name,
                [&](const Json& row) { return row["draw"].AsText() == name ? row["weight"].AsInt() : 0; });
}

Json Goods::DrawCard(const std::string& pack) {
    Context& context = player_.GetContext();
    // The card and its grade are two separate draws, so the pack has no say in which card comes.
    const CardData& card = Pick(context.content.All<CardData>(), context.random, "a card", [&](const CardData& row) {
        return Content::IsOpen(row, context.now) ? row.percentage : 0;
    });
    return AddCard(card.code, DrawRow(pack)["grade"].AsInt(), 1);
}

Json Goods::AddCard(int cardID, int grade, int level) {
    static constexpr int levelsOfAGrade = 5;
    Context& context = player_.GetContext();
    // Rows lie five to a grade: grade 3 at level 1 is row 15, at level 5 row 19. A level above 5
    // would land in the next grade.
    const auto* const range = context.content.Find<CardBalanceData>(grade * levelsOfAGrade + level - 1);
    if (!range) throw packing::WorldError("CardBalanceData lacks grade " + std::to_string(grade));

    // Braces evaluate from left to right, so score is rolled before energy; swapping them would
    // change what a fixed seed gives.
    const int64_t id = context.database.Insert(
        "INSERT INTO cards (owner, cardID, grade, level, score, energy) VALUES (?, ?, ?, ?, ?, ?)",
        {player_.Id(), cardID, grade, level, context.random.Range(range->minScore, range->maxScore + 1),
         context.random.Range(range->minEnergy, range->maxEnergy + 1)});
    return context.database.Row(selectCards + "WHERE objectID = ?", {id});
}

}
