#pragma once

#include "orrery/stage/Platform.h"

namespace kestrava {

/// Not used by this game. Tells the player something where no popup of the game can.
class MNativeManager {
public:
    static void ShowAlert(const std::string& title, const std::string& message, const std::string& button) {
        orrery::Platform::ShowAlert(title, message, button);
    }
};

}
