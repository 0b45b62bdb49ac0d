#pragma once

#include "foundation/Prelude.h"

#include <string>

namespace kestrava {

enum class URI_RESULT { Ok, Cancel };
enum class URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE { OPEN, CLOSE };

/// The one way to follow a link: "kv://store?menu=3" leads to a screen of the game, an http address to a page.
/// Links come from outside: one that makes no sense is logged, and answers Cancel.
class UriExecuteControl {
public:
    /// It may come before the call returns, or later; some links have no result.
    using ResultCallback = Delegate<void(URI_RESULT)>;
    /// Around the popup that says there is no network, so that the caller's own can step aside.
    using NetworkErrorCallback = Delegate<void(URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE)>;

    /// With `external` a page opens in the browser, else in the game's web view.
    static void OpenUri(const std::string& link, bool external = false, ResultCallback callback = {},
                        NetworkErrorCallback networkError = {});
    /// For the links of the game only: one that leads to another scene closes all popups first.
    static void OpenUri_AllPopupClose(const std::string& link, bool external = false);

    /// One that begins with "/" is a page of the game's server, wherever that answers: "/pages/terms".
    static std::string AddressOf(const std::string& link);

    /// Opens a page after a short wait, during which nothing can be touched.
    static void OpenUrlSafe(const std::string& url, bool external, float delay = 0.5f, ResultCallback callback = {},
                            NetworkErrorCallback networkError = {});
    static void OpenUrlSafeWithoutEncoded(const std::string& url, bool external, float delay, Delegate<void()> hidden);

    // What some links do, for the features that do the same.
    static void OpenSignupPopup(ResultCallback callback = {});
    static void OpenEventBannerPopup(ResultCallback callback = {});
    static void OpenLiveThemeScene(ResultCallback callback = {});
    static void OpenLobbyBgStore(ResultCallback callback = {});
    static void OpenMylobbyScene(ResultCallback callback = {});
};

}
