#pragma once

#include "foundation/NotBuilt.h"
#include "orrery/base/DateTime.h"
#include "world/schema/Enumerations.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// The events in which stages drop things to collect.
class CollectEventControl {
public:
    struct Data;

    static inline int TicketCount = 0;

    static bool CheckEventData() { return false; }
    static bool IsItemCollectTime() { return false; }
    static Ptr<DownloadPath> IconPath() { return {}; }
    static DateTime GetItemEndTime() { return {}; }
    static int NoteCount(Difficult) { return 0; }
    static bool IsEvent() { return false; }
    static bool GetPremiumBoxOpenAvailable() { return false; }
    static Ptr<Data> GetOpenCollectEventData() {
        NotBuilt("The collect event");
        return {};
    }
};

}
