#pragma once

#include <pango/pango.h>
#include <string_view>

namespace orrery {

/// Where lines may end in an East Asian text, which has no blanks.
class LineEnds {
public:
    /// The best way first; only Japanese shows its phrases.
    enum class At { Phrases, Words, Anywhere };
    /// Marks of Chinese and Japanese: lines end after some of them, and before others.
    struct Pauses {
        std::u32string_view after, before;
    };

    static bool IsEastAsian(std::string_view text);
    static bool IsJapanese(std::string_view text);

    static void Allow(PangoAttrList* list, std::string_view text, At ends);
    static void Allow(PangoAttrList* list, std::string_view text, const Pauses& pauses);
};

}
