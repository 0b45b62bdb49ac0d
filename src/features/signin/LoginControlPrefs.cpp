#include "features/signin/LoginControl.h"

#include "native/BgmPlayer.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

// Of the device.
constexpr const char* duplicateKey = "sfdghljkdupl";
constexpr const char* bgmKey = "dftkmvoiusso";
constexpr const char* effectKey = "zswwlkmjvhdf";
constexpr const char* musicSortingKey = "abwlrthxlda";
constexpr const char* groupSortingKey = "rmfnqthxldr";
// Of the player.
constexpr const char* sortTypeKey = "fewafiawvafxawef";
constexpr const char* favoriteSortKey = "zyvaxavarryz";
constexpr const char* musicFavoritesKey = "faewaacaberryzef";
constexpr const char* groupFavoritesKey = "aeeaacaberryzxez";
constexpr const char* lastSendKey = "last_send_time";

constexpr int groupsByAlphabet = 200;

}

bool LoginControl::bDuplicateLogin() { return DevicePreferences::GetInt(duplicateKey) == 1; }
void LoginControl::SetDuplicateLogin(bool isDuplicate) { DevicePreferences::SetInt(duplicateKey, isDuplicate); }
bool LoginControl::IsPlayBgmSound() { return DevicePreferences::GetInt(bgmKey, 1) == 1; }
void LoginControl::SetIsPlayBgmSound(bool isOn) { DevicePreferences::SetInt(bgmKey, isOn); }
bool LoginControl::IsPlayEffectSound() { return DevicePreferences::GetInt(effectKey, 1) == 1; }
void LoginControl::SetIsPlayEffectSound(bool isOn) { DevicePreferences::SetInt(effectKey, isOn); }
void LoginControl::SetBgmSound() { BgmPlayer::IsBgmSound = IsPlayBgmSound(); }
void LoginControl::SetEffectSound() { BgmPlayer::IsEffectSound = IsPlayEffectSound(); }
int LoginControl::MusicSorting() { return DevicePreferences::GetInt(musicSortingKey); }
void LoginControl::SetMusicSorting(int sorting) { DevicePreferences::SetInt(musicSortingKey, sorting); }
int LoginControl::GroupSorting() { return DevicePreferences::GetInt(groupSortingKey, groupsByAlphabet); }
void LoginControl::SetGroupSorting(int sorting) { DevicePreferences::SetInt(groupSortingKey, sorting); }

int LoginControl::SortType() { return UserPrefs::GetInt(sortTypeKey); }
void LoginControl::SetSortType(int type) { UserPrefs::SetInt(sortTypeKey, type); }
bool LoginControl::IsFavoriteSort() { return UserPrefs::GetInt(favoriteSortKey) != 0; }
void LoginControl::SetIsFavoriteSort(bool isOn) { UserPrefs::SetInt(favoriteSortKey, isOn); }

LoginControl::Favorites LoginControl::MusicFavoriteList() {
    return GetDeserializedString(UserPrefs::GetString(musicFavoritesKey));
}

void LoginControl::SetMusicFavoriteList(const Favorites& favorites) {
    UserPrefs::SetString(musicFavoritesKey, GetSerializedString(favorites), true);
}

LoginControl::Favorites LoginControl::GroupFavoriteList() {
    return GetDeserializedString(UserPrefs::GetString(groupFavoritesKey));
}

void LoginControl::SetGroupFavoriteList(const Favorites& favorites) {
    UserPrefs::SetString(groupFavoritesKey, GetSerializedString(favorites), true);
}

DateTime LoginControl::LastSendTime() {
    return TimeExtension::MsToDateTime(TryParseNumber<int64_t>(UserPrefs::GetString(lastSendKey)).value_or(-1));
}

void LoginControl::SetLastSendTime(DateTime time) {
    UserPrefs::SetString(lastSendKey, std::to_string(TimeExtension::DateTimeToUnixTimeMs(time)));
}

std::string LoginControl::GetSerializedString(const Favorites& favorites) {
    std::string text;
    for (const auto& [code, isAdded] : favorites)
        text += (text.empty() ? "" : ",") + std::to_string(code) + (isAdded ? ",1" : ",0");
    return text;
}

LoginControl::Favorites LoginControl::GetDeserializedString(std::string_view text) {
    Favorites favorites;
    const auto parts = Strings::Split(text, ',');
    for (size_t i = 0; i + 1 < parts.size(); i += 2)
        if (const std::optional<int16_t> code = TryParseNumber<int16_t>(parts[i]))
            favorites[*code] = TryParseNumber<int>(parts[i + 1]) == 1;
    return favorites;
}

}
