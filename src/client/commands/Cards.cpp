#include "client/commands/Cards.h"

#include "foundation/containers/Storage.h"

namespace kestrava {

namespace {

struct LiveThemeGetListResponse {
    Records<LiveThemeCard> liveThemeCards;
    std::vector<int16_t> liveThemeSounds, liveThemeGifs;
    int16_t liveThemeLeader = -1;
    RECORD(liveThemeCards, liveThemeSounds, liveThemeGifs, liveThemeLeader)
};

}

Call CardInventory::getCardList(OnReply<> callback) {
    const auto onReply = [callback](const NetworkHandler& handle, const Records<Card>& cards) {
        if (handle.isSucceed()) Storage<int64_t, Card>::Open(cards, [](const Card& card) { return card.objectID; });
        callback(handle);
    };
    return Wire("CardInventory", "getCardList").Ask<Records<Card>>(onReply);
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
