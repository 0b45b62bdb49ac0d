#pragma once

#include "app/view/popups/Popup.h"
#include "client/NetworkHandler.h"

namespace kestrava {

/// Decides what becomes of a failed call: its caller hears of it, it is sent again, or a popup explains why the game
/// cannot go on. No call leaves while such a popup is open.
class ApiExceptControl {
public:
    /// What only the sign-in can do.
    struct SignIn {
        Delegate<void(Delegate<void(int code)> callback)> renew;  // fetches a new token without asking the player
        Delegate<void()> forget;                                  // another device has taken the account over
    };
    static void Open(SignIn signIn);
    static void Close();
    static bool IsOpened() { return isOpened_; }

    /// Shows the fatal popup with a code (0: that of the last failure). Without a callback the game then restarts.
    static void Except(int code, Delegate<void()> callback = {});

    /// Pauses the queue from now until the popup that gets this callback has been answered.
    static Popup::OnResultCallback WrappedCallback(Popup::OnResultCallback callback);

private:
    static inline PerRun<bool> isOpened_;
};

}
