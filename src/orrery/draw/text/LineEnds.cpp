#include "orrery/draw/text/LineEnds.h"

#include "orrery/base/text/Utf.h"

#include <algorithm>
#include <cctype>
#include <unicode/ubrk.h>
#include <utility>
#include <vector>

namespace orrery {

namespace {

enum class Letter { Other, Latin, Digit, Kanji, Hiragana, Katakana };

Letter KindOf(char32_t letter) {
    if (letter >= U'0' && letter <= U'9') return Letter::Digit;
    if (letter < 0x2E80) return letter < 0x80 && std::isalpha(int(letter)) ? Letter::Latin : Letter::Other;
    if (letter >= 0x3041 && letter <= 0x309F) return Letter::Hiragana;
    if (letter >= 0x30A1 && letter <= 0x30FF && letter != U'・') return Letter::Katakana;
    return (letter >= 0x3400 && letter <= 0x9FFF) || letter == U'々' ? Letter::Kanji : Letter::Other;
}

// A word in katakana stays whole, as does a number with what it counts. A phrase ends with its hiragana.
bool BelongTogether(char32_t before, char32_t letter, LineEnds::At ends) {
    const Letter first = KindOf(before), second = KindOf(letter);
    if (first == Letter::Digit) return second > Letter::Digit;
    if (first == Letter::Katakana && second == first) return true;
    if (ends != LineEnds::At::Phrases || first == Letter::Other) return false;
    const bool isPolite = before == U'お' || before == U'ご';
    return second == Letter::Hiragana || (second == Letter::Kanji && (first == second || isPolite));
}

/// Of at least two letters: a single one may be a particle, or a part of a word that no dictionary has.
std::vector<size_t> StartsOfChineseWords(std::string_view text) {
    UErrorCode error = U_ZERO_ERROR;
    static UBreakIterator* const words = ubrk_open(UBRK_WORD, "zh", nullptr, 0, &error);
    if (!words) return {};
    UText* const letters = utext_openUTF8(nullptr, text.data(), int64_t(text.size()), &error);
    ubrk_setUText(words, letters, &error);
    std::vector<size_t> starts;
    constexpr int letterBytes = 3;
    for (int from = ubrk_first(words), next; (next = ubrk_next(words)) != UBRK_DONE; from = next)
        if (next - from > letterBytes) starts.push_back(size_t(from));
    utext_close(letters);
    return starts;
}

/// Lines end only where two letters do not belong together.
void KeepTogether(PangoAttrList* list, std::string_view text, const auto& belongTogether) {
    char32_t before = 0;
    for (size_t at = 0, from = 0; from < text.size();) {
        const size_t next = at;
        const char32_t letter = at < text.size() ? Utf::Next(text, at) : 0;
        if (next < text.size() && belongTogether(std::exchange(before, letter), letter, next)) continue;
        PangoAttribute* const whole = pango_attr_allow_breaks_new(false);
        whole->start_index = guint(from);
        whole->end_index = guint(next);
        pango_attr_list_insert(list, whole);
        from = next;
    }
}

}

bool LineEnds::IsEastAsian(std::string_view text) {
    for (size_t at = 0; at < text.size();)
        if (Utf::Next(text, at) >= 0x2E80) return true;
    return false;
}

bool LineEnds::IsJapanese(std::string_view text) {
    for (size_t at = 0; at < text.size();)
        if (KindOf(Utf::Next(text, at)) >= Letter::Hiragana) return true;
    return false;
}

void LineEnds::Allow(PangoAttrList* list, std::string_view text, At ends) {
    constexpr size_t longest = 6000;  // for each place, Pango reads the text from its beginning
    if (ends == At::Anywhere || text.size() > longest) return;
    if (IsJapanese(text)) {
        const auto belong = [ends](char32_t before, char32_t letter, size_t) {
            return BelongTogether(before, letter, ends);
        };
        return KeepTogether(list, text, belong);
    }
    KeepTogether(list, text, [starts = StartsOfChineseWords(text)](char32_t before, char32_t letter, size_t at) {
        if (KindOf(letter) != Letter::Kanji) return false;
        return before == U' ' || (KindOf(before) == Letter::Kanji && !std::ranges::binary_search(starts, at));
    });
}

void LineEnds::Allow(PangoAttrList* list, std::string_view text, const Pauses& pauses) {
    KeepTogether(list, text, [&](char32_t before, char32_t letter, size_t) {
        return pauses.after.find(before) == pauses.after.npos && pauses.before.find(letter) == pauses.before.npos;
    });
}

}
