/*
 * Answers which build is running and which server it uses. The settings are read from the packed
 * build file at the first call of Config and then kept in memory, where SetServerType can change
 * them. A redirect lies over them in two separate values: one decides the server in use, the other
 * the server that is displayed. Open ends the first and leaves the second.
 */
#include "data/VersionControl.h"

#include "client/Client.h"
#include "native/SystemBridgeCS.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

namespace kestrava {

namespace {

constexpr const char* lastVersionKey = "swlkqswjsjhzme";

PerProcess<std::optional<VersionControl::SERVER_TYPE>> redirected, displayed;

struct BuildFile : VersionControl::BuildConfig {
    RECORD(buildNumber, versionBuiltIn, gameType, serverType, useSelectableServer, buildLanguage, channel, useChannel,
           trackingType, trackingDebugMode)
};

VersionControl::BuildConfig LoadConfig() {
    VersionControl::BuildConfig config;
    try {
        // If reading fails, the defaults of BuildConfig stay, such as build number 0 and packed
        // data version 1.
        config = FromJson<BuildFile>(Json::Parse(Files::ReadText(Folders::Assets() / "Data/build.json")));
    } catch (...) {
        Log::Caught("Data/build.json");
    }
    // These come after the reading, so they hold whatever the file says, and after a failure too,
    // when the server type would be Dev.
    config.useSelectableServer = false;
    config.serverType = VersionControl::SERVER_TYPE::Real;
    config.trackingType = VersionControl::TRACKING_TYPE::Real;
    return config;
}

std::array<int, 3> NumbersOf(std::string_view version) {
    std::array<int, 3> numbers{};
    const std::vector<std::string> parts = Strings::Split(version, '.');
    // Missing parts count as 0 and those after the third are ignored: "1.2" gives 1, 2, 0.
    for (size_t i = 0; i < std::min(parts.size(), numbers.size()); ++i) numbers[i] = ParseNumber<int>(parts[i]);
    return numbers;
}

// The user's id is part of the key, so each account on a device keeps its own date.
std::string DateOfBirthKey() { return Format("DateOfBirth_{0}", Client::userObjectID()); }

}

std::string VersionControl::BuildConfig::ToString() const {
    return ToJson(BuildFile{*this}).ToString(Json::Style::Indented);
}

void VersionControl::Open() {
    ClearRedirectServerDatas();
    // From here on LastVersionCode equals VersionCode; whoever wants to notice an update must
    // compare them before Open.
    if (VersionCode() != LastVersionCode()) Preferences::SetInt(lastVersionKey, VersionCode());
}

VersionControl::BuildConfig& VersionControl::Config() {
    static PerProcess<BuildConfig> config{LoadConfig()};
    return config;
}

VersionControl::SERVER_TYPE VersionControl::ServerType() { return redirected.value_or(Config().serverType); }

void VersionControl::SetServerType(SERVER_TYPE type) {
    // An active redirect has to follow, or it would go on hiding the new type. Without one, none
    // is begun.
    if (redirected) redirected = type;
    Config().serverType = type;
}

std::string VersionControl::DisplayServerCode() {
    return ServerCodeMap.at(size_t(displayed.value_or(Config().serverType)));
}

void VersionControl::RedirectServer(SERVER_TYPE type) { redirected = displayed = type; }
void VersionControl::ClearRedirectServerDatas() { redirected.reset(); }
void VersionControl::ClearDisplayRedirectServerDatas() { displayed.reset(); }

std::string VersionControl::TrackingTypeString() {
    // Indexed by TRACKING_TYPE, so the order must be that of the enumeration.
    return std::array{"none", "real", "dev"}.at(size_t(TrackingTypeValue()));
}

int VersionControl::VersionCode() { return SystemBridgeCS::BundleVersionCode(); }
int VersionControl::LastVersionCode() { return Preferences::GetInt(lastVersionKey); }
std::string VersionControl::VersionString() { return SystemBridgeCS::BundleVersion(); }
int VersionControl::VersionClientApi() { return Client::apiVersion; }
int VersionControl::VersionClientAsset() { return Client::assetVersion(); }

std::string VersionControl::VersionStringDevelopment() {
    // In the order of GAME_TYPE; a value beyond the list makes at() throw.
    static constexpr std::array editions{"aster", "brume", "corvel", "dunmere", "elvane", "farrow", "halden"};
    // Version 1.2.2 of Aster with build 40, code 57, packed data 1 and API 9 on the live server
    // gives "aster-1.2.2.40.57.1.9.real-tk-real".
    return Format("{0}-{1}.{2}.{3}.{4}.{5}.{6}-tk-{7}{8}", editions.at(size_t(Config().gameType)), VersionString(),
                  BuildNumber(), VersionCode(), VersionBuiltIn(), VersionClientApi(),
                  IsSelectableServer() ? "select" : DisplayServerCode(), TrackingTypeString(),
                  TrackingDebug() ? "-debug" : "");
}

bool VersionControl::IsLessVersion(std::string_view cutlineVersion) {
    // Compares number by number from the left, so 1.9.0 is older than 1.10.0, which a comparison
    // of texts would deny.
    return NumbersOf(VersionString()) < NumbersOf(cutlineVersion);
}

int VersionControl::DateOfBirth() { return Preferences::GetInt(DateOfBirthKey()); }

void VersionControl::SetDateOfBirth(int value) {
    Preferences::SetInt(DateOfBirthKey(), value);
    IsDateOfBirth = true;
}

}
