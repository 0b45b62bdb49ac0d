// The player's own store: a page of offers that is drawn anew each day, or for a price.

#include "server/goods/Goods.h"
#include "server/store/Prices.h"
#include "world/packing/Periods.h"
#include "world/schema/CardRows.h"
#include "world/schema/StoreRows.h"

namespace serving {

namespace {

constexpr int offersOfAPage = 6, cardOffer = 0;
// Indexed by goodsType. DrawOffers passes over a product whose type lies beyond the array.
constexpr int mostOfAType[] = {3, offersOfAPage, 1};  // cards, goods and boxes

// A player has one page row, whatever its period. AUTOINCREMENT does not hand out an objectID
// again after its row is deleted, so a number from an old page cannot hit an offer of a new one.
const Database::Step myStoreTables{"my store", R"(
    CREATE TABLE myStorePages (
        owner INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE,
        infoDataCode INTEGER NOT NULL,
        drawnOn INTEGER NOT NULL,                                         -- the start of that day
        resetCount INTEGER NOT NULL);
    CREATE TABLE myStoreOffers (
        objectID INTEGER PRIMARY KEY AUTOINCREMENT,
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        myStoreDataCode INTEGER NOT NULL,
        goodsType INTEGER NOT NULL,
        cardID INTEGER,
        availableCount INTEGER NOT NULL);
    CREATE INDEX myStoreOffersByOwner ON myStoreOffers (owner);
)"};

/// Of those that run, the last in the table.
const MyStoreInfoData& MyStorePeriod(const Context& context, Code otherwise) {
    const auto& periods = context.content.All<MyStoreInfoData>();
    const auto period = std::find_if(periods.rbegin(), periods.rend(),
                                     [&](const auto& row) { return Content::IsOpen(row, context.now); });
    // The caller names the refusal, since looking at the store and resetting it fail with
    // different codes.
    Require(period != periods.rend(), otherwise);
    return *period;
}

// Replaces the player's offers but leaves the page row, with its day and its resets, to the
// callers. The page stays shorter than six when too few open products fit under the limits.
void DrawOffers(Call& call) {
    call.database.Run("DELETE FROM myStoreOffers WHERE owner = ?", {call.Me().Id()});
    // A copy, because the shuffle must not reorder the table itself.
    std::vector<MyStoreData> products = call.content.All<MyStoreData>();
    call.random.Shuffle(products);
    std::map<int, int> ofType;
    for (int count = 0; const MyStoreData& product : products) {
        // The cast turns a negative type into a huge number, so this one comparison refuses it
        // too.
        if (!Content::IsOpen(product, call.now) || size_t(product.goodsType) >= std::size(mostOfAType)) continue;
        // Counts before it refuses: the third card finds 2 and is taken, the fourth finds 3 and is
        // passed over.
        if (ofType[product.goodsType]++ >= mostOfAType[product.goodsType]) continue;
        // The card is drawn now and kept with the offer, so the player buys the very card that the
        // page shows.
        const Json card = product.goodsType == cardOffer ? Json(Goods::DrawCard(call).code) : Json();
        call.database.Run("INSERT INTO myStoreOffers VALUES (NULL, ?, ?, ?, ?, 1)",
                          {call.Me().Id(), product.code, product.goodsType, card});
        if (++count == offersOfAPage) break;
    }
}

/// Today's. Resets count for a period.
Json TodaysPage(Call& call, const MyStoreInfoData& period) {
    const int64_t today = packing::Periods::Today(call.now), me = call.Me().Id();
    const Json last =
        call.database.Row("SELECT * FROM myStorePages WHERE owner = ? AND infoDataCode = ?", {me, period.code});
    int resets = FromJson<int>(last["resetCount"]);
    // Any other day counts, also a later one, so a page drawn while the clock ran ahead is drawn
    // anew.
    if (const auto drawnOn = FromJson<int64_t>(last["drawnOn"]); drawnOn != today) {
        // In a period that began on the 10th, a page last drawn on the 12th keeps its resets on
        // the 13th. One drawn on the 8th, under the same period code, starts again at 0.
        if (drawnOn < packing::Periods::Today(period.timeStartAt.value_or(0))) resets = 0;
        // The owner is the key, so this also displaces the row of an earlier period.
        call.database.Run("REPLACE INTO myStorePages VALUES (?, ?, ?, ?)", {me, period.code, today, resets});
        DrawOffers(call);
    }
    const Json offers = call.database.Rows(
        "SELECT objectID, myStoreDataCode, goodsType, cardID, availableCount FROM myStoreOffers WHERE owner = ? "
        "ORDER BY goodsType, objectID",
        {me});
    return Json::Object({{"infoDataCode", period.code}, {"resetCount", resets}, {"storeList", offers}});
}

Json GetMyStoreInfo(Call& call) { return TodaysPage(call, MyStorePeriod(call, Code::NOT_AVAILABLE_MYSTORE)); }

Json BuyMyStore(Call& call) {
    // Fetching the page first redraws it if the day has changed. An objectID from yesterday is
    // then no longer found and is refused before anything is paid.
    const Json page = GetMyStoreInfo(call);
    const auto& offers = page["storeList"].Items();
    const auto offer =
        std::ranges::find(offers, call.Param<int64_t>(0), [](const Json& row) { return row["objectID"].AsLong(); });
    Require(offer != offers.end(), Code::NOT_AVAILABLE_PRODUCT);
    // A sold offer stays on the page with a count of 0, which is why it has a refusal of its own.
    Require((*offer)["availableCount"].AsInt() > 0, Code::EXCEED_MYSTORE_BUY_COUNT);
    const auto* const product = call.content.Find<MyStoreData>((*offer)["myStoreDataCode"].AsInt());
    Require(product, Code::NOT_AVAILABLE_PRODUCT);
    call.Me().Pay(CurrencyOfType(product->paymentType), product->price);
    call.database.Run("UPDATE myStoreOffers SET availableCount = availableCount - 1 WHERE objectID = ?",
                      {(*offer)["objectID"]});

    Goods goods(call.Me(), "buyMyStore");
    const auto category = PaymentCategory(product->productType);
    if (product->goodsType == cardOffer)
        return goods.GrantCard(category, (*offer)["cardID"].AsInt(), product->grade.value_or(0)).Granted();
    // Only its icon says which ticket it is.
    if (category == PaymentCategory::SELECT_CARD)
        return goods.GrantIcon(product->productIcon.value_or(0), product->quantity).Granted();
    return goods.Grant(category, product->quantity).Granted();
}

Json ResetMyStoreList(Call& call) {
    const MyStoreInfoData& period = MyStorePeriod(call, Code::NOT_AVAILABLE_MYSTORE_RESET);
    // Brings the page up to today first: this settles the count that the checks below use, and
    // makes sure there is a row for the update to raise.
    const int resets = TodaysPage(call, period)["resetCount"].AsInt();
    Require(resets < period.resetlimited, Code::EXCEED_MYSTORE_RESET_COUNT);
    Require(call.Param<int>(0) == resets, Code::NOT_MATCHED_RESET_COUNT);  // the player has seen another price
    // The last price holds for all further resets: with three prices, the resets counted 0, 1 and
    // 2 pay one each, and 3 pays the third again. The currency is read at the same step, so both
    // lists must be equally long.
    const size_t step = std::min(size_t(resets), period.resetPrice.size() - 1);
    call.Me().Pay(CurrencyOfType(period.resetPaymentType[step]), period.resetPrice[step]);
    call.database.Run("UPDATE myStorePages SET resetCount = resetCount + 1 WHERE owner = ?", {call.Me().Id()});
    DrawOffers(call);
    // The row already bears today's date, so this only reads back the new offers and the raised
    // count.
    return TodaysPage(call, period);
}

const Calls myStoreCalls{
    {"Store.getMyStoreInfo", GetMyStoreInfo},
    {"Store.buyMyStore", BuyMyStore},
    {"Store.resetMyStoreList", ResetMyStoreList},
};

}

}
