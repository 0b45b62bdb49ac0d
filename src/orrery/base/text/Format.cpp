#include "orrery/base/text/Format.h"

#include "orrery/base/Log.h"
#include "orrery/base/text/Decimal.h"
#include "orrery/base/text/Strings.h"
#include "orrery/base/text/Utf.h"

#include <charconv>
#include <cmath>

namespace orrery {

namespace {

constexpr int widest = 1000;  // a table must not ask for gigabytes of blanks

template <class Number, class... Manner>
std::string Digits(Number number, Manner... manner) {
    char text[40];
    return std::string(text, std::to_chars(text, std::end(text), number, manner...).ptr);
}

std::string WithZeros(std::string digits, int count) {
    return digits.insert(0, std::max(count - int(digits.size()), 0), '0');
}

std::string WholeText(uint64_t bits, bool isSigned, int bytes, std::string_view pattern, Culture culture) {
    const bool isNegative = isSigned && int64_t(bits) < 0;
    const std::string sign = isNegative ? "-" : "";
    const std::string digits = Digits(isNegative ? 0 - bits : bits);
    const auto [letter, count] = StandardPattern(pattern);
    if (pattern.empty() || letter == 'D' || letter == 'd') return sign + WithZeros(digits, count);
    if (letter != 'X' && letter != 'x') return Decimal(sign + digits).ToString(pattern, culture);
    const std::string hexadecimal = WithZeros(Digits(bits & UINT64_MAX >> (64 - 8 * bytes), 16), count);
    return letter == 'X' ? Strings::ToUpper(hexadecimal) : hexadecimal;
}

template <class Real, class... Precision>
std::string RealText(Real number, std::string_view pattern, Culture culture, Precision... precision) {
    if (std::isnan(number)) return "NaN";
    if (std::isinf(number)) return number < 0 ? "-Infinity" : "Infinity";
    return Decimal(Digits(number, std::chars_format::scientific, precision...)).ToString(pattern, culture);
}

/// `item` is what stands between the braces.
std::string ItemText(std::string_view item, std::span<const FormatArgument> arguments, Culture culture) {
    const std::string_view place = item.substr(0, item.find(':'));
    const std::string_view pattern = item.substr(std::min(place.size() + 1, item.size()));
    const size_t comma = place.find(',');
    const size_t index = ParseNumber<size_t>(place.substr(0, comma));
    const int width = comma == place.npos ? 0 : ParseNumber<int>(place.substr(comma + 1));
    if (index >= arguments.size()) throw FormatError(Format("it has no value {0} among {1}", index, arguments.size()));
    if (width < -widest || width > widest) throw FormatError(Format("{0} is too wide", width));

    const std::string text = arguments[index].ToString(pattern, culture);
    if (width == 0) return text;
    const std::string blanks(std::max(std::abs(width) - int(Utf::Length16(text)), 0), ' ');
    return width < 0 ? text + blanks : blanks + text;
}

std::string Filled(std::string_view format, std::span<const FormatArgument> arguments, Culture culture) {
    std::string text;
    for (size_t at; (at = format.find_first_of("{}")) != format.npos;) {
        text += format.substr(0, at);
        format.remove_prefix(at);
        if (format.starts_with("{{") || format.starts_with("}}")) {
            text += format[0];
            format.remove_prefix(2);
            continue;
        }
        const size_t end = format.find_first_of("{}", 1);
        if (format[0] != '{' || end == format.npos || format[end] != '}') throw FormatError("a brace stands alone");
        text += ItemText(format.substr(1, end - 1), arguments, culture);
        format.remove_prefix(end + 1);
    }
    return text.append(format);
}

}

std::string FormatArgument::ToString(std::string_view pattern, Culture culture) const {
    if (const auto* text = std::get_if<std::string_view>(&value_)) return std::string(*text);
    if (const auto* whole = std::get_if<Whole>(&value_))
        return WholeText(whole->bits, whole->isSigned, whole->bytes, pattern, culture);
    if (const auto* real = std::get_if<float>(&value_)) return RealText(*real, pattern, culture);
    // Fifteen digits: what lies beyond them is the noise of arithmetic, as in 0.1 + 0.2.
    if (const auto* real = std::get_if<double>(&value_)) return RealText(*real, pattern, culture, 14);
    if (const auto* time = std::get_if<DateTime>(&value_)) return time->ToString(pattern, culture);
    if (!pattern.empty()) throw FormatError("a time span takes no pattern: pass its hours and minutes");
    return std::get<TimeSpan>(value_).ToString();
}

std::string FormatList(Culture culture, std::string_view format, std::span<const FormatArgument> arguments) {
    try {
        return Filled(format, arguments, culture);
    } catch (const FormatError& error) {
        throw FormatError("in the format \"" + std::string(format) + "\": " + error.what());
    }
}

std::string FormatListOrLog(Culture culture, std::string_view format, std::span<const FormatArgument> arguments) {
    try {
        return FormatList(culture, format, arguments);
    } catch (const FormatError& error) {
        Log::Error(error.what());
        return std::string(format);
    }
}

template <class Number>
std::optional<Number> TryParseNumber(std::string_view text) {
    text = Strings::Trim(text);
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    Number number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(number)) return std::nullopt;
    return number;
}

template <class Number>
Number ParseNumber(std::string_view text) {
    if (const auto number = TryParseNumber<Number>(text)) return *number;
    const std::string wanted =
        std::is_integral_v<Number> ? Format("a whole number of {0} bits", 8 * sizeof(Number)) : "a number";
    throw FormatError(Format("expected {0}, found \"{1}\"", wanted, text));
}

#define PARSED_NUMBER(Number)                                                                                          \
    template std::optional<Number> TryParseNumber(std::string_view);                                                   \
    template Number ParseNumber(std::string_view)

PARSED_NUMBER(int8_t);
PARSED_NUMBER(int16_t);
PARSED_NUMBER(int32_t);
PARSED_NUMBER(int64_t);
PARSED_NUMBER(float);
PARSED_NUMBER(uint8_t);
PARSED_NUMBER(uint16_t);
PARSED_NUMBER(uint32_t);
PARSED_NUMBER(uint64_t);
PARSED_NUMBER(double);

}
