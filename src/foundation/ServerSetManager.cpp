#include "foundation/ServerSetManager.h"

#include "orrery/base/files/Preferences.h"

namespace Ext {

namespace {

constexpr const char* nameKey = "ServerSetName";
constexpr const char* valueKey = "ServerSetValue";
constexpr const char* apiKey = "ServerSetCustomApiURL";
constexpr const char* rankingKey = "ServerSetCustomMusicRankingURL";
constexpr const char* maintenanceKey = "IgnoreServerMaintenanceValue";

PerRun<std::vector<ServerSet>> sets;
PerRun<bool> applying;

}

std::string ServerSetManager::serverName() { return Preferences::GetString(nameKey); }
int ServerSetManager::serverValue() { return Preferences::GetInt(valueKey, -1); }
std::string ServerSetManager::serverCustomApiURL() { return Preferences::GetString(apiKey); }
std::string ServerSetManager::serverCustomMusicRankingURL() { return Preferences::GetString(rankingKey); }
int ServerSetManager::IgnoreServerMaintenance() { return Preferences::GetInt(maintenanceKey); }

void ServerSetManager::AddServerSet(std::string name, int value) { sets.push_back({std::move(name), value}); }

void ServerSetManager::Init(int server, const std::string& serverUrl, const std::string& rankingUrl,
                            const std::vector<bool>& checkInfo, const Delegate<void()>& selectHandler) {
    if (applying) return Log::Warning("ServerSetManager already exsist");
    const ServerSet& picked = sets.at(size_t(server));
    Log::Info(" ================== serverName " + picked.name);
    Preferences::SetString(nameKey, picked.name);
    Preferences::SetInt(valueKey, picked.value);
    Preferences::SetString(apiKey, serverUrl);
    Preferences::SetString(rankingKey, checkInfo.at(0) ? rankingUrl : "");
    Preferences::SetInt(maintenanceKey, checkInfo.at(1));
    Preferences::Save();

    applying = true;
    try {
        selectHandler();
    } catch (...) {
        Log::Caught("going on with the picked server");
    }
    applying = false;
}

}
