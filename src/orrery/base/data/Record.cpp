#include "orrery/base/data/Record.h"

#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

#include <cmath>

namespace orrery {

namespace {

/// An error that already begins with a part of the way to its value.
struct PlacedError : JsonError {
    using JsonError::JsonError;
};

/// Inside a `catch`: the same error, one step further from its value.
[[noreturn]] void ThrowBelow(const std::string& step) {
    try {
        throw;
    } catch (const PlacedError& error) {
        throw PlacedError(step + (error.what()[0] == '[' ? "" : ".") + error.what());
    } catch (const JsonError& error) {
        throw PlacedError(step + ": " + error.what());
    }
}

/// Takes the next entry off the text of a member list: "a, Keyed(b, "c"), d".
std::string_view TakeName(std::string_view& names) {
    size_t end = 0;
    for (int depth = 0; end < names.size() && (depth > 0 || names[end] != ','); ++end)
        depth += (names[end] == '(') - (names[end] == ')');
    const std::string_view name = Strings::Trim(names.substr(0, end));
    names.remove_prefix(std::min(end + 1, names.size()));
    return name;
}

/// The number that lenient reading sees in a value; what is none stays as it is.
Json AsNumber(const Json& json) {
    if (json.IsBool()) return int(json.AsBool());
    if (!json.IsText()) return json;
    if (const auto whole = TryParseNumber<int64_t>(json.AsText())) return *whole;
    if (const auto whole = TryParseNumber<uint64_t>(json.AsText())) return *whole;
    if (const auto real = TryParseNumber<double>(json.AsText())) return *real;
    return json;
}

Json AsWholeNumber(const Json& json) {
    const Json number = AsNumber(json);
    return number.GetKind() == Json::Kind::Real ? Json(std::nearbyint(number.AsDouble())) : number;
}

}

RecordShape::RecordShape(const void* sample) : sample_(static_cast<const char*>(sample)) {}

void RecordShape::Add(std::string_view names, std::initializer_list<RecordMember> members) {
    const auto list = [this](Entry entry) {
        // A derived record may list a key of its base again: then its own member holds.
        std::erase_if(entries_, [&](const Entry& old) { return old.key == entry.key; });
        entries_.push_back(std::move(entry));
    };
    for (const auto& [address, type, keys, count, stride] : members) {
        const std::string_view name = TakeName(names);
        const ptrdiff_t offset = static_cast<const char*>(address) - sample_;
        if (count == 0) list({std::string(keys[0] ? keys[0] : name), offset, type, false});
        for (size_t i = 0; i < count; ++i)
            list({Strings::Replace(keys[0], "#", std::to_string(i + 1)), offset + ptrdiff_t(i * stride), type, false});
        for (const char* const alias : {keys[1], keys[2]})
            if (alias) entries_.push_back({alias, offset, type, true});
    }
}

/// Keys mostly come in the order of the list, so the search begins behind the last one that was found.
const RecordShape::Entry* RecordShape::Find(std::string_view key, size_t& expected) const {
    for (size_t tried = 0; tried < entries_.size(); ++tried) {
        if (expected == entries_.size()) expected = 0;
        if (const Entry& entry = entries_[expected++]; entry.key == key) return &entry;
    }
    for (const Entry& entry : entries_)
        if (Strings::EqualsIgnoringCase(entry.key, key)) return &entry;
    return nullptr;
}

void RecordShape::Read(const Json& json, void* record, Reading reading) const {
    if (json.IsNull() && reading == Reading::Lenient) return;
    size_t expected = 0;
    for (const Json::Member& member : json.Members())
        if (const Entry* const entry = Find(member.first, expected))
            mapping::ReadEntry(member, static_cast<char*>(record) + entry->offset, *entry->type, reading);
}

Json RecordShape::Write(const void* record) const {
    std::vector<Json::Member> members;
    members.reserve(entries_.size());
    for (const auto& [key, offset, type, isAlias] : entries_)
        if (!isAlias) members.emplace_back(key, type->write(static_cast<const char*>(record) + offset));
    return Json::Object(std::move(members));
}

namespace mapping {

void Read(const Json& json, bool& value, Reading reading) {
    if (json.IsBool() || reading == Reading::Strict) value = json.AsBool();
    else if (json.IsText() && Strings::EqualsIgnoringCase(json.AsText(), "true")) value = true;
    else if (json.IsText() && Strings::EqualsIgnoringCase(json.AsText(), "false")) value = false;
    else if (const Json number = AsNumber(json); number.IsNumber()) value = number.AsDouble() != 0;
    else if (!json.IsNull()) json.ThrowExpected("true or false");
}

void Read(const Json& json, double& value, Reading reading) {
    if (reading == Reading::Strict) value = json.AsDouble();
    else if (!json.IsNull()) value = AsNumber(json).AsDouble();
}

void Read(const Json& json, float& value, Reading reading) {
    double wide = value;
    Read(json, wide, reading);
    if (!std::isfinite(float(wide))) json.ThrowExpected("a smaller number");
    value = float(wide);
}

void Read(const Json& json, uint64_t& value, Reading reading) {
    if (reading == Reading::Strict) value = json.AsUnsigned();
    else if (!json.IsNull()) value = AsWholeNumber(json).AsUnsigned();
}

void Read(const Json& json, std::string& value, Reading reading) {
    if (json.IsNull()) value.clear();
    else if (reading == Reading::Lenient && (json.IsNumber() || json.IsBool())) value = json.ToString();
    else value = json.AsText();
}

void Read(const Json& json, Json& value, Reading) { value = json; }

int64_t ReadWhole(const Json& json, int64_t kept, int64_t least, int64_t most, Reading reading) {
    if (json.IsNull() && reading == Reading::Lenient) return kept;
    const int64_t whole = reading == Reading::Strict ? json.AsLong() : AsWholeNumber(json).AsLong();
    if (whole < least || whole > most) Json(whole).ThrowExpected(Format("a number from {0} to {1}", least, most));
    return whole;
}

void ReadItem(const Json& array, size_t index, void* item, const ValueType& type, Reading reading) {
    try {
        type.read(array[index], item, reading);
    } catch (const JsonError&) {
        ThrowBelow(Format("[{0}]", index));
    }
}

void ReadEntry(const Json::Member& entry, void* value, const ValueType& type, Reading reading) {
    try {
        type.read(entry.second, value, reading);
    } catch (const JsonError&) {
        ThrowBelow(entry.first);
    }
}

}

}
