#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace orrery {

/// Says what was wanted, what was found, and where.
struct JsonError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// Any JSON value. Objects keep the order of their members, and whole numbers all of their 64 bits.
/// `Json::Object({{"code", 1000}, {"result", Json::Array({1, "two"})}})`. For records see Record.h.
class Json {
public:
    enum class Kind { Null, Bool, Integer, Unsigned, Real, Text, Array, Object };  // Unsigned: above 2^63 - 1
    enum class Style { Compact, Indented };
    using Member = std::pair<std::string, Json>;

    Json();
    Json(std::nullptr_t) : Json() {}
    Json(std::string text);
    Json(std::string_view text) : Json(std::string(text)) {}
    Json(const char* text) : Json(std::string(text)) {}
    Json(double number);
    Json(float number);  // 0.1f is written as 0.1
    template <std::integral T>
    Json(T value) : Json() {
        if constexpr (std::same_as<T, bool>) SetBool(value);
        else if constexpr (std::is_signed_v<T>) SetInteger(value);
        else SetUnsigned(value);
    }
    template <class T>
        requires std::is_enum_v<T>
    Json(T value) : Json(static_cast<std::underlying_type_t<T>>(value)) {}
    template <class T>
    Json(const std::optional<T>& value) : Json(value ? Json(*value) : Json()) {}
    static Json Array(std::vector<Json> items = {});
    static Json Array(std::initializer_list<Json> items) { return Array(std::vector<Json>(items)); }
    static Json Object(std::vector<Member> members = {});
    static Json Object(std::initializer_list<Member> members) { return Object(std::vector<Member>(members)); }

    Json(const Json&);
    Json(Json&&) noexcept;
    Json& operator=(const Json&);
    Json& operator=(Json&&) noexcept;
    ~Json();

    /// Accepts trailing commas, comments and a byte-order mark; throws JsonError with line and column.
    static Json Parse(std::string_view text);
    static std::optional<Json> TryParse(std::string_view text);
    /// For a long array: hands over its items one by one, and never holds the whole.
    static void ParseItems(std::string_view text, const std::function<void(const Json&)>& take);
    std::string ToString(Style style = Style::Compact) const;

    Kind GetKind() const { return Kind(value_.index()); }
    bool IsNull() const { return GetKind() == Kind::Null; }
    bool IsBool() const { return GetKind() == Kind::Bool; }
    bool IsNumber() const { return GetKind() >= Kind::Integer && GetKind() <= Kind::Real; }
    bool IsText() const { return GetKind() == Kind::Text; }
    bool IsArray() const { return GetKind() == Kind::Array; }
    bool IsObject() const { return GetKind() == Kind::Object; }

    // These throw JsonError for another kind, or a number that does not fit. `FromJson<int>(json)` is lenient.
    bool AsBool() const;
    int AsInt() const;
    int64_t AsLong() const;
    uint64_t AsUnsigned() const;
    double AsDouble() const;
    const std::string& AsText() const;
    const std::vector<Json>& Items() const;
    std::vector<Json>& Items();
    const std::vector<Member>& Members() const;
    std::vector<Member>& Members();

    // These never throw: what is not there reads as null, so `reply["user"]["cards"][0]` is always safe.
    const Json& operator[](std::string_view key) const;
    const Json& operator[](size_t index) const;
    template <size_t N>
    const Json& operator[](const char (&key)[N]) const {
        return (*this)[std::string_view(key)];
    }
    const Json* Find(std::string_view key) const;
    bool Has(std::string_view key) const { return Find(key) != nullptr; }
    size_t Size() const;  // of an array or object, else 0

    // Null becomes an object or array by these. They return this value.
    Json& Set(std::string_view key, Json value);
    Json& Add(Json item);
    bool Remove(std::string_view key);

    bool operator==(const Json& other) const;

    /// "expected a number, found a text". It never quotes a text, which might be a password.
    [[noreturn]] void ThrowExpected(std::string_view wanted) const;

private:
    void SetBool(bool value);
    void SetInteger(int64_t value);
    void SetUnsigned(uint64_t value);

    std::variant<std::monostate, bool, int64_t, uint64_t, double, std::string, std::vector<Json>, std::vector<Member>>
        value_;
};

}
