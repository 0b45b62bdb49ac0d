#pragma once

#include "client/ServerManifest.h"
#include "native/PermissionsManager.h"
#include "orrery/scene/Task.h"

namespace kestrava {

class NetworkHandler;

/// Finds the game server at each start, keeps what its manifest says, and looks after the connection afterwards.
class NetworkControl {
public:
    enum class STATE {
        None,
        CheckServerUrl,
        CheckServerUrlFailed,
        CheckServerUrlExcept,
        CheckServerStatus,
        CheckServerStatusFailed,
        CheckClientIP,
        MaintenanceWebview,
        NeedsAppUpdate,
        Complete
    };
    enum class SERVER_STATE { Unknwon, Online, Maintenance, TimeOut, Updated, Error, Failed };

    static constexpr float OPEN_WAIT_TIME = 30;             // seconds that the start may take
    static constexpr const char* regionKey = "cxiwigkguq";  // the preference; "EN" when it is absent

    static void Open();
    static void Close();

    // How far the start has come.
    static inline PerRun<bool> IsOpened;
    static inline PerRun<bool> IsMaintenanceChecked;  // it has ended, perhaps at a maintenance or an update
    static inline PerRun<bool> IsDone;                // it has ended, and the server's state is known
    static inline PerRun<STATE> State{STATE::None};
    static bool IsValid() { return State == STATE::Complete; }
    static bool ServerUrlChecked();
    static inline PerRun<std::string> ServerUrlCheckError;
    static inline PerRun<SERVER_STATE> ServerState{SERVER_STATE::Unknwon};
    static inline PerRun<int> ServerStateErrCode;
    static inline PerRun<std::string> ServerStateErrHttpStatus;

    // What the manifest says. An address that is empty means: there is no such page.
    static std::string GetManifestURL();
    static std::string GetManifest(MANIFEST type);
    static inline PerRun<std::string> MaintenanceUrl, TransactionUrl, ProbabilityUrl, OfferwallSuffix,
        musicRankingAddress;
    static inline PerRun<int> VersionOfDateOfBirth;
    static inline PerRun<bool> IsTolvanAccountDev;
    static inline PerRun<std::vector<std::string>> TesterIps;  // they may enter during a maintenance

    // What the device remembers.
    static bool IsTermsAndPolicy();  // the current terms are accepted
    static void SetIsTermsAndPolicy(bool isAccepted);
    static bool IsOfferwallTutorialFinish();
    static void SetIsOfferwallTutorialFinish(bool isFinished);

    // Both call back after a failure too.
    static void GetClientIP(Delegate<void()> callback);
    static void GetRegionInfo(Delegate<void()> callback);
    static inline PerRun<bool> CheckDownloadable;  // the region streams its media

    /// Sets the clock anew when the device's has been changed. True when that has begun.
    static bool CheckTimeSync();
    static inline PerRun<float> TimeSyncCheckRange{10};  // seconds
    static inline PerRun<bool> NeedUpdateTimeControl;    // it had to be put off

    /// Shows the page, or else a popup. The game ends with either.
    static void OpenMaintenanceNoticeURL();
    static std::string GetMusicRankingAddress(int musicCode, int worldRecordCode, bool isSummary);
    /// Asks for this permission and those after it, and calls back when all are granted.
    static void CheckPermission(PermissionsManager::AndroidPermission permission, Delegate<void()> callback);
    /// Goes on with that, once the platform has answered.
    static void OnPermissionAnswer(PermissionsManager::AndroidPermission permission,
                                   PermissionsManager::Permission answer, Delegate<void()> callback);

private:
    static Task StartUp();
    static void CheckServerUrl();
    static void SetManifest(const std::string& url);
    static void OnManifest(std::string_view text);
    static void ApplyManifest(const ServerManifest& manifest);
    static void CheckServerStatus();
    static void OnServerStatus(const NetworkHandler& handle);
};

}
