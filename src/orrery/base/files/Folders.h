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
    static Path Data() { return Home() / "data"; }    // what the app keeps
    static Path Cache() { return Home() / "cache"; }  // what can be made or fetched again

    /// That of the user, as the desktop has set it. The game writes nothing there by itself.
    static Path Downloads();

    /// Settings and preferences follow: they are read from the new home when next asked.
    static void SetHome(const Path& home);
};

}
