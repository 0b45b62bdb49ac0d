#pragma once

#include "app/view/LoadingIndicator.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

enum class GuideType { GamePlay };

/// The manual of the game.
class GuideAssist {
public:
    /// Takes the loading indicator away that its caller has shown.
    static void Open(GuideType, const Delegate<void()>& callback) {
        LoadingIndicator::Complete();
        NotBuilt("The guide", callback);
    }
};

}
