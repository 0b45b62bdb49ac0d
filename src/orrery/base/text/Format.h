#pragma once

#include "orrery/base/time/DateTime.h"

#include <concepts>
#include <filesystem>
#include <initializer_list>
#include <span>
#include <variant>

namespace orrery {

/// One value for a format. It only points at a text, so it must not outlive the call.
class FormatArgument {
public:
    FormatArgument(std::string_view text) : value_(text) {}
    FormatArgument(const std::string& text) : value_(std::string_view(text)) {}
    FormatArgument(const char* text) : value_(std::string_view(text)) {}
    FormatArgument(const std::filesystem::path& path) : FormatArgument(path.native()) {}
    FormatArgument(float number) : value_(number) {}
    FormatArgument(double number) : value_(number) {}
    FormatArgument(DateTime time) : value_(time) {}
    FormatArgument(TimeSpan span) : value_(span) {}
    template <std::integral T>
    FormatArgument(T number) {
        if constexpr (std::same_as<T, bool>) value_ = std::string_view(number ? "True" : "False");
        else value_ = Whole{uint64_t(number), std::is_signed_v<T>, sizeof(T)};
    }
    template <class T>
        requires std::is_enum_v<T>
    FormatArgument(T value) : FormatArgument(static_cast<std::underlying_type_t<T>>(value)) {}
    template <class T>
    FormatArgument(const std::optional<T>& value) : FormatArgument(value ? FormatArgument(*value) : "") {}

    std::string ToString(std::string_view pattern, Culture culture) const;

private:
    struct Whole {
        uint64_t bits;
        bool isSigned;
        int bytes;
    };

    std::variant<std::string_view, Whole, float, double, DateTime, TimeSpan> value_;
};

std::string FormatList(Culture culture, std::string_view format, std::span<const FormatArgument> arguments);
std::string FormatListOrLog(Culture culture, std::string_view format, std::span<const FormatArgument> arguments);

/// `Format("{0} of {1:N0}", name, count)`. An item is {index[,width][:pattern]}, a brace itself is doubled.
/// Numbers take D4, F1, N0, P0, X8 and pictures such as "#,##0.##", "00" and "0.#%", and are rounded on their
/// decimal digits, halves away from zero; dates take the patterns of DateTime. A bad format throws FormatError.
template <class... Values>
std::string Format(Culture culture, std::string_view format, const Values&... values) {
    return FormatList(culture, format, std::initializer_list<FormatArgument>{FormatArgument(values)...});
}
template <class... Values>
std::string Format(std::string_view format, const Values&... values) {
    return Format(CurrentCulture(), format, values...);
}

/// For a format that comes from a table: a bad one is logged, and shown as it stands.
template <class... Values>
std::string FormatOrLog(std::string_view format, const Values&... values) {
    return FormatListOrLog(CurrentCulture(), format, std::initializer_list<FormatArgument>{FormatArgument(values)...});
}

/// One value by one pattern: `FormatValue(1234.5, "#,##0.##")`.
inline std::string FormatValue(const FormatArgument& value, std::string_view pattern = "",
                               Culture culture = CurrentCulture()) {
    return value.ToString(pattern, culture);
}

/// The whole text must be one decimal number that fits; white space around it and a plus sign are allowed.
/// For the whole-number types from 8 to 64 bits, float and double.
template <class Number>
std::optional<Number> TryParseNumber(std::string_view text);
template <class Number>
Number ParseNumber(std::string_view text);  // throws FormatError

}
