#pragma once

namespace kestrava {

/// What the game does when the server announces a new token, a message, an offer or a mission's progress.
class Pushes {
public:
    /// Registers the listeners with the client. They stay, so only the first call does anything.
    static void Listen();
};

}
