#pragma once

namespace Ext {

enum class NETWORK_STATUS_TYPE { NOT_CONNECT, WIFI, MOBILE };

/// Whether it is worth asking the server at all.
class NetworkStatusCheck {
public:
    static bool CheckStatus() { return GetNetworkType() != NETWORK_STATUS_TYPE::NOT_CONNECT; }
    /// What the setting "network.type" says, as long as the server is on this machine or a network is up.
    static NETWORK_STATUS_TYPE GetNetworkType();
};

}
