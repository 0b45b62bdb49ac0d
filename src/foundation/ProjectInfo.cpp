#include "foundation/ProjectInfo.h"

#include "foundation/DebugX.h"
#include "orrery/base/Settings.h"
#include "orrery/base/Strings.h"

namespace Ext::ProjectInfo {

std::string ETCInfo::GetPackageName(int index, bool isAndroid) {
    const auto names = Strings::Split(Settings::Text(isAndroid ? "editions.android" : "editions.ios"), ' ');
    if (index >= 0 && size_t(index) < names.size()) return names[size_t(index)];
    DebugX::LogError("index is over. please check");
    return Strings::Split(Settings::Text("editions.android"), ' ').at(1);
}

std::string NetworkControlInfo::ServerAddress(std::string_view serverCode) {
    return Strings::Replace(Settings::Text("server.address"), "{0}", serverCode);
}

std::string NetworkControlInfo::GetManifestURL(std::string_view serverCode, std::string_view version) {
    return Format("{0}/version/manifest/{1}.txt", ServerAddress(serverCode), version);
}

std::string APIEndpointInfo::endpoint() { return NetworkControlInfo::ServerAddress() + "/api"; }

std::string LoginControlInfo::SEQUENTIAL_LOGIN_ENTER(std::string_view environment) {
    return Format("{0}/enter/{1}", NetworkControlInfo::ServerAddress(), environment);
}

std::string LoginControlInfo::SEQUENTIAL_LOGIN_LEAVE(std::string_view environment) {
    return Format("{0}/leave/{1}", NetworkControlInfo::ServerAddress(), environment);
}

std::string TolvanAccountAPI::API_HEADER() { return Settings::Text("account.authorization"); }

}
