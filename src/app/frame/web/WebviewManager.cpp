#include "app/frame/web/WebviewManager.h"

#include "app/frame/web/WebviewProtocol.h"
#include "app/frame/web/WebviewRoot.h"

namespace kestrava {

static Ref<WebviewRoot> webviewRoot;

void WebviewManager::SetRoot(const Ref<WebviewRoot>& root) { webviewRoot = root; }
Ref<WebviewRoot> WebviewManager::GetRoot() { return webviewRoot; }

WebviewProtocol& WebviewManager::GetProtocol() {
    static PerRun<WebviewProtocol> protocol{WebviewProtocol::Create()};
    return protocol;
}

void WebviewManager::Show(const std::string& url, Delegate<void()> hidden) {
    if (webviewRoot) webviewRoot->Show(url, std::move(hidden));
}

void WebviewManager::ShowWithoutURIEncoded(const std::string& url, Delegate<void()> hidden) {
    if (webviewRoot) webviewRoot->ShowWithoutURIEncoded(url, std::move(hidden));
}

bool WebviewManager::IsShow() { return webviewRoot && webviewRoot->IsShow(); }

void WebviewManager::Hide() {
    if (webviewRoot) webviewRoot->Hide();
}

void WebviewManager::Back() {
    if (webviewRoot && webviewRoot->CanGoBack()) webviewRoot->Back();
    else Hide();
}

void WebviewManager::SetCustomAction(const std::vector<std::string>& names, const Delegate<void()>& action) {
    if (webviewRoot) webviewRoot->wvCustom.SetCustomAction(names, action);
}

void WebviewManager::DelCustomAction(const std::vector<std::string>& names) {
    if (webviewRoot) webviewRoot->wvCustom.DelCustomAction(names);
}

}
