#include "native/NetworkStatusCheck.h"

#include "orrery/base/files/Settings.h"

#include <ifaddrs.h>
#include <net/if.h>

#include <string_view>

namespace Ext {

using orrery::Settings;

namespace {

bool IsServerLocal() {
    const std::string address = Settings::Text("server.address");
    for (const std::string_view host : {"://127.", "://localhost", "://[::1]"})
        if (address.find(host) != address.npos) return true;
    return address.empty();
}

bool IsNetworkUp() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return true;  // then the request itself must tell
    bool isUp = false;
    for (const ifaddrs* one = all; one; one = one->ifa_next)
        isUp |= (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
    freeifaddrs(all);
    return isUp;
}

}

NETWORK_STATUS_TYPE NetworkStatusCheck::GetNetworkType() {
    const std::string type = Settings::Text("network.type");
    if (type == "none" || !(IsServerLocal() || IsNetworkUp())) return NETWORK_STATUS_TYPE::NOT_CONNECT;
    return type == "mobile" ? NETWORK_STATUS_TYPE::MOBILE : NETWORK_STATUS_TYPE::WIFI;
}

}
