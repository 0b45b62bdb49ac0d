/*
 * Builds small widget trees from XML in a Toolkit, drives one component and compares what the
 * widgets under it show. The number tests share two helpers: Number writes the tree, and Reading
 * turns the visible sprites back into text, so a whole layout is checked as one string. Gauges,
 * colour drivers and clips are moved on by frames or explicit clock values, so later checks in a
 * test depend on the state left by earlier ones.
 */
#include "widgets/glint/sprites/UINumber.h"
#include "tests/widgets/glint/Toolkit.h"
#include "widgets/glint/sprites/UIFrameAnimationGauge.h"
#include "widgets/glint/sprites/UIGaugeNormalizedAction.h"
#include "widgets/glint/sprites/UISpriteColor.h"
#include "widgets/glint/sprites/UISpriteFrame.h"
#include "widgets/glint/sprites/UITexture.h"

using doctest::Approx;

namespace {

/// Five digits, 12 apart with the ones at 48, a comma and two signs.
std::string Number(const std::string& attributes) {
    std::string xml =
        R"(<node name="Number" class="UINumber" NumberSpriteNamePrefix="d" SignPadding="2" )" + attributes + ">";
    // The places come in mixed order, so a display that took its digits by child order instead of
    // by name would read wrong. Place 3 lands at 48 - 36 = 12.
    for (const int place : {2, 0, 4, 1, 3})
        xml +=
            "<UISprite name='" + std::to_string(place) + "' width='10' x='" + std::to_string(48 - 12 * place) + "'/>";
    return xml + R"(<UISprite name="," bind="Commas[0]" x="18" active="no"/>
                    <UISprite name="+" bind="Signs[0]"/><UISprite name="-" bind="Signs[1]"/></node>)";
}

/// What can be read from left to right, and where it begins: "1,234@12".
std::string Reading(const GameObject& number) {
    std::map<long, char> marks;
    // A digit's object is named after its place, so the digit shown is the second letter of its
    // sprite name: "d7" gives 7. The comma and the signs are read by their own names.
    for (const Ref<UISprite>& mark : number.GetAllBelow<UISprite>())
        if (const char name = mark->Object().name[0]; mark->IsVisible())
            marks[std::lround(mark->GetTransform().LocalPosition().x)] = isdigit(name) ? mark->SpriteName()[1] : name;
    std::string text;
    for (const auto& [x, mark] : marks) text += mark;
    return marks.empty() ? "" : text + "@" + std::to_string(marks.begin()->first);
}

}

TEST_CASE("numbers") {
    // 42 leaves three of the five places unused, 3 * 12 = 36, so its tens move from 36 to 18 when
    // centred and to 0 at the right. ManualPosLeft sets the left edge: -45 plus half a digit, 5,
    // is -40. The sign before 305 is at 24 - 5 - 2 = 17, which is half a digit and SignPadding
    // away from the hundreds.
    const struct {
        const char* attributes;
        uint32_t value;
        const char* reading;
    } cases[] = {
        {"", 0, "0@48"},
        {"", 4294967295, "99999@0"},
        {R"(FillZero="3")", 7, "007@24"},
        {R"(FillZero="9")", 7, "00007@0"},
        {R"(Pivot="center")", 42, "42@18"},
        {R"(Pivot="right")", 42, "42@0"},
        {R"(Pivot="right" ManualPosLeft="-45")", 42, "42@-40"},
        {R"(Pivot="fixed")", 123, "123@24"},
        {R"(Pivot="fixed")", 1234, "1,234@12"},
        {R"(Pivot="fixed left")", 42, "42@12"},
        {R"(Pivot="fixed center")", 1234, "1,234@-18"},
        {R"(SelectedSign="1")", 305, "-305@17"},
    };
    for (const auto& one : cases) {
        Toolkit kit(Number(one.attributes));
        UINumber& number = kit.At<UINumber>("Number");
        // Lights all five digits first, so a case fails when SetValue leaves places of the longer
        // number showing.
        number.SetValue(88888);
        number.SetValue(one.value);
        CHECK(Reading(number.Object()) == one.reading);
        CHECK(number.Value() == std::min(one.value, 99999u));
    }
}

TEST_CASE("a number that is switched off takes values and shows them later; a copy is a number of its own") {
    Toolkit kit(Number(R"(Pivot="fixed left" InitValue="5")"));
    UINumber& number = kit.At<UINumber>("Number");
    number.SetEnabled(false);
    number.SetValue(61);
    CHECK(Reading(number.Object()) == "");
    number.SetEnabled(true);
    // The copy needs bindings to its own sprites; if they still pointed at the original's, 12345
    // would change what the original reads.
    GameObject& copy = number.Object().Copy(kit.panel.Object());
    copy.Get<UINumber>()->SetValue(12345);
    CHECK(Reading(number.Object()) == "61@12");
    CHECK(Reading(copy) == "12,345@0");
}

TEST_CASE("a number of textures") {
    Toolkit kit(R"(<UINumberTexture name="Number"><UITexture name="0"/></UINumberTexture>)");
    std::vector<Ptr<Texture>> digits(10);
    digits[7] = Texture::White();
    kit.At<UINumberTexture>("Number").SetCache(digits);
    kit.At<UINumberTexture>("Number").SetValue(7);
    CHECK(kit.At<UITexture>("Number/0").MainTexture() == digits[7]);
}

TEST_CASE("a gauge uncovers its bar, with tail and decoration, at any resolution") {
    Toolkit kit(R"(<node name="Gauge" class="UIFrameAnimationGauge" FramePrefex="bar" FrameNames="0 1"
                         DecorationPaddingStart="3" DecorationPaddingLast="5">
                     <UIDynamicSprite name="Fill" bind="Sprite" sprite="bar0" pivot="left" x="-20" height="10"/>
                     <UIDynamicSprite name="Shine" bind="Decoration" sprite="bar1" y="50"/>
                     <node name="Tail" bind="Tail"/></node>)");
    auto& gauge = kit.At<UIFrameAnimationGauge>("Gauge");
    // Values beyond the range are held to the full bar, and NAN counts as empty. The full
    // decoration has both paddings, 200 + 3 + 5 = 208; at 0.6 it has the one at the start, 120 + 3
    // = 123. The tail shows at neither end of the range.
    const struct {
        float value, width, shine;
        bool tail;
    } cases[] = {{2, 200, 208, false}, {NAN, 0, 0, false}, {0.6f, 120, 123, true}};
    for (const auto& one : cases) {
        gauge.SetValue(one.value);
        CHECK(kit.At("Gauge/Fill").Size().x == Approx(one.width));
        CHECK(kit.At("Gauge/Shine").Size().x * kit.Object("Gauge/Shine").IsActive() == Approx(one.shine));
        CHECK(kit.Object("Gauge/Tail").IsActive() == one.tail);
    }
    CHECK(kit.X("Gauge/Tail") == 100);

    // The middle of bar0, where green turns to blue, lies at -20 + 100 = 80 although the bar now
    // ends at 100: the picture is cut, not squeezed. Squeezed to 120, it would turn at 40.
    kit.Fill(2);
    CHECK(kit.Seen({77, 0}) == green);
    CHECK(kit.Seen({83, 0}) == blue);
    gauge.Play(0);
    for (const char* frame : {"bar1", "bar0"}) {  // one frame a call, however long that took
        gauge.Animate();
        CHECK(kit.At("Gauge/Fill").SpriteName() == frame);
        CHECK(kit.Seen({77, 0}) == green);
    }
}

TEST_CASE("a gauge's value fills and drains in a time that follows the distance") {
    UIGaugeNormalizedAction action;
    action.Set(0.2f);
    CHECK(action.Play(0.7f, 10));
    action.Update_(10.5f);
    CHECK(action.Value() == Approx(0.3768).epsilon(0.001));
    // Starts from the value reached so far. This drain of 0.1 ends between 0.39 and 0.41 seconds
    // after its start at 11.
    CHECK(action.Play(action.Value() - 0.1f, 11));
    action.Update_(11.39f);
    CHECK(action.State() == UIGaugeNormalizedAction::ACTION_STATE::Erase);
    action.Update_(11.41f);
    CHECK(!action.IsAction());
    CHECK(!action.Play(action.Value(), 12));
    action.ActionSecTimeFullLengthAdd = 0;
    CHECK(!action.Play(1, 12));
    CHECK(action.Value() == 1);
}

TEST_CASE("a colour driver pushes its colour, and adopts one from elsewhere") {
    Toolkit kit(R"(<UISprite name="A" class="UISpriteColor" Color="#FF0000CC" ForceAlpha="0.5"
                             AdditionalWidgets="../B"/>
                   <UISprite name="B"/>)");
    auto& driver = kit.At<UISpriteColor>("A");
    CHECK(kit.At("B").GetColor() == Color{1, 0, 0, 0.4f});
    driver.ForceAlpha = 1;
    driver.ForceUpdate({0, 1, 0});
    // Changes the widget without telling the driver, which must take this over as its own colour
    // in the next frame instead of overwriting it.
    kit.At("A").SetColor({0, 0, 1});
    Frames(1);
    CHECK(driver.Color.value == Color{0, 0, 1});
    driver.IsAlphaOnly = true;
    driver.Color = Color{1, 1, 1, 0.25f};
    Frames(1);
    CHECK(kit.At("B").GetColor() == Color{0, 0, 1, 0.25f});
}

TEST_CASE("a colour group tints all but the ignored; when hiding, it never raises an alpha") {
    Toolkit kit(R"(<UISpriteColorGroup name="G" Ignores="Kept" AlphaHideAnim="yes">
                     <UISprite name="Faint" alpha="0.2"/><UISprite name="Full" active="no"/><UISprite name="Kept"/>
                   </UISpriteColorGroup>)");
    auto& group = kit.At<UISpriteColorGroup>("G");
    // The alpha falls and then rises: Full comes down to 0.3, though inactive, and stays there,
    // while Faint keeps its 0.2, which is below both.
    for (const float alpha : {0.3f, 1.f}) {
        group.Color.value.a = alpha;
        Frames(1);
        CHECK(Vec3{kit.At("G/Faint").Alpha(), kit.At("G/Full").Alpha(), kit.At("G/Kept").Alpha()} ==
              Vec3{0.2f, 0.3f, 1});
    }
    group.AlphaHideAnim = false;
    group.ForceUpdate({1, 0, 0});
    CHECK(kit.At("G/Faint").GetColor() == Color{1, 0, 0});
}

TEST_CASE("a clip runs a sprite through its frames, and the object hides when it has ended") {
    Toolkit kit(R"(<UISprite name="Count" class="UISpriteFrame" FramePrefix="d" IsAutoResize="yes" active="no">
                     <clip name="up"><track field="Current" keys="0:0 0.4:11.6"/>
                                     <track field="x" keys="0:0 0.4:40"/></clip>
                   </UISprite><UIFollower name="Shadow" target="../Count"/>)");
    const UICache count(kit.Object("Count"));
    CHECK(!count.AnimationAutoHide());
    count.AnimationPlayAndShow(true, true);
    std::string shown;
    // The size limit ends the loop if the clip never does. The frame that hides the object also
    // leaves the loop, so its sprite is added in the check.
    for (Frames(1); !count.AnimationAutoHide() && shown.size() < 99; Frames(1)) shown += count.sprite->SpriteName();
    // Current is cut to a whole number: 2.9, 5.8 and 8.7 at 0.1, 0.2 and 0.3 seconds give d2, d5
    // and d8.
    CHECK(shown + count.sprite->SpriteName() == "d2d5d8d8");
    CHECK(count.sprite->Size() == Vec2{10, 20});
    CHECK(kit.X("Shadow") == 40);

    UICache::Destroy(count, 0.25f);
    Frames(2);
    CHECK(count.IsValid());
    Frames(2);
    CHECK(!count.IsValid());
}
