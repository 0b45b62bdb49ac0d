#include "orrery/base/files/Folders.h"

#include "orrery/base/files/Files.h"
#include "orrery/base/text/Strings.h"

#include <atomic>
#include <cstdlib>
#include <mutex>
#include <set>

namespace orrery {

namespace {

Path Variable(const char* name) {
    const char* const value = std::getenv(name);
    return value ? value : "";
}

Path FindProject() {
    const Path program = std::filesystem::read_symlink("/proc/self/exe");
    for (Path folder = program; folder.has_relative_path();) {
        folder = folder.parent_path();
        if (Files::Exists(folder / "assets/settings.ini")) return folder;
    }
    throw FileError("found no folder with assets/settings.ini above " + program.string());
}

Path FindHome() {
    if (const Path home = Variable("KESTRAVA_HOME"); !home.empty()) return absolute(home);
    if (const Path data = Variable("XDG_DATA_HOME"); data.is_absolute()) return data / "kestrava";
    return absolute(Variable("HOME") / ".local/share/kestrava");
}

/// The desktop's list of the user's folders has lines such as XDG_DOWNLOAD_DIR="$HOME/Downloads".
std::optional<Path> FindUserFolder(const std::string& name) {
    const Path home = Variable("HOME"), config = Variable("XDG_CONFIG_HOME");
    const auto list = Files::TryRead((config.is_absolute() ? config : home / ".config") / "user-dirs.dirs");
    for (const std::string& line : Strings::Split(list.value_or(""), '\n')) {
        if (!line.starts_with(name + "=\"") || !line.ends_with('"')) continue;
        const std::string folder = line.substr(name.size() + 2, line.size() - name.size() - 3);
        return folder.starts_with("$HOME/") ? home / folder.substr(6) : Path(folder);
    }
    return {};
}

/// Each folder that there ever was stays: whoever holds one may go on reading it, also on other threads at the end.
const Path* Keep(const Path& folder) {
    static std::mutex mutex;
    static std::set<Path>& folders = *new std::set<Path>;
    const std::lock_guard lock(mutex);
    return &*folders.insert(folder).first;
}

std::atomic<const Path*>& CurrentHome() {
    static std::atomic<const Path*> home = Keep(FindHome());
    return home;
}

std::atomic<const Path*>& CurrentRealm() {
    static std::atomic<const Path*> realm = &Folders::Home();
    return realm;
}

}

Path Folders::Project() {
    static const Path& project = *new Path(FindProject());
    return project;
}

const Path& Folders::Home() { return *CurrentHome(); }

Path Folders::Downloads() { return FindUserFolder("XDG_DOWNLOAD_DIR").value_or(Variable("HOME") / "Downloads"); }

const Path& Folders::Realm() { return *CurrentRealm(); }

void Folders::EnterRealm(const Path& belowHome) { CurrentRealm() = Keep(Home() / belowHome); }

void Folders::SetHome(const Path& home) { CurrentRealm() = CurrentHome() = Keep(absolute(home)); }

}
