/*
 * Sends touches and keys through the camera to widgets on a panel, and checks the events, colours
 * and places that result. Witness components write what they are told into one shared string,
 * which the tests compare whole, so the order of events counts as much as their number. Later
 * tests cover buttons, tweens, check boxes, dragging and the switch built from the last two. Touch
 * switches on UICamera and Input are static, so a test that changes them sets them back.
 */
#include "widgets/glint/input/UICamera.h"
#include "orrery/scene/Register.h"
#include "tests/widgets/glint/Toolkit.h"
#include "widgets/glint/TweenColor.h"
#include "widgets/glint/UIRoot.h"
#include "widgets/glint/input/UIButton.h"
#include "widgets/glint/input/UISwitch.h"

using doctest::Approx;
using enum TouchPhase;

namespace {

std::string heard;

struct Witness : Component, UIEventReceiver {
    // A new witness empties the log, so each Toolkit with witnesses in its layout starts from
    // nothing heard.
    Witness() { heard.clear(); }
    void Note(const std::string& event) { heard += Object().name + ":" + event + " "; }
    void OnPress(bool pressed) override { Note(pressed ? "down" : "up"); }
    void OnClick() override { Note("click"); }
    void OnDrag(Vec2 pixels) override { Note("drag" + std::to_string(std::lround(pixels.x))); }
    void OnDrop(GameObject& dragged) override { Note("drop" + dragged.name); }
    void OnKey(Key key) override { Note(LabelOf(key)); }
    void OnButton(GameObject& button) { Note(button.name); }
    void OnActivate(int flag) { Note(std::to_string(flag)); }
};

// Layouts and widgets call these two by name, as functionName="OnButton" does, so they must be
// registered; the overrides above need no name.
const Register<Witness> witness{"Witness", {{"OnButton", &Witness::OnButton}, {"OnActivate", &Witness::OnActivate}}};

// A covers x -50 to 50 and B 40 to 140. They overlap from 40 to 50, where B is nearer because of
// its z of -1.
constexpr const char* twoBoxes = R"(<BoxCollider name="A" class="Witness" size="100 100"/>
                                    <BoxCollider name="B" class="Witness" size="100 100" x="90" z="-1"/>)";

}

TEST_CASE("a touch clicks, drags or drops") {
    const struct {
        // Stroke also sends the first place as a move. 30 units are still a click, 50 are a drag,
        // and the first drag event carries the whole way from the press. At 55 the finger is over
        // B alone, so B gets the drop. A touch that began on nothing stays without events, even
        // when it moves onto A.
        std::vector<Vec2> places;
        const char* events;
    } cases[] = {
        {{{-30, 0}, {0, 0}}, "A:down A:up A:click "},
        {{{45, 0}}, "B:down B:up B:click "},             // the nearer of two
        {{{-45, 0}, {-70, 0}}, "A:down A:up A:click "},  // slipped off, but not far
        {{{0, 0}, {30, 0}, {50, 0}, {55, 0}}, "A:down A:drag50 A:drag5 A:up B:dropA "},
        {{{0, 200}, {0, 0}}, ""},
    };
    for (const auto& one : cases) {
        Toolkit kit(twoBoxes);
        kit.Stroke(one.places);
        CHECK(heard == one.events);
    }
}

TEST_CASE("what is clipped away, hidden or switched off gets no touch, but what was held is let go") {
    Toolkit kit(twoBoxes, R"(clipping="hard" clipRange="0 0 120 100" z="5")");
    // The clip range ends at x 60, so 70 is on B but cut away.
    kit.Stroke({{70, 0}});
    CHECK(!kit.panel.isHit);
    CHECK(kit.panel.Object().GetTransform().LocalPosition().z == 5);
    UICamera::EnableProcessTouch = false;
    kit.Stroke({{0, 0}});
    UICamera::EnableProcessTouch = true;
    CHECK(heard == "");

    // With B hidden, the touch at 45 falls through to A. Switching A off while it is held gives it
    // the release but no click, and the release must not switch it on again.
    kit.Object("B").Hide();
    kit.Send(Began, {45, 0});
    kit.Object("A").SetActive(false);
    kit.Send(Ended, {45, 0});
    CHECK(heard == "A:down A:up ");
    CHECK(!kit.Object("A").IsActive());
}

TEST_CASE("a press whose end was missed is let go by the next touch") {
    Toolkit kit(twoBoxes);
    kit.Send(Began, {});
    // The end of the touch is dropped here, so A remains pressed until the next touch begins. It
    // then hears "up" without "click", before B hears anything.
    UICamera::EnableProcessTouch = false;
    kit.Send(Ended, {});
    UICamera::EnableProcessTouch = true;
    kit.Stroke({{90, 0}});
    CHECK(heard == "A:down A:up B:down B:up B:click ");
}

TEST_CASE("two fingers, keys for the selection, and a press by script") {
    const ScreenOfSize size(568, 320);
    Toolkit kit(twoBoxes);
    Input::multiTouchEnabled = true;
    for (const bool allowed : {true, false}) {
        UICamera::EventHandler()->allowMultiTouch = allowed;
        // Finger 1 comes first on B, then finger 0 on A. Without multi-touch finger 1 is ignored,
        // although it was the earlier one.
        for (const TouchPhase phase : {Began, Ended}) kit.Send(phase, {90, 0}, 1), kit.Send(phase, {0, 0}, 0);
        CHECK(std::exchange(heard, "") ==
              (allowed ? "B:down A:down B:up B:click A:up A:click " : "A:down A:up A:click "));
    }
    Input::multiTouchEnabled = false;

    // A was touched last and is therefore the selected object. Left reaches it as a key, while
    // Return acts as a press and a click.
    for (const Key key : {Key::Left, Key::Return}) Input::SendKey({key}), Input::SendKey({key, false});
    Frames(1);
    CHECK(std::exchange(heard, "") == "A:Left A:down A:up A:click ");

    // B is held for two frames, so the release and the click are heard only in the frames after
    // that, and B becomes the selection.
    UICamera::SetCustomInput(kit.Object("B"), 2);
    Frames(2);
    CHECK(heard == "B:down ");
    Frames(2);
    CHECK(heard == "B:down B:up B:click ");
    CHECK(UICamera::SelectedObject() == Ref(kit.Object("B")));
}

TEST_CASE("a button darkens while it is held, calls its method, and can be greyed out") {
    Toolkit kit(R"(<UIButton name="Pause" class="UIButtonMessage" size="50 50" target="../Game" functionName="OnButton"
                             disabledColor="#0000FF"><UISprite width="40" height="40"/></UIButton>
                   <Witness name="Game"/>
                   <UIButtonCode name="Code" center="0.5 0" size="2 1" x="10" y="220" scaleX="100" scaleY="50"/>)");
    kit.Send(Began, {});
    // Each call of Seen runs a frame, so the two checks see the tint at different moments: 191
    // first, then 128.
    CHECK(kit.Seen({}) == About{{191, 191, 191}});
    CHECK(kit.Seen({}) == About{{128, 128, 128}});
    kit.Send(Ended, {});
    CHECK(heard == "Game:Pause ");
    kit.At<UIButton>("Pause").SetInteractable(false);
    kit.Stroke({{}});
    CHECK(heard == "Game:Pause ");
    CHECK(kit.Seen({}) == blue);
    // The centre is 10 + 0.5 * 100 = 60 and the size 200 x 50, so the box begins at 60 - 100 = -40
    // and 220 - 25 = 195.
    CHECK(kit.At<UIButtonCode>("Code").Rect() == Box{-40, 195, 200, 50});
}

TEST_CASE("tweens") {
    Toolkit kit(R"(<UISprite name="A" color="#000000"/>)");
    const auto course = [&](int frames) {
        std::vector<long> tenths;
        while (frames-- > 0) Frames(1), tenths.push_back(std::lround(kit.At("A").GetColor().r * 10));
        return tenths;
    };
    TweenColor& tween = TweenColor::Begin(kit.Object("A"), 0.25f, {});
    // At the end the tween turns back: a frame covers 0.1 / 0.25 = 0.4 of the way, so it shows
    // 0.4, 0.8 and 1, then 0.6, 0.2 and 0.
    tween.onFinished = [](UITweener& finished) { finished.Play(false); };
    CHECK(course(7) == std::vector<long>{4, 8, 10, 6, 2, 0, 0});
    CHECK(!tween.IsEnabled());

    // Begin takes up the tween the object already has, so this delay holds for the next run and
    // the reference stays valid. The first frame falls within the delay; later 1.2 is mirrored at
    // 1 to 0.8.
    tween.delay = 0.15f;
    TweenColor::Begin(kit.Object("A"), 0.25f, {}).style = UITweener::Style::PingPong;
    CHECK(course(7) == std::vector<long>{0, 4, 8, 8, 4, 0, 4});

    using enum UITweener::Method;
    // Values at a quarter of the way. EaseIn gives 1 - sin(67.5°) = 0.0761, and its steeper form
    // is the square of that, 0.0058.
    const std::tuple<UITweener::Method, bool, float> curves[] = {
        {EaseIn, false, 0.0761f},   {EaseIn, true, 0.0058f},     {EaseOut, false, 0.3827f},
        {EaseOut, true, 0.6189f},   {EaseInOut, false, 0.0908f}, {EaseInOut, true, 0.0165f},
        {BounceIn, false, 0.4730f}, {BounceOut, false, 0.0273f}};
    for (const auto& [method, steeper, atQuarter] : curves) {
        tween.method = method;
        tween.steeperCurves = steeper;
        tween.Sample(0.25f, false);
        CHECK(kit.At("A").GetColor().r == Approx(atQuarter).epsilon(0.0002));
    }
    // Without a duration the final colour is set at once and nothing is left running.
    CHECK(!TweenColor::Begin(kit.Object("A"), 0, {0, 1, 0}).IsEnabled());
    CHECK(kit.At("A").GetColor() == Color{0, 1, 0});
}

TEST_CASE("of radio boxes one is on, and each tells whether the player did it") {
    Toolkit kit(R"(<UICheckbox name="A" class="UICheckboxControlledObject" option="yes" target="../Page"
                               eventReceiver="../Game" checkSprite="Mark" checkAnimation="Mark"
                               uncheckEnables="../Page">
                     <UISprite name="Mark"><clip name="in"><track field="x" keys="0:0 0.2:30"/></clip></UISprite>
                   </UICheckbox>
                   <UICheckbox name="B" class="BoxCollider" size="50 50" option="yes" startsChecked="no"
                               eventReceiver="../Game"/>
                   <UISprite name="Page"/><Witness name="Game"/>)");
    // One box of the group has to stay on, so this is ignored: the page is still active and the
    // mark still at 30. The log holds only the two states told at the start.
    kit.At<UICheckbox>("A").SetChecked(false);
    Frames(2);
    CHECK(std::exchange(heard, "") == "Game:3 Game:2 ");
    CHECK((kit.Object("Page").IsActive() && !kit.At("Page").IsEnabled() && kit.X("A/Mark") == 30));

    // The first stroke turns B on and thereby A off; the second finds B on already and changes
    // nothing. 1 means turned on by the player, 3 turned on otherwise, 2 turned off.
    kit.Stroke({{}});
    kit.Stroke({{}});
    CHECK(std::exchange(heard, "") == "Game:2 Game:1 ");
    CHECK((!kit.Object("Page").IsActive() && kit.X("A/Mark") == 0 && kit.At("A/Mark").Alpha() == 0));
    kit.At<UICheckbox>("A").SetChecked(true);
    CHECK(heard == "Game:2 Game:3 ");
}

TEST_CASE("a check sprite that does not fade is seen, although its box began unchecked") {
    Toolkit kit(R"(<UICheckbox class="BoxCollider" size="50 50" startsChecked="no" time="0" checkSprite="Mark">
                     <UISprite name="Mark" width="20" height="20"/></UICheckbox>)");
    for (const Color32 seen : {black, white, black}) {
        CHECK(kit.Seen({}) == seen);
        kit.Stroke({{}});
    }
}

TEST_CASE("a dragged object stays under the finger beyond its dead zone, and within its bounds") {
    const ScreenOfSize size(2272, 1280);
    Toolkit kit(R"(<UISprite name="Track" pivot="left" x="-100" width="200" height="20"/>
                   <UIDragAndDrop name="Knob" Bounds="../Track" UseY="no" DragHoldDistance="30" scale="40">
                     <BoxCollider class="UIDragAndDropContents"/></UIDragAndDrop>)");
    kit.screen.At<UIRoot>("Root").maximumHeight = 2000;
    kit.Send(Began, {});
    // The dead zone of 30 is taken off the way: 34 moves the knob by 4. The track ends at 100 and
    // the knob is 40 wide, so its centre stops at 80.
    for (const auto& [finger, knob] : {std::pair{25.f, 0.f}, {34, 4}, {44, 14}, {300, 80}}) {
        kit.Send(Moved, {finger, 0});
        CHECK(kit.X("Knob") == knob);
    }
    kit.Send(Ended, {});
    // A positive angle turns clockwise. The form with three arguments fits a cosine of 0 and a
    // sine of 1, and turns the other way.
    CHECK((UIDragAndDrop::VectorRotation2D({2, 1}, pi / 2) - Vec2{1, -2}).Length() < 1e-5f);
    CHECK(UIDragAndDrop::VectorRotation2D({2, 1}, 0, 1) == Vec2{-1, 2});
}

TEST_CASE("a switch turns by a tap or a long drag, and glides back from a short one") {
    Toolkit kit(R"(<node name="S" class="UISwitch">
                     <UICheckbox name="Box" bind="Chk" startsChecked="no">
                       <UISprite name="Track" width="240"/></UICheckbox>
                     <UIDragAndDrop name="Knob" bind="Button" class="BoxCollider" Bounds="../Box/Track"
                                    UseY="no" scale="40">
                       <UISprite name="Face"/></UIDragAndDrop></node>)");
    // The strokes build on each other. The knob's centre runs from -100 to 100: 80 units are too
    // short and it returns, 120 carry it over, and the tap at 100 needs the knob where the second
    // stroke left it.
    const struct {
        std::vector<Vec2> places;
        float end;
    } strokes[] = {{{{-100, 0}, {-20, 0}}, -100}, {{{-100, 0}, {20, 0}}, 100}, {{{100, 0}}, -100}};
    for (const auto& stroke : strokes) {
        Frames(2);
        kit.Stroke(stroke.places);
        Frames(1);
        CHECK(kit.X("S/Knob") == stroke.end);
        CHECK(kit.At<UICheckbox>("S/Box").IsChecked() == (stroke.end > 0));
    }
    kit.At<UISwitch>("S").SetInteractable(false);
    kit.Stroke({{-100, 0}});
    CHECK(!kit.At<UICheckbox>("S/Box").IsChecked());
    // 0.390625 is 100 / 256, which a float holds exactly, so == will do.
    CHECK(kit.At("S/Knob/Face").GetColor().r == 0.390625f);
}
