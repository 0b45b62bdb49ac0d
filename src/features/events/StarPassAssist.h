#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The season's pass with its tiers and missions.
class StarPassAssist {
public:
    enum class POPUP_EVENT_TYPE { EVENT_NULL, CLOSE, ON_BTN_X };  // the first: there is no pass
    enum class OPEN_TYPE { TIER_REWARD_VIEW, MISSION_VIEW };

    static void Open(const Delegate<void(POPUP_EVENT_TYPE)>& callback, OPEN_TYPE) {
        NotBuilt("The Star Pass", callback, POPUP_EVENT_TYPE::EVENT_NULL);
    }
};

}
