#pragma once

#include "foundation/Prelude.h"
#include "world/schema/Enumerations.h"

#include <array>
#include <string>

namespace kestrava {

/// What build this is, and which server it talks to.
class VersionControl {
public:
    enum class SERVER_TYPE { Dev, DevBeta, Qa, QaBeta, Review, Real };
    enum class TRACKING_TYPE { None, Real, Dev };
    enum class GAME_TYPE { Aster, Brume, Corvel, Dunmere, Elvane, Farrow, Halden };

    /// What "Data/build" says. Whatever that is, it begins with the live server, live tracking and no picker.
    struct BuildConfig {
        int buildNumber = 0;
        int versionBuiltIn = 1;  // of the packed data
        GAME_TYPE gameType{};
        SERVER_TYPE serverType{};
        bool useSelectableServer = false;
        Language buildLanguage{};  // of a first start
        Channel channel{};
        bool useChannel = false;
        TRACKING_TYPE trackingType{};
        bool trackingDebugMode = false;

        std::string ToString() const;
    };

    // Both by server type.
    static constexpr std::array SERVERTYPE_NAME{"DEV", "DEVBETA", "QA", "QABETA", "REVIEW", "LIVE"};
    static constexpr std::array ServerCodeMap{"dev", "dev_beta", "qa", "qa_beta", "review", "real"};

    static inline PerRun<bool> IsDateOfBirth;  // confirmed on this device

    static void Open();
    static BuildConfig& Config();

    static SERVER_TYPE ServerType();
    static void SetServerType(SERVER_TYPE type);
    static std::string ServerCode() { return ServerCodeMap.at(size_t(ServerType())); }
    static std::string DisplayServerCode();
    static int ServerNumber() { return int(ServerType()) + 1; }
    /// To the server that a developer has picked, until the next Open; it is displayed from now on.
    static void RedirectServer(SERVER_TYPE type);
    static void ClearRedirectServerDatas();
    static void ClearDisplayRedirectServerDatas();

    static bool IsSelectableServer() { return Config().useSelectableServer; }
    static Language BuildLanguage() { return Config().buildLanguage; }
    static int BuildNumber() { return Config().buildNumber; }
    static int VersionBuiltIn() { return Config().versionBuiltIn; }
    static TRACKING_TYPE TrackingTypeValue() { return Config().trackingType; }
    static std::string TrackingTypeString();
    static bool TrackingDebug() { return Config().trackingDebugMode; }
    static Channel TargetDevice() { return Channel::ANDROID; }  // the server knows no desktop

    static int VersionCode();
    static int LastVersionCode();
    static std::string VersionString();  // "1.2.2"
    static int VersionClientApi();
    static int VersionClientAsset();
    static std::string VersionStringDistribution() { return VersionString(); }
    static std::string VersionStringDevelopment();
    /// Whether this app is older. A part that is no number throws FormatError.
    static bool IsLessVersion(std::string_view cutlineVersion);

    // Of the player who is signed in.
    static int DateOfBirth();
    static void SetDateOfBirth(int value);
    static void CheckDateOfBirth(int value) { IsDateOfBirth = value == DateOfBirth(); }
};

}
