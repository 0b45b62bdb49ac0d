#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/files/Folders.h"

namespace kestrava {

/// Finds the folder of a server, with the logins, tables and media of that one alone. It has to be entered before
/// anything there is asked for.
class ServerRealm {
public:
    /// The player's own server, which has the home itself, whatever its port.
    struct Own {
        std::string address;        // now, or when it ran last
        bool holdsAddress = false;  // nobody else answers there
    };

    /// `address` is that of the server to be played on, and empty when the game is to start the player's own.
    static void Enter(const std::string& address, const Own& own);
    /// So that a test play leaves the player's account and downloads alone.
    static void EnterTestPlay() { Folders::EnterRealm("test-play"); }

private:
    static std::string Plain(std::string_view address);
    static Path RealmOf(std::string_view plainAddress);
    static void SortOldHome(const std::string& ownAddress);
};

}
