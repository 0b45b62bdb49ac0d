#include "orrery/draw/text/Markup.h"

#include <charconv>

namespace orrery {

namespace {

constexpr size_t open = std::string::npos;

std::optional<Markup::Kind> KindNamed(std::string_view name) {
    if (name == "b") return Markup::Kind::Bold;
    if (name == "i") return Markup::Kind::Italic;
    if (name == "size") return Markup::Kind::Size;
    if (name == "color") return Markup::Kind::Color;
    return {};
}

bool Close(Markup& markup, std::string_view name) {
    for (auto span = markup.spans.rbegin(); span != markup.spans.rend(); ++span) {
        if (span->kind != KindNamed(name) || span->to != open) continue;
        span->to = markup.letters.size();
        return true;
    }
    return false;
}

bool Open(Markup& markup, std::string_view tag) {
    const size_t equals = tag.find('=');
    const auto kind = KindNamed(tag.substr(0, equals));
    if (!kind) return false;
    const std::string_view value = equals == tag.npos ? "" : tag.substr(equals + 1);
    Markup::Span span{*kind, markup.letters.size(), open, 0, {}};
    if (kind == Markup::Kind::Size) {
        std::from_chars(value.data(), value.data() + value.size(), span.size);
        if (!(span.size >= 1 && span.size <= 200)) return false;
    } else if (kind == Markup::Kind::Color) {
        const std::optional<Color> color = Palette::Find(value);
        if (!color) return false;
        span.color = *color;
    }
    markup.spans.push_back(span);
    return true;
}

}

Markup Markup::Parse(std::string_view text) {
    constexpr size_t longestTag = 64;
    int triesLeft = 1000;  // each looks through the tags before it, and a text may come from anybody
    Markup markup;
    for (size_t at = 0; at < text.size(); ++at) {
        const std::string_view rest = text[at] == '<' && triesLeft > 0 ? text.substr(at + 1, longestTag) : "";
        const std::string_view tag = rest.substr(0, rest.find('>'));
        const bool isClosed = !tag.empty() && tag.size() < rest.size();
        triesLeft -= isClosed;
        if (isClosed && (tag[0] == '/' ? Close(markup, tag.substr(1)) : Open(markup, tag))) at += tag.size() + 1;
        else markup.letters += text[at];
    }
    for (Span& span : markup.spans) span.to = std::min(span.to, markup.letters.size());
    return markup;
}

}
