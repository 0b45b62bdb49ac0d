/*
 * Sets values on a number box of four digit cells, one comma and one sign, then reads back what
 * the cells display and where the row stands. Settings carry over from one check to the next, so
 * their order matters.
 */
#include "widgets/canvas/NumberBox.h"
#include "orrery/canvas/graphics/Image.h"
#include "tests/support/Screenful.h"

#include <doctest/doctest.h>

using namespace Ext;

TEST_CASE("a number box shows digits, zeros, commas and a sign, aligned as a whole") {
    Screenful screen(R"(<layout class="NumberBox" width="200" height="20" align="center" spacing="2" signPadding="4">
      <SpritesComponent bind="sprites"
                        sprites="ic-close ic-back ic-next ic-up ic-down ic-check ic-plus ic-minus ic-menu ic-cards"/>
      <group name="Row" bind="alignBase">
        <image bind="elems[0]" right="0" width="20"/><image bind="elems[1]" right="22" width="20"/>
        <image bind="elems[2]" right="44" width="20"/><image bind="elems[3]" right="76" width="20"/>
        <image name="Comma" bind="commas[0]" right="66" width="10"/>
        <image name="Sign" bind="signs[0]" right="0" width="16"/>
      </group>
    </layout>)");
    NumberBox& box = screen.At<NumberBox>("");
    const auto shown = [&] {
        // A sprite's position in this list is the digit it stands for. elems[0] is the ones cell
        // on the right, so each further digit goes in front of the text.
        const std::vector<Skin>& digits = box.sprites->sprites;
        std::string text;
        for (const UICache& cell : box.elems) {
            const auto digit = std::ranges::find(digits, cell.gameObject->Get<Image>()->sprite.value);
            if (cell.IsActive()) text.insert(0, std::to_string(digit - digits.begin()));
        }
        return text;
    };

    struct Case {
        uint32_t value;
        int fillZero;
        std::string digits;
        float width;
    };
    // Four digits with the comma take 76 + 20 = 96. Zeros fill no more than the four cells, 12345
    // is capped at 9999, and a value with its top bit set counts as zero.
    for (const Case& one : {Case{0, 0, "0", 20},
                            {7, 3, "007", 64},
                            {1234, 0, "1234", 96},
                            {42, 9, "0042", 96},
                            {12345, 0, "9999", 96},
                            {0x8000'0007, 2, "00", 42}}) {
        CAPTURE(one.value);
        box.fillZero = one.fillZero;
        box.SetValue(one.value);
        CHECK(shown() == one.digits);
        CHECK(screen.Sees("Comma") == (one.digits.size() > 3));
        CHECK(screen.At("Row").AnchoredPosition().x == -(200 - one.width) / 2);
    }

    box.selectedSign = 0;
    box.SetValue(123456);
    CHECK(box.Value() == 9999);
    // 96 for the digits, 4 of padding and 16 for the sign.
    CHECK(box.ActualWidth() == 116);
    CHECK(screen.At("Row/Sign").AnchoredPosition().x == -100);
    box.SetEnabled(false);
    // The disabled box still takes the value. fillZero is 2 from the last case, hence 05 once it
    // is enabled.
    box.SetValue(5);
    CHECK(shown().empty());
    box.SetEnabled(true);
    CHECK(shown() == "05");
}
