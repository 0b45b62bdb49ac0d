#include "features/services/WebviewManager.h"

#include "app/view/ViewControl.h"
#include "orrery/stage/Platform.h"

namespace kestrava {

namespace {

Ref<Popup> notice;

// Name, password and query stay unseen: they may hold a token.
std::string HostAndPath(std::string_view url) {
    url = url.substr(0, url.find_first_of("?#"));
    if (const size_t scheme = url.find("://"); scheme != url.npos) url.remove_prefix(scheme + 3);
    url.remove_prefix(url.rfind('@', url.find('/')) + 1);
    return std::string(url);
}

}

void WebviewManager::Show(const std::string& url, Delegate<void()> hidden) {
    Hide();
    Popup::Params params =
        PopupTexts{.icon = 630000124, .title = 630000125, .message = 630000126, .ok = 630000127, .cancel = 630000128}
            .ToParams();
    params.message += "\n" + HostAndPath(url);
    notice = ViewControl::OpenNoticePopup(params, [url, hidden](bool isOk) {
        notice = nullptr;
        if (isOk) Platform::OpenUrl(url);
        hidden();
    });
}

bool WebviewManager::IsShow() { return notice && notice->IsOpened(); }

void WebviewManager::Hide() {
    if (IsShow()) notice->OnX();
}

}
