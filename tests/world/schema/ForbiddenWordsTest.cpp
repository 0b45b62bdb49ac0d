/*
 * Checks that masking counts characters and not bytes, leaves the letters around a match alone,
 * and changes nothing for an empty word.
 */
#include "world/schema/ForbiddenWords.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("a word is masked wherever it stands, in any letter case, with a star for each character") {
    const struct {
        const char *text, *word, *masked;
    } cases[] = {
        {"You Loser, LOSERS!", "loser", "You *****, *****S!"},
        {"愛バカバカ", "バカ", "愛****"},
        {"élan", "lan", "é***"},
        {"fine", "", "fine"},
    };
    for (const auto& [text, word, masked] : cases) CHECK(MaskWord(text, word) == masked);
}
