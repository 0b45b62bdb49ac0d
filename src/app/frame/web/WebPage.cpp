#include "app/frame/web/WebPage.h"

#include "orrery/base/text/Strings.h"

#include <algorithm>
#include <optional>
#include <utility>

namespace kestrava {

using orrery::Strings;

namespace {

constexpr size_t mostBlocks = 300, longestBlock = 3000;

constexpr std::pair<std::string_view, std::string_view> entities[]{
    {"&lt;", "<"},  {"&gt;", ">"},   {"&quot;", "\""}, {"&apos;", "'"},
    {"&#39;", "'"}, {"&nbsp;", " "}, {"&amp;", "&"},  // the last, or "&amp;lt;" would be read twice
};

bool IsOneOf(std::string_view name, std::initializer_list<std::string_view> names) {
    return std::ranges::find(names, name) != names.end();
}

std::string PlainText(std::string_view raw) {
    std::string text;
    for (const char letter : Strings::Trim(raw)) {
        const bool isBlank = static_cast<unsigned char>(letter) <= ' ';
        const bool beginsCharacter = (letter & 0xC0) != 0x80;
        if (text.size() >= longestBlock && beginsCharacter) break;
        if (!isBlank || !text.ends_with(' ')) text += isBlank ? ' ' : letter;
    }
    for (const auto& [entity, character] : entities) text = Strings::Replace(text, entity, character);
    return text;
}

std::string LinkOf(std::string_view tag) {
    const size_t start = Strings::ToLower(tag).find("href=");
    if (start == tag.npos) return {};
    std::string_view value = tag.substr(start + 5);
    const bool isQuoted = value.starts_with('"') || value.starts_with('\'');
    return PlainText(isQuoted ? value.substr(1, value.find(value[0], 1) - 1) : value.substr(0, value.find(' ')));
}

/// Gathers text until a tag ends the block.
class PageWriter {
public:
    void AddText(std::string_view text) { text_ += text; }

    void OnTag(const std::string& name, std::string_view tag) {
        using enum WebPage::Kind;
        if (name == "a") link_ = {LinkOf(tag), text_.size()};
        else if (name == "/a") EndLink();
        else if (name == "h1") Begin(Title);
        else if (IsOneOf(name, {"h2", "h3", "h4", "h5", "h6"})) Begin(Heading);
        else if (name == "li") Begin(Item);
        else if (IsOneOf(std::string_view(name).substr(name.starts_with('/')),
                         {"p", "div", "br", "tr", "li", "h1", "h2", "h3", "h4", "h5", "h6"}))
            Begin(Paragraph);
    }

    WebPage Finish() {
        Begin(WebPage::Kind::Paragraph);
        if (page_.blocks.size() > mostBlocks) page_.blocks.resize(mostBlocks);
        return std::move(page_);
    }

private:
    void EndLink() {
        if (!link_) return;
        const auto [address, start] = *std::exchange(link_, std::nullopt);
        const std::string label = PlainText(std::string_view(text_).substr(start));
        if (!label.empty() && !address.empty()) links_.push_back({WebPage::Kind::Link, label, address});
    }

    // A block that is nothing but its link is shown once.
    void Begin(WebPage::Kind kind) {
        EndLink();
        const std::string text = PlainText(std::exchange(text_, {}));
        if (!text.empty() && !(links_.size() == 1 && links_[0].text == text)) page_.blocks.push_back({kind_, text});
        for (WebPage::Block& link : std::exchange(links_, {})) page_.blocks.push_back(std::move(link));
        kind_ = kind;
    }

    WebPage page_;
    WebPage::Kind kind_ = WebPage::Kind::Paragraph;
    std::string text_;
    std::optional<std::pair<std::string, size_t>> link_;  // the open one, and where its label starts
    std::vector<WebPage::Block> links_;
};

}

WebPage WebPage::Parse(std::string_view html) {
    const std::string lower = Strings::ToLower(html);
    PageWriter writer;
    for (size_t at = 0; at < html.size();) {
        const size_t open = std::min(html.find('<', at), html.size());
        writer.AddText(html.substr(at, open - at));
        const size_t close = html.find(html.substr(open).starts_with("<!--") ? "-->" : ">", open);
        if (close == html.npos) break;
        at = html.find('>', close) + 1;

        const std::string name = lower.substr(open + 1, lower.find_first_of(" \t\r\n>", open) - open - 1);
        if (IsOneOf(name, {"script", "style", "title"})) at = lower.find("</" + name, at);
        else writer.OnTag(name == "br/" ? "br" : name, html.substr(open, close - open));
    }
    return writer.Finish();
}

}
