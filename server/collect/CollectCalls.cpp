// The event in which stages drop tickets, and the two boxes that they open.

#include "server/Samples.h"
#include "server/base/Deeds.h"
#include "server/calls/Call.h"
#include "server/goods/Goods.h"
#include "server/stage/Stages.h"
#include "world/schema/EventRows.h"
#include "world/schema/TimeExtension.h"

namespace serving {

namespace {

// An event that comes again begins empty: its start tells one round from the next.
const Database::Step collectTables{"collect event", R"(
    CREATE TABLE collecting (
        player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        event INTEGER NOT NULL,
        startAt INTEGER NOT NULL,
        ticketCount INTEGER NOT NULL DEFAULT 0 CHECK (ticketCount >= 0),
        normalCreatedAt INTEGER,
        premiumCreatedAt INTEGER,
        premiumTodayCount INTEGER NOT NULL DEFAULT 0,                     -- on the day of premiumCreatedAt
        PRIMARY KEY (player, event, startAt)
    );
)"};

// The client sends these numbers as the second parameter of playGotcha, so their order is fixed:
// PremiumFree is 6, PremiumForTickets 7 and PremiumForDiamonds 8.
enum class Opening { Normal = 5, PremiumFree, PremiumForTickets, PremiumForDiamonds };

// The first match in content order wins. An event stays open until the later of its two end times,
// both ends included, so boxes can still be opened while eventItemEndAt lies ahead. A missing time
// counts as 0: no start means open from the beginning, and no end at all means not open. Null when
// nothing fits.
const EventManagementData* OpenCollectEvent(const Context& context) {
    for (const EventManagementData& event : context.content.All<EventManagementData>())
        if (event.eventType == EventManagementType::COLLECT && event.timeStartAt.value_or(0) <= context.now &&
            context.now <= std::max(event.timeEndAt.value_or(0), event.eventItemEndAt.value_or(0)))
            return &event;
    return nullptr;
}

/// What one player has of one event.
class Collection {
public:
    Collection(Player player, const EventManagementData& event)
        : context_(player.GetContext()), key_{player.Id(), event.eventCode, event.timeStartAt.value_or(0)} {}

    /// As the wire wants it.
    Json State() const {
        Json state = context_.database.Row(
            "SELECT ticketCount, normalCreatedAt, premiumCreatedAt, premiumTodayCount FROM collecting" + where,
            {key_[0], key_[1], key_[2]});
        // A player has no row until the first Set, so reading writes nothing and gives zeros
        // without the two times.
        if (state.IsNull()) return Json::Object({{"ticketCount", 0}, {"premiumTodayCount", 0}});
        // The count is zeroed only in the answer, and the row keeps the old one until the next
        // premium opening. With 3 opened yesterday, today reads 0, and PayPremiumBox then stores
        // 1.
        const auto dayOf = [](int64_t time) { return TimeExtension::MsToDateTime(time).DayNumber(); };
        if (dayOf(FromJson<int64_t>(state["premiumCreatedAt"])) != dayOf(context_.now))
            state.Set("premiumTodayCount", 0);
        return state;
    }
    int Tickets() const { return State()["ticketCount"].AsInt(); }

    // The column goes into the SQL text as it stands, so pass only names written in the code.
    void Set(const std::string& column, int64_t value) {
        // Makes the row on first use, since the update below would otherwise change nothing. An
        // existing row is left as it is.
        context_.database.Run("INSERT OR IGNORE INTO collecting (player, event, startAt) VALUES (?, ?, ?)",
                              {key_[0], key_[1], key_[2]});
        context_.database.Run("UPDATE collecting SET " + column + " = ?4" + where, {key_[0], key_[1], key_[2], value});
    }
    // The check comes first because the table refuses a negative ticketCount. With 50 tickets, a
    // price of 30 leaves 20.
    void Pay(int tickets) {
        Require(Tickets() >= tickets, Code::EVENT_BOX_REFUSED);
        Set("ticketCount", Tickets() - tickets);
    }

private:
    // The placeholders are numbered so that Set can put its ?4 in front of them in the text while
    // the key keeps places 1 to 3.
    static inline const std::string where = " WHERE player = ?1 AND event = ?2 AND startAt = ?3";

    Context& context_;
    std::array<int64_t, 3> key_;
};

// Checks and pays for one premium opening, then records it. The state is read once, before
// anything is paid, and its count is already that of today.
void PayPremiumBox(Call& call, Collection& collection, const CollectEventData& rules, Opening opening) {
    const Json state = collection.State();
    const int today = state["premiumTodayCount"].AsInt();
    // The daily limit holds for all three ways of opening and is checked before any payment.
    Require(today < rules.openItemMaxcount, Code::EVENT_BOX_REFUSED);
    // The last branch is the free one. The first opening of the day needs no waiting; a later one
    // needs openItemCooltime2 hours since the last premium opening, however that was paid for. An
    // opening number outside the enum also ends up there and is refused.
    if (opening == Opening::PremiumForTickets) collection.Pay(rules.openItemValue2);
    else if (opening == Opening::PremiumForDiamonds) call.Me().Pay(Currency::Diamond, rules.openItemValue3);
    else
        Require(opening == Opening::PremiumFree &&
                    (today == 0 || call.now >= state["premiumCreatedAt"].AsLong() + rules.openItemCooltime2 * hour),
                Code::EVENT_BOX_REFUSED);
    // Both columns must be written together: State trusts the count only when premiumCreatedAt
    // falls on the current day.
    collection.Set("premiumTodayCount", today + 1);
    collection.Set("premiumCreatedAt", call.now);
}

/// An event that has just ended is empty, so that nobody's sign-in fails over it.
Json GetCollectEventInfo(Call& call) {
    const EventManagementData* const event = OpenCollectEvent(call);
    // A question about any event but the open one gets the empty answer too.
    const bool isOpen = event && event->eventCode == call.Param<int16_t>(0);
    return isOpen ? Collection(call.Me(), *event).State() : Json::Object({{"ticketCount", 0}});
}

// Pays first and draws afterwards, so a refusal comes before any goods are given. The rules are
// found by the event code that the client sends, and that must be the code of the open event.
Json PlayGotcha(Call& call) {
    const EventManagementData* const event = OpenCollectEvent(call);
    const auto* const rules = call.content.Find<CollectEventData>(call.Param<int>(0));
    Require(event && rules && event->eventCode == rules->Key(), Code::COLLECTIONEVENT_REWARD_TIMEEND);
    Collection collection(call.Me(), *event);
    const Opening opening = call.Param<Opening>(1);
    if (opening == Opening::Normal) {
        collection.Pay(rules->openItemValue1);
        collection.Set("normalCreatedAt", call.now);
    } else {
        PayPremiumBox(call, collection, *rules, opening);
    }
    Goods goods(call.Me(), "collectEvent");
    // The name picks the rows of the "draws" list that take part, so it must match the text there.
    goods.Draw(opening == Opening::Normal ? "normal box" : "premium box");
    // Tickets are read again here, because the payment has changed them.
    return Json::Object({{"ticketCount", collection.Tickets()}, {"receiveItem", goods.Granted()}});
}

/// No more than the chart held, and than were hit.
void CollectTickets(Player player, const StageCleared& deed) {
    const Context& context = player.GetContext();
    const EventManagementData* const event = OpenCollectEvent(context);
    if (!event) return;
    // The settings for the difficulties must follow one another from COLLECT_EVENT_EASY on:
    // difficulty 2 reads the key two places after it.
    const int notes = context.content.Integer(GameConfig(int(GameConfig::COLLECT_EVENT_EASY) + int(deed.difficulty)));
    Collection collection(player, *event);
    // With 50 notes in the chart, 30 hits and 80 reported, 30 are added; a negative report adds 0.
    // std::clamp needs an upper bound that is not below 0. The new total is left on the deed as
    // well as in the table.
    deed.ticketCount = collection.Tickets() + std::clamp(deed.result.collected, 0, std::min(notes, deed.result.Hits()));
    collection.Set("ticketCount", deed.ticketCount);
}

// Sets the total instead of adding to it, so whatever the sample's stages have collected by then
// is replaced.
void CollectAsSample(Player player, const SampleMade& deed) {
    const EventManagementData* const event = OpenCollectEvent(player.GetContext());
    if (event && deed.sample != Sample::New)
        Collection(player, *event).Set("ticketCount", deed.sample == Sample::Week ? 640 : 12'500);
}

const Listener<StageCleared> collectsTickets{"collect event", CollectTickets};
const Listener<SampleMade> collectingSamples{"collect event", CollectAsSample};

const Calls collectCalls{
    {"Promotion.getCollectEventInfo", GetCollectEventInfo},
    {"Promotion.playGotcha", PlayGotcha},
};

}

}
