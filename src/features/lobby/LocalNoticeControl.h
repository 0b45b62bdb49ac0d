#pragma once

#include "client/records/EventRecords.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// The ticker with the game's own notices.
class LocalNoticeControl {
public:
    static void AddLocalNotice(MISSION_CATEGORY_TYPE, const std::string& /*content*/) { NotBuilt("The local ticker"); }
};

}
