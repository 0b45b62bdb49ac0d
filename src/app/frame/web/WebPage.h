#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace kestrava {

/// What can be read on a page of HTML: headings, paragraphs, the items of lists, and after each the links in it.
struct WebPage {
    enum class Kind { Title, Heading, Paragraph, Item, Link };
    struct Block {
        Kind kind;
        std::string text, link;

        bool operator==(const Block&) const = default;
    };

    /// Any bytes give some page. A very long one is cut.
    static WebPage Parse(std::string_view html);

    std::vector<Block> blocks;
};

}
