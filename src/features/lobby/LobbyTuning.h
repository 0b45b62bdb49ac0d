#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// How fresh the lobby keeps its announcements, in seconds. The game's configuration table overwrites them.
struct LobbyTuning {
    static inline int NewsRefreshTime = 300, MessageRefreshTime = 300, UpdateNoticeRefreshTime = 300;
    static inline bool LobbyEventIcon = true;
};

}
