#pragma once

#include "orrery/base/Delegate.h"

#include <string>

namespace orrery {

/// What the game asks of the desktop around it.
class Platform {
public:
    /// The running frame is the last one.
    static void Quit() { quitting_ = true; }
    static bool IsQuitting() { return quitting_; }
    static void CancelQuit() { quitting_ = false; }  // for a process that starts the game once more

    /// Puts the game's window in front of the others, also when it is minimised.
    static void ComeForward();
    /// Runs ten times a second for as long as the window is minimised, since no frame does.
    static inline Delegate<void()> whileMinimised;

    /// Shows a page in the player's browser, or begins a letter with address, subject and body. What is no http, https
    /// or mailto address is refused, logged and gives false.
    static bool OpenUrl(const std::string& link);
    /// Gets the addresses instead of the browser when it is set. A headless screen never starts a browser.
    static inline Delegate<void(const std::string& address)> browser;
    /// Hears between two frames of an address for which the desktop has no program.
    static inline Delegate<void(const std::string& address)> foundNoProgram;

    /// A box of the desktop's own that waits for its button. Without a window it is a line in the log, unless the
    /// program says that it was started by a player.
    static inline bool isOnDesktop = false;
    static void ShowAlert(const std::string& title, const std::string& message, const std::string& button);

    /// The language of the player's desktop: "en-US", "ja-JP", "zh-TW", "de"; "en" when it names none.
    static std::string SystemLanguage();

    static void AllowScreenSaver(bool allowed);
    static bool IsScreenSaverAllowed() { return screenSaver_; }

private:
    static inline bool quitting_ = false;
    static inline bool screenSaver_ = true;
};

}
