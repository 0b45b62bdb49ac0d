#pragma once

#include "client/records/LobbyRecords.h"

namespace kestrava {

/// Advertisements. No network of them serves the desktop.
class ADControl {
public:
    static bool IsEnabled(ADType) { return false; }
    /// Whether one was shown since the last call.
    static bool CheckShowingAd() { return false; }
    /// Chooses between those for grown-ups and those for children.
    static void SetPlacement() {}
};

}
