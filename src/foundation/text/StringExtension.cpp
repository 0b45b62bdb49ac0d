#include "foundation/text/StringExtension.h"

#include "orrery/base/text/Strings.h"
#include "orrery/base/text/Utf.h"

namespace Ext {

namespace {

bool IsWhiteSpace(char32_t character) {
    constexpr std::u32string_view others = U" \u0085\u00A0\u1680\u2028\u2029\u202F\u205F\u3000";
    return (character >= 9 && character <= 13) || (character >= 0x2000 && character <= 0x200A) ||
           others.find(character) != others.npos;
}

std::string Digits(int64_t value) { return std::to_string(value < 0 ? 0 - uint64_t(value) : uint64_t(value)); }

}

StringExtension::ToArrayFailedException::ToArrayFailedException(int index, std::string_view split,
                                                                std::string_view text, const char* failure)
    : runtime_error(Format("INDEX:{0}, SPLIT:{1}, STR:{2},\nEXCEPT:{3}", index, split, text, failure)), Index(index) {}

std::string StringExtension::ToSeparatedString(const FormatArgument& value, char separate, int digit, bool isReal,
                                               int decimalDigit) {
    std::string pattern{'#', separate};
    pattern.append(size_t(std::max(digit - 1, 0)), '#').append("0");
    if (isReal) pattern.append(".").append(size_t(decimalDigit < 0 ? 1 : decimalDigit), '#');
    return FormatValue(value, pattern);
}

std::string StringExtension::ToCommaSeparatedStringL(int64_t value, int digit) {
    return ToSeparatedString(value, ',', digit, false);
}

std::string StringExtension::ToCommaSeparatedStringUL(uint64_t value, int digit) {
    return ToSeparatedString(value, ',', digit, false);
}

std::string StringExtension::ToCommaSeparatedStringF(float value, int digit) {
    return ToSeparatedString(value, ',', digit, true, 2);
}

std::string StringExtension::ToCommaSeparatedStringR(double value, int digit) {
    return ToSeparatedString(value, ',', digit, true, 2);
}

bool StringExtension::IsYYYY_MM_DD(std::string_view value) {
    const auto fits = [](char character, char model) {
        return model == '.' ? character == '.' : Strings::IsDigit(character);
    };
    if (!std::ranges::equal(value, YYYY_MM_DD::DefaultText, fits)) return false;
    const int month = ExtractInt(value, 5, 2), day = ExtractInt(value, 8, 2);
    return month >= 1 && month <= 12 && day >= 1 && day <= 31;
}

StringExtension::YYYY_MM_DD StringExtension::ToYYYY_MM_DD(std::string_view value) {
    if (!IsYYYY_MM_DD(value)) return {};
    return {ExtractInt(value, 0, 4), ExtractInt(value, 5, 2), ExtractInt(value, 8, 2)};
}

int StringExtension::ExtractInt(std::string_view value, int start, int count) {
    unsigned number = 0;
    for (const char character : value.substr(size_t(start), size_t(count)))
        number = number * 10 + unsigned(Strings::IsDigit(character) ? character - '0' : 0);
    return int(number);
}

int StringExtension::IntPow(int base, unsigned power) {
    unsigned result = 1;
    for (unsigned square = unsigned(base); power > 0; power /= 2, square *= square)
        if (power % 2) result *= square;
    return int(result);
}

std::string StringExtension::ToZeroFilledString(int64_t value, int digitCount, std::optional<int64_t> prefix,
                                                bool isStrict) {
    const std::string head = prefix ? Digits(*prefix) : "", tail = Digits(value);
    const int zeros = digitCount - int(head.size() + tail.size());
    if (zeros < 0 && isStrict) throw std::out_of_range(Format("VALUE:{0}, DIGIT_COUNT:{1}", value, digitCount));
    return (value < 0 || prefix.value_or(0) < 0 ? "-" : "") + head + std::string(size_t(std::max(zeros, 0)), '0') +
           tail;
}

int64_t StringExtension::ToLong(std::string_view zeroFilled, int trimCount) {
    const bool negative = trimCount > 0 && zeroFilled.starts_with('-');
    zeroFilled.remove_prefix(std::min(size_t(std::max(trimCount, 0) + negative), zeroFilled.size()));
    const int64_t value = TryParseNumber<int64_t>(zeroFilled).value_or(0);
    return negative && value > 0 ? -value : value;
}

std::string StringExtension::NormalizePath(std::string_view path, bool isDir) {
    std::string normal = (std::filesystem::current_path() / Strings::Replace(path, "\\", "/")).string();
    if (isDir && !normal.ends_with('/')) normal += '/';
    return normal;
}

std::string StringExtension::TrimChar(std::string_view text, char token) {
    const bool enclosed = text.size() >= 2 && text.front() == token && text.back() == token;
    return std::string(enclosed ? text.substr(1, text.size() - 2) : text);
}

std::string StringExtension::RemoveInPlaceCharArray(std::string_view text) {
    std::u32string characters = Utf::To32(text);
    std::erase_if(characters, IsWhiteSpace);
    return Utf::From32(characters);
}

bool StringExtension::IsSpace(std::string_view text) { return std::ranges::any_of(Utf::To32(text), IsWhiteSpace); }

std::string StringExtension::GetUnicodeString(std::string_view text) {
    std::string escaped;
    for (const char16_t unit : Utf::To16(text)) escaped += Format("\\u{0:x4}", unsigned(unit));
    return escaped;
}

std::string StringExtension::ToCurrenySymbol(std::string_view price) {
    std::string symbol(price);
    std::erase_if(symbol,
                  [](char character) { return Strings::IsDigit(character) || (character >= ',' && character <= '.'); });
    return symbol;
}

std::string StringExtension::ToReverse(std::string_view text) {
    std::u32string characters = Utf::To32(text);  // by 16-bit units, a pair would no longer be a character
    std::ranges::reverse(characters);
    return Utf::From32(characters);
}

std::string StringExtension::ReplaceVariation(std::string_view text, std::string_view replacement) {
    const std::u32string characters = Utf::To32(text);
    std::string replaced;
    for (size_t i = 0; i < characters.size(); ++i) {
        if (IsVariationSelector(characters[i + 1])) {  // a string may be read at its end
            replaced += replacement;
            ++i;
        } else {
            Utf::Append(replaced, characters[i]);
        }
    }
    return replaced;
}

void StringExtension::ForEachPiece(std::string_view text, std::string_view separators,
                                   const Delegate<void(std::string_view)>& take) {
    if (text.empty()) return;
    int index = 0;
    for (size_t start = 0; start <= text.size(); ++index) {
        const std::string_view piece = text.substr(start, text.find_first_of(separators, start) - start);
        try {
            take(piece);
        } catch (const std::exception& failure) {
            throw ToArrayFailedException(index, piece, text, failure.what());
        }
        start += piece.size() + 1;
    }
}

void StringExtension::AppendIndentText(std::string& text, int indent, std::string_view more) {
    AppendIndent(text, indent);
    text += more;
}

std::string StringExtension::FormatJson(std::string_view json) {
    std::string text;
    int level = 0;
    const auto breakLine = [&](int change) {
        if ((level += change) < 0) throw std::invalid_argument("the JSON text closes more than it opens");
        AppendIndent(text += '\n', level);
    };
    bool quoted = false, escaped = false;
    for (const char character : json) {
        if (!quoted && (character == '}' || character == ']')) breakLine(-1);
        text += character;
        if (character == '"' && !escaped) quoted = !quoted;
        escaped = character == '\\' && !escaped;
        if (quoted) continue;
        if (character == '{' || character == '[') breakLine(+1);
        else if (character == ',') breakLine(0);
        else if (character == ':') text += ' ';
    }
    return text;
}

}
