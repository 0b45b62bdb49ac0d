#pragma once

#include "app/view/overlays/LoadingIndicator.h"
#include "features/services/GuideControl.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// The manual of the game.
class GuideAssist {
public:
    /// Takes the loading indicator away that its caller has shown.
    static void Open(GuideType, const Delegate<void(bool isOk)>& callback) {
        LoadingIndicator::Complete();
        NotBuilt("The guide", callback, false);
    }
};

}
