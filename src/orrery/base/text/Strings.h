#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace orrery {

/// The small things that std::string lacks. Letter case and white space are those of ASCII.
class Strings {
public:
    static constexpr bool IsDigit(char character) { return character >= '0' && character <= '9'; }

    static std::string_view Trim(std::string_view text);
    static std::vector<std::string> Split(std::string_view text, char separator);  // keeps empty pieces
    static std::string Join(std::span<const std::string> pieces, std::string_view separator);
    static std::string Replace(std::string_view text, std::string_view old, std::string_view replacement);
    static std::string ToLower(std::string_view text);
    static std::string ToUpper(std::string_view text);
    static bool EqualsIgnoringCase(std::string_view a, std::string_view b);
};

}
