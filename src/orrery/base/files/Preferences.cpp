#include "orrery/base/files/Preferences.h"

#include "orrery/base/Log.h"
#include "orrery/base/data/Json.h"
#include "orrery/base/files/Files.h"

#include <map>
#include <mutex>

namespace orrery {

namespace {

struct State {
    std::map<std::string, Json, std::less<>> values;
    bool isChanged = false;
};

/// The preferences of one folder, locked for as long as this exists.
class Store {
public:
    explicit Store(const Path& folder) : folder_(folder), state_(Open(folder)) {}

    const Json& Get(std::string_view key) const {
        static const Json none;
        const auto found = state_.values.find(key);
        return found == state_.values.end() ? none : found->second;
    }

    void Set(std::string_view key, Json value) {
        Json& stored = state_.values[std::string(key)];
        state_.isChanged |= stored != value;
        stored = std::move(value);
    }

    void Delete(std::string_view key) { state_.isChanged |= state_.values.erase(std::string(key)) > 0; }
    void DeleteAll() { state_ = {.isChanged = true}; }

    void Save() try {
        if (!state_.isChanged) return;
        const Json all = Json::Object(std::vector<Json::Member>(state_.values.begin(), state_.values.end()));
        Files::Write(FileIn(folder_), all.ToString(Json::Style::Indented), Files::Access::OwnerOnly);
        state_.isChanged = false;
    } catch (const FileError& error) {
        Log::Error(std::string("the preferences are not saved: ") + error.what());
    }

    static void SaveAll() {
        const std::lock_guard lock(mutex_);
        for (const auto& [folder, _] : States()) Store(*folder).Save();
    }

    static void ForgetAll() {
        const std::lock_guard lock(mutex_);
        States().clear();
    }

private:
    /// By their folders, of which there is one object each.
    static std::map<const Path*, State>& States() {
        static auto& states = *new std::map<const Path*, State>;  // never destroyed: destructors of statics may save
        return states;
    }

    static Path FileIn(const Path& folder) { return folder / "preferences.json"; }

    static State& Open(const Path& folder) {
        const auto [entry, isNew] = States().try_emplace(&folder);
        if (isNew && Files::Exists(FileIn(folder))) Load(FileIn(folder), entry->second);
        return entry->second;
    }

    static void Load(const Path& file, State& state) {
        try {
            const Json all = Json::Parse(Files::Read(file));
            state.values.insert(all.Members().begin(), all.Members().end());
        } catch (const std::exception& error) {
            Log::Error(std::string("the preferences start afresh: ") + error.what());
            Files::PutAside(file);
        }
    }

    static inline std::recursive_mutex mutex_;  // whoever listens to the log may ask for a preference
    std::lock_guard<std::recursive_mutex> lock_{mutex_};
    const Path& folder_;
    State& state_;
};

}

int PreferencesFile::Get(const Path& folder, std::string_view key, int fallback) {
    const Json value = Store(folder).Get(key);
    return value.GetKind() == Json::Kind::Integer && std::in_range<int>(value.AsLong()) ? value.AsInt() : fallback;
}

float PreferencesFile::Get(const Path& folder, std::string_view key, float fallback) {
    const Json value = Store(folder).Get(key);
    return value.GetKind() == Json::Kind::Real ? float(value.AsDouble()) : fallback;
}

std::string PreferencesFile::Get(const Path& folder, std::string_view key, const std::string& fallback) {
    const Json value = Store(folder).Get(key);
    return value.IsText() ? value.AsText() : fallback;
}

bool PreferencesFile::Has(const Path& folder, std::string_view key) { return !Store(folder).Get(key).IsNull(); }

void PreferencesFile::Set(const Path& folder, std::string_view key, int value) { Store(folder).Set(key, value); }
void PreferencesFile::Set(const Path& folder, std::string_view key, float value) { Store(folder).Set(key, value); }
void PreferencesFile::Set(const Path& folder, std::string_view key, const std::string& value) {
    Store(folder).Set(key, value);
}
void PreferencesFile::Delete(const Path& folder, std::string_view key) { Store(folder).Delete(key); }
void PreferencesFile::DeleteAll(const Path& folder) { Store(folder).DeleteAll(); }

void PreferencesFile::Save() { Store::SaveAll(); }
void PreferencesFile::Reload() { Store::ForgetAll(); }

}
