/*
 * Checks the components that fit objects to the screen, to a notch, to their content or to
 * prepared places, and a scroll area with limits. Each test builds a small layout, changes the
 * screen, the content or the position, and compares the resulting sizes and places. Screen size
 * and safe margins belong to the whole screen and not to a layout, so a test that sets margins has
 * to clear them.
 */
#include "widgets/canvas/ScreenFitters.h"
#include "orrery/canvas/Canvas.h"
#include "tests/support/Pixels.h"
#include "tests/support/Screenful.h"
#include "widgets/canvas/MultiApplicable.h"
#include "widgets/canvas/ScrollRectExt.h"

using namespace Ext;

TEST_CASE("objects take the size of the screen as their type says") {
    struct Case {
        std::string element;
        int height;  // of a screen that is 1280 wide
        Vec2 size;
    };
    // A screen of 1280 x 640 gives 1281 x 640 units; half of that is 640.5 x 320, and a mirrored
    // node keeps its minus sign. An axis that the type leaves alone keeps its value, as the width
    // of 10 does under "height".
    for (const Case& one : {Case{R"(group changeType="all")", 640, {1281, 640}},
                            {R"(group changeType="auto")", 960, {1136, 640}},
                            {R"(group changeType="height" width="10")", 960, {10, 853}},
                            {R"(node changeType="auto")", 640, {1, 640}},
                            {R"(node changeType="auto")", 960, {1136, 1}},
                            {R"(node changeType="half" scaleX="-1")", 640, {-640.5f, 320}},
                            {R"(node changeType="max")", 720, {1514, 852}}}) {
        CAPTURE(one.element);
        const ScreenOfSize size(1280, one.height);
        Screenful screen("<layout><" + one.element + R"( name="It" with="ResolutionInspection"/></layout>)");
        const Rect* const rect = Rect::Find(*screen.root->Find("It"));
        // An object with a rect takes the size as its size delta, one without as its local scale.
        CHECK((rect ? rect->SizeDelta() : screen.At<Transform>("It").LocalScale().XY()) == one.size);
    }
}

TEST_CASE("anchors and padding follow the window, and keep clear of a notch") {
    Screenful screen(R"(<layout with="group">
      <node name="Right" with="KVSAnchor" anchorPosition="right" offset="-10 5"/>
      <node name="Corner" with="KVSAnchor" anchorPosition="top left"/>
      <group name="Safe" with="CanvasPadding"/>
    </layout>)");
    Screen::SetSafeMargins({80, 0}, {});
    // The size changes after the layout is built, so the checks show that a running layout follows
    // the window.
    const ScreenOfSize size(1280, 640);
    screen.Frames(1);
    // Half the width is 640.5. The right anchor is that less its offset of 10; the left one comes
    // in by 40, half of the margin.
    CHECK(screen.At<Transform>("Right").LocalPosition().XY() == Vec2{630.5f, 5});
    CHECK(screen.At<Transform>("Corner").LocalPosition().XY() == Vec2{-600.5f, 320});
    // The margin of 80 is kept on both sides: 1280 - 2 * 80 = 1120.
    CHECK(screen.PlaceOf("Safe") == Box{80, 0, 1120, 640});
    Screen::SetSafeMargins({}, {});
}

TEST_CASE("a rectangle that is stretched to the shape of the screen can be touched out to its edge") {
    const ScreenOfSize size(1280, 640);
    Screenful screen(R"(<layout class="AutoResizer" with="group">
        <button name="Area" bind="target" anchor="center" width="640" height="640"/></layout>)");
    CHECK(screen.At("Area").WorldBounds().Size() == Vec2{1280, 640});
    // The point 630 is far outside the button's first half width of 320, so a hit proves that
    // touch uses the stretched size.
    CHECK(Canvas::HitTest({630, 0}) == screen.At("Area").Object());
}

TEST_CASE("a frame grows around its content, but never below its default") {
    Screenful screen(R"(<layout class="TargetImageSizeConvert" widthConvert="yes" padding="20" defaultSize="100">
      <group name="Frame" bind="convertTransform" width="100" height="30"/><group name="Text" bind="targetTransform"/>
    </layout>)");
    // 70 + 20 is below the default, so the frame stays at 100; 150 + 20 gives 170. Only
    // widthConvert is set, so the height remains 30.
    for (const auto& [content, frame] : {std::pair{70.f, 100.f}, {150, 170}}) {
        screen.At("Text").SetWidth(content);
        screen.At<TargetImageSizeConvert>("").ConvertImageSize();
        CHECK(screen.At("Frame").Size() == Vec2{frame, 30});
    }
}

TEST_CASE("an object moves to one of its prepared places") {
    Screenful screen(R"(<layout with="group"><group name="It" class="MultiTransform" width="10" height="10">
      <group bind="transforms[0]" template="yes" anchor="center" width="40" height="20"/>
    </group></layout>)");
    CHECK_FALSE(screen.At<MultiTransform>("It").Apply(1));
    CHECK(screen.At<MultiTransform>("It").Apply(0));
    // Centred on 1136 x 640: (1136 - 40) / 2 = 548 and (640 - 20) / 2 = 310.
    CHECK(screen.PlaceOf("It") == Box{548, 310, 40, 20});
}

TEST_CASE("a scroll area keeps to its limits, and tells once when it has come to rest") {
    Screenful screen(R"(<layout with="group"><ScrollRectExt name="Area" maxClampedPosition="0 300">
        <group name="Content" height="2000" pivot="top"/></ScrollRectExt></layout>)");
    std::string heard;
    screen.At<ScrollRectExt>("Area").OnBeginDragHandler = [&] { heard += "began "; };
    screen.At<ScrollRectExt>("Area").OnEndVelocityHandler = [&](float) { heard += "rests "; };
    screen.Drag("Area", {0, -200});
    CHECK(heard == "began ");
    // The drag covers only 200; the glide after it reaches the limit of 300. Time runs on past the
    // stop, so a repeated call would show as a second "rests".
    screen.Advance(5);
    CHECK(heard == "began rests ");
    CHECK(screen.PlaceOf("Area/Content").y == -300);
}
