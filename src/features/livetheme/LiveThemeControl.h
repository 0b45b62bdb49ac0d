#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The player's live themes.
class LiveThemeControl {
public:
    static inline bool IsLiveThemeOpen = false;
};

}
