#include "orrery/base/text/Utf.h"

#include <bit>

namespace orrery {

namespace {

constexpr char32_t replacement = 0xFFFD;

bool IsCharacter(char32_t code) { return code < 0xD800 || (code > 0xDFFF && code <= 0x10FFFF); }
size_t Units16(char32_t character) { return character > 0xFFFF ? 2 : 1; }

}

char32_t Utf::Next(std::string_view text, size_t& position) {
    const auto first = static_cast<unsigned char>(text.at(position++));
    const int length = std::countl_one(first);
    if (length == 0) return first;
    if (length == 1 || length > 4) return replacement;

    char32_t code = first & (0x7F >> length);
    for (int i = 1; i < length; ++i) {
        if (position == text.size() || (text[position] & 0xC0) != 0x80) return replacement;
        code = code << 6 | (text[position++] & 0x3F);
    }
    constexpr char32_t leastOfLength[] = {0, 0, 0x80, 0x800, 0x10000};
    return code >= leastOfLength[length] && IsCharacter(code) ? code : replacement;
}

void Utf::Append(std::string& text, char32_t character) {
    if (!IsCharacter(character)) character = replacement;
    const int following = (character >= 0x80) + (character >= 0x800) + (character >= 0x10000);
    constexpr char32_t marks[] = {0, 0xC0, 0xE0, 0xF0};
    text += char(marks[following] | character >> 6 * following);
    for (int i = following - 1; i >= 0; --i) text += char(0x80 | (character >> 6 * i & 0x3F));
}

bool Utf::IsValid(std::string_view text) {
    for (size_t position = 0; position < text.size();) {
        const std::string_view rest = text.substr(position);
        if (Next(text, position) == replacement && !rest.starts_with("\uFFFD")) return false;
    }
    return true;
}

std::string_view Utf::WithoutByteOrderMark(std::string_view text) {
    constexpr std::string_view mark = "\uFEFF";
    return text.starts_with(mark) ? text.substr(mark.size()) : text;
}

size_t Utf::Length16(std::string_view text) {
    size_t units = 0;
    for (size_t position = 0; position < text.size();) units += Units16(Next(text, position));
    return units;
}

std::string_view Utf::Left16(std::string_view text, size_t units) {
    for (size_t position = 0, used = 0; position < text.size();) {
        const size_t start = position;
        used += Units16(Next(text, position));
        if (used > units) return text.substr(0, start);
    }
    return text;
}

std::u16string Utf::To16(std::string_view text) {
    std::u16string units;
    for (const char32_t character : To32(text)) {
        if (Units16(character) == 1) {
            units += char16_t(character);
        } else {
            units += char16_t(0xD800 + ((character - 0x10000) >> 10));
            units += char16_t(0xDC00 + (character & 0x3FF));
        }
    }
    return units;
}

std::u32string Utf::To32(std::string_view text) {
    std::u32string characters;
    for (size_t position = 0; position < text.size();) characters += Next(text, position);
    return characters;
}

std::string Utf::From16(std::u16string_view text) {
    std::string result;
    for (size_t i = 0; i < text.size(); ++i) {
        char32_t character = text[i];
        const bool isPair = (character & 0xFC00) == 0xD800 && i + 1 < text.size() && (text[i + 1] & 0xFC00) == 0xDC00;
        if (isPair) character = 0x10000 + ((character & 0x3FF) << 10 | (text[++i] & 0x3FF));
        Append(result, character);
    }
    return result;
}

std::string Utf::From32(std::u32string_view text) {
    std::string result;
    for (const char32_t character : text) Append(result, character);
    return result;
}

}
