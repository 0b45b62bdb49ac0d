#include "tests/support/Screenful.h"

#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/controls/InputField.h"
#include "orrery/canvas/controls/Slider.h"
#include "orrery/canvas/controls/Toggle.h"
#include "orrery/stage/Input.h"

#include <doctest/doctest.h>

using namespace orrery;

TEST_CASE("a click reaches the foremost control that is seen and may be used") {
    Screenful screen(R"(<layout>
      <canvas name="Lock" depth="5" blocks="yes" active="no"/>
      <use kit="Button" name="Below" width="200"/>
      <group name="Cover"><use kit="Button" name="Above" width="100"/></group>
      <group name="Window" y="100" width="50" height="48" clip="yes"><use kit="Button" name="Cut" width="200"/></group>
      </layout>)");
    std::string clicks;
    for (const Ref<Button>& button : screen.root->GetAllBelow<Button>())
        button->Clicked.Add([&clicks, button] { clicks += button->Object().name; });
    const auto clicked = [&](Vec2 place) {
        clicks.clear();
        screen.TapAt(place);
        return clicks;
    };

    CHECK(clicked({50, 20}) == "Above");
    CHECK(clicked({150, 20}) == "Below");
    CHECK(clicked({20, 120}) == "Cut");
    CHECK(clicked({150, 120}) == "");
    screen.At<Button>("Cover/Above").interactable = false;
    CHECK(clicked({50, 20}) == "");
    screen.root->Find("Cover")->Hide();
    Time::UseSteps(1);  // a frame that hangs, after which nobody has seen yet what has come up
    screen.Frames();
    Time::UseSteps(Pilot::frameSeconds);
    CHECK(clicked({50, 20}) == "");  // the second half of a double click, which was not meant for it
    screen.Advance(Events::doubleClickSeconds);
    CHECK(clicked({50, 20}) == "Below");
    CHECK(clicked({50, 20}) == "Below");

    SUBCASE("letting go elsewhere is no click") {
        clicks.clear();
        screen.Drag("Below", {0, 200});
        CHECK(clicks == "");
    }
    SUBCASE("the keys reach what the pointer does, and no more") {
        screen.TapAt({500, 500});
        clicks.clear();
        screen.Press(Key::Tab);
        screen.Press(Key::Return);
        CHECK(clicks == "Below");
        screen.root->Find("Lock")->SetActive(true);
        screen.Press(Key::Return);
        screen.TapAt({150, 20});
        CHECK(clicks == "Below");
    }
}

TEST_CASE("what the wheel brings under the mouse can be clicked at once") {
    for (const bool turns : {false, true}) {
        Screenful screen(R"(<layout><use kit="Button" name="Next" width="100"/>
          <use kit="Button" name="First" width="100"/></layout>)");
        bool isNextHit = false;
        screen.At<Button>("First").Clicked.Add([&] { screen.root->Find("First")->Hide(); });
        screen.At<Button>("Next").Clicked.Add([&] { isNextHit = true; });
        screen.Advance(Events::doubleClickSeconds);  // since the last one
        screen.TapAt({50, 20});
        if (turns) screen.Wheel("Next", -1);
        screen.TapAt({50, 20});
        CHECK(isNextHit == turns);
    }
}

TEST_CASE("in a group the toggle that goes off reports first, and one stays on") {
    Screenful screen(R"(<layout><use kit="TabBar" name="Tabs" width="400">
      <use kit="Tab" name="A" on="yes"/><use kit="Tab" name="B"/></use></layout>)");
    std::string reports;
    for (const Ref<Toggle>& tab : screen.root->GetAllBelow<Toggle>())
        tab->ValueChanged.Add([&reports, tab](bool on) { reports += tab->Object().name + (on ? "+" : "-"); });
    screen.Tap("B");
    screen.Tap("B");
    CHECK(reports == "A-B+");
    screen.At<Toggle>("Tabs/A").SetOn(true);
    CHECK(reports == "A-B+B-A+");

    screen.root->Find("Tabs/B")->Copy(*screen.root->Find("Tabs")).Get<Toggle>()->SetOn(true);
    CHECK(reports == "A-B+B-A+A-");  // the copy of one that is awake joins the group too
}

TEST_CASE("a slider follows the pointer in its steps") {
    Screenful screen("<layout><use kit='Slider' name='Volume' width='200' to='4' whole='yes'/></layout>");
    screen.TapAt({140, 18});
    CHECK(screen.At<Slider>("Volume").Value() == 3);
    screen.Drag("Volume/Knob", {-900, 0});
    CHECK(screen.At<Slider>("Volume").Value() == 0);
}

TEST_CASE("the player types into a field") {
    std::string ended;  // outlives the field, which ends its edit as it goes
    Screenful screen("<layout><use kit='Field' name='Name' width='300' limit='6' hint='Nickname'/></layout>");
    InputField& field = screen.At<InputField>("Name");
    field.EndEdit.Add([&](const std::string& text) { ended = text; });
    field.Validate = [](const std::string&, int, char32_t character) { return character == '!' ? 0 : character; };
    CHECK(screen.TextOf("Name") == "Nickname");
    screen.Tap("Name");

    SUBCASE("the limit counts 16-bit units, and refused characters take none") {
        screen.Type("a!歌😀b😀");
        CHECK(field.GetText() == "a歌😀b");
        screen.Press(Key::Left);
        screen.Press(Key::Backspace);
        screen.Type("é");
        screen.Press(Key::Return);
        CHECK(ended == "a歌éb");
        CHECK_FALSE(Input::IsTyping());
    }
    SUBCASE("what is marked is replaced, cut and pasted") {
        screen.Type("abc");
        screen.Press(Key::Left, true);
        screen.Shortcut('x');
        screen.Press(Key::Home);
        screen.Shortcut('v');
        CHECK(field.GetText() == "cab");
        screen.Shortcut('a');
        screen.Type("z");
        CHECK(field.GetText() == "z");
    }
    SUBCASE("an input method's draft is shown, but is not the text, and keeps Enter for itself") {
        Input::SendComposition({"うた", 2});
        screen.Frames();
        CHECK(screen.TextOf("Name") == "うた");
        CHECK(field.GetText() == "");
        Input::SendComposition({});
        Input::SendText("歌");
        screen.Press(Key::Return);
        CHECK(field.GetText() == "歌");
        CHECK(field.IsFocused());
    }
    SUBCASE("a field that was clicked while it was off, or chosen while it slept, takes keys afterwards") {
        screen.TapAt({500, 500});
        field.interactable = false;
        screen.TapAt({100, 20});
        field.interactable = true;
        screen.Tap("Name");
        screen.Type("a");
        field.Object().SetActive(false);
        field.Focus();
        field.Object().SetActive(true);
        screen.Frames();
        screen.Type("b");
        CHECK(field.GetText() == "ab");
    }
    SUBCASE("without a limit, a pasted book still ends") {
        field.characterLimit = 0;
        Input::SetClipboard(std::string(1'000'000, 'a'));
        screen.Shortcut('v');
        CHECK(field.GetText().size() == 1000);
    }
    SUBCASE("a password is neither shown nor copied") {
        field.secret = true;
        Input::SetClipboard("before");
        screen.Type("key");
        screen.Shortcut('a');
        screen.Shortcut('c');
        CHECK(screen.TextOf("Name") == "●●●");
        CHECK(Input::Clipboard() == "before");
    }
}
