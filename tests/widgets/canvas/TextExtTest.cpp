/*
 * Gives a label more text than fits and checks what it shows, cut and uncut.
 */
#include "widgets/canvas/TextExt.h"
#include "tests/support/Screenful.h"

#include <doctest/doctest.h>

using namespace Ext;

TEST_CASE("a text that is too wide is cut, and keeps its first size and colour") {
    Screenful screen(R"(<layout class="TextExt" showLimit="yes" height="24"/>)");
    TextExt& label = screen.At<TextExt>("");
    label.GetRect().SetWidth(label.WidthOf("abc..") + 1);
    // Tags take no width. A cut text drops bold but keeps the first colour and size, even a size
    // that begins after the first letters, and cuts between whole characters, not bytes.
    const std::pair<std::string, std::string> cases[]{
        {"<b>ab</b>", "<b>ab</b>"},
        {"abcdefgh", "abc.."},
        {"<b>ab</b>cdefgh", "abc.."},
        {"<color=#FF0000>a</color>bcdefgh", "<color=#FF0000>abc..</color>"},
        {"<size=15><color=#FF0000>abcd</color></size>efgh", "<size=15><color=#FF0000>abc..</color></size>"},
        {"<color=#FF0000>ab<size=15>cdefgh</size></color>", "<color=#FF0000><size=15>abc..</size></color>"},
        {"あいうえお", "あ.."},
    };
    for (const auto& [text, shown] : cases) {
        label.text = text;
        CHECK(label.Shown() == shown);
    }
    // With this spacing not even one letter fits beside the dots.
    label.spacing = 40;
    CHECK(label.Shown() == "..");
    // The text itself was never shortened, so it comes back whole.
    label.showLimit = false;
    CHECK(label.Shown() == "あいうえお");
}
