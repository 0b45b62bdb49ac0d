#include "orrery/base/data/Json.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace orrery {

namespace {

const Json& Nothing() {
    static const Json nothing;
    return nothing;
}

/// The double that is written with the same digits.
double Widened(float number) {
    char digits[32];
    double wide = number;
    std::from_chars(digits, std::to_chars(digits, std::end(digits), number).ptr, wide);
    return wide;
}

}

Json::Json() = default;
Json::Json(std::string text) : value_(std::move(text)) {}
Json::Json(double number) : value_(number) {}
Json::Json(float number) : value_(Widened(number)) {}
Json::Json(const Json&) = default;
Json::Json(Json&&) noexcept = default;
Json::~Json() = default;

// Both go by way of a temporary, since `other` may be a part of this value: json = json["result"].
Json& Json::operator=(const Json& other) { return *this = Json(other); }

Json& Json::operator=(Json&& other) noexcept {
    auto taken = std::move(other.value_);
    value_ = std::move(taken);
    return *this;
}

Json Json::Array(std::vector<Json> items) {
    Json array;
    array.value_ = std::move(items);
    return array;
}

Json Json::Object(std::vector<Member> members) {
    Json object;
    object.value_ = std::move(members);
    return object;
}

void Json::SetBool(bool value) { value_ = value; }
void Json::SetInteger(int64_t value) { value_ = value; }

void Json::SetUnsigned(uint64_t value) {
    if (std::in_range<int64_t>(value)) value_ = int64_t(value);
    else value_ = value;
}

void Json::ThrowExpected(std::string_view wanted) const {
    const std::string found = IsText() ? "a text" : IsArray() ? "an array" : IsObject() ? "an object" : ToString();
    throw JsonError("expected " + std::string(wanted) + ", found " + found);
}

bool Json::AsBool() const {
    if (!IsBool()) ThrowExpected("true or false");
    return std::get<bool>(value_);
}

int Json::AsInt() const {
    const int64_t whole = AsLong();
    if (!std::in_range<int>(whole)) ThrowExpected("a number of 32 bits");
    return int(whole);
}

int64_t Json::AsLong() const {
    if (const auto* whole = std::get_if<int64_t>(&value_)) return *whole;
    const auto* real = std::get_if<double>(&value_);
    if (!real || *real != std::trunc(*real) || std::abs(*real) >= 0x1p63) ThrowExpected("a whole number");
    return int64_t(*real);
}

uint64_t Json::AsUnsigned() const {
    if (const auto* whole = std::get_if<uint64_t>(&value_)) return *whole;
    if (AsLong() < 0) ThrowExpected("a number without a sign");
    return uint64_t(AsLong());
}

double Json::AsDouble() const {
    if (const auto* whole = std::get_if<int64_t>(&value_)) return double(*whole);
    if (const auto* whole = std::get_if<uint64_t>(&value_)) return double(*whole);
    if (!IsNumber()) ThrowExpected("a number");
    return std::get<double>(value_);
}

const std::string& Json::AsText() const {
    if (!IsText()) ThrowExpected("a text");
    return std::get<std::string>(value_);
}

std::vector<Json>& Json::Items() {
    if (!IsArray()) ThrowExpected("an array");
    return std::get<std::vector<Json>>(value_);
}

std::vector<Json::Member>& Json::Members() {
    if (!IsObject()) ThrowExpected("an object");
    return std::get<std::vector<Member>>(value_);
}

const std::vector<Json>& Json::Items() const { return const_cast<Json*>(this)->Items(); }
const std::vector<Json::Member>& Json::Members() const { return const_cast<Json*>(this)->Members(); }

const Json& Json::operator[](std::string_view key) const {
    const Json* const found = Find(key);
    return found ? *found : Nothing();
}

const Json& Json::operator[](size_t index) const { return IsArray() && index < Size() ? Items()[index] : Nothing(); }

const Json* Json::Find(std::string_view key) const {
    if (!IsObject()) return nullptr;
    for (const auto& [name, value] : Members())
        if (name == key) return &value;
    return nullptr;
}

size_t Json::Size() const { return IsArray() ? Items().size() : IsObject() ? Members().size() : 0; }

Json& Json::Set(std::string_view key, Json value) {
    if (IsNull()) *this = Object();
    if (const Json* const old = Find(key)) *const_cast<Json*>(old) = std::move(value);
    else Members().emplace_back(key, std::move(value));
    return *this;
}

Json& Json::Add(Json item) {
    if (IsNull()) *this = Array();
    Items().push_back(std::move(item));
    return *this;
}

bool Json::Remove(std::string_view key) {
    return IsObject() && std::erase_if(Members(), [&](const Member& member) { return member.first == key; }) > 0;
}

bool Json::operator==(const Json& other) const { return value_ == other.value_; }

}
