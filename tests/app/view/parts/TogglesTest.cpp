/*
 * Builds small layouts from markup and checks how switches, toggles, toggle groups, accordion
 * sections and input placeholders answer to taps, keys and direct calls. The switch cases share
 * one fixture, which keeps a text of the changes it is told of, while the other cases bring a
 * layout of their own. Motions are looked at halfway and again after their end, by advancing the
 * time in chosen steps, so the expected numbers depend on the durations written in the markup.
 */
#include "app/view/parts/Toggles.h"
#include "app/view/parts/ButtonToggle.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "tests/support/Screenful.h"
#include "widgets/canvas/CaretStick.h"
#include "widgets/canvas/UIAccordionElement.h"

#include <doctest/doctest.h>

using namespace Ext;

namespace {

// Each button carries the click for the other state: the one named Off passes yes and turns the
// switch on, the one named On passes no. The knob stands at x 0 when off and at x 100 when on.
struct Switch : Screenful {
    explicit Switch(const std::string& type)
        : Screenful(R"(<layout class=")" + type + R"x(" with="group"
        totalTime="0.4" switchTime="0.2" onString="On" offString="Off" onColor="green" offColor="red">
      <node with="CoroutineTaskManager"/>
      <image bind="background"/>
      <button name="On" bind="onButton onTarget" x="100" width="100" click="OnClick(no)"><text bind="onText"/></button>
      <button name="Off" bind="offButton offTarget" width="100" click="OnClick(yes)"><text bind="offText"/></button>
      <image name="Knob" bind="follower" width="100"/>
    </layout>)x") {
        // The state is set before the listener is attached, so heard starts out empty whatever
        // Setup reports.
        toggle.Setup(false);
        toggle.onValueChanged = [this](bool isOn) { heard += isOn ? "on " : "off "; };
    }

    ButtonToggle& toggle = At<ButtonToggle>("");
    std::string heard;
};

}

TEST_CASE("a switch glides over and tells of it once, at the moment that it is set to") {
    for (const bool atOnce : {false, true}) {
        Switch screen("ButtonToggle");
        screen.toggle.isCallOnChangeEventImmediately = atOnce;
        screen.Tap("Off");
        CHECK(screen.heard == (atOnce ? "on " : ""));
        screen.Advance(0.25f);
        CHECK(screen.TextOf("Off") == "On");
        // After 0.25 s the switchTime of 0.2 is over but the totalTime of 0.4 is not, so the text
        // has changed while the knob still moves. A steady motion would stand at 62.5 here; a
        // place above 75 holds the easing too.
        CHECK((screen.toggle.IsMoving() && screen.PlaceOf("Knob").x > 75 && screen.PlaceOf("Knob").x < 100));
        screen.Advance(0.25f);
        // Now 0.5 s have passed and the glide is over. Both modes end with the same single word,
        // so the immediate one must not tell it again at the end.
        CHECK(screen.heard == "on ");
        CHECK((screen.toggle.IsOn() && screen.TextOf("On") == "On" && screen.PlaceOf("Knob").x == 100));
        CHECK(screen.PlaceOf("Off").x == 0);
    }
}

TEST_CASE("a switch that is set while it glides shows what it is set to, and keeps the focus") {
    Switch screen("ButtonToggle");
    screen.Press(Key::Tab);
    screen.Press(Key::Return);
    screen.Advance(0.1f);
    screen.toggle.Setup(false);
    screen.Advance(1);
    // One "on " and no "off ": Setup takes the switch back without telling the listener.
    CHECK((screen.heard == "on " && !screen.toggle.IsOn() && screen.PlaceOf("Knob").x == 0));
    // There is no second Tab, so this key reaches the switch only if the focus has outlived the
    // Setup.
    screen.Press(Key::Return);
    screen.Advance(1);
    CHECK((screen.toggle.IsOn() && screen.heard == "on on "));
}

TEST_CASE("a switch waits for its owner's consent") {
    Switch gated("ButtonToggle"), asking("RehearsalToggle");
    // Without a glide the new state can be checked right after the click.
    gated.toggle.totalTime = asking.toggle.totalTime = 0;
    Delegate<void()> proceed;
    gated.toggle.onPopupOpenEvent = [&](Delegate<void()> next) { proceed = next; };
    gated.toggle.OnClick(true);
    CHECK_FALSE(gated.toggle.IsOn());
    proceed();
    CHECK((gated.toggle.IsOn() && gated.heard == "on "));

    // The refusal comes first, because a consent would leave the switch on and the other row could
    // prove nothing.
    for (const bool consent : {false, true}) {
        asking.At<RehearsalToggle>("").onValueChangedStart = [&](bool, auto answer) { answer(consent); };
        asking.toggle.OnClick(true);
        CHECK(asking.toggle.IsOn() == consent);
    }
}

TEST_CASE("a toggle that is off is covered or dimmed") {
    Screenful screen(R"(<layout with="group">
      <toggle name="Covered" class="DisableToggle"><image name="Cover" bind="disabledObj" active="no"/></toggle>
      <toggle name="Dimmed" class="DisableToggle" on="yes"><image name="Face"/></toggle>
    </layout>)");
    screen.At<DisableToggle>("Covered").SetOn(false);
    CHECK(screen.Sees("Cover"));
    screen.Tap("Dimmed");
    // This toggle has no disabledObj, so being off shows in its graphic instead, whose red falls
    // to 0.5.
    CHECK(screen.At<Graphic>("Dimmed/Face").color.value.r == 0.5f);
}

TEST_CASE("while the toggle that is on is away, the others leave its group") {
    Screenful screen(R"(<layout with="group ToggleGroup"><ToggleEx name="A" on="yes"/><ToggleEx name="B"/></layout>)");
    screen.At("A").Object().SetActive(false);
    screen.At<Toggle>("B").SetOnWithoutNotify(true);
    // B is on by now, but with the object of A inactive the group must not give B as its active
    // toggle.
    CHECK(screen.At<ToggleGroup>("").ActiveToggle() != screen.At<Toggle>("B"));
}

TEST_CASE("a section of an accordion folds out to its contents and back") {
    for (const std::string tweens : {"yes", "no"}) {
        Screenful screen(R"(<layout with="group"><accordion duration="0.4" tweens=")" + tweens + R"(">
          <column name="Section" class="UIAccordionElement" height="40" minHeight="40">
            <group height="40"/><group bind="childrenObject" height="100"/>
          </column></accordion></layout>)");
        const Rect& section = screen.At("accordion/Section");
        screen.Tap("Section");
        screen.Advance(0.15f);
        // With tweens the height is still between 40 and 140 after 0.15 of 0.4 s; without them it
        // is already 140, the 40 of the head and the 100 of the contents.
        CHECK((section.Height() > 40 && (section.Height() < 140) == (tweens == "yes")));
        screen.Advance(0.4f);
        CHECK(section.Height() == 140);
        screen.Tap("Section");
        screen.Advance(0.5f);
        CHECK(section.Height() == 40);
    }
}

TEST_CASE("a placeholder goes when its field is selected, and comes back only to an empty one") {
    Screenful screen(R"(<layout with="group">
      <use kit="Field" name="Name" with="CaretStick" width="200"/><button name="Beside" y="100" height="40"/>
    </layout>)");
    const GameObject& placeholder = screen.At<InputField>("Name").placeholder->Object();
    // The empty text goes first, since the name typed in the second round stays in the field.
    for (const std::string typed : {"", "Orrin"}) {
        screen.Tap("Name");
        CHECK_FALSE(placeholder.IsActive());
        screen.Type(typed);
        screen.Tap("Beside");
        CHECK(placeholder.IsActive() == typed.empty());
    }
}
