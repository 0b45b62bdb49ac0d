#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The events in which stages drop things to collect.
class CollectEventControl {
public:
    struct Data;

    static inline int TicketCount = 0;

    static bool IsEvent() { return false; }
    static bool GetPremiumBoxOpenAvailable() { return false; }
    static Ptr<Data> GetOpenCollectEventData() {
        NotBuilt("The collect event");
        return {};
    }
};

}
