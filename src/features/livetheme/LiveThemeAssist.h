#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// Shows a live theme with its film and its sound.
class LiveThemeAssist {
public:
    static inline bool IsViewingLiveTheme = false;

    static void Open(const Ptr<struct ThemeCardItem>&, const Delegate<void()>& callback) {
        NotBuilt("Live themes", callback);
    }
    static void StopPlayingSound() { NotBuilt("Live themes"); }
};

}
