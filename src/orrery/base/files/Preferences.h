#pragma once

#include "orrery/base/files/KeptFile.h"

#include <string>
#include <string_view>

namespace orrery {

/// A kept file of a folder, "preferences", which only its owner can read. Changes stay in memory until `Save`.
struct PreferencesFile {
    static int Get(const Path& folder, std::string_view key, int fallback);
    static float Get(const Path& folder, std::string_view key, float fallback);
    static std::string Get(const Path& folder, std::string_view key, const std::string& fallback);
    static bool Has(const Path& folder, std::string_view key);

    static void Set(const Path& folder, std::string_view key, int value);
    static void Set(const Path& folder, std::string_view key, float value);
    static void Set(const Path& folder, std::string_view key, const std::string& value);
    static void Delete(const Path& folder, std::string_view key);
    static void DeleteAll(const Path& folder);
    /// What was found when it was first read. The second time it is `Whole`: the player is told once.
    static KeptFile::State TakeState(const Path& folder);

    static void Save();    // those of all folders, but only after a change; a failure is logged
    static void Reload();  // forgets what was not saved, as a new start would
};

/// What the app remembers between starts. A key that holds another kind of value than is asked for answers the
/// fallback.
template <const Path& (&Folder)()>
class PreferencesOf {
public:
    using Key = std::string_view;
    using Text = const std::string&;
    using File = PreferencesFile;

    static int GetInt(Key key, int fallback = 0) { return File::Get(Folder(), key, fallback); }
    static float GetFloat(Key key, float fallback = 0) { return File::Get(Folder(), key, fallback); }
    static std::string GetString(Key key, Text fallback = "") { return File::Get(Folder(), key, fallback); }
    static bool HasKey(Key key) { return File::Has(Folder(), key); }

    static void SetInt(Key key, int value) { File::Set(Folder(), key, value); }
    static void SetFloat(Key key, float value) { File::Set(Folder(), key, value); }
    static void SetString(Key key, Text value) { File::Set(Folder(), key, value); }
    static void DeleteKey(Key key) { File::Delete(Folder(), key); }
    static void DeleteAll() { File::DeleteAll(Folder()); }
    static KeptFile::State TakeState() { return File::TakeState(Folder()); }

    static void Save() { File::Save(); }
    static void Reload() { File::Reload(); }
};

/// What holds at one game server. Whatever a server has sent, and whatever names something of its world, is here.
using Preferences = PreferencesOf<Folders::Realm>;
/// What the player has chosen for this device, whichever server they play on.
using DevicePreferences = PreferencesOf<Folders::Home>;

}
