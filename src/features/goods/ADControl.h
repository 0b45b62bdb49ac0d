#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// Advertisements. No network of them serves the desktop.
class ADControl {
public:
    enum class AD_TYPE { Lobby = 1, Message = 2, Offerwall = 5 };

    static bool IsEnabled(AD_TYPE) { return false; }
    /// Whether one was shown since the last call.
    static bool CheckShowingAd() { return false; }
    /// Chooses between those for grown-ups and those for children.
    static void SetPlacement() {}
};

}
