/*
 * Drives a scrolling list that reuses five controls for ten items, together with its scroll bar. A
 * carousel records the list's events in a string while tests scroll by script or by finger; they
 * then compare the events, the position after some frames, or both. Ten items of 100 in a view of
 * 350 leave 650 as the farthest scroll position of a list that does not wrap.
 */
#include "widgets/glint/input/UIDraggableCircularPanel.h"
#include "tests/widgets/glint/Toolkit.h"
#include "widgets/glint/input/UIButton.h"

namespace {

/// Ten items of 100 in a view of 350 that begins at x 0, on five controls; below them a scroll bar.
struct Carousel : Toolkit {
    explicit Carousel(const std::string& attributes) : Toolkit(Xml(attributes)) {
        // The list is filled before the handlers are added, so the first five controls do not
        // appear in the record.
        list.SetItemCount(10, 0, true);
        list.OnEventUpdateData.Add([this](const auto& item, int) { told += "show" + item.go->name + " "; });
        list.OnEventReleaseData.Add([this](const auto& item, int) { told += "hide" + item.go->name + " "; });
        list.OnEventUpdateScroll.Add([this](float) { told += "scroll "; });
    }
    // The handlers write to told, which is destroyed before the base class takes down the screen.
    // The list therefore has to go first, while the string still exists.
    ~Carousel() { DestroyImmediate(list.Object()); }  // it tells of its controls as it goes

    // Static, because it is called for the base class before this object exists.
    static std::string Xml(const std::string& attributes) {
        std::string xml = R"(<UIDraggableCircularPanel name="List" BasePositionTransfrom="Row" ViewSize="350"
                                 ItemSize="100" ScrollBar="../Bar" )" +
                          attributes + R"(><node name="Row">)";
        for (const char name : {'0', '1', '2', '3', '4'})
            xml += R"(<UIButtonColor class="UIDraggableCircularPanelContents" center="50 0" size="100 100" name=")" +
                   std::string{name} + R"("/>)";
        return xml + R"(</node></UIDraggableCircularPanel>
            <UIScrollBar name="Bar" y="-200" background="Track" foreground="Thumb" barSize="0.2">
              <UISprite name="Track" class="BoxCollider" center="0.5 0" pivot="left" width="500" height="20"/>
              <UISprite name="Thumb" class="BoxCollider" center="0.5 0" pivot="left" width="100" height="20" depth="1"/>
            </UIScrollBar>)";
    }

    float Rest() {
        Frames(20);
        return list.CurrentScrollPosition();
    }

    UIDraggableCircularPanel& list = At<UIDraggableCircularPanel>("List");
    std::string told;
};

}

TEST_CASE("a list fills only the control that has got another index") {
    Carousel kit("");
    const auto toldAt = [&](float position, bool force = false) {
        kit.told.clear();
        kit.list.SetScroll(position, force);
        return kit.told;
    };
    CHECK(toldAt(40) == "scroll ");
    // Item 0 has left the view, so its control moves to the end as item 5, and the other four are
    // not filled again. Item 1 then stands at 100 - 130 = -30.
    CHECK(toldAt(130) == "show5 scroll ");
    CHECK(kit.X("List/Row/1") == -30);
    CHECK(kit.list.Items().back().originalControlArrayIndex == 0);
    // 9999 is held to 650. The five controls then stand for 6 to 10, and as there is no item 10,
    // its control is hidden.
    CHECK(toldAt(9999) == "show6 show7 show8 show9 hide10 scroll ");
    CHECK(kit.list.CurrentScrollPosition() == 650);
    CHECK(toldAt(650) == "");
    // Force fills the controls again, but the position is the same, so no scroll is told.
    CHECK(toldAt(650, true) == "show6 show7 show8 show9 hide10 ");

    kit.list.SetItemCount(0, 0, true);
    CHECK(toldAt(100) == "");
    CHECK(!kit.Object("List/Row/6").IsActive());
    kit.list.SetItemCount(3, 650, false);
    // Three items take 300 of the 350, so nothing can scroll, and the normalized position must
    // come out as 0 in spite of a range of 0.
    CHECK(kit.list.MaximumScrollBounds() == 0);
    CHECK(kit.list.NormalizedPos() == 0);
}

TEST_CASE("an endless list wraps places and indexes, and pages onward over its seam") {
    Carousel kit(R"(ListAlgorithm="circular" DragAlgorithm="page")");
    // The items repeat after 10 * 100 = 1000. The last position, 950, is where the stroke below
    // begins, half an item before the seam.
    for (const auto& [wanted, position] : {std::pair{1050, 50}, {-50, 950}}) {
        kit.list.SetScroll(wanted, false);
        CHECK(kit.list.CurrentScrollPosition() == position);
    }
    for (const auto& [index, wrapped] : {std::pair{-1, 9}, {-10, 0}, {12, 2}})
        CHECK(kit.list.CalcIndex(index) == wrapped);
    CHECK(kit.list.Items()[1].index == 0);

    kit.Stroke({{200, 0}, {155, 0}});
    kit.told.clear();
    CHECK(kit.Rest() == 100);
    CHECK(kit.list.PageIndex() == 1);
    // Each "show" has one w and the other words have none, so this counts filled controls.
    CHECK(std::ranges::count(kit.told, 'w') <= 1);  // it has not run backwards through all items
}

TEST_CASE("where a dragged list comes to rest") {
    // Each list starts at 0. In the page cases a short drag turns one page, or three with
    // PageMoveLimit. The last case pulls beyond the start and springs back to 0.
    const struct {
        const char* attributes;
        float from, to, rest;
    } cases[] = {
        {R"(DragMomentumAmount="2")", 200, 139, 180},  // 60 beyond the dead zone, and twice that by momentum
        {R"(DragMomentumAmount="0" DragMomentumAccumulateScale="0.1" DragMomentumAccumulateAcceleration="2")", 200, 139,
         96},
        {"", 200, 139, 650},
        {R"(DragHoldDistance="70")", 200, 139, 0},
        {R"(DragAlgorithm="page")", 200, 159, 100},
        {R"(DragAlgorithm="page" PageMoveLimit="3")", 200, 159, 300},
        {R"(ListAlgorithm="spring" DragMomentumAmount="0")", 100, 180, 0},
    };
    for (const auto& one : cases) {
        Carousel kit(one.attributes);
        kit.Stroke({{one.from, 0}, {one.to, 0}});
        CHECK(kit.Rest() == one.rest);
        CHECK(!kit.list.IsMoving());
    }
    // A number just below the next whole one counts as that one, with the limit between 2.94 and
    // 2.96. Otherwise the fraction is dropped towards zero, so -2.96 gives -2.
    for (const auto& [value, whole] : {std::pair{2.96f, 3}, {2.94f, 2}, {-2.96f, -2}})
        CHECK(UIDraggableCircularPanel::FloatToInt(value) == whole);
}

TEST_CASE("a drag takes the touch from the control; an elastic list overshoots while it is held") {
    Carousel kit(R"(ListAlgorithm="spring" ShowScrollBars="dragging")");
    int succeeded = 0;
    kit.list.OnEventDragSucceed.Add([&] { ++succeeded; });
    // A plain tap must not count as a drag; succeeded is still 1 after the real drag below.
    kit.Stroke({{150, 0}});
    kit.Send(TouchPhase::Began, {150, 0});
    CHECK(kit.At<UIButtonColor>("List/Row/1").IsPressed());
    kit.Send(TouchPhase::Moved, {211, 0});
    CHECK(!kit.At<UIButtonColor>("List/Row/1").IsPressed());
    // While the finger holds it the list does not spring back, even after 20 frames: 61 less a
    // dead zone of 1 leaves it at -60.
    CHECK(kit.Rest() == doctest::Approx(-60));
    CHECK(kit.At<UIScrollBar>("Bar").Alpha() == 1);
    kit.Send(TouchPhase::Ended, {211, 0});
    CHECK(succeeded == 1);
    CHECK(kit.Rest() == 0);
    CHECK(!kit.Object("Bar/Track").IsActive());
}

TEST_CASE("the dead zone takes the same from a drag in both directions") {
    // The way of 60 less the dead zone of 20 moves the list by 40 from 300, to 340 or 260.
    for (const auto& [way, rest] : {std::pair{-60.f, 340}, {60, 260}}) {
        Carousel kit(R"(DragHoldDistance="20" DragMomentumAmount="0")");
        kit.list.SetScroll(300, true);
        kit.Stroke({{150, 0}, {150 + way, 0}});
        CHECK(kit.Rest() == doctest::Approx(rest));
    }
}

TEST_CASE("a list that is locked under the finger is still let go, and one that is unlocked there stays") {
    Carousel kit("");
    for (const bool locked : {false, true}) {
        kit.list.IsLock = locked;
        kit.Send(TouchPhase::Began, {300, 0});
        // The lock changes between press and move. Neither order may scroll the list, and the
        // release must reach it in both.
        kit.list.IsLock = !locked;
        kit.Send(TouchPhase::Moved, {100, 0});
        kit.Send(TouchPhase::Ended, {100, 0});
        CHECK(!kit.list.IsPressed());
        CHECK(kit.Rest() == 0);
    }
}

TEST_CASE("an elastic list of pages comes back to its first page from any overshoot") {
    for (const float way : {45.f, 200.f}) {
        Carousel kit(R"(ListAlgorithm="spring" DragAlgorithm="page" DragMomentumAmount="0")");
        kit.Stroke({{100, 0}, {100 + way, 0}});
        kit.screen.Advance(3);
        CHECK(kit.Rest() == 0);
    }
}

TEST_CASE("list and scroll bar follow each other") {
    Carousel kit(R"(ShowScrollBars="always")");
    kit.list.SetCenterIndex(5, true);
    CHECK(kit.list.IsMoving());
    // The middle of item 5 is at 550, less half the view: 550 - 175 = 375.
    CHECK(kit.Rest() == 375);
    // The thumb is 0.2 * 500 = 100 long, which leaves it 400 to travel.
    CHECK(kit.X("Bar/Thumb") == doctest::Approx(400 * 375 / 650.f).epsilon(0.001));

    // The thumb's left edge goes to 150 - 50 = 100, a quarter of its travel.
    kit.Stroke({{150, -200}});  // on the track: the thumb's middle goes there
    CHECK(kit.Rest() == doctest::Approx(650 * 0.25f));
    // The thumb now covers 100 to 200. It is gripped at 120 and moves by 100, so its edge comes to
    // 200, half of its travel.
    kit.Stroke({{120, -200}, {220, -200}});  // on the thumb: it keeps its grip
    CHECK(kit.Rest() == doctest::Approx(650 * 0.5f));
    CHECK(!kit.list.IsScrollBarPress());
}
