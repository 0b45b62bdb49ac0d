#pragma once

#include <string>
#include <string_view>

namespace orrery {

/// What the app remembers between starts, in one file that only its owner can read. Changes stay in memory until
/// `Save`. A key that holds another kind of value than is asked for answers the fallback.
class Preferences {
public:
    static int GetInt(std::string_view key, int fallback = 0);
    static float GetFloat(std::string_view key, float fallback = 0);
    static std::string GetString(std::string_view key, const std::string& fallback = "");
    static bool HasKey(std::string_view key);

    static void SetInt(std::string_view key, int value);
    static void SetFloat(std::string_view key, float value);
    static void SetString(std::string_view key, const std::string& value);
    static void DeleteKey(std::string_view key);
    static void DeleteAll();

    static void Save();    // writes only after a change; a failure is logged
    static void Reload();  // forgets what was not saved, as a new start would
};

/// Passwords and tokens. They have a file of their own, for its owner only, so that the preferences can be shown
/// around or thrown away; and each change is saved at once, as a guest's password exists nowhere else.
class Secrets {
public:
    static std::string Get(std::string_view key);                     // empty when there is none
    static void Set(std::string_view key, const std::string& value);  // a failure is logged; it holds for this run
    static void Delete(std::string_view key);
};

}
