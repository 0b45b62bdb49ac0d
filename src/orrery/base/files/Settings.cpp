#include "orrery/base/files/Settings.h"

#include "orrery/base/Log.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/base/text/Utf.h"

#include <map>
#include <mutex>

namespace orrery {

namespace {

using Values = std::map<std::string, std::string>;

/// What is wrong is only noted: whoever listens to the log may ask for a setting.
Values ReadFile(const Path& file, std::vector<std::string>& complaints) {
    const auto trimmed = [](std::string_view text) { return std::string(Strings::Trim(text)); };
    Values values;
    std::string section;
    int number = 0;
    const std::string text = Files::TryRead(file).value_or("");
    for (const std::string& whole : Strings::Split(Utf::WithoutByteOrderMark(text), '\n')) {
        const std::string_view line = Strings::Trim(whole);
        const size_t equals = line.find('=');
        ++number;
        if (line.empty() || line.starts_with('#') || line.starts_with(';')) continue;
        if (line.starts_with('[') && line.ends_with(']')) section = std::string(line.substr(1, line.size() - 2)) + '.';
        else if (equals != line.npos)
            values[section + trimmed(line.substr(0, equals))] = trimmed(line.substr(equals + 1));
        else complaints.push_back(Format("{0}:{1}: expected [section] or key = value", file, number));
    }
    return values;
}

struct Sources {
    std::mutex mutex;
    const Path* home = nullptr;  // whose settings these are
    Values packed;
    Values ofHome;
    Values ofCode;
};

Sources& GetSources() {
    static Sources& sources = *new Sources;  // never destroyed: other threads may outlive the statics
    return sources;
}

/// The values that the sources have for a key, the one that holds first.
std::vector<std::string> Candidates(const std::string& key) {
    std::vector<std::string> candidates;
    std::vector<std::string> complaints;
    const auto consider = [&](const Values& values) {
        if (const auto found = values.find(key); found != values.end()) candidates.push_back(found->second);
    };
    {
        auto& [mutex, home, packed, ofHome, ofCode] = GetSources();
        const std::lock_guard lock(mutex);
        if (home != &Folders::Home()) {
            packed = ReadFile(Folders::Assets() / "settings.ini", complaints);
            home = &Folders::Home();
            ofHome = ReadFile(*home / "settings.ini", complaints);
        }
        consider(ofCode);
        const std::string variable = "KESTRAVA_" + Strings::ToUpper(Strings::Replace(key, ".", "_"));
        if (const char* const value = std::getenv(variable.c_str())) candidates.push_back(value);
        consider(ofHome);
        consider(packed);
    }
    for (const std::string& complaint : complaints) Log::Warning(complaint);
    if (candidates.empty()) throw std::out_of_range("there is no setting " + key);
    return candidates;
}

template <class T>
T FirstReadable(const std::string& key, std::optional<T> (*parse)(std::string_view), const char* wanted) {
    for (const std::string& text : Candidates(key)) {
        if (const std::optional<T> value = parse(text)) return *value;
        Log::Warning(Format("setting {0}: expected {1}, found \"{2}\"", key, wanted, text));
    }
    throw FormatError(Format("setting {0}: expected {1}", key, wanted));
}

std::optional<bool> ParseFlag(std::string_view text) {
    const std::string word = Strings::ToLower(text);
    if (word == "yes" || word == "true" || word == "1") return true;
    if (word == "no" || word == "false" || word == "0") return false;
    return std::nullopt;
}

}

std::string Settings::Text(const std::string& key) { return Candidates(key).front(); }
int64_t Settings::Integer(const std::string& key) { return FirstReadable(key, TryParseNumber<int64_t>, "an integer"); }
double Settings::Number(const std::string& key) { return FirstReadable(key, TryParseNumber<double>, "a number"); }
bool Settings::Flag(const std::string& key) { return FirstReadable(key, ParseFlag, "yes or no"); }

void Settings::Set(const std::string& key, const std::string& value) {
    const std::lock_guard lock(GetSources().mutex);
    GetSources().ofCode[key] = value;
}

void Settings::Unset(const std::string& key) {
    const std::lock_guard lock(GetSources().mutex);
    GetSources().ofCode.erase(key);
}

}
