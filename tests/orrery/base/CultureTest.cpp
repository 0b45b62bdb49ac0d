/*
 * Each list is written in its wanted order, reversed, and sorted back with the order of its
 * culture.
 */
#include "orrery/base/text/Culture.h"

#include "orrery/base/text/Strings.h"

#include <doctest/doctest.h>

using namespace orrery;

TEST_CASE("names are sorted as a reader of the language would look for them") {
    const std::pair<Culture, const char*> cases[] = {
        {Culture::English, ",9 Lives,aria,Aria,Echo,Éclair,neon,Zenith"},
        {Culture::Japanese, "Aria,あい,アオ,かぜ,ガラス,きみ,愛,一番,歌"},
        {Culture::TraditionalChinese, "一,大,光,星,愛"},
        {Culture::Invariant, "a,b,\xFF"},
    };
    for (const auto& [culture, sorted] : cases) {
        std::vector<std::string> names = Strings::Split(sorted, ',');
        std::ranges::reverse(names);
        // A stable sort leaves equal names reversed, so the test fails if the order can't tell
        // aria from Aria. A malformed byte must sort too, behind the letters.
        std::ranges::stable_sort(names, AlphabeticalOrder{culture});
        CHECK(Strings::Join(names, ",") == sorted);
    }
}
