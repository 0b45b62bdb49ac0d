#include "app/frame/UriExecuteControl.h"

#include "app/frame/Link.h"
#include "app/frame/SceneControl.h"
#include "app/frame/web/WebviewManager.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/Wait.h"
#include "app/view/popups/PopupRoot.h"
#include "foundation/ProjectInfo.h"
#include "foundation/text/StringExtension.h"
#include "native/BgmPlayer.h"
#include "native/NetworkStatusCheck.h"
#include "orrery/base/text/Strings.h"
#include "orrery/stage/Platform.h"

namespace kestrava {

namespace {

/// The parts of an address; scheme and host are in lower case.
struct Uri {
    explicit Uri(const std::string& link) {
        const std::string text = UriExecuteControl::AddressOf(link);
        const std::string whole = StringExtension::RemoveInPlaceCharArray(text.substr(0, text.find('#')));
        const size_t colon = std::min(whole.find(':'), whole.size());
        scheme = Strings::ToLower(whole.substr(0, colon));
        if (whole.compare(colon, 3, "://") != 0) return;
        const std::string rest = whole.substr(colon + 3);
        host = Strings::ToLower(rest.substr(0, rest.find_first_of("/?")));
        query = rest.substr(std::min(rest.find('?'), rest.size()));
    }

    bool IsWeb() const { return (scheme == "http" || scheme == "https") && !host.empty(); }
    /// For the log: what else an address holds may be a token.
    std::string Head() const { return scheme + "://" + host.substr(host.rfind('@') + 1); }

    std::string scheme, host, query;
};

bool IsWebAddress(const std::string& url) {
    if (!Uri(url).IsWeb()) Log::Warning("UNKNOWN URI:" + Uri(url).Head());
    return Uri(url).IsWeb();
}

void OpenPage(const std::string& url, bool external, float delay, Delegate<void()> hidden) {
    LoadingIndicator::Active();
    Wait::Active(delay, true, [=](const Wait::Handle&) {
        LoadingIndicator::Complete();
        const std::string address = StringExtension::RemoveInPlaceCharArray(UriExecuteControl::AddressOf(url));
        if (external) Platform::OpenUrl(address);
        else WebviewManager::Show(address, hidden);
    });
}

}

std::string Link::Value(const char* key) const { return query.contains(key) ? query.at(key) : ""; }

const std::string& Link::Required(const char* key) const {
    if (!query.contains(key)) throw std::invalid_argument(Format("'{0}' is missing", key));
    return query.at(key);
}

Delegate<void()> Link::Report(URI_RESULT result) const {
    return [callback = callback, result] { callback(result); };
}

Delegate<void(bool)> Link::ReportAnswer() const {
    return [callback = callback](bool isOk) { callback(isOk ? URI_RESULT::Ok : URI_RESULT::Cancel); };
}

bool Link::HasNetwork() const {
    if (NetworkStatusCheck::CheckStatus()) return true;
    networkError(URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE::OPEN);
    ViewControl::OpenNetworkNotConnectedPopup_OneBtn_OK(ViewControl::WhenClosed([link = *this] {
        link.networkError(URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE::CLOSE);
        link.callback(URI_RESULT::Cancel);
    }));
    return false;
}

std::string UriExecuteControl::AddressOf(const std::string& link) {
    return link.starts_with('/') ? ProjectInfo::NetworkControlInfo::ServerAddress() + link : link;
}

void UriExecuteControl::OpenUri(const std::string& link, bool external, ResultCallback callback,
                                NetworkErrorCallback networkError) {
    const Uri uri(link);
    Log::Info("following " + uri.Head());
    if (uri.IsWeb()) return OpenUrlSafe(link, external, 0.5f, callback, networkError);
    if (uri.scheme != "kv") return Log::Warning("UNKNOWN URI:" + uri.Head());

    const LinkHost* host = LinkHost::Find(uri.host);
    if (!host) return callback(URI_RESULT::Cancel);
    const auto isTold = New<bool>(false);  // what the caller's own callback throws is no second result
    const ResultCallback tell = [isTold, callback](URI_RESULT result) {
        if (!std::exchange(*isTold, true)) callback(result);
    };
    try {
        host->follow({UriQuery::ExtractKeyValues(uri.query), tell, networkError});
    } catch (const std::exception& error) {
        Log::Warning(Format("the link {0}: {1}", uri.Head(), error.what()));
        tell(URI_RESULT::Cancel);
    }
}

void UriExecuteControl::OpenUri_AllPopupClose(const std::string& link, bool external) {
    const Uri uri(link);
    if (uri.scheme != "kv") return;
    const LinkHost* host = LinkHost::Find(uri.host);
    if (host && host->target != SCENE_TYPE::None && host->target != SceneControl::SceneId)
        PopupRoot::Instance->ClosePopupForce();
    OpenUri(link, external);
}

void UriExecuteControl::OpenUrlSafe(const std::string& url, bool external, float delay, ResultCallback callback,
                                    NetworkErrorCallback networkError) {
    if (!IsWebAddress(url)) return callback(URI_RESULT::Cancel);
    if (!Link{{}, callback, networkError}.HasNetwork()) return;
    OpenPage(url, external, delay, [] { BgmPlayer::ResumeAll(); });
    callback(URI_RESULT::Ok);
}

void UriExecuteControl::OpenUrlSafeWithoutEncoded(const std::string& url, bool external, float delay,
                                                  Delegate<void()> hidden) {
    if (IsWebAddress(url)) OpenPage(url, external, delay, std::move(hidden));
    else hidden();
}

void UriExecuteControl::OpenSignupPopup(ResultCallback callback) { OpenUri("kv://signup", false, callback); }
void UriExecuteControl::OpenEventBannerPopup(ResultCallback callback) { OpenUri("kv://popupbanner", false, callback); }
void UriExecuteControl::OpenLiveThemeScene(ResultCallback callback) { OpenUri("kv://livethemebook", false, callback); }
void UriExecuteControl::OpenLobbyBgStore(ResultCallback callback) { OpenUri("kv://lobbybgstore", false, callback); }
void UriExecuteControl::OpenMylobbyScene(ResultCallback callback) { OpenUri("kv://mylobby", false, callback); }

}
