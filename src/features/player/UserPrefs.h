#pragma once

#include <string>

namespace kestrava {

/// Preferences that belong to the signed-in player, since several may take turns at one device: `UserControl::Prefs`.
/// While nobody is signed in, reading gives the default and writing does nothing.
class UserPrefs {
public:
    static std::string ConvertKey(const std::string& key);  // "1234_key"

    static std::string GetString(const std::string& key, const std::string& defaultValue = "");
    static int GetInt(const std::string& key, int defaultValue = 0);
    static float GetFloat(const std::string& key, float defaultValue = 0);

    // Without `forceSave` they reach the disk at the next change of scene.
    static void SetString(const std::string& key, const std::string& value, bool forceSave = false);
    static void SetInt(const std::string& key, int value, bool forceSave = false);
    static void SetFloat(const std::string& key, float value, bool forceSave = false);

    static bool HasKey(const std::string& key);
    static void DeleteKey(const std::string& key);
};

}
