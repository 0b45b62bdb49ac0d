#include "features/player/UserPrefs.h"

#include "features/player/UserControl.h"
#include "orrery/base/files/Preferences.h"

namespace kestrava {

std::string UserPrefs::ConvertKey(const std::string& key) {
    return std::to_string(UserControl::ObjectID()) + "_" + key;
}

std::string UserPrefs::GetString(const std::string& key, const std::string& defaultValue) {
    return UserControl::IsOpened() ? Preferences::GetString(ConvertKey(key), defaultValue) : defaultValue;
}

int UserPrefs::GetInt(const std::string& key, int defaultValue) {
    return UserControl::IsOpened() ? Preferences::GetInt(ConvertKey(key), defaultValue) : defaultValue;
}

float UserPrefs::GetFloat(const std::string& key, float defaultValue) {
    return UserControl::IsOpened() ? Preferences::GetFloat(ConvertKey(key), defaultValue) : defaultValue;
}

void UserPrefs::SetString(const std::string& key, const std::string& value, bool forceSave) {
    if (!UserControl::IsOpened()) return;
    Preferences::SetString(ConvertKey(key), value);
    if (forceSave) Preferences::Save();
}

void UserPrefs::SetInt(const std::string& key, int value, bool forceSave) {
    if (!UserControl::IsOpened()) return;
    Preferences::SetInt(ConvertKey(key), value);
    if (forceSave) Preferences::Save();
}

void UserPrefs::SetFloat(const std::string& key, float value, bool forceSave) {
    if (!UserControl::IsOpened()) return;
    Preferences::SetFloat(ConvertKey(key), value);
    if (forceSave) Preferences::Save();
}

bool UserPrefs::HasKey(const std::string& key) {
    return UserControl::IsOpened() && Preferences::HasKey(ConvertKey(key));
}

void UserPrefs::DeleteKey(const std::string& key) {
    if (UserControl::IsOpened()) Preferences::DeleteKey(ConvertKey(key));
}

}
