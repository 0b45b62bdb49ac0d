#include "widgets/canvas/TextExt.h"

#include "orrery/base/text/Strings.h"
#include "orrery/base/text/Utf.h"
#include "orrery/scene/Register.h"

namespace Ext {

static const Register<TextExt> textExt{"TextExt"};

namespace {

constexpr std::string_view ending = "..";

/// A text without its markup, and the tags that go around what is left of it.
struct Untagged {
    std::string opening, plain, closing;

    void TakeOut(std::string_view tag, std::string_view end) {
        const size_t from = plain.find(tag), to = plain.find('>', from);
        if (to == plain.npos) return;
        opening += plain.substr(from, to + 1 - from);
        closing.insert(0, end);
        plain.erase(from, to + 1 - from);
    }
};

Untagged Untag(const std::string& text) {
    Untagged parts{.plain = text};
    for (const char* tag : {"<b>", "</b>", "<i>", "</i>", "</size>", "</color>"})
        parts.plain = Strings::Replace(parts.plain, tag, "");
    const bool sizeFirst = parts.plain.find("<size=") < parts.plain.find("<color=");
    if (sizeFirst) parts.TakeOut("<size=", "</size>");
    parts.TakeOut("<color=", "</color>");
    if (!sizeFirst) parts.TakeOut("<size=", "</size>");
    return parts;
}

}

const std::string& TextExt::Shown() const {
    if (!showLimit) return text;
    const float width = GetRect().Width();
    const TextStyle style = Style();
    if (const auto wanted = std::tie(text.value, width, style); cutFor_ != wanted) {
        cutFor_ = wanted;
        editText_ = PreferredWidth() <= width ? text.value : Cut(width);
    }
    return editText_;
}

std::string TextExt::Cut(float width) const {
    const Untagged parts = rich ? Untag(text) : Untagged{.plain = text};
    std::vector<size_t> ends;  // of each character
    for (size_t at = 0; at < parts.plain.size(); ends.push_back(at)) Utf::Next(parts.plain, at);

    const auto upTo = [&](size_t end) { return parts.plain.substr(0, end).append(ending); };
    const auto tooWide = std::ranges::partition_point(ends, [&](size_t end) { return WidthOf(upTo(end)) <= width; });
    return parts.opening + upTo(tooWide == ends.begin() ? 0 : *(tooWide - 1)) + parts.closing;
}

}
