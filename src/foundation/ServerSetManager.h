#pragma once

#include "foundation/Prelude.h"

#include <string>
#include <vector>

namespace Ext {

struct ServerSet {
    std::string name;
    int value = 0;  // a server type
};

/// The server that a developer has picked. It stays for all later starts.
class ServerSetManager {
public:
    static std::string serverName();
    static int serverValue();                 // -1 until one is picked
    static std::string serverCustomApiURL();  // empty: as the manifest says
    static std::string serverCustomMusicRankingURL();
    static int IgnoreServerMaintenance();  // 1 or 0

    static void AddServerSet(std::string name, int value);

    /// Stores entry `server` of those that were added. `checkInfo`: use the ranking address; ignore maintenance.
    static void Init(int server, const std::string& serverUrl, const std::string& rankingUrl,
                     const std::vector<bool>& checkInfo, const Delegate<void()>& selectHandler);
};

}
