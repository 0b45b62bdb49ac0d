#include "orrery/base/text/Strings.h"

#include <algorithm>

namespace orrery {

namespace {

char Lower(char letter) { return letter >= 'A' && letter <= 'Z' ? char(letter - 'A' + 'a') : letter; }
char Upper(char letter) { return letter >= 'a' && letter <= 'z' ? char(letter - 'a' + 'A') : letter; }

std::string Transformed(std::string_view text, char (*change)(char)) {
    std::string result(text);
    std::ranges::transform(result, result.begin(), change);
    return result;
}

}

std::string_view Strings::Trim(std::string_view text) {
    constexpr std::string_view space = " \t\n\v\f\r";
    const size_t first = text.find_first_not_of(space);
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(space) - first + 1);
}

std::vector<std::string> Strings::Split(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
        pieces.emplace_back(text.substr(0, end));
    pieces.emplace_back(text);
    return pieces;
}

std::string Strings::Join(std::span<const std::string> pieces, std::string_view separator) {
    std::string text;
    for (const std::string& piece : pieces) text.append(&piece == pieces.data() ? "" : separator).append(piece);
    return text;
}

std::string Strings::Replace(std::string_view text, std::string_view old, std::string_view replacement) {
    std::string result;
    for (size_t at; !old.empty() && (at = text.find(old)) != text.npos; text.remove_prefix(at + old.size()))
        result.append(text.substr(0, at)).append(replacement);
    return result.append(text);
}

std::string Strings::ToLower(std::string_view text) { return Transformed(text, Lower); }
std::string Strings::ToUpper(std::string_view text) { return Transformed(text, Upper); }

bool Strings::EqualsIgnoringCase(std::string_view a, std::string_view b) {
    return std::ranges::equal(a, b, {}, Lower, Lower);
}

}
