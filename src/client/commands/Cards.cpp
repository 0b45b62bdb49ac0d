#include "client/commands/Cards.h"

#include "app/frame/SystemControl.h"
#include "app/view/ViewControl.h"
#include "data/Storage.h"

namespace kestrava {

namespace {

constexpr PopupTexts ratesChanged{.icon = 120501001, .title = 114004103, .message = 100102030, .ok = 114004102};

struct LiveThemeGetListResponse {
    Records<LiveThemeCard> liveThemeCards;
    std::vector<int16_t> liveThemeSounds, liveThemeGifs;
    int16_t liveThemeLeader = -1;
    RECORD(liveThemeCards, liveThemeSounds, liveThemeGifs, liveThemeLeader)
};

OnReply<Ptr<CardIntensify>> UnlessRatesChanged(OnReply<Ptr<CardIntensify>> callback) {
    return [callback](const NetworkHandler& handle, const Ptr<CardIntensify>& reply) {
        const int code = handle.code();
        if (code == ResponseCode::NOT_MATCH_EVENT_VALUE || code == ResponseCode::MISS_MATCH_INTENSIFY_PRICE)
            ViewControl::OpenNoticePopup(ratesChanged.ToParams(), [](bool) { SystemControl::Reset(); });
        else callback(handle, reply);
    };
}

}

Call CardInventory::getCardList(OnReply<> callback) {
    const auto onReply = [callback](const NetworkHandler& handle, const Records<Card>& cards) {
        if (handle.isSucceed()) Storage<int64_t, Card>::Open(cards, [](const Card& card) { return card.objectID; });
        callback(handle);
    };
    return Wire("CardInventory", "getCardList").Ask<Records<Card>>(onReply);
}

Call CardInventory::upgrade(OnReply<Ptr<CardIntensify>> callback, int64_t card, int64_t material, double priceRate) {
    return Wire("CardInventory", "upgrade").Ask(UnlessRatesChanged(callback), card, material, priceRate);
}

Call CardInventory::intensify(OnReply<Ptr<CardIntensify>> callback, int64_t card, const ObjectIDs& materials,
                              double probabilityRate, double priceRate) {
    return Wire("CardInventory", "intensify")
        .Ask(UnlessRatesChanged(callback), card, materials, probabilityRate, priceRate);
}

Call LiveTheme::getList(OnReply<int16_t, Codes, Codes> callback) {
    const auto onReply = [callback](const NetworkHandler& handle, const LiveThemeGetListResponse& reply) {
        if (!handle.result().IsNull())
            Storage<int16_t, LiveThemeCard>::Open(reply.liveThemeCards,
                                                  [](const LiveThemeCard& card) { return card.cardID; });
        callback(handle, reply.liveThemeLeader, reply.liveThemeSounds, reply.liveThemeGifs);
    };
    return Wire("LiveThemeBook", "getList", AnyCode).Ask<LiveThemeGetListResponse>(onReply);
}

}
