#include "app/frame/web/WebviewRoot.h"

#include "app/frame/web/WebAddress.h"
#include "app/frame/web/WebviewManager.h"
#include "app/frame/web/WebviewProtocol.h"
#include "foundation/text/UriQuery.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Platform.h"

namespace kestrava {

static const Register<WebviewRoot> webviewRootClass{"WebviewRoot"};

static WebviewView::Pairs PairsOf(std::string_view query, bool isDecoded) {
    WebviewView::Pairs pairs;
    for (const std::string& piece : Strings::Split(query, '&')) {
        UriQuery::KeyValues one;
        UriQuery::ParseQueryText(piece, one, isDecoded);
        for (const auto& [key, value] : one)
            if (!pairs.try_emplace(key, value).second) throw std::invalid_argument("its query names a key twice");
    }
    return pairs;
}

/// A browser would keep it in its history.
static bool HoldsLogin(const std::string& address) {
    const std::string query = "&" + UriQuery::ExtractQueryText(address).value_or("");
    return query.find("&access_token=") != query.npos || query.find("&req=") != query.npos;
}

void WebviewRoot::OnBuild() {
    WebviewManager::SetRoot(this);
    wvView->btnBackAction = Method<&WebviewRoot::Back>(this);
    wvView->btnCloseAction = Method<&WebviewRoot::Hide>(this);
    wvView->btnBrowserAction = Method<&WebviewRoot::OpenInBrowser>(this);
}

void WebviewRoot::Open(const std::string& address, bool isDecoded, Delegate<void()> onHide) {
    if (address.empty()) return;
    try {
        if (!WebAddress(address).IsWeb()) throw std::invalid_argument("it is no web address");
        keepUri_ = LoadURI(address, isDecoded);
    } catch (const std::exception& error) {
        Log::Warning(Format("the page {0}: {1}", WebAddress(address).HostAndPath(), error.what()));
        return onHide();
    }
    onHide_ = std::move(onHide);
    ShowRetry();
}

void WebviewRoot::ShowRetry() {
    if (keepUri_.empty()) return;
    wvView->SetActiveRoot(true);
    if (!wvObject_) CreateWebViewObject();
    wvObject_->LoadURL(keepUri_);
}

void WebviewRoot::CreateWebViewObject() {
    wvView->Init();
    wvObject_ = objectTemplate->Object().Copy(*objectTemplate->Object().Parent()).Get<WebviewObject>();
    wvObject_->onMessage = Method<&WebviewRoot::CallFromJS>(this);
    wvObject_->onCommands = Method<&WebviewRoot::Obey>(this);
}

void WebviewRoot::Hide() {
    wvView->SetActiveRoot(false);
    if (!wvObject_) return;
    Destroy(std::exchange(wvObject_, nullptr)->Object());
    Delegate<void()>{onHide_}();  // it may show another page
}

void WebviewRoot::Back() {
    if (wvObject_) wvObject_->Back();
}

void WebviewRoot::OpenInBrowser() {
    if (wvObject_ && !HoldsLogin(wvObject_->Url())) Platform::OpenUrl(wvObject_->Url());
}

std::string WebviewRoot::LoadURI(const std::string& address, bool isDecoded) {
    const size_t fragment = std::min(address.find('#'), address.size());
    const std::string page = address.substr(0, fragment);
    WebviewView::Pairs pairs = PairsOf(UriQuery::ExtractQueryText(page).value_or(""), isDecoded);
    wvView->SetViewByQuery(pairs);
    if (!isDecoded) return address;

    std::string built = UriQuery::ExtractHeadText(page);
    for (char joint = '?'; const auto& [key, value] : pairs) {
        const bool wantsLogin = key == "req" && value == "data" && WebAddress(address).IsTrusted();
        built += std::exchange(joint, '&') + key + "=";
        built += wantsLogin ? WebviewManager::GetProtocol().StringArrayToThat(wvCustom.GetLoginData(),
                                                                              WebviewProtocol::gameProtocol)
                            : Percent::Encode(value);
    }
    return built + address.substr(fragment);
}

void WebviewRoot::CallFromJS(const std::string& message) {
    if (wvObject_) {
        wvView->ShowAddress(WebAddress(wvObject_->Url()).HostAndPath());
        wvView->browserBtn->Object().SetActive(!HoldsLogin(wvObject_->Url()));
    }
    if (wvView->CheckStateMessage(message)) return;
    UriQuery::KeyValues pairs;
    try {
        pairs = UriQuery::Parse(message).keyValues;
    } catch (const std::exception& error) {
        Log::Warning(Format("CallFromJS Fail : {0}", error.what()));
    }
    const WebviewProtocol& protocol = WebviewManager::GetProtocol();
    for (const std::string& name : protocol.nameList)
        if (pairs.contains(name))
            if (const auto commands = protocol.ThatToStringArray(pairs.at(name), name)) Obey(*commands);
}

// Every copy of the game has the key, so that proves nothing about the sender.
void WebviewRoot::Obey(const std::vector<std::string>& commands) {
    if (wvObject_ && WebAddress(wvObject_->Url()).IsTrusted()) wvCustom.ProcessUriData(*this, commands);
    else Log::Warning("a page that is not one of the game's own has sent a command");
}

}
