// The packages that the store recommends, how often each may be bought, and the gauges that they fill.

#include "server/base/Deeds.h"
#include "server/goods/Goods.h"
#include "server/store/Memberships.h"
#include "server/store/Prices.h"
#include "world/packing/Periods.h"
#include "world/schema/CardRows.h"
#include "world/schema/StoreRows.h"

#include <set>

namespace serving {

namespace {

using enum PaymentCategory;

constexpr int limitedSale = 1, saleForMoney = 2;

// Each purchase is a row of its own, and limits are checked by counting rows within a span of
// time. A gauge has one row per player, which the first points of a new period overwrite.
const Database::Step offerTables{"offers", R"(
    CREATE TABLE purchases (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        offer INTEGER NOT NULL,
        boughtAt INTEGER NOT NULL);
    CREATE INDEX purchasesByOffer ON purchases (offer, owner);
    CREATE TABLE gauges (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        code INTEGER NOT NULL,
        since INTEGER NOT NULL,                                           -- the start of its period
        points INTEGER NOT NULL,
        PRIMARY KEY (owner, code));
)"};

// Reads a table cell that holds a JSON list of codes. A cell that does not parse is taken as null
// instead of failing the call.
std::vector<int> CodesIn(const std::string& cell) {
    return FromJson<std::vector<int>>(Json::TryParse(cell).value_or(Json()));
}

/// Counts start again with the period of an offer, or with the day.
int64_t CountedSince(const Context& context, const RecommendStoreData& offer) {
    // The later start wins: a daily offer whose period opens at noon counts from noon on that day,
    // and from the start of the day afterwards. With neither a period nor a daily limit, it counts
    // from 0, which takes in all earlier purchases.
    return std::max(offer.timeStartAt.value_or(0),
                    offer.onedaySell.value_or(false) ? packing::Periods::Today(context.now) : 0);
}

int TimesBought(const Player& player, const RecommendStoreData& offer) {
    // A membership counts as bought while it runs, not by its purchases, so a limit of one allows
    // it again once it has ended.
    if (offer.paymentCategory == MEMBERSHIP) return Memberships(player).IsRunning(offer.product.value_or(0)) ? 1 : 0;
    const Context& context = player.GetContext();
    // The upper bound leaves out purchases made while the clock ran ahead.
    return context.database
        .Value("SELECT count(*) FROM purchases WHERE offer = ? AND owner = ? AND boughtAt BETWEEN ? AND ?",
               {offer.code, player.Id(), CountedSince(context, offer), context.now})
        .AsInt();
}

/// For all players together.
int Stock(const Context& context, const RecommendStoreData& offer) {
    const Json sold =
        context.database.Value("SELECT count(*) FROM purchases WHERE offer = ? AND boughtAt BETWEEN ? AND ?",
                               {offer.code, CountedSince(context, offer), context.now});
    // With a total of 100 and 98 sold, 2 remain. An offer without a total has no stock, and
    // overselling does not go below 0.
    return std::max(offer.totalBuyCount.value_or(0) - sold.AsInt(), 0);
}

// Sends the stock of every limited offer, not only of the one that changed.
void PushStocks(Context& context) {
    Json stocks = Json::Array();
    for (const RecommendStoreData& offer : context.content.All<RecommendStoreData>())
        if (offer.sellType == limitedSale)
            stocks.Add(Json::Object({{"storeCode", offer.code}, {"remainCount", Stock(context, offer)}}));
    context.Push("limitedRecommendStore", stocks);
}

bool MayBuy(const Player& player, const RecommendStoreData& offer) {
    const Context& context = player.GetContext();
    const std::vector<int> links = CodesIn(offer.linkData);
    // The earlier offer is counted by its own period or day, so a purchase from before that does
    // not open this one.
    const auto isBought = [&](int code) {
        const auto* const earlier = context.content.Find<RecommendStoreData>(code);
        return earlier && TimesBought(player, *earlier) > 0;
    };
    if (offer.sellType == saleForMoney || (offer.sellType == limitedSale && Stock(context, offer) == 0)) return false;
    // A buyCount of 0 sets no limit for the player.
    if (offer.buyCount > 0 && TimesBought(player, offer) >= offer.buyCount) return false;
    // One bought link is enough; they need not all be bought.
    return links.empty() || std::ranges::any_of(links, isBought);
}

int GaugePoints(const Player& player, const PointRewardData& gauge) {
    // Only the row of the current period matches, so points left from an earlier one are not
    // carried over.
    return FromJson<int>(
        player.GetContext().database.Value("SELECT points FROM gauges WHERE owner = ? AND code = ? AND since = ?",
                                           {player.Id(), gauge.code, gauge.timeStartAt.value_or(0)}));
}

// Writes the whole new sum, based on what GaugePoints finds for this period. Negative points take
// from the gauge, as GetPointReward does.
void FillGauge(const Player& player, const PointRewardData& gauge, int points) {
    player.GetContext().database.Run(
        "REPLACE INTO gauges VALUES (?, ?, ?, ?)",
        {player.Id(), gauge.code, gauge.timeStartAt.value_or(0), GaugePoints(player, gauge) + points});
}

std::string PrizeOf(const PointRewardData& gauge) { return "bonus points " + std::to_string(gauge.code); }

// An offer without a theme package is a single grant, bonus included. For a membership that
// quantity is its days. A theme package instead grants each listed card, sound and film singly.
Json GrantPackage(Call& call, const RecommendStoreData& offer) {
    Goods goods(call.Me(), "buyRecommendItem");
    if (!offer.liveThemePackageID)
        return goods
            .Grant(offer.paymentCategory.value_or(CARD_PACK_SPECIAL), offer.quantity + offer.bonusQuantity,
                   offer.product.value_or(0))
            .Granted();
    const auto* const package = call.content.Find<LiveThemePackageData>(*offer.liveThemePackageID);
    Require(package, Code::NOT_EXIST_PRODUCT);
    for (const int card : CodesIn(package->liveThemeID)) goods.Grant(LIVE_THEME_CARD, 1, card);
    for (const int sound : CodesIn(package->liveThemeSoundID)) goods.Grant(SOUND, 1, sound);
    for (const int film : CodesIn(package->liveThemeGifID)) goods.Grant(VIDEO, 1, film);
    Require(goods.Granted().Size() > 0, Code::NOT_AVAILABLE_PRODUCT);  // the player has it all
    return goods.Granted();
}

Json BuyRecommendItem(Call& call) {
    const auto& offer = OnSale<RecommendStoreData>(call);
    Player me = call.Me();
    // Must come before the purchase is written, which would otherwise count against its own limit
    // and stock.
    Require(MayBuy(me, offer), Code::NOT_AVAILABLE_PRODUCT);
    // Adding a half before the cast rounds to the nearest whole: 9.99 costs 10, not 9.
    me.Pay(CurrencyOfType(offer.paymentType), int(offer.price + 0.5));
    call.database.Run("INSERT INTO purchases VALUES (?, ?, ?)", {me.Id(), offer.code, call.now});
    const auto* const gauge = call.content.Find<PointRewardData>(offer.pointReward.value_or(-1));
    // A missing or closed gauge gains nothing, but the purchase goes on.
    if (gauge && Content::IsOpen(*gauge, call.now)) FillGauge(me, *gauge, offer.getPoint.value_or(0));
    // After the insert, so that the number sent already includes this purchase.
    if (offer.sellType == limitedSale) PushStocks(call);
    return GrantPackage(call, offer);
}

Json GetBuyCount(Call& call) {
    Json counts = Json::Array();
    // Offers with a count of 0 are left out of the answer.
    for (const RecommendStoreData& offer : call.content.All<RecommendStoreData>())
        if (const int count = TimesBought(call.Me(), offer); count > 0)
            counts.Add(Json::Object({{"recommendStoreCode", offer.code}, {"buyCnt", count}}));
    return counts;
}

Json GetLimitedBuyCount(Call& call) {
    // The numbers travel by the push; the answer itself is empty.
    PushStocks(call);
    return {};
}

/// An offer of the daily shop is bought as the package that has its sku.
int TimesLeft(Call& call, const PopupStoreData& offer) {
    // The first package with the same sku decides: with a buyCount of 3 and one bought, 2 are
    // left, or 0 if MayBuy refuses the package for any reason. Without such a package the full
    // buyCount is reported.
    for (const RecommendStoreData& package : call.content.All<RecommendStoreData>())
        if (!offer.sku.empty() && package.sku == offer.sku)
            return MayBuy(call.Me(), package) ? std::max(offer.buyCount - TimesBought(call.Me(), package), 0) : 0;
    return offer.buyCount;
}

Json IsAvailablePopupStore(Call& call) {
    const std::vector<int> named = CodesIn(call.Param<std::string>(0));
    std::vector<Json::Member> left;
    // The set drops codes named twice, so that each becomes one member of the answer. Unknown or
    // closed offers are answered with 0 rather than refused.
    for (const int code : std::set(named.begin(), named.end())) {
        const auto* const offer = call.content.Find<PopupStoreData>(code);
        left.emplace_back(std::to_string(code),
                          offer && Content::IsOpen(*offer, call.now) ? TimesLeft(call, *offer) : 0);
    }
    return Json::Object(std::move(left));
}

/// In the table's order, which the client relies on.
Json GetStoreCardPackPoint(Call& call) {
    Json gauges = Json::Array();
    for (const PointRewardData& gauge : call.content.All<PointRewardData>()) {
        if (!Content::IsOpen(gauge, call.now)) continue;
        const Json& prize = Goods::DrawRow(call, PrizeOf(gauge));
        const int points = GaugePoints(call.Me(), gauge);
        // For a prize that is a choice, the state begins as that choice and the gauge's own values
        // are added to it. Other prizes begin with nothing.
        Json state =
            prize["category"] == Json(LIMITED_CARD_SELECT) ? Goods::Choice(call, prize["grade"].AsInt()) : Json();
        state.Set("pointDataCode", gauge.code).Set("point", points).Set("isAvailable", points >= gauge.pointMaximum);
        gauges.Add(state.Set("category", prize["category"]));
    }
    return gauges;
}

/// A choice for which no card is named is put off: it waits among the messages.
Json GetPointReward(Call& call) {
    const auto& gauge = OnSale<PointRewardData>(call);
    Require(GaugePoints(call.Me(), gauge) >= gauge.pointMaximum, Code::NOT_AVAILABLE_PRODUCT);
    // Takes away one full gauge instead of emptying it: with 130 points and a maximum of 100, 30
    // stay for the next prize.
    FillGauge(call.Me(), gauge, -gauge.pointMaximum);
    const Json& prize = Goods::DrawRow(call, PrizeOf(gauge));
    const int card = call.ParamOr<int16_t>(1, 0);
    Goods goods(call.Me(), "pointReward");
    // The named card counts only if the prize is a choice. With any other prize, or no card, the
    // row is drawn in the usual way.
    if (card > 0 && prize["category"] == Json(LIMITED_CARD_SELECT))
        return goods.GrantChoice(card, prize["grade"].AsInt(), LIMITED_CARD_SELECT_USE).Granted();
    return goods.Draw(PrizeOf(gauge)).Granted();
}

const Calls offerCalls{
    {"Store.buyRecommendItem", BuyRecommendItem},
    {"Store.getBuyCount", GetBuyCount},
    {"Store.getLimitedBuyCount", GetLimitedBuyCount, Calls::For::Anyone},
    {"Store.isAvailablePopupStore", IsAvailablePopupStore},
    {"Store.getStoreCardPackPoint", GetStoreCardPackPoint},
    {"Store.getPointReward", GetPointReward},
};

}

}
