/*
 * Carries out the calls on a player's cards: listing, seating, locking, selling, enhancing and
 * changing the theme. Ids from the client pass through MyCard, which finds only cards of the
 * caller; the work is then done on OwnedCard copies and written back by Save, Mark or UseUp. Those
 * three go by objectID alone, so the lookup has to come first. A failed Require may follow
 * payments and deletions already made, and relies on the transaction around the call to undo them.
 * The objects at the end register the calls and a listener that hands out sample cards.
 */
#include "server/Samples.h"
#include "server/calls/Call.h"
#include "server/cards/Cards.h"
#include "server/goods/Goods.h"
#include "world/schema/Enhancing.h"
#include "world/schema/MusicRows.h"

#include <set>

namespace serving {

namespace {

constexpr size_t mostSoldAtOnce = 100;
constexpr int unavailableGroup = 9999;
// The client gets these as numbers in intensifyResult, so their order matters: 0 is success, 1 is
// failure.
enum TryResult { Succeeded, Failed };

/// A row of `cards`, as the wire wants it.
struct OwnedCard {
    int64_t objectID = 0;
    int energy = 0, score = 0, level = 0, cardID = 0, grade = 0;
    bool isEquip = false, isLock = false;
    RECORD(objectID, energy, score, level, cardID, grade, isEquip, isLock)
};

// Ends in its WHERE clause, so that users can append a further condition or an order. GetCardList
// sends these rows as they are, so the column names are also names on the wire.
const std::string ownedCards =
    "SELECT objectID, energy, score, level, cardID, grade, isEquip, isLock FROM cards WHERE owner = ?";

OwnedCard MyCard(Call& call, int64_t id) {
    const Json row = call.database.Row(ownedCards + " AND objectID = ?", {call.Me().Id(), id});
    Require(!row.IsNull(), Code::EXCEPT);
    return FromJson<OwnedCard>(row);
}

OwnedCard CardParam(Call& call, size_t index) { return MyCard(call, call.Param<int64_t>(index)); }

/// A list of ids comes as text, and names each card once.
std::vector<OwnedCard> CardsParam(Call& call, size_t index) {
    std::vector<OwnedCard> cards;
    std::set<int64_t> named;
    for (const int64_t id :
         FromJson<std::vector<int64_t>>(Json::Parse(call.Param<std::string>(index)), Reading::Strict)) {
        // The cards are all read before any is changed, so an id named twice, as in [5, 9, 5],
        // would be sold and paid for twice.
        Require(named.insert(id).second, Code::EXCEPT);
        cards.push_back(MyCard(call, id));
    }
    return cards;
}

template <class Row>
const Row& RowOf(const Context& context, int code) {
    const Row* const row = context.content.Find<Row>(code);
    Require(row, Code::EXCEPT);
    return *row;
}

/// The row of a card that has an artist, and can be worked with.
const CardData& ArtistCardOf(const Context& context, const OwnedCard& card, Code otherwise = Code::EXCEPT) {
    const CardData& row = RowOf<CardData>(context, card.cardID);
    Require(row.material != 1 && row.group != unavailableGroup, otherwise);
    return row;
}

// Leaves isEquip and isLock alone; those are written by Mark and Seat.
void Save(Call& call, const OwnedCard& card) {
    call.database.Run("UPDATE cards SET cardID = ?, grade = ?, level = ?, score = ?, energy = ? WHERE objectID = ?",
                      {card.cardID, card.grade, card.level, card.score, card.energy, card.objectID});
}

// The flag becomes part of the statement, because a column name cannot be bound. Pass only a
// literal column name, never text from a client.
void Mark(Call& call, const std::vector<OwnedCard>& cards, const std::string& flag, bool holds) {
    for (const OwnedCard& card : cards)
        call.database.Run("UPDATE cards SET " + flag + " = ? WHERE objectID = ?", {holds, card.objectID});
}

void RequireSpare(const OwnedCard& card) { Require(!card.isEquip && !card.isLock, Code::EXCEPT); }

void UseUp(Call& call, const OwnedCard& card) {
    RequireSpare(card);
    call.database.Run("DELETE FROM cards WHERE objectID = ?", {card.objectID});
}

Json GetCardList(Call& call) { return call.database.Rows(ownedCards + " ORDER BY objectID", {call.Me().Id()}); }

// Decks

void Seat(Call& call, const OwnedCard& card) {
    const CardData& row = ArtistCardOf(call, card, Code::EXCEED_CARD_SLOT);
    const int seat = RowOf<ArtistData>(call, row.artist).index;
    // Seats count from 0: in a group of five members the index may be 0 to 4.
    Require(seat >= 0 && seat < RowOf<GroupData>(call, row.group).memberCount, Code::EXCEED_CARD_SLOT);
    // A seat belongs to an artist, but a row of cards knows only its cardID, so every card of that
    // artist is cleared in turn. This also clears the card being seated, which is why it is marked
    // last. Of two cards of one artist in a MultiEquip, the later one stays.
    for (const CardData& rival : call.content.All<CardData>())
        if (rival.artist == row.artist)
            call.database.Run("UPDATE cards SET isEquip = FALSE WHERE owner = ? AND cardID = ? AND isEquip",
                              {call.Me().Id(), rival.code});
    Mark(call, {card}, "isEquip", true);
}

Json Equip(Call& call) {
    Seat(call, CardParam(call, 0));
    return {};
}

Json MultiEquip(Call& call) {
    for (const OwnedCard& card : CardsParam(call, 0)) Seat(call, card);
    return {};
}

Json Unequip(Call& call) {
    Mark(call, {CardParam(call, 0)}, "isEquip", false);
    return {};
}

Json MultiUnequip(Call& call) {
    Mark(call, CardsParam(call, 0), "isEquip", false);
    return {};
}

// Keeping and selling

Json Lock(Call& call) {
    Mark(call, {CardParam(call, 0)}, "isLock", call.Param<bool>(1));
    return {};
}

Json MultiLock(Call& call) {
    Mark(call, CardsParam(call, 0), "isLock", call.Param<bool>(1));
    return {};
}

Json SellAll(Call& call, const std::vector<OwnedCard>& cards) {
    // An empty list is refused too. One card that is equipped or locked fails the whole sale,
    // through UseUp.
    Require(!cards.empty() && cards.size() <= mostSoldAtOnce, Code::EXCEPT);
    for (const OwnedCard& card : cards) {
        UseUp(call, card);
        call.Me().Add("freeRhythmPoint", RowOf<CardSellData>(call, card.grade).price);
    }
    return {};
}

Json Sell(Call& call) { return SellAll(call, {CardParam(call, 0)}); }
Json Sells(Call& call) { return SellAll(call, CardsParam(call, 0)); }

// Enhancing

bool IsAtLastLevel(const Context& context, const OwnedCard& card) {
    const bool isR = card.grade == Enhancing::gradeR;
    return card.level >= context.content.Integer(isR ? GameConfig::MAX_R_CARD_LEVEL : GameConfig::MAX_CARD_LEVEL);
}

/// What a material does for a card during this event.
Enhancing::Cell WorthOf(const Context& context, const OwnedCard& card, const OwnedCard& material,
                        const EnhancingEvent& event) {
    const CardData& row = RowOf<CardData>(context, material.cardID);
    // A material card brings its own percentage and costs nothing, and the event does not change
    // it. For other cards the row comes from the grade and level of the card, the cell from those
    // of the material.
    if (row.material == 1) return {double(row.intensifyPercentage.value_or(0)), 0};
    const auto cell = Enhancing::CellOf(RowOf<CardIntensifyData>(context, Enhancing::CodeOf(card.grade, card.level)),
                                        Enhancing::CodeOf(material.grade, material.level));
    Require(cell.has_value(), Code::MISS_MATCH_INTENSIFY_PRICE);
    return {Enhancing::Chance(cell->Rate, event.probabilityRate), Enhancing::Discounted(cell->Price, event.priceRate)};
}

/// Its values are drawn anew from the range of where it arrives, and never fall.
void Raise(Context& context, OwnedCard& card, int grade, int level) {
    // Changes only the copy in memory, so the caller has to save it. A card with score 120 that
    // draws 100 keeps 120.
    const auto& range = RowOf<CardBalanceData>(context, Enhancing::BalanceCode(grade, level));
    card.grade = grade;
    card.level = level;
    card.score = std::max(card.score, context.random.Range(range.minScore, range.maxScore + 1));
    card.energy = std::max(card.energy, context.random.Range(range.minEnergy, range.maxEnergy + 1));
}

Json FinishEnhancing(Call& call, const OwnedCard& card, const std::vector<int>& results) {
    Save(call, card);
    Announce(call.Me(), CardEnhanced{int(results.size())});
    return Json::Object({{"intensifyResult", ToJson(results)}, {"card", ToJson(card)}, {"provide", Json()}});
}

// All materials count as they did for the card that the player saw, also after it has gained a level.
Json Intensify(Call& call) {
    const OwnedCard before = CardParam(call, 0);
    const std::vector<OwnedCard> materials = CardsParam(call, 1);
    const EnhancingEvent event = EnhancingEvent::Now(call);
    // The client sends the rates that it reckoned with, so an event that starts or ends in between
    // fails the call instead of changing the chance or price unnoticed. Exact comparison works
    // because the rates are whole numbers.
    Require(call.Param<double>(2) == event.probabilityRate, Code::NOT_MATCH_EVENT_VALUE);
    Require(call.Param<double>(3) == event.priceRate, Code::MISS_MATCH_INTENSIFY_PRICE);
    ArtistCardOf(call, before);
    Require(!IsAtLastLevel(call, before) && !materials.empty() &&
                int(materials.size()) <= call.content.Integer(GameConfig::MAX_MATERIAL_CARD),
            Code::EXCEPT);

    OwnedCard card = before;
    std::vector<int> results;
    for (const OwnedCard& material : materials) {
        Require(material.objectID != card.objectID, Code::EXCEPT);
        // Checked before the skip below, so a locked or equipped material fails the call even when
        // it would not be needed.
        RequireSpare(material);
        // With one level left and three materials, a success on the first leaves the other two
        // unpaid and undeleted, and results holds a single entry.
        if (IsAtLastLevel(call, card)) continue;  // the player keeps it
        const Enhancing::Cell worth = WorthOf(call, before, material, event);
        call.Me().Pay(Currency::RhythmPoint, worth.Price);
        UseUp(call, material);
        // Rate is a percentage: at 30, a drawn 0.29 succeeds and 0.31 fails. The price and the
        // material are gone either way.
        results.push_back(call.random.Value() * 100 < worth.Rate ? Succeeded : Failed);
        if (results.back() == Succeeded) Raise(call, card, card.grade, card.level + 1);
    }
    return FinishEnhancing(call, card, results);
}

Json Upgrade(Call& call) {
    OwnedCard card = CardParam(call, 0);
    const OwnedCard twin = CardParam(call, 1);
    const EnhancingEvent event = EnhancingEvent::Now(call);
    Require(call.Param<double>(2) == event.priceRate, Code::MISS_MATCH_INTENSIFY_PRICE);
    Require(card.grade < Enhancing::gradeR && IsAtLastLevel(call, card), Code::EXCEPT);
    // The twin has to match in grade, level and artist, but its theme may differ.
    Require(twin.objectID != card.objectID && twin.grade == card.grade && twin.level == card.level &&
                ArtistCardOf(call, twin).artist == ArtistCardOf(call, card).artist,
            Code::EXCEPT);

    // Only the price of the cell is used, as an upgrade does not fail by chance. It is looked up
    // before Raise changes the grade and level that it depends on.
    call.Me().Pay(Currency::RhythmPoint, WorthOf(call, card, twin, event).Price);
    UseUp(call, twin);
    Raise(call, card, card.grade + 1, 1);
    return FinishEnhancing(call, card, {Succeeded});
}

// The card keeps its id, its values and its seat.
Json ChangeTheme(Call& call) {
    OwnedCard card = CardParam(call, 0);
    // Refers to the row in the content, so the comparisons below keep to the original theme while
    // card.cardID changes.
    const CardData& old = ArtistCardOf(call, card);
    Require(!card.isLock, Code::EXCEPT);
    Require(call.Me().Count("themeChanger") > 0, Code::NOT_ENOUGH_THEME_CHANGER);

    int total = 0;
    // Draws by weight in one pass: each candidate replaces the choice so far with a chance of its
    // weight out of the total up to then. With weights 10 and 30, the first is taken at once and
    // the second replaces it in 30 of 40 cases, leaving the first 10 of 40. A theme without a row
    // or percentage weighs 0 and is not drawn.
    for (const CardData& other : call.content.All<CardData>()) {
        if (other.artist != old.artist || other.theme == old.theme || other.openingTime > call.now) continue;
        const ThemeData* const theme = call.content.Find<ThemeData>(other.theme);
        const int weight = theme ? theme->themePercentage.value_or(0) : 0;
        if (weight > 0 && call.random.Range(0, total += weight) < weight) card.cardID = other.code;
    }
    // No candidate had any weight, so card.cardID is still the old one and no changer is spent.
    Require(total > 0, Code::NO_MORE_THEME);
    call.Me().Add("themeChanger", -1);
    Save(call, card);
    return Json::Object({{"card", ToJson(card)}});
}

const Calls cardCalls{
    {"CardInventory.getCardList", GetCardList},
    {"CardInventory.equip", Equip},
    {"CardInventory.multiEquip", MultiEquip},
    {"CardInventory.unequip", Unequip},
    {"CardInventory.multiUnequip", MultiUnequip},
    {"CardInventory.lock", Lock},
    {"CardInventory.multiLock", MultiLock},
    {"CardInventory.sell", Sell},
    {"CardInventory.sells", Sells},
    {"CardInventory.intensify", Intensify},
    {"CardInventory.upgrade", Upgrade},
    {"CardInventory.changeTheme", ChangeTheme},
};

/// Something to enhance with: material cards, and for the rich player two cards that make one of the next grade.
void GiveSpareCards(Player player, const SampleMade& made) {
    if (made.sample == Sample::New) return;
    constexpr int gradeA = 2;
    Goods goods(player, "");
    const std::vector<CardData>& cards = player.GetContext().content.All<CardData>();
    // The test for material stands in the loop's condition, so other cards get no round at all.
    for (const CardData& card : cards)
        for (int i = 0; card.material == 1 && i < (made.sample == Sample::Rich ? 3 : 1); ++i)
            goods.AddCard(card.code, 0, 1);
    if (made.sample != Sample::Rich) return;
    // Two copies of one row share their artist, as Upgrade demands of a card and its twin.
    const CardData& twin = *std::ranges::find(cards, 0, &CardData::material);
    for (int i = 0; i < 2; ++i) goods.AddCard(twin.code, gradeA, Enhancing::levelsOfAGrade);
}

const Listener<SampleMade> spareCards{"cards", GiveSpareCards};

}

}
