// Buying, and what has been bought.

#include "orrery/base/Utf.h"
#include "server/Call.h"
#include "server/Goods.h"
#include "server/PostBox.h"
#include "tools/packer/Periods.h"
#include "world/schema/StoreRows.h"

namespace serving {

namespace {

using enum PaymentCategory;

/// The row that the first parameter names, when it is sold now.
template <class Row>
const Row& OnSale(Call& call) {
    const Row* const row = call.content.Find<Row>(call.Param<int16_t>(0));
    Require(row, Code::NoSuchProduct);
    Require(Content::IsOpen(*row, call.now), Code::NotAvailable);
    return *row;
}

/// To the buyer; or, when a receiver and a greeting follow the code, as a gift.
Json Deliver(Call& call, const std::string& tag, PaymentCategory category, int quantity) {
    static constexpr size_t longestGreeting = 500;
    if (call.ParamCount() == 1) return Goods(call.Me(), tag).Grant(category, quantity).Granted();

    const auto greeting = call.Param<std::string>(2);
    Require(Utf::Length16(greeting) <= longestGreeting, Code::Failed);
    Require(!Player::HasBadWord(call.content, greeting), Code::BadWord);
    PostBox(Player::Find(call, call.Param<int64_t>(1))).SendGift(call.Me(), category, quantity, greeting);
    return {};
}

Json BuyHeadphone(Call& call) {
    const auto& offer = OnSale<HeadphoneStoreData>(call);
    call.Me().Pay(Currency::Diamond, offer.price);
    return Deliver(call, "buyHeadphone", HEADPHONE, offer.quantity + offer.bonusQuantity);
}

Json GetConsumableItemCount(Call& call) {
    return call.database.Rows("SELECT category, code, count FROM items WHERE owner = ? AND category IN (?, ?, ?, ?)",
                              {call.Me().Id(), SELECT_CARD, SELECT_ARTIST, SELECT_GROUP, JUMPUP_TICKET});
}

/// `code` is the day that it has reached. The client wants its numbers as texts.
Json GetMembership(Call& call) {
    const int64_t today = packing::Periods::Today(call.now);
    const Json rows = call.database.Rows("SELECT * FROM memberships WHERE owner = ?", {call.Me().Id()});
    Json list = Json::Array();
    for (const Json& row : rows.Items()) {
        const int64_t reached = (today - packing::Periods::Today(row["startedAt"].AsLong())) / day + 1;
        if (reached > row["days"].AsInt()) continue;
        list.Add(Json::Object({{"code", std::to_string(reached)},
                               {"product", row["product"].ToString()},
                               {"totalCount", row["days"].ToString()},
                               {"lastUpdate", today}}));
    }
    return list;
}

const Calls storeCalls{
    {"Store.buyHeadphone", BuyHeadphone},
    {"Store.getConsumableItemCount", GetConsumableItemCount},
    {"Store.getMembership", GetMembership},
};

}

}
