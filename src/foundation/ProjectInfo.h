#pragma once

#include "foundation/Prelude.h"

#include <array>
#include <string>
#include <string_view>

/// The facts of this edition. Hosts, identifiers and secrets stand in the settings.
namespace Ext::ProjectInfo {

namespace GameControlInfo {
inline constexpr int MUSIC_AUTOSYNC = 1005;  // the song of the tap calibration
inline constexpr int MATERIAL_CARD_GROUP = 1;
}

namespace InGameTutorialInfo {
inline constexpr int MUSIC_CODE = 1005;
inline constexpr std::array MEMBER_ARR{1001, 1002, 1003, 1004};
inline constexpr std::string_view STEP_2_START = "2-1", STEP_2_END = "5-1";
inline constexpr std::string_view STEP_3_START = "10-1", STEP_3_END = "13-1";
inline constexpr std::string_view STEP_4_START = "18-1", STEP_4_END = "21-1";
inline constexpr std::string_view STEP_5_START = "26-2", STEP_5_END = "29-1";
}

namespace RehearsalDeckSettingInfo {
inline constexpr int CardMaxLevel = 50;
inline constexpr int DeckInfoIndex = 69;
}

namespace SelectGroupCardPackImage {
inline constexpr int SELECT_GROUP_CARD_PACK = 310;
}

namespace ProvidableItem_Cash_TolvanCoin {
inline constexpr int TOLVANCOIN = 65;
inline constexpr int FREE_TOLVANCOIN = 66;
}

namespace ETCInfo {
inline constexpr std::string_view SHORT_PROJECT_NAME = "KVH";
inline constexpr std::string_view SEQUENTIAL_REQUEST_HEADER = "application/kestrava.halden.v1";
/// That of one of the maker's seven editions; the last is this one.
std::string GetPackageName(int index = 6, bool isAndroid = true);
}

namespace NetworkControlInfo {
/// The setting "server.address", with the server's code in place of a "{0}" in it.
std::string ServerAddress(std::string_view serverCode = "real");
std::string GetManifestURL(std::string_view serverCode, std::string_view version);
}

namespace APIEndpointInfo {
std::string endpoint();  // until the manifest names the real one
}

namespace LoginControlInfo {
// `environment` is a name such as "LIVE".
std::string SEQUENTIAL_LOGIN_ENTER(std::string_view environment);
std::string SEQUENTIAL_LOGIN_LEAVE(std::string_view environment);
}

namespace TolvanAccountAPI {
std::string API_HEADER();  // a secret: never to be logged
}

namespace GoogleSignInInfo {
std::string webClientID();
}

namespace AdvertisingInfo {
enum class Placement { Lobby, Message, Reward, NormalCardPack, PremiumCardPack };
std::string AppID(bool isAndroid = true);
std::string RewardedVideoUnitID(Placement placement, bool isAndroid = true);
}

namespace OfferwallInfo {
std::string SenderID();
std::string SdkKey(bool isProduction, bool isAndroid = true);  // a secret
}

namespace AttributionInfo {
std::string AppToken();  // a secret, and so is the next
std::array<int64_t, 5> SdkSecret();
std::string EventToken(int index);  // 1 to 20; that of 0 is empty
}

}
