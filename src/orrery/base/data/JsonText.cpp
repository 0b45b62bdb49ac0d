#include "orrery/base/data/Json.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Utf.h"

// The library still derives from std::iterator.
#pragma GCC diagnostic ignored "-Wdeprecated-declarations"
#include <rapidjson/error/en.h>
#include <rapidjson/memorystream.h>
#include <rapidjson/prettywriter.h>
#include <rapidjson/reader.h>

#include <algorithm>
#include <charconv>
#include <cmath>

namespace orrery {

namespace {

using rapidjson::SizeType;
using Take = std::function<void(const Json&)>;

constexpr int deepest = 64;  // reading, writing and destroying all recurse

template <class Number>
bool ReadWholly(std::string_view text, Number& number) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size();
}

/// Builds values from what the reader meets. With `take`, the items of the outermost array go there instead.
class Builder : public rapidjson::BaseReaderHandler<rapidjson::UTF8<>, Builder> {
public:
    explicit Builder(const Take* take) : take_(take) {}

    bool Null() { return Push(nullptr); }
    bool Bool(bool value) { return Push(value); }
    bool String(const char* text, SizeType length, bool) { return Push(std::string(text, length)); }

    // The library's own conversion is inexact, and its exact one is not safe with extreme exponents.
    bool RawNumber(const char* digits, SizeType length, bool) {
        const std::string_view text(digits, length);
        if (int64_t whole; ReadWholly(text, whole)) return Push(whole);
        if (uint64_t whole; ReadWholly(text, whole)) return Push(whole);
        if (double real; ReadWholly(text, real)) return Push(real);
        return Refuse("The number is out of range.");
    }

    bool Key(const char* text, SizeType length, bool) {
        keys_.emplace_back(text, length);
        return true;
    }

    bool StartObject() { return take_ && depth_ == 0 ? Refuse("Expected an array.") : StartArray(); }
    bool StartArray() { return ++depth_ <= deepest || Refuse("The values are nested too deeply."); }

    bool EndObject(SizeType count) {
        --depth_;
        std::vector<Json::Member> members;
        members.reserve(count);
        for (size_t back = count; back > 0; --back)
            members.emplace_back(std::move(keys_[keys_.size() - back]), std::move(values_[values_.size() - back]));
        keys_.resize(keys_.size() - count);
        values_.resize(values_.size() - count);
        return Push(Json::Object(std::move(members)));
    }

    bool EndArray(SizeType count) {
        if (--depth_ == 0 && take_) return true;
        std::vector<Json> items(std::move_iterator(values_.end() - count), std::move_iterator(values_.end()));
        values_.resize(values_.size() - count);
        return Push(Json::Array(std::move(items)));
    }

    Json TakeResult() { return std::move(values_.back()); }

    const char* refusal = nullptr;

private:
    template <class Value>
    bool Push(Value&& value) {
        if (take_ && depth_ == 0) return Refuse("Expected an array.");
        if (take_ && depth_ == 1) (*take_)(std::forward<Value>(value));
        else values_.emplace_back(std::forward<Value>(value));
        return true;
    }

    bool Refuse(const char* reason) {
        refusal = reason;
        return false;
    }

    const Take* take_;
    int depth_ = 0;
    std::vector<std::string> keys_;
    std::vector<Json> values_;
};

[[noreturn]] void ThrowAfter(std::string_view read, const char* reason) {
    const size_t lineStart = read.rfind('\n') + 1;
    throw JsonError(Format("JSON line {0}, column {1}: {2}", std::ranges::count(read, '\n') + 1,
                           read.size() - lineStart + 1, reason));
}

void Read(std::string_view text, Builder& builder) {
    using namespace rapidjson;
    text = Utf::WithoutByteOrderMark(text);
    MemoryStream stream(text.data(), text.size());
    const ParseResult result =
        Reader().Parse < kParseTrailingCommasFlag | kParseCommentsFlag | kParseNumbersAsStringsFlag > (stream, builder);
    if (builder.refusal) ThrowAfter(text.substr(0, result.Offset()), builder.refusal);
    if (!result) ThrowAfter(text.substr(0, result.Offset()), GetParseError_En(result.Code()));
    if (stream.Tell() < text.size()) ThrowAfter(text.substr(0, stream.Tell()), "Expected the end, found a zero byte.");
}

template <class Writer>
bool Write(const Json& json, Writer& writer) {
    switch (json.GetKind()) {
    case Json::Kind::Null: return writer.Null();
    case Json::Kind::Bool: return writer.Bool(json.AsBool());
    case Json::Kind::Integer: return writer.Int64(json.AsLong());
    case Json::Kind::Unsigned: return writer.Uint64(json.AsUnsigned());
    case Json::Kind::Real: return std::isfinite(json.AsDouble()) ? writer.Double(json.AsDouble()) : writer.Null();
    case Json::Kind::Text: return writer.String(json.AsText().data(), SizeType(json.AsText().size()));
    case Json::Kind::Array:
        writer.StartArray();
        for (const Json& item : json.Items()) Write(item, writer);
        return writer.EndArray();
    case Json::Kind::Object:
        writer.StartObject();
        for (const auto& [key, value] : json.Members()) {
            writer.Key(key.data(), SizeType(key.size()));
            Write(value, writer);
        }
        return writer.EndObject();
    }
    return false;
}

}

Json Json::Parse(std::string_view text) {
    Builder builder(nullptr);
    Read(text, builder);
    return builder.TakeResult();
}

std::optional<Json> Json::TryParse(std::string_view text) {
    try {
        return std::optional<Json>(std::in_place, Parse(text));
    } catch (const JsonError&) {
        return std::nullopt;
    }
}

void Json::ParseItems(std::string_view text, const Take& take) {
    Builder builder(&take);
    Read(text, builder);
}

std::string Json::ToString(Style style) const {
    rapidjson::StringBuffer buffer;
    if (style == Style::Compact) {
        rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
        Write(*this, writer);
    } else {
        rapidjson::PrettyWriter<rapidjson::StringBuffer> writer(buffer);
        Write(*this, writer.SetIndent(' ', 2));
    }
    return std::string(buffer.GetString(), buffer.GetSize());
}

}
