/*
 * Tries the handles that find a widget's parts by name and the helpers that place and colour
 * rectangles. Much of it is about what is absent: missing parts, destroyed objects, null pointers
 * and sprites without a texture must give an empty answer and not an error. Some tests go on with
 * the state that their earlier steps left, so the order of those steps counts.
 */
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/draw/Sprite.h"
#include "tests/support/Screenful.h"
#include "widgets/canvas/ButtonCache.h"
#include "widgets/canvas/SymbolLabelItem.h"
#include "widgets/canvas/UIExtension.h"

#include <doctest/doctest.h>

using namespace Ext;

TEST_CASE("a button's parts are found with or without a base, and those that it lacks are no error") {
    Screenful screen(R"(<layout>
      <button name="Plain">
        <text name="Text" text="Buy"/><image name="Price"><text name="Text" text="50"/></image>
      </button>
      <button name="Based"><group name="Base">
        <image name="Box"/><image name="Disabled" active="no"/><group name="Sweep"><clip name="shine"/></group>
      </group></button>
    </layout>)");
    // Plain holds its parts directly and Based holds them in a group called Base. Plain also has
    // two texts named Text, and the one inside Price must not be taken for the caption.
    const ButtonCache plain(screen.root->Find("Plain")), based(screen.root->Find("Based"));
    CHECK(plain.GetText() + plain.Price() == "Buy50");
    // Based has no text, so this does nothing and the caption stays empty.
    based.SetText("nowhere");
    CHECK(based.GetText().empty());
    CHECK_FALSE(based.IsSweep());
    based.SetInteractable(false);
    CHECK((!based.Interactable() && screen.Sees("Disabled") && !screen.Sees("Box")));

    // Due at 0.5 seconds: the button is still valid after 0.4 and gone after 0.6.
    plain.Destroy(0.5f);
    screen.Advance(0.4f);
    CHECK(plain.IsValid());
    screen.Advance(0.2f);
    // A handle whose object is gone still counts as true, since it was made with one; IsValid is
    // what tells the difference. A handle made from nothing is false.
    CHECK((plain && !plain.IsValid() && plain.GetText().empty()));
    CHECK_FALSE(bool(ButtonCache()));
}

TEST_CASE("an entry without an icon of its own still gets its label, and keeps the picture that it has") {
    Screenful screen(R"(<layout class="SymbolLabelItem" with="group">
        <picture bind="rawImage"/><text name="Label" bind="label"/></layout>)");
    SymbolLabelItem& item = screen.At<SymbolLabelItem>("");
    item.rawImage->texture = New<Texture>(2, 2);
    item.SetData(Skin::Named("ic-gift"), "Gift");
    CHECK(screen.TextOf("Label") == "Gift");
    // No icon comes with this call, so the picture from before must stay, and stay enabled.
    item.SetData(nullptr, "Group", false);
    CHECK((screen.TextOf("Label") == "Group" && item.rawImage->texture && item.rawImage->IsEnabled()));
}

TEST_CASE("an object shows itself for the length of its clip") {
    Screenful screen(R"(<layout><group name="Flash" active="no"><clip name="once" length="1"/></group></layout>)");
    const UICache flash(screen.root->Find("Flash"));
    CHECK_FALSE(flash.AnimationAutoHide());
    flash.AnimationPlayAndShow(true, 0.5f);
    // With false the running clip is not begun again, so its time stays at 0.5.
    flash.AnimationPlayAndShow(true, false);
    CHECK(flash.animation->GetTime() == 0.5f);
    // With true it starts over at 0. Had it gone on from 0.5, the clip of one second would be over
    // before the 0.9 seconds below.
    flash.AnimationPlayAndShow(true, true);
    screen.Advance(0.9f);
    CHECK_FALSE(flash.AnimationAutoHide());
    screen.Advance(0.2f);
    CHECK(flash.AnimationAutoHide());
    CHECK_FALSE(flash.IsActive());
}

TEST_CASE("a rectangle is placed by any of its edges, whatever its pivot") {
    Screenful screen(R"(<layout with="group"><image name="Box" width="100" height="40" pivot="bottom"/></layout>)");
    Rect& box = screen.At("Box");
    // Each case starts where the one before left the box, and the second value is its lower left
    // corner. The right top at {10, 20} gives 10 - 100 = -90 and 20 - 40 = -20; the bottom at 7
    // then changes y alone. The pivot is the middle of the lower edge, so at {0, 0} the corner is
    // -50, and with a width of 20 it is -10.
    const std::pair<Delegate<void()>, Vec2> cases[]{
        {[&] { UIExtension::SetLeftPosition(box, Vec2{10, 20}); }, {10, 0}},
        {[&] { UIExtension::SetRightTopPosition(box, {10, 20}); }, {-90, -20}},
        {[&] { UIExtension::SetBottomPosition(box, 7); }, {-90, 7}},
        {[&] { UIExtension::SetPositionOfPivot(box, {0, 0}); }, {-50, 0}},
        {[&] { UIExtension::SetSize(box, {20, 20}); }, {-10, 0}},
    };
    for (const auto& [place, corner] : cases) {
        place();
        CHECK(box.WorldBounds().Min() == corner);
    }
    CHECK(UIExtension::GetWidth(nullptr) == 0);
    CHECK(UIExtension::CalculateCenterLeftRight(box, box, 20).posA == -10);

    // Channels that are not named keep their value, here the 1 of green and blue.
    UIExtension::SetChannels(box, {.r = 0, .a = 0.5f});
    CHECK(screen.At<Image>("Box").color.value == Color{0, 1, 1, 0.5f});
    // The root is a plain group with no picture to set, so the answer is no; the RawImage below
    // takes the sprite.
    CHECK_FALSE(UIExtension::TrySetSprite(screen.root, Skin::Named("ic-gift")));
    RawImage& picture = UIExtension::CreateUIObject<RawImage>("Picture", *screen.root, {}, {24, 24});
    CHECK(UIExtension::TrySetSprite(picture, Skin::Named("ic-gift")));
    CHECK(picture.texture->Width() == 24);
}

TEST_CASE("a sprite's place in its texture counts from the lower left corner") {
    const Sprite sprite = Sprite::Of(New<Texture>(64, 32)).Part({16, 0, 32, 16});
    // The part is given from the top: x is 16 / 64 = 0.25, and its lower edge lies 32 - 16 = 16
    // above the bottom, which is 16 / 32 = 0.5.
    CHECK(UIExtension::GetUVRect(sprite) == Box{0.25f, 0.5f, 0.5f, 0.5f});
    CHECK(UIExtension::GetUVRect(sprite, {4, 0, 8, 8}) == Box{0.3125f, 0.5f, 0.25f, 0.25f});
    // No texture is given to divide by, so the size comes back as it is.
    CHECK(UIExtension::GetUVRect({.size = {5, 6}}) == Box{0, 0, 5, 6});
}
