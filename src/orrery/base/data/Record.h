#pragma once

#include "orrery/base/Ptr.h"
#include "orrery/base/data/Json.h"

#include <array>
#include <limits>

/// Lists the members of a record, once for reading and writing. A member's key is its name, unless it is `Keyed`:
///
///     struct User {
///         int64_t objectID = 0;
///         std::optional<int> profileCode;
///         Ptr<LeaderCard> leaderCard;
///         RECORD(objectID, Keyed(profileCode, "profileImage"), leaderCard)
///     };
///     struct Player : User {
///         std::vector<Ptr<Card>> cards;
///         RECORD_EXTENDS(User, cards)
///     };
///
/// Members may be bool, numbers, enumerations, std::string, Json, records, and std::optional, std::vector, Ptr and
/// maps (with texts or numbers as keys) of these. A record cannot be declared inside a function.
#define RECORD(...)                                                                                                    \
    template <class Shape>                                                                                             \
    void ListMembers(Shape& recordShape) {                                                                             \
        recordShape.Add(#__VA_ARGS__, {__VA_ARGS__});                                                                  \
    }
#define RECORD_EXTENDS(Base, ...)                                                                                      \
    template <class Shape>                                                                                             \
    void ListMembers(Shape& recordShape) {                                                                             \
        Base::ListMembers(recordShape);                                                                                \
        recordShape.Add(#__VA_ARGS__, {__VA_ARGS__});                                                                  \
    }

namespace orrery {

/// Under both rules a key matches exactly or else in any letter case, unknown keys are ignored, a member without a
/// key keeps its value, and a number that does not fit is an error.
enum class Reading {
    Lenient,  // the wire: "200" is 200, 5 is "5", null keeps a number
    Strict,   // table rows: each value has the kind of its member
};

/// Throws JsonError, which names the way to the value: "cards[2].level: expected a whole number, found a text".
template <class T>
void FromJson(const Json& json, T& value, Reading reading = Reading::Lenient);
template <class T>
T FromJson(const Json& json, Reading reading = Reading::Lenient);
/// Members in the order of their list; what is absent is null.
template <class T>
Json ToJson(const T& value);

/// How values of one type are read and written. All the work is in the source file; a type adds only this.
struct ValueType {
    void (*read)(const Json& json, void* value, Reading reading);
    Json (*write)(const void* value);
    Json::Kind kind;  // what a value that is there is written as

    template <class T>
    static const ValueType& Of() {
        static constexpr ValueType type{[](const Json& json, void* value, Reading reading) {
            FromJson(json, *static_cast<T*>(value), reading);
        }, [](const void* value) { return ToJson(*static_cast<const T*>(value)); }, KindOf<T>()};
        return type;
    }
    template <class T>
    static constexpr Json::Kind KindOf();
};

/// One entry in the list of a record.
struct RecordMember {
    template <class T>
        requires(!std::same_as<std::remove_const_t<T>, RecordMember>)
    RecordMember(T& member) : address(&member), type(&ValueType::Of<T>()) {}

    const void* address;
    const ValueType* type;
    std::array<const char*, 3> keys{};
    size_t count = 0, stride = 0;  // of one that is `Numbered`
};

/// A member that is written as `key`, and read from that or from one of the others.
template <class T>
RecordMember Keyed(T& member, const char* key, const char* other = nullptr, const char* third = nullptr) {
    RecordMember entry(member);
    entry.keys = {key, other, third};
    return entry;
}

/// An array whose items are written as "icon1", "icon2", …: `Numbered(icon, "icon#")`.
template <class T, size_t count>
RecordMember Numbered(std::array<T, count>& items, const char* pattern) {
    RecordMember entry = Keyed(items.front(), pattern);
    entry.count = count;
    entry.stride = sizeof(T);
    return entry;
}

/// The keys of a kind of record, and where in it their members lie.
class RecordShape {
public:
    struct Entry {
        std::string key;
        ptrdiff_t offset;
        const ValueType* type;
        bool isAlias;
    };

    template <class T>
    static const RecordShape& Of() {
        static const RecordShape& shape = *[] {  // never destroyed: other threads may outlive the statics
            T sample{};
            auto* const made = new RecordShape(&sample);
            sample.ListMembers(*made);
            return made;
        }();
        return shape;
    }

    void Add(std::string_view names, std::initializer_list<RecordMember> members);
    void Read(const Json& json, void* record, Reading reading) const;
    Json Write(const void* record) const;
    const std::vector<Entry>& Entries() const { return entries_; }

private:
    explicit RecordShape(const void* sample);
    const Entry* Find(std::string_view key, size_t& expected) const;

    const char* sample_;  // only while the members are being listed
    std::vector<Entry> entries_;
};

namespace mapping {

void Read(const Json& json, bool& value, Reading reading);
void Read(const Json& json, float& value, Reading reading);
void Read(const Json& json, double& value, Reading reading);
void Read(const Json& json, uint64_t& value, Reading reading);
void Read(const Json& json, std::string& value, Reading reading);
void Read(const Json& json, Json& value, Reading reading);
int64_t ReadWhole(const Json& json, int64_t kept, int64_t least, int64_t most, Reading reading);
void ReadItem(const Json& array, size_t index, void* item, const ValueType& type, Reading reading);
void ReadEntry(const Json::Member& entry, void* value, const ValueType& type, Reading reading);

template <class T>
concept IsRecord = requires(T& record, RecordShape& shape) { record.ListMembers(shape); };
template <class T>
concept IsOptional = requires(T& value) {
    value.has_value();
    value.emplace();
};
template <class T>
concept IsPtr = requires(T& value) { value.Share(); };
template <class T>
concept IsList = requires(T& value) { value.emplace_back(); };
template <class T>
concept IsMap = requires { typename T::mapped_type; };

}

template <class T>
constexpr Json::Kind ValueType::KindOf() {
    using enum Json::Kind;
    if constexpr (mapping::IsOptional<T>) return KindOf<typename T::value_type>();
    else if constexpr (std::same_as<T, bool>) return Bool;
    else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) return Integer;
    else if constexpr (std::is_floating_point_v<T>) return Real;
    else if constexpr (std::same_as<T, std::string>) return Text;
    else return mapping::IsList<T> ? Array : Object;
}

template <class T>
void FromJson(const Json& json, T& value, Reading reading) {
    using namespace mapping;
    if constexpr (IsRecord<T>) {
        RecordShape::Of<T>().Read(json, &value, reading);
    } else if constexpr (requires { Read(json, value, reading); }) {
        Read(json, value, reading);
    } else if constexpr (std::is_enum_v<T>) {
        auto number = static_cast<std::underlying_type_t<T>>(value);
        FromJson(json, number, reading);
        value = T(number);
    } else if constexpr (std::is_integral_v<T>) {
        value = T(ReadWhole(json, value, std::numeric_limits<T>::min(), std::numeric_limits<T>::max(), reading));
    } else {
        value = T();
        if (json.IsNull()) return;
        if constexpr (IsOptional<T>) {
            FromJson(json, value.emplace(), reading);
        } else if constexpr (IsPtr<T>) {
            value = New<std::remove_reference_t<decltype(*value)>>();
            FromJson(json, *value, reading);
        } else if constexpr (IsMap<T>) {
            for (const Json::Member& entry : json.Members())
                ReadEntry(entry, &value[FromJson<typename T::key_type>(entry.first)],
                          ValueType::Of<typename T::mapped_type>(), reading);
        } else {
            static_assert(IsList<T>, "this type needs a RECORD(...) line");
            value.resize(json.Items().size());
            for (size_t i = 0; i < value.size(); ++i)
                ReadItem(json, i, &value[i], ValueType::Of<typename T::value_type>(), reading);
        }
    }
}

template <class T>
T FromJson(const Json& json, Reading reading) {
    T value{};
    FromJson(json, value, reading);
    return value;
}

template <class T>
Json ToJson(const T& value) {
    using namespace mapping;
    if constexpr (IsRecord<T>) {
        return RecordShape::Of<T>().Write(&value);
    } else if constexpr (IsOptional<T> || IsPtr<T>) {
        return value ? ToJson(*value) : Json();
    } else if constexpr (IsMap<T>) {
        Json object = Json::Object();
        for (const auto& [key, item] : value) object.Members().emplace_back(FromJson<std::string>(key), ToJson(item));
        return object;
    } else if constexpr (IsList<T>) {
        Json array = Json::Array();
        for (const auto& item : value) array.Add(ToJson(item));
        return array;
    } else {
        return Json(value);
    }
}

}
