#pragma once

#include "foundation/NotBuilt.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// The player's live themes.
class LiveThemeControl {
public:
    static inline bool IsNew = false;

    /// The live photos and sounds that the player owns, and whose files are missing.
    static std::vector<Ptr<DownloadPath>> GetNeedResourceList() {
        NotBuilt("The list of the player's live themes");
        return {};
    }
};

}
