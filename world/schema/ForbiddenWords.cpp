/*
 * Masks a word by searching a lowercased copy of the text and making the same replacement in the
 * copy and the original.
 */
#include "world/schema/ForbiddenWords.h"

#include "orrery/base/text/Strings.h"
#include "orrery/base/text/Utf.h"

namespace kestrava {

std::string MaskWord(std::string text, std::string_view word) {
    // An empty word matches everywhere without advancing, so the loop would never end.
    if (word.empty()) return text;
    const std::string wanted = orrery::Strings::ToLower(word), stars(orrery::Utf::Length16(word), '*');
    std::string lower = orrery::Strings::ToLower(text);
    for (size_t at = 0; (at = lower.find(wanted, at)) != lower.npos; at += stars.size()) {
        text.replace(at, wanted.size(), stars);
        lower.replace(at, wanted.size(), stars);
    }
    return text;
}

}
