#pragma once

#include "foundation/Prelude.h"

#include <vector>

namespace kestrava {

class WebviewProtocol;
class WebviewRoot;

/// Shows web pages inside the game. All of it does nothing while there is no web view.
class WebviewManager {
public:
    static void SetRoot(const Ref<WebviewRoot>& root);
    static Ref<WebviewRoot> GetRoot();
    static WebviewProtocol& GetProtocol();

    /// `hidden` is called when the player is done with the page, and at once for an address that is refused.
    static void Show(const std::string& url, Delegate<void()> hidden = {});
    /// The same, and the address is loaded just as it is.
    static void ShowWithoutURIEncoded(const std::string& url, Delegate<void()> hidden = {});
    static bool IsShow();
    static void Hide();
    static void Back();  // to the page before, or else back to the game

    // Commands that a page may send beside the game's links.
    static void SetCustomAction(const std::vector<std::string>& names, const Delegate<void()>& action);
    static void DelCustomAction(const std::vector<std::string>& names);
};

}
