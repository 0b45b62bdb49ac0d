#pragma once

#include "data/DownloadPath.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// The events that are going on.
class EventManagementControl {
public:
    struct Data {
        int16_t EventCode = 0;
        Ptr<DownloadPath> EventHeadPath, EventTailPath;
    };

    static Ptr<Data> FindMission(int16_t /*eventCode*/) {
        NotBuilt("The mission event");
        return {};
    }
};

}
