/*
 * Opens small layouts one by one, draws each and compares what FindFlaws says of it with the flaw
 * that was planted. Half of the idea is in the harmless twins, which differ little from a flawed
 * layout and must pass.
 */
#include "tools/gallery/Flaws.h"

#include "orrery/base/text/Strings.h"
#include "orrery/draw/Picture.h"
#include "orrery/stage/Screen.h"
#include "tests/support/Screenful.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("the gallery finds what a player would see is wrong, and lets the rest pass") {
    // The second text is how the report must end, and an empty one means that no flaw may be
    // found. Two texts overlapping sideways are reported, but not with an image between them, nor
    // when 20 high and 16 apart.
    const std::pair<std::string, std::string> cases[] = {
        {"<text text='A long line of words' width='40' height='20'/>", "is cut"},
        {"<text text='A long line of words' width='40' height='20' abridge='yes'/>", ""},
        {"<text text='1234567890123' width='20' height='20'/>", "leaves its box"},
        {"<text text='Left: {0}' width='200' height='20'/>", "was not filled in"},
        {"<text text='Over the edge' x='1100' width='200' height='20'/>", "is only partly seen"},
        {"<text text='One' height='20'/><text text='Two' x='9' height='20'/>", "lies on \"One\""},
        {"<text text='One' height='20'/><image/><text text='Two' x='9' height='20'/>", ""},
        {"<text text='One' height='20'/><text text='Two' y='16' height='20'/>", ""},
        {"<button x='1100' width='80' height='40'/>", "is off the screen"},
        {"<button width='80' height='40'/><group name='Lid' width='90' height='50' blocks='yes'/>", "/Lid"},
        {"<button width='80' height='40'/><group blocks='yes'/>", ""},
        {"<scroll height='50'><group height='900'><button y='800' height='40'/></group></scroll>", ""},
    };
    for (const auto& [xml, flaw] : cases) {
        const Screenful screen("<layout with='group'>" + xml + "</layout>");
        // The picture goes unused; the call draws the screen before flaws are sought in it.
        Screen::Screenshot();
        const std::string found = Strings::Join(FindFlaws(*screen.root), "\n");
        CHECK_MESSAGE((flaw.empty() ? found.empty() : found.ends_with(flaw)), xml, ": ", found);
    }
}
