#include "orrery/base/files/Preferences.h"

#include "orrery/base/Log.h"
#include "orrery/base/data/Json.h"
#include "orrery/base/files/Files.h"

#include <map>
#include <mutex>

namespace orrery {

namespace {

enum class Kind { Preferences, Secrets };

/// One file of the current home, locked for as long as this exists.
class Store {
public:
    explicit Store(Kind kind = Kind::Preferences)
        : name_(kind == Kind::Secrets ? "secrets" : "preferences"), state_(SharedState(kind)) {
        if (state_.home == &Folders::Home()) return;
        state_ = {.home = &Folders::Home()};
        if (Files::Exists(File())) Load();
    }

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
    void DeleteAll() { state_ = {.home = state_.home, .isChanged = true}; }
    void Forget() { state_ = {}; }

    void Save() try {
        if (!state_.isChanged) return;
        const Json all = Json::Object(std::vector<Json::Member>(state_.values.begin(), state_.values.end()));
        Files::Write(File(), all.ToString(Json::Style::Indented), Files::Access::OwnerOnly);
        state_.isChanged = false;
    } catch (const FileError& error) {
        Log::Error("the " + name_ + " are not saved: " + error.what());
    }

private:
    struct State {
        const Path* home = nullptr;
        std::map<std::string, Json, std::less<>> values;
        bool isChanged = false;
    };

    static State& SharedState(Kind kind) {
        static State* const states = new State[2];  // never destroyed: destructors of statics may save
        return states[int(kind)];
    }

    Path File() const { return *state_.home / (name_ + ".json"); }

    void Load() {
        try {
            const Json all = Json::Parse(Files::Read(File()));
            state_.values.insert(all.Members().begin(), all.Members().end());
        } catch (const std::exception& error) {
            // It may hold a guest's only password, so the next save must not overwrite it.
            const Path kept = File().string() + ".damaged";
            std::error_code ignored;
            std::filesystem::rename(File(), kept, ignored);
            Log::Error("the " + name_ + " start afresh, the old ones lie in " + kept.string() + ": " + error.what());
        }
    }

    static inline std::recursive_mutex mutex_;  // whoever listens to the log may ask for a preference
    std::lock_guard<std::recursive_mutex> lock_{mutex_};
    const std::string name_;
    State& state_;
};

}

int Preferences::GetInt(std::string_view key, int fallback) {
    const Json value = Store().Get(key);
    return value.GetKind() == Json::Kind::Integer && std::in_range<int>(value.AsLong()) ? value.AsInt() : fallback;
}

float Preferences::GetFloat(std::string_view key, float fallback) {
    const Json value = Store().Get(key);
    return value.GetKind() == Json::Kind::Real ? float(value.AsDouble()) : fallback;
}

std::string Preferences::GetString(std::string_view key, const std::string& fallback) {
    const Json value = Store().Get(key);
    return value.IsText() ? value.AsText() : fallback;
}

bool Preferences::HasKey(std::string_view key) { return !Store().Get(key).IsNull(); }

void Preferences::SetInt(std::string_view key, int value) { Store().Set(key, value); }
void Preferences::SetFloat(std::string_view key, float value) { Store().Set(key, value); }
void Preferences::SetString(std::string_view key, const std::string& value) { Store().Set(key, value); }
void Preferences::DeleteKey(std::string_view key) { Store().Delete(key); }
void Preferences::DeleteAll() { Store().DeleteAll(); }
void Preferences::Save() { Store().Save(); }
void Preferences::Reload() { Store().Forget(); }

std::string Secrets::Get(std::string_view key) {
    const Json value = Store(Kind::Secrets).Get(key);
    return value.IsText() ? value.AsText() : "";
}

void Secrets::Set(std::string_view key, const std::string& value) {
    Store store(Kind::Secrets);
    store.Set(key, value);
    store.Save();
}

void Secrets::Delete(std::string_view key) {
    Store store(Kind::Secrets);
    store.Delete(key);
    store.Save();
}

}
