/*
 * Builds the two-number display from markup and sets one rate. 12.345 must show as 12 and 34: the
 * digits after the second are cut off, where rounding would give 35.
 */
#include "features/play/drawing/FPSUtil.h"

#include "tests/widgets/glint/Toolkit.h"

using kestrava::FPSUtil;

TEST_CASE("a frame rate is read off in two numbers, and never rounded up") {
    const std::string digits = R"(<UISprite name="0" width="10" x="12"/><UISprite name="1" width="10"/>)";
    Toolkit kit(R"(<node name="Fps" class="FPSUtil">
        <node class="UINumber" bind="High" NumberSpriteNamePrefix="d">)" +
                digits + R"(</node>
        <node class="UINumber" bind="Low" NumberSpriteNamePrefix="d">)" +
                digits + "</node></node>");
    FPSUtil& rate = kit.At<FPSUtil>("Fps");
    rate.Set(12.345f);
    CHECK(rate.High->Value() == 12);
    CHECK(rate.Low->Value() == 34);
}
