#include "orrery/canvas/ScreenKeys.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/controls/InputField.h"
#include "orrery/canvas/controls/ScrollRect.h"
#include "tests/support/Screenful.h"

#include <doctest/doctest.h>

using namespace orrery;

namespace {

/// Notes the names of the buttons that are pressed.
struct Keyed : Screenful {
    explicit Keyed(const std::string& xml) : Screenful("<layout with='group'>" + xml + "</layout>") {
        for (const Ref<Button>& button : root->GetAllBelow<Button>())
            button->Clicked.Add([this, button] { pressed += button->Object().name + " "; });
        Advance(Events::doubleClickSeconds);  // since the last test has pressed Enter
    }

    void PressAll(std::initializer_list<Key> keys) {
        for (const Key key : keys) Press(key);
    }

    std::string pressed;
};

}

TEST_CASE("Enter presses the one main button, and never one that pays or lies under a lock") {
    const std::pair<const char*, const char*> cases[] = {
        {"<use kit='Button' name='A' width='99' look='second'/><use kit='Button' name='B' x='200' width='99'/>", "B "},
        {"<use kit='Button' name='A' width='99' look='gold'/>", ""},
        {"<use kit='Button' name='A' width='99'><in path='Face' skin='button-danger'/></use>", ""},
        {"<use kit='Button' name='A' width='99'/><use kit='Button' name='B' x='200' width='99'/>", ""},
        {"<use kit='Button' name='A' width='99'/><group blocks='yes'/>", ""},
        {"<use kit='Button' name='A' width='99' interactable='no'/>", ""},
        {"<button name='A' width='99' height='40' main='yes' focus='no'/>", "A "},
    };
    for (const auto& [xml, pressed] : cases) {
        CAPTURE(std::string(xml));
        Keyed screen(xml);
        screen.PressAll({Key::Space, Key::Return});
        CHECK(screen.pressed == pressed);
    }
}

TEST_CASE("the second half of a double Enter is not meant for another button, a later Enter is") {
    for (const bool hasFocus : {true, false}) {
        CAPTURE(hasFocus);
        Keyed screen(R"(<button name='First' main='yes' width='100' height='40'/>
            <button name='Next' main='yes' x='300' width='100' height='40' interactable='no' focus='no'/>)");
        Button &first = screen.At<Button>("First"), &next = screen.At<Button>("Next");
        first.Clicked.Add([&] {
            first.interactable = false;
            next.interactable = true;
        });
        if (hasFocus) screen.Press(Key::Tab);
        screen.PressAll({Key::Return, Key::Return});
        CHECK(screen.pressed == "First ");
        screen.Advance(Events::doubleClickSeconds);
        screen.Press(Key::Return);
        CHECK(screen.pressed == "First Next ");
    }
}

TEST_CASE("arrows go on from the main button to what lies in line, and Enter and Space press it") {
    using enum Key;
    const std::pair<std::vector<Key>, const char*> cases[] = {
        {{Down, Space, Left, Return, Up, Space}, "Main Left Aside "},  // nothing lies below
        {{Left, Space, Right, Return}, "Left Main "},
    };
    for (const auto& [keys, pressed] : cases) {
        Keyed screen(R"(<button name='Main' main='yes' x='300' y='300' width='100' height='40'/>
            <button name='Left' x='20' y='300' width='100' height='40'/>
            <button name='Aside' x='180' y='200' width='100' height='40'/>
            <button name='Mouse' x='300' y='400' width='100' height='40' focus='no'/>)");
        for (const Key key : keys) screen.Press(key);
        CHECK(screen.pressed == pressed);
    }
}

TEST_CASE("a list is entered first and follows the focus, and a text without controls is turned by pages") {
    std::string rows;
    for (int row = 0; row < 20; ++row) rows += "<button name='R" + std::to_string(row) + "' height='50'/>";
    Keyed screen("<button name='Help' x='210' width='40' height='40'/>"
                 "<scroll name='List' width='200' height='200'><column height='fit'>" +
                 rows + "</column></scroll><button name='Below' y='210' width='200' height='40'/>");
    screen.Press(Key::Tab);
    for (int i = 0; i < 11; ++i) screen.Press(Key::Down);
    screen.Advance(1);
    screen.Press(Key::Return);
    CHECK(screen.pressed == "R11 ");
    CHECK(screen.At("List").Contains(Rect::Of(*screen.Find("R11")).WorldBounds().Min() + Vec2{1, 1}));

    const float before = screen.At<ScrollRect>("List").Offset().y;
    screen.Press(Key::PageUp);
    screen.Advance(1);
    CHECK(screen.At<ScrollRect>("List").Offset().y == doctest::Approx(before - 170).epsilon(0.01));
}

TEST_CASE("copies in a list are one stop for Tab, which comes back to where it was") {
    Keyed screen(R"(<button name='Above' width='200' height='40'/>
        <scroll name='List' y='50' width='200' height='200'><column name='Rows' height='fit'>
            <button name='Row' height='50' template='yes'/></column></scroll>
        <button name='Below' y='260' width='200' height='40'/>)");
    for (int row = 0; row < 20; ++row) {
        Button& copy = *screen.At("List/Rows/Row").Object().Copy(screen.At("List/Rows").Object()).Get<Button>();
        copy.Clicked.Add([&screen, row] { screen.pressed += std::to_string(row) + " "; });
    }
    screen.Frames();
    screen.PressAll({Key::Tab, Key::Down, Key::Down, Key::Return, Key::Tab, Key::Return});
    CHECK(screen.pressed == "2 Below ");
    screen.Press(Key::Tab, true);
    screen.Press(Key::Return);
    screen.Press(Key::Tab, true);
    screen.Press(Key::Return);
    CHECK(screen.pressed == "2 Below 2 Above ");
}

TEST_CASE("the focus goes on from its place when its control is used up and when a popup has closed") {
    Keyed screen(R"(<button name='A' width='90' height='40'/><button name='B' x='100' width='90' height='40'/>
        <button name='C' x='200' width='90' height='40'/><button name='D' x='300' width='90' height='40'/>
        <group name='Popup' blocks='yes' active='no'><button name='Ok' width='90' height='40'/></group>)");
    Button& b = screen.At<Button>("B");
    GameObject &c = screen.At("C").Object(), &popup = screen.At("Popup").Object();
    b.Clicked.Add([&] { b.interactable = false; });
    screen.At<Button>("D").Clicked.Add([&] { popup.SetActive(true); });
    screen.At<Button>("Popup/Ok").Clicked.Add([&] { popup.SetActive(false); });
    const auto pressNow = [&] {
        screen.pressed.clear();
        screen.Advance(Events::doubleClickSeconds);
        screen.Press(Key::Return);
        return screen.pressed;
    };

    SUBCASE("by keys") { screen.PressAll({Key::Tab, Key::Right, Key::Return}); }
    SUBCASE("by the pointer") { screen.Tap("B"); }
    screen.Press(Key::Tab);
    CHECK(pressNow() == "C ");
    c.SetActive(false);
    CHECK(pressNow() == "D ");
    const auto closePopup = [&] {
        screen.Press(Key::Tab);
        CHECK(pressNow() == "Ok ");
    };
    closePopup();
    CHECK(pressNow() == "D ");
    closePopup();

    screen.Press(Key::Left);
    screen.Advance(Events::doubleClickSeconds);
    for (const Key key : {Key::Right, Key::Return}) Input::SendKey({.key = key});  // while a frame hangs
    screen.Frames();
    closePopup();
    CHECK(pressNow() == "D ");
}

TEST_CASE("who has left a form goes on by keys, unless the pointer has led into it") {
    for (const auto& [isByKey, pressed] : {std::pair{true, "Edit Edit "}, {false, "Edit "}}) {
        CAPTURE(isByKey);
        Keyed screen(R"(<button name='Top' width='90' height='40'/><button name='Edit' x='100' width='90' height='40'/>
            <group name='Form' blocks='yes' active='no'><use kit='Field' name='Name' width='300'/></group>)");
        GameObject& form = screen.At("Form").Object();
        screen.At<Button>("Edit").Clicked.Add([&] {
            form.SetActive(true);
            screen.At<InputField>("Form/Name").Focus();
        });
        if (isByKey) screen.PressAll({Key::Tab, Key::Right, Key::Return});
        else screen.Tap("Edit");
        screen.Type("new");
        form.SetActive(false);
        screen.Advance(Events::doubleClickSeconds);
        screen.Press(Key::Return);
        CHECK(screen.pressed == pressed);
    }
}

TEST_CASE("where a choice leads on to another, the focus begins with the first entry there, but not in another scene") {
    const auto list = [](const std::string& name, const std::string& active) {
        return "<scroll name='" + name + "' y='50' width='400' height='60' active='" + active +
               "'><row name='Row' height='50'><button name='Choice' width='90' template='yes'/></row></scroll>";
    };
    for (const auto& [next, pressed] : {std::pair{"Grounds", "Faces3 Grounds1 "}, {"Canvas/Songs", "Faces3 "}}) {
        CAPTURE(std::string(next));
        Keyed screen("<button name='Back' width='90' height='40'/>" + list("Faces", "yes") + list("Grounds", "no") +
                     "<canvas name='Canvas' depth='1'>" + list("Songs", "no") + "</canvas>");
        const auto fill = [&](const std::string& page) {
            GameObject& row = *screen.root->Find(page + "/Row");
            for (const char number : {'1', '2', '3', '4'})
                row.Child(0).Copy(row).Get<Button>()->Clicked.Add([&screen, &next, page, number] {
                    screen.pressed += page + number + " ";
                    screen.root->Find(page)->SetActive(false);
                    screen.root->Find(next)->SetActive(true);
                });
        };
        fill("Faces");
        fill(next);
        screen.Frames();
        screen.PressAll({Key::Tab, Key::Right, Key::Right, Key::Return});
        screen.Advance(Events::doubleClickSeconds);
        screen.Press(Key::Return);
        CHECK(screen.pressed == pressed);
    }
}

TEST_CASE("Enter in a field goes on to the next empty one, and from the last to the main button") {
    Keyed screen(R"(<use kit='Field' name='Name' width='300'/><use kit='Field' name='Word' y='60' width='300'/>
        <use kit='Button' name='Ok' y='200' width='99'/>)");
    screen.Tap("Name");
    screen.PressAll({Key::Space, Key::Return});
    screen.Type("secret");
    CHECK(screen.At<InputField>("Word").GetText() == "secret");
    CHECK(screen.pressed == "");
    screen.Press(Key::Return);
    CHECK(screen.pressed == "Ok ");
}

TEST_CASE("a screen has its own keys until something covers it or the player tabs to a control") {
    Keyed screen(R"(<group name='Screen' with='ScreenKeys'><button name='A' main='yes' width='99' height='40'/></group>
        <group name='Lock' blocks='yes' active='no'/>)");
    screen.At<ScreenKeys>("Screen").OnKey = [&](const KeyEvent& event) {
        return event.key == Key::Return && !screen.pressed.append("own ").empty();
    };
    screen.Press(Key::Return);
    screen.root->Find("Lock")->SetActive(true);
    screen.Press(Key::Return);
    screen.root->Find("Lock")->SetActive(false);
    screen.PressAll({Key::Tab, Key::Return});
    CHECK(screen.pressed == "own A ");
}

TEST_CASE("the pointer's shape tells what is under it") {
    Keyed screen(R"(<use kit='Field' name='Name' width='300'/><use kit='Button' name='Ok' y='200' width='99'/>)");
    screen.Hover("Name");
    CHECK(Screen::GetCursor() == Screen::Cursor::Text);
    screen.Hover("Ok");
    CHECK(Screen::GetCursor() == Screen::Cursor::Hand);
    screen.At<Button>("Ok").interactable = false;
    screen.Frames();
    CHECK(Screen::GetCursor() == Screen::Cursor::Arrow);
    Input::SendMouse({});
}
