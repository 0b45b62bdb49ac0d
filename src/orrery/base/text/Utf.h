#pragma once

#include <string>
#include <string_view>

namespace orrery {

/// Texts are UTF-8; limits that players meet count 16-bit units. What is malformed reads as U+FFFD.
class Utf {
public:
    static char32_t Next(std::string_view text, size_t& position);  // the character there; steps over it
    static void Append(std::string& text, char32_t character);
    static bool IsValid(std::string_view text);
    static std::string_view WithoutByteOrderMark(std::string_view text);

    static size_t Length16(std::string_view text);
    static std::string_view Left16(std::string_view text, size_t units);  // never cuts a character in two

    static std::u16string To16(std::string_view text);
    static std::u32string To32(std::string_view text);
    static std::string From16(std::u16string_view text);
    static std::string From32(std::u32string_view text);
};

}
