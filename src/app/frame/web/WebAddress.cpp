#include "app/frame/web/WebAddress.h"

#include "client/Client.h"
#include "client/NetworkControl.h"
#include "foundation/ProjectInfo.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Strings.h"

namespace kestrava {

WebAddress::WebAddress(std::string_view text) {
    text = text.substr(0, text.find_first_of("?#"));
    const size_t colon = text.find_first_of(":/");
    if (colon == 0 || colon == text.npos || text[colon] != ':') return;
    scheme = Strings::ToLower(text.substr(0, colon));
    text.remove_prefix(colon + 1);
    if (!text.starts_with("//")) return;
    const size_t slash = std::min(text.find('/', 2), text.size());
    authority = Strings::ToLower(text.substr(2, slash - 2));
    path = text.substr(slash);
}

bool WebAddress::IsTrusted() const {
    const std::string host = authority.substr(0, authority.find(':'));
    const bool isLocal = host == "127.0.0.1" || host == "localhost";
    if (!IsWeb() || (scheme != "https" && !isLocal)) return false;

    std::vector<std::string> known = Strings::Split(Strings::ToLower(Settings::Text("webview.hosts")), ' ');
    for (const std::string& address : std::initializer_list<std::string>{
             ProjectInfo::NetworkControlInfo::ServerAddress(), Client::endpoint, NetworkControl::MaintenanceUrl,
             NetworkControl::TransactionUrl, NetworkControl::ProbabilityUrl})
        known.push_back(WebAddress(address).authority);
    return std::ranges::count(known, authority) > 0;
}

std::string WebAddress::HostAndPath() const { return authority.substr(authority.rfind('@') + 1) + path; }

std::string WebAddress::Resolve(const std::string& link) const {
    if (!WebAddress(link).scheme.empty()) return link;
    if (link.starts_with("//")) return scheme + ":" + link;
    const std::string site = scheme + "://" + authority;
    if (link.starts_with('/')) return site + link;
    if (link.starts_with('?') || link.starts_with('#')) return site + path + link;
    return site + path.substr(0, path.rfind('/')) + "/" + link;
}

}
