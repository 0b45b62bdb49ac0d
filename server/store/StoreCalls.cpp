// What the store always has: currencies, packs, tickets, room for cards, artist packs and backdrops.

#include "orrery/base/text/Utf.h"
#include "server/base/Deeds.h"
#include "server/goods/Goods.h"
#include "server/post/PostBox.h"
#include "server/store/Prices.h"
#include "world/schema/StoreRows.h"

namespace serving {

namespace {

using enum PaymentCategory;

/// To the buyer; or, when a receiver and a greeting follow the code, as a gift.
Json Deliver(Call& call, const std::string& tag, PaymentCategory category, const IStoreAsset& offer) {
    // The limit is inclusive: a greeting of length 500, as Length16 counts it, passes and one of
    // 501 is refused.
    static constexpr size_t longestGreeting = 500;
    // The bonus belongs to what is delivered, for a buyer and a receiver alike, so an offer of 10
    // with a bonus of 2 delivers 12.
    const int quantity = offer.quantity + offer.bonusQuantity;
    // The code alone makes one parameter. With more, parameter 1 is the id of the receiver and
    // parameter 2 the greeting.
    if (call.ParamCount() == 1) return Goods(call.Me(), tag).Grant(category, quantity).Granted();
    const auto greeting = call.Param<std::string>(2);
    Require(Utf::Length16(greeting) <= longestGreeting, Code::EXCEPT);
    Require(!Player::HasBadWord(call.content, greeting), Code::BAD_WORD);
    // A gift lies in the receiver's post box instead of among the buyer's goods, so the buyer's
    // answer lists nothing.
    PostBox(Player::Find(call, call.Param<int64_t>(1))).SendGift(call.Me(), category, quantity, greeting);
    return {};
}

Json BuyHeadphone(Call& call) {
    const auto& offer = OnSale<HeadphoneStoreData>(call);
    call.Me().Pay(Currency::Diamond, offer.price);
    return Deliver(call, "buyHeadphone", HEADPHONE, offer);
}

Json BuyRhythmPoint(Call& call) {
    const auto& offer = OnSale<RhythmPointStoreData>(call);
    call.Me().Pay(Currency::Diamond, offer.price);
    return Deliver(call, "buyRhythmPoint", RHYTHM_POINT, offer);
}

Json BuyCardPack(Call& call) {
    const auto& offer = OnSale<CardStoreData>(call);
    // Packs in the two advertisement categories stand in the same table, so being open in OnSale
    // is not enough to sell them.
    const bool isBonus = offer.paymentCategory == AD_CARD_PACK_NORMAL || offer.paymentCategory == AD_CARD_PACK_PREMIUM;
    Require(!isBonus, Code::NOT_AVAILABLE_PRODUCT);
    // A gift costs diamonds, so what is priced in points can't be one.
    const Currency currency = CurrencyOfType(offer.paymentType);
    // Checked before Pay: a buyer may spend points on a pack with payment type 3, but the same
    // code with a receiver behind it is refused.
    Require(call.ParamCount() == 1 || currency == Currency::Diamond, Code::NOT_AVAILABLE_PRODUCT);
    call.Me().Pay(currency, offer.price);
    // Reports the same quantity as Deliver hands out, bonus included, also when the pack is a
    // gift.
    Announce(call.Me(), CardPackBought{offer.quantity + offer.bonusQuantity});
    return Deliver(call, "buyCardPack", offer.paymentCategory, offer);
}

Json BuySpecialItem(Call& call) {
    const auto& offer = OnSale<SpecialStoreData>(call);
    bool isPaid = false;
    // Payment and price are read in pairs by index, and a pair lacking either half is skipped.
    // Each complete pair is charged, so 10 diamonds in one and 200 coins in the next cost the
    // player both.
    for (size_t way = 0; way < offer.payment.size(); ++way) {
        if (!offer.payment[way] || !offer.price[way]) continue;
        call.Me().Pay(CurrencyOfCategory(*offer.payment[way]), *offer.price[way]);
        isPaid = true;
    }
    // A row without one complete pair has no price, and would otherwise be handed out for nothing.
    Require(isPaid, Code::NOT_AVAILABLE_PRODUCT);
    const int quantity = offer.quantity.value_or(0) + offer.bonusQuantity.value_or(0);
    return Goods(call.Me(), "buySpecialItem")
        .Grant(offer.paymentCategory, quantity, offer.itemDetailCode.value_or(0))
        .Granted();
}

Json BuyInvenExpand(Call& call) {
    Player me = call.Me();
    const auto& steps = call.content.All<CardInvenExpandStoreData>();
    // The step is found by how much the player has expanded so far, not by a parameter. From 10, a
    // step of 5 without bonus leads to 15, so the next purchase looks for a row whose
    // currentExpandCount is 15.
    const auto step =
        std::ranges::find(steps, me.Count("cardInvenExpandCount"), &CardInvenExpandStoreData::currentExpandCount);
    // Behind the last step no row matches, which ends the expanding.
    Require(step != steps.end(), Code::NOT_EXIST_PRODUCT);
    me.Pay(Currency::Diamond, step->price);
    // Both columns grow by the same amount: the first picks the next step, the second holds the
    // room itself.
    for (const char* const column : {"cardInvenExpandCount", "maxCardInvenCount"})
        me.Add(column, step->quantity + step->bonusQuantity);
    return {};
}

Json BuyArtistPack(Call& call) {
    const auto& offer = OnSale<ArtistStoreData>(call);
    // Ownership is checked before Pay, so a second purchase of the same pack costs nothing.
    Require(!call.Me().Owns(ARTIST_PACK, offer.artistPackID), Code::ALEADY_HAVE_ARTIST_PACK);
    call.Me().Pay(CurrencyOfType(offer.paymentType), int(offer.price));
    return Goods(call.Me(), "buyArtistPack").Grant(ARTIST_PACK, 1, offer.artistPackID).Granted();
}

Json BuyLobbyBgItem(Call& call) {
    // OnSale would refuse an unknown code too, but with NOT_EXIST_PRODUCT; looking first gives
    // backdrops their own code.
    Require(call.content.Find<LobbyBgStoreData>(call.Param<int16_t>(0)), Code::LOBBYBG_NOT_EXIST);
    const auto& offer = OnSale<LobbyBgStoreData>(call);
    Require(!call.Me().Owns(MYLOBBY_BG, offer.lobbyBgID), Code::LOBBYBG_ALREADY_HAVE);
    // Also guards the next line, which reads both optional values without asking again.
    Require(offer.paymentCategory && offer.price, Code::NOT_AVAILABLE_PRODUCT);  // the others are earned
    call.Me().Pay(CurrencyOfCategory(*offer.paymentCategory), int(*offer.price));
    call.Me().AddItem(MYLOBBY_BG, offer.lobbyBgID);
    return {};
}

/// The events count purchases with money, of which there are none.
Json GetPurchaseEvent(Call&) { return Json::Array(); }

const Calls storeCalls{
    {"Store.buyHeadphone", BuyHeadphone},     {"Store.buyRhythmPoint", BuyRhythmPoint},
    {"Store.buyCardPack", BuyCardPack},       {"Store.buySpecialItem", BuySpecialItem},
    {"Store.buyInvenExpand", BuyInvenExpand}, {"Store.buyArtistPack", BuyArtistPack},
    {"Store.buyLobbyBgItem", BuyLobbyBgItem}, {"Store.getPurchaseEvent", GetPurchaseEvent},
};

}

}
