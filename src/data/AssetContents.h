#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Task.h"

namespace kestrava {

/// Opens the controllers of all features over the loaded tables, in the order in which they need each other.
class AssetContents {
public:
    /// A controller that throws is logged, and the others still open.
    static Task Open();
    static void Close();

    /// Copies the configuration into the tuning of the features. What it does not name keeps its value.
    static void ApplyGameConfig();
};

}
