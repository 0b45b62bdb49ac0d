/*
 * Moves one item in and out of a culling view, runs a frame and checks whether its object is
 * active, also across the opening of the popup that holds it.
 */
#include "app/view/popups/Popup.h"
#include "tests/support/Screenful.h"

#include <doctest/doctest.h>

using namespace kestrava;

static const std::string culler = R"(<group name="Culler" class="RectCulling" bind="culler">
  <group name="View" bind="cullRectTrans" anchor="center" width="400" height="300"/>
  <group name="Item" bind="list[0].target" anchor="center" width="100" height="100"/>
</group>)";

TEST_CASE("what leaves the viewport is switched off until it comes back") {
    Screenful screen(R"(<layout class="Popup" with="group">)" + culler + "</layout>");
    RectCulling& culling = screen.At<RectCulling>("Culler");
    Rect& item = screen.At("Culler/Item");
    const auto isOnAt = [&](float x) {
        item.SetX(x);
        screen.Frames(1);
        return item.Object().IsActive();
    };
    // Half the view and half the item make 200 + 50 = 250, so at 249 they overlap by 1.
    CHECK_FALSE(isOnAt(250));  // touching is not enough
    CHECK(isOnAt(249));
    // At 300 the item begins at 250, past the view's edge at 200, so only the expanded area
    // reaches it.
    culling.type = RectCulling::TYPE::Expand;
    CHECK(isOnAt(300));
    CHECK(culling.UpdateCullRect().height == 300);

    CHECK_FALSE(isOnAt(900));
    // Called while the item is off, this makes culling leave it off even in mid-view, until
    // SetEnableAndActivateAll below.
    culling.UpdateEnables();
    CHECK_FALSE(isOnAt(0));
    culling.SetEnableAndActivateAll(true);
    // With isScriptable set, a frame no longer switches the item off at 900.
    culling.isScriptable = true;
    CHECK(isOnAt(900));
    CHECK(culling.Find(item)->Bounds().Center().x == 900);
    CHECK_FALSE(culling.GetAt(1));

    Destroy(item.Object());
    const LogLines log;
    screen.Frames(2);
    CHECK(log.text.empty());
}

TEST_CASE("a popup that is opened again has not lost what was out of view") {
    Screenful screen(R"(<layout class="Popup" with="group">)" + culler + "</layout>");
    screen.At("Culler/Item").SetX(900);
    screen.Frames(1);
    // The item is switched off by culling at this moment, and opening must not make that
    // permanent.
    screen.At<Popup>("").Open(New<Popup::Params>());
    screen.At("Culler/Item").SetX(0);
    screen.Frames(1);
    CHECK(screen.Sees("Item"));
}
