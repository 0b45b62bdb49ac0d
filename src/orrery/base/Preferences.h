#pragma once

#include <string>

namespace orrery {

/// What the app remembers between starts, in one file that only its owner can read. Changes stay in memory until
/// `Save`. A key that holds another kind of value than is asked for answers the fallback.
class Preferences {
public:
    static int GetInt(const std::string& key, int fallback = 0);
    static float GetFloat(const std::string& key, float fallback = 0);
    static std::string GetString(const std::string& key, const std::string& fallback = "");
    static bool HasKey(const std::string& key);

    static void SetInt(const std::string& key, int value);
    static void SetFloat(const std::string& key, float value);
    static void SetString(const std::string& key, const std::string& value);
    static void DeleteKey(const std::string& key);
    static void DeleteAll();

    static void Save();    // writes only after a change; a failure is logged
    static void Reload();  // forgets what was not saved, as a new start would
};

/// Passwords and tokens. They have a file of their own, for its owner only, so that the preferences can be shown
/// around or thrown away; and each change is saved at once, as a guest's password exists nowhere else.
class Secrets {
public:
    static std::string Get(const std::string& key);                     // empty when there is none
    static void Set(const std::string& key, const std::string& value);  // a failure is logged; it holds for this run
    static void Delete(const std::string& key);
};

}
