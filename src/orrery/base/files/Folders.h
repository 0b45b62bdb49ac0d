#pragma once

#include <filesystem>

namespace orrery {

using Path = std::filesystem::path;

/// Where the game's own files lie, and where a run may write. All paths are absolute.
class Folders {
public:
    /// The nearest folder above the running program that holds `assets/settings.ini`.
    static Path Project();
    static Path Assets() { return Project() / "assets"; }
    static Path World() { return Project() / "world"; }

    /// All that is written lies below it: KESTRAVA_HOME, or else "kestrava" in the user's data folder.
    /// It always answers the same object for the same home.
    static const Path& Home();
    static Path Cache() { return Home() / "cache"; }  // what can be made again

    /// All that belongs to one game server: how to sign in there, what was chosen there, its tables and its media.
    /// The player's own server has the home itself, and every other a folder below it.
    static const Path& Realm();
    static void EnterRealm(const Path& belowHome);

    /// That of the user, as the desktop has set it. The game writes nothing there by itself.
    static Path Downloads();

    /// Settings and preferences follow: they are read from the new home when next asked. Its realm is its own.
    static void SetHome(const Path& home);
};

}
