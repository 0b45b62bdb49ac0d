#pragma once

#include "foundation/NotBuilt.h"
#include "orrery/base/DateTime.h"

namespace kestrava {

/// The season's pass with its tiers and missions.
class StarPassAssist {
public:
    enum class POPUP_EVENT_TYPE { EVENT_NULL, CLOSE, ON_BTN_X };  // the first: there is no pass
    enum class OPEN_TYPE { TIER_REWARD_VIEW, MISSION_VIEW };

    static bool IsOpenStarPass() { return false; }
    static bool IsRefreshStarPassInfo() { return false; }
    static bool IsMissionChanged(DateTime) { return false; }
    static void GetStarPassState(const Delegate<void(int)>& callback = {}) { callback(1000); }
    static void GetMissionList(const Delegate<void()>& callback = {}) { callback(); }
    static void Open(const Delegate<void(POPUP_EVENT_TYPE)>& callback, OPEN_TYPE = {},
                     const Delegate<void(bool)>& /*opened*/ = {}) {
        NotBuilt("The Star Pass", callback, POPUP_EVENT_TYPE::EVENT_NULL);
    }
};

}
