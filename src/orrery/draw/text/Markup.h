#pragma once

#include "orrery/base/Color.h"

#include <vector>

namespace orrery {

/// A text taken apart into its letters and its tags: <b>, <i>, <size=20>, <color=#FF4F9A>, <color=pink>.
/// Whatever else stands in angle brackets is letters, and so is all after a thousand tags. One that is not closed holds
/// to the end.
struct Markup {
    enum class Kind { Bold, Italic, Size, Color };
    struct Span {
        Kind kind;
        size_t from, to;  // bytes of `letters`
        float size;
        Color color;
    };

    static Markup Parse(std::string_view text);

    std::string letters;
    std::vector<Span> spans;  // outer ones first
};

}
