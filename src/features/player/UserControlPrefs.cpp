#include "data/TimeControl.h"
#include "features/player/UserControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

namespace kestrava {

namespace {

constexpr const char* membershipNoticeKey = "aapjqltfqtkxmx";
constexpr const char* myStoreCodeKey = "akdltmxhdjwlsgodwndzhem";
constexpr const char* myStoreRefreshKey = "skaksdmltkdwjarodtlstlrks";
constexpr const char* favoriteGroupsKey = "zkemqnrFList";
constexpr const char* favoritesSavedKey = "IszkemqnrFList";

constexpr const char* timePattern = "yyyy-MM-dd HH:mm:ss";  // the same in every language

int64_t GetLong(const std::string& key) { return TryParseNumber<int64_t>(UserPrefs::GetString(key)).value_or(0); }

}

void UserControl::SaveDayCheck(const std::string& key) {
    Prefs::SetString(key, std::to_string(TimeControl::CurrentDay()));
}

bool UserControl::SameDayCheck(const std::string& key) {
    const int64_t day = GetLong(key);
    if (day == 0) return false;
    if (day == TimeControl::CurrentDay()) return true;
    Prefs::SetString(key, "");
    return false;
}

int64_t UserControl::GetLastTimeMembership(int product) {
    return GetLong(membershipNoticeKey + std::to_string(product));
}

void UserControl::SetLastTimeMembership(int product, int64_t ticks) {
    Prefs::SetString(membershipNoticeKey + std::to_string(product), std::to_string(ticks));
}

int UserControl::ProgressMyStoreCode() { return Prefs::GetInt(myStoreCodeKey, -1); }
void UserControl::SetProgressMyStoreCode(int code) { Prefs::SetInt(myStoreCodeKey, code); }

DateTime UserControl::MyStoreRefreshTime() {
    return DateTime::TryParseExact(Prefs::GetString(myStoreRefreshKey), timePattern).value_or(DateTime());
}

void UserControl::SetMyStoreRefreshTime(DateTime time) {
    Prefs::SetString(myStoreRefreshKey, time.ToString(timePattern));
}

std::optional<std::vector<int16_t>> UserControl::CardFavoriteGroupList() {
    if (!Prefs::HasKey(favoriteGroupsKey)) return std::nullopt;
    std::vector<int16_t> groups;
    for (const std::string& piece : Strings::Split(Prefs::GetString(favoriteGroupsKey), ','))
        if (const std::optional<int16_t> code = TryParseNumber<int16_t>(piece)) groups.push_back(*code);
    return groups;
}

void UserControl::SetCardFavoriteGroupList(const std::vector<int16_t>& groups) {
    if (CardFavoriteGroupList() == groups) return;
    SetIsCardBookGroupFavoriteServerSave(false);
    Prefs::SetString(favoriteGroupsKey, GetSerializedString(groups), true);
}

void UserControl::CardFavoriteGroupList_ChangeCode(int16_t code) {
    std::vector<int16_t> groups = CardFavoriteGroupList().value_or(std::vector<int16_t>());
    if (std::erase(groups, code) == 0) groups.push_back(code);
    SetCardFavoriteGroupList(groups);
}

std::string UserControl::GetSerializedString(const std::vector<int16_t>& groups) {
    std::string text;
    for (const int16_t code : groups) text += (text.empty() ? "" : ",") + std::to_string(code);
    return text;
}

bool UserControl::IsCardBookGroupFavoriteServerSave() { return Prefs::GetString(favoritesSavedKey) == "True"; }

void UserControl::SetIsCardBookGroupFavoriteServerSave(bool saved) {
    Prefs::SetString(favoritesSavedKey, saved ? "True" : "False");
}

}
