#include "foundation/ProjectInfo.h"

#include "foundation/DebugX.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Strings.h"

namespace Ext::ProjectInfo {

// What is wrong with it is told without the words themselves: they may be secrets.
static std::string Word(const std::string& key, int index) {
    const auto words = Strings::Split(Settings::Text(key), ' ');
    if (index >= 0 && index < std::ssize(words)) return words[size_t(index)];
    throw std::out_of_range(Format("setting {0}: wanted word {1}, found {2} words", key, index + 1, words.size()));
}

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
std::string GoogleSignInInfo::webClientID() { return Settings::Text("account.webClient"); }

std::string AdvertisingInfo::AppID(bool isAndroid) {
    return Settings::Text(isAndroid ? "advertising.android" : "advertising.ios");
}

std::string AdvertisingInfo::RewardedVideoUnitID(Placement placement, bool isAndroid) {
    return Word(isAndroid ? "advertising.androidUnits" : "advertising.iosUnits", int(placement));
}

std::string OfferwallInfo::SenderID() { return Settings::Text("offerwall.sender"); }

std::string OfferwallInfo::SdkKey(bool isProduction, bool isAndroid) {
    return Word(isAndroid ? "offerwall.android" : "offerwall.ios", isProduction ? 0 : 1);
}

std::string AttributionInfo::AppToken() { return Settings::Text("attribution.token"); }
std::string AttributionInfo::EventToken(int index) { return index == 0 ? "" : Word("attribution.events", index - 1); }

std::array<int64_t, 5> AttributionInfo::SdkSecret() {
    std::array<int64_t, 5> secret;
    for (int index = 0; int64_t& part : secret) {
        const auto number = TryParseNumber<int64_t>(Word("attribution.secret", index++));
        if (!number) throw FormatError(Format("setting attribution.secret: word {0} is no number", index));
        part = *number;
    }
    return secret;
}

}
