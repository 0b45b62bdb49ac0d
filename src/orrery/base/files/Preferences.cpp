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
    KeptFile::State found{};
};

/// The preferences of one folder, locked for as long as this exists.
class Store {
public:
    explicit Store(const Path& folder) : state_(Open(folder)) {}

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
    void DeleteAll() { state_ = {.isChanged = true, .found = state_.found}; }
    KeptFile::State TakeState() { return std::exchange(state_.found, KeptFile::State::Whole); }

    /// The disk takes its time, during which others may read on.
    static void SaveAll() {
        const std::lock_guard order(writing_);
        for (const auto& [folder, text] : TakeChanges()) try {
                KeptFile::Write(*folder / "preferences", text);
                Files::Delete(FormerFileIn(*folder));
            } catch (const FileError& error) {
                Store(*folder).state_.isChanged = true;
                Log::Error(std::string("the preferences are not saved: ") + error.what());
            }
    }

    static void ForgetAll() {
        const std::scoped_lock locks(writing_, mutex_);
        States().clear();
    }

private:
    /// By their folders, of which there is one object each.
    static std::map<const Path*, State>& States() {
        static auto& states = *new std::map<const Path*, State>;  // never destroyed: destructors of statics may save
        return states;
    }

    static std::map<const Path*, std::string> TakeChanges() {
        const std::lock_guard lock(mutex_);
        std::map<const Path*, std::string> texts;
        for (auto& [folder, state] : States()) {
            if (!std::exchange(state.isChanged, false)) continue;
            const Json all = Json::Object(std::vector<Json::Member>(state.values.begin(), state.values.end()));
            texts[folder] = all.ToString(Json::Style::Indented);
        }
        return texts;
    }

    /// In which earlier versions had them, without a copy.
    static Path FormerFileIn(const Path& folder) { return folder / "preferences.json"; }

    static State& Open(const Path& folder) {
        const auto [entry, isNew] = States().try_emplace(&folder);
        if (isNew) Load(folder, entry->second);
        return entry->second;
    }

    static void Load(const Path& folder, State& state) {
        using enum KeptFile::State;
        KeptFile::Content kept = KeptFile::Read(folder / "preferences");
        const Path former = FormerFileIn(folder);
        if (kept.state == Missing && Files::Exists(former)) {
            kept = {Files::TryRead(former).value_or(""), Whole};
            state.isChanged = true;
        }
        state.found = kept.state;
        if (kept.state == Missing) return;
        try {
            const Json all = Json::Parse(kept.text);
            state.values.insert(all.Members().begin(), all.Members().end());
        } catch (const std::exception& error) {
            Log::Error(std::string("the preferences start afresh: ") + error.what());
            state.found = Damaged;
            Files::PutAside(former);
        }
    }

    static inline std::recursive_mutex writing_, mutex_;  // whoever listens to the log may ask for a preference
    std::lock_guard<std::recursive_mutex> lock_{mutex_};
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
KeptFile::State PreferencesFile::TakeState(const Path& folder) { return Store(folder).TakeState(); }

void PreferencesFile::Save() { Store::SaveAll(); }
void PreferencesFile::Reload() { Store::ForgetAll(); }

}
