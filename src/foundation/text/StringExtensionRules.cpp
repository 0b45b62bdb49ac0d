#include "foundation/text/StringExtension.h"

#include "orrery/base/text/Strings.h"
#include "orrery/base/text/Utf.h"

// The rules of the account forms, by hand: std::regex can't look behind, and long input overflows its stack.

namespace Ext {

namespace {

using Text = std::string_view;

bool Among(Text characters, char character) { return characters.find(character) != characters.npos; }
bool IsLetter(char character) { return (character | 32) >= 'a' && (character | 32) <= 'z'; }
bool IsLetterOrDigit(char character) { return IsLetter(character) || Strings::IsDigit(character); }
bool IsLowerOrDigit(char character) { return (character >= 'a' && character <= 'z') || Strings::IsDigit(character); }
bool IsSymbol(char character) { return Among("!@#$%^&*()_+=[{]};:<>|./?,-", character); }
bool IsMailSymbol(char character) { return Among("!#$%&'*+/=?^_`{|}~-", character); }
bool IsLabelCharacter(char character) { return IsLowerOrDigit(character) || character == '-'; }

// What is not ASCII counts as a letter of some script.
bool IsWordCharacter(char character) { return IsLetterOrDigit(character) || character == '_' || (character & 0x80); }

bool HoldsAddress(Text text) {
    for (size_t at = text.find('@', 1); at != text.npos; at = text.find('@', at + 1)) {
        if (!IsLowerOrDigit(text[at - 1]) && !IsMailSymbol(text[at - 1])) continue;
        const Text host = text.substr(at + 1);
        const Text label = host.substr(0, size_t(std::ranges::find_if_not(host, IsLabelCharacter) - host.begin()));
        const Text rest = host.substr(label.size());
        if (label.empty() || label.front() == '-' || label.back() == '-') continue;
        if (rest.size() >= 2 && rest[0] == '.' && IsLowerOrDigit(rest[1])) return true;
    }
    return false;
}

bool IsMailbox(Text name) {
    if (name.starts_with('"')) return name.size() >= 3 && name.ends_with('"') && !name.ends_with("\\\"");
    const auto isEnd = [](char character) { return IsLowerOrDigit(character) || character == '_'; };
    const auto isInner = [](char character) {
        return character == '.' || IsMailSymbol(character) || IsWordCharacter(character);
    };
    return !name.empty() && isEnd(name.front()) && isEnd(name.back()) && name.find("..") == name.npos &&
           std::ranges::all_of(name, isInner);
}

bool IsNumericHost(Text host) {
    const auto numbers = Strings::Split(host, '.');
    return numbers.size() == 4 && std::ranges::all_of(numbers, [](Text number) {
        return !number.empty() && number.size() <= 3 && std::ranges::all_of(number, Strings::IsDigit);
    });
}

bool IsHost(Text host) {
    if (host.starts_with('[')) return host.ends_with(']') && IsNumericHost(host.substr(1, host.size() - 2));
    const size_t dot = host.rfind('.');
    if (dot == host.npos) return false;
    const Text top = host.substr(dot + 1);
    if (top.size() < 2 || top.size() > 24 || top.front() == '-' || top.back() == '-') return false;
    const auto isLabel = [](Text label) {
        return !label.empty() && IsLowerOrDigit(label.front()) && std::ranges::all_of(label, [](char character) {
            return character == '-' || IsWordCharacter(character);
        });
    };
    return std::ranges::all_of(top, IsLabelCharacter) &&
           std::ranges::all_of(Strings::Split(host.substr(0, dot), '.'), isLabel);
}

}

bool StringExtension::IsValidLength(Text value, int min, int max) {
    const int length = int(Utf::Length16(value));
    return length >= min && length <= max;
}

bool StringExtension::IsValidID(Text value, int min, int max) {
    return !value.empty() && IsValidLength(value, min, max) && std::ranges::all_of(value, IsLetterOrDigit);
}

bool StringExtension::IsValidPassword(Text value, int min, int max) {
    using std::ranges::all_of, std::ranges::any_of;
    const auto isAllowed = [](char character) {
        return IsLetterOrDigit(character) || IsSymbol(character) || Among("~`", character);
    };
    return IsValidLength(value, min, max) && all_of(value, isAllowed) && any_of(value, Strings::IsDigit) &&
           any_of(value, IsLetter) && any_of(value, IsSymbol);
}

bool StringExtension::IsValidCode(Text value) { return IsValidLength(value, 6, 6) && Strings::IsDigit(value.front()); }

bool StringExtension::IsValidEmail(Text value, EmailType type) {
    if (type == EmailType::Regular) return HoldsAddress(value);
    const size_t at = value.rfind('@');
    return at != value.npos && !Among(value, '\n') && IsMailbox(value.substr(0, at)) && IsHost(value.substr(at + 1));
}

}
