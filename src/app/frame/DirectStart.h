#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Task.h"

namespace kestrava {

/// What entry and title do for a player, without logos and questions: for `--test-play`, tests and tools.
/// The system must be open, without a scene. Each step throws when it fails.
class DirectStart {
public:
    static Task Connect();  // manifest, clock and language
    static Task LoadTables();
    static Task SignIn(std::string userID, std::string password);  // as a guest, with the loading chain
    static Task OpenLobby(bool isQuiet);

    static inline PerRun<bool> IsQuietLobby;  // the next lobby leaves out the popups that it opens by itself
};

}
