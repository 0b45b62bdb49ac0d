#pragma once

#include "client/commands/Account.h"

namespace kestrava {

/// The backgrounds of the player's own lobby.
class MyLobbyControl {
public:
    /// Answers 1000, or the server's refusal.
    static void changeMyLobbyBg(const Delegate<void(int code)>& callback, int16_t code) {
        Account::changeMyLobbyBg([callback](const NetworkHandler& handle) {
            callback(handle.isSucceed() ? ResponseCode::OK : handle.code());
        }, code);
    }
};

}
