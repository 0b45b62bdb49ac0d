/*
 * Reads the list of enhancing events and keeps those open at the context's time. Running shapes
 * them for the client, and Now reduces the same entries to two rates, so what is shown and what is
 * charged come from one source.
 */
#include "server/cards/Cards.h"

namespace serving {

Json EnhancingEvent::Running(const Context& context) {
    Json running = Json::Array();
    for (const Json& row : context.content.List("enhancing-events").Items()) {
        if (!Content::IsOpen({row["timeStartAt"].AsLong(), row["timeEndAt"].AsLong()}, context.now)) continue;
        running.Add(Json::Object({{"code", row["code"]},
                                  {"type", row["type"]},
                                  {"isEnable", true},
                                  {"value", row["value"]},
                                  {"starAt", row["timeStartAt"]},
                                  {"endAt", row["timeEndAt"]}}));
    }
    return running;
}

EnhancingEvent EnhancingEvent::Now(const Context& context) {
    constexpr int raisesChances = 1, lowersPrices = 2;
    EnhancingEvent event;
    const Json running = Running(context);
    // Rates do not multiply: where two open events have the same type, the later entry in the list
    // wins. A type without an open event keeps its rate of 1.
    for (const Json& entry : running.Items()) {
        if (entry["type"].AsInt() == raisesChances) event.probabilityRate = entry["value"].AsInt();
        if (entry["type"].AsInt() == lowersPrices) event.priceRate = entry["value"].AsInt();
    }
    return event;
}

}
