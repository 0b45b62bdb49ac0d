#include "tools/session/Holdings.h"

#include "client/records/EventRecords.h"
#include "client/records/PlayerRecords.h"
#include "client/records/StoreRecords.h"
#include "features/cards/InventoryControl.h"
#include "features/events/CollectEventControl.h"
#include "features/player/UserControl.h"
#include "orrery/base/text/Format.h"

#include <set>

namespace kestrava {

namespace {

struct Holdings {
    Player player;
    Records<Card> cards;
    Records<ConsumableItemCount> tickets;
    CollectEventInfo event;

    std::set<std::string> Lines() const {
        std::set<std::string> lines{Format("event tickets: {0}", event.ticketCount),
                                    Format("premium boxes opened today: {0}", event.premiumBoxOpenCount)};
        const Json counts = ToJson(player);
        lines.insert("backdrops in turn: " + counts["equipedLobbyBgList"].ToString());
        for (const char* name :
             {"diamond", "freeDiamond", "rhythmPoint", "freeRhythmPoint", "headphone", "freeHeadphone", "tolvanCoin",
              "freeTolvanCoin", "nicknameChanger", "themeChanger", "maxCardInvenCount", "cardInvenExpandCount"})
            lines.insert(Format("{0}: {1}", name, counts[name].AsInt()));
        for (const Ptr<Card>& card : cards) lines.insert("card " + ToJson(*card).ToString());
        for (const Ptr<ConsumableItemCount>& ticket : tickets)
            if (ticket->count != 0) lines.insert("ticket " + ToJson(*ticket).ToString());
        return lines;
    }
};

Holdings HeldByClient() {
    UserControl::UpdateHeadphone(true);
    Holdings held{.player = *UserControl::Me, .tickets = {UserControl::Item.jumpUpTicket}};
    if (CollectEventControl::IsEvent())
        held.event = {.ticketCount = CollectEventControl::TicketCount(),
                      .premiumBoxOpenCount = CollectEventControl::PremiumBoxOpenCount()};
    for (const auto& [id, card] : InventoryControl::CardMap) held.cards.push_back(card->Raw);
    for (const auto& tickets :
         {UserControl::Item.selectCard, UserControl::Item.selectArtistCard, UserControl::Item.selectGroupCard})
        for (const auto& [code, ticket] : tickets) held.tickets.push_back(ticket);
    return held;
}

Holdings HeldByServer(const serving::LocalServer& server) {
    const auto ask = [&](const char* call, const std::string& params = "[]") {
        return Json::Parse(server.Tell(UserControl::ObjectID(), call, params));
    };
    const Ptr<CollectEventEntry> event = CollectEventControl::GetOpenCollectEventData();
    return {.player = FromJson<Player>(ask("Account.getUserData")["user"]),
            .cards = FromJson<Records<Card>>(ask("CardInventory.getCardList")),
            .tickets = FromJson<Records<ConsumableItemCount>>(ask("Store.getConsumableItemCount")),
            .event =
                event ? FromJson<CollectEventInfo>(ask("Promotion.getCollectEventInfo", Format("[{0}]", event->Code())))
                      : CollectEventInfo()};
}

}

std::string HoldingsInDispute() { return HoldingsInDispute(Session::Server()); }

std::string HoldingsInDispute(const serving::LocalServer& asked) {
    const std::set<std::string> client = HeldByClient().Lines(), server = HeldByServer(asked).Lines();
    std::string dispute;
    for (const std::string& line : client)
        if (!server.contains(line)) dispute += "\nonly the client has " + line;
    for (const std::string& line : server)
        if (!client.contains(line)) dispute += "\nonly the server has " + line;
    return dispute;
}

}
