#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// Stands in for a web view: it names the page, and offers to open it in the browser.
class WebviewManager {
public:
    /// `hidden` is always called, also for an address that is refused.
    static void Show(const std::string& url, Delegate<void()> hidden = {});
    static void ShowWithoutURIEncoded(const std::string& url, Delegate<void()> hidden = {}) {
        Show(url, std::move(hidden));
    }
    static bool IsShow();
    static void Hide();
};

}
