/*
 * Types into the input popup as a player would, then reads its text, its buttons and the answers
 * that its opener hears. The cases with a popup go through one helper, which opens it, puts the
 * cursor in the field and types. The last case needs no popup: it gives InputControl a small table
 * and asks it about single characters.
 */
#include "tests/app/view/Support.h"

#include "app/view/InputControl.h"
#include "app/view/popups/InputPopup.h"
#include "foundation/containers/Storage.h"
#include "tests/support/Engine.h"
#include "world/schema/AppRows.h"

namespace kestrava {

namespace {

InputPopup::Params NameParams() {
    InputPopup::Params params;
    params.btnOkText = "Save";
    params.btnCancelText = "Cancel";
    return params;
}

// The tap has to come before the typing, to give the field the focus. The reference that is
// returned owns nothing, and the cast throws if the popup is of another class.
InputPopup& OpenAndType(Session& game, const InputPopup::Params& params, const std::string& text, Closings& answers) {
    const Ref<Popup> popup = ViewControl::OpenPopup("System/Popup_Input_2Btn", params, answers.Callback());
    game.Tap("Inputs/Input");
    game.Type(text);
    return dynamic_cast<InputPopup&>(*popup);
}

}

TEST_CASE("OK waits for a text, and the field keeps to its limit and its rule") {
    Session game;
    Closings answers;
    InputPopup::Params params = NameParams();
    params.isAutoDisableIfEmpty = true;
    params.defaultInputValues = {{5, "", "Your name"}};
    // Returning 0 drops the character; anything else is what enters the field.
    params.onValidateCallback = {
        [](InputPopup&, const std::string&, int, char32_t typed) { return typed == ' ' ? 0 : typed; }};
    InputPopup& popup = OpenAndType(game, params, "", answers);
    CHECK_FALSE(popup.btnOk.Interactable());
    CHECK_FALSE(game.Sees("Verify"));

    // The space is dropped without counting towards the limit, so "Orrin" fills all five places
    // and "_Vale" finds no room.
    game.Type("Or rin_Vale");
    CHECK(popup.InputString() == "Orrin");
    CHECK(game.TextOf("Counter") == "5 / 5");
    CHECK(popup.btnOk.Interactable());
    popup.SetInputString("");
    CHECK_FALSE(popup.btnOk.Interactable());
    CHECK(popup.InputString(7).empty());
}

TEST_CASE("going back after a refused OK is no OK") {
    Session game;
    Closings answers;
    InputPopup::Params params = NameParams();
    params.tryConfirmCallback = [](InputPopup& popup) {
        popup.SetVerifyString("Too short");
        return false;
    };
    InputPopup& popup = OpenAndType(game, params, "O", answers);
    game.Tap("Foot/Ok");
    CHECK(game.TextOf("Verify") == "Too short");
    CHECK(popup.InputString() == "O");
    popup.OnBack();

    OpenAndType(game, params, "O", answers);
    game.Tap("Foot/Cancel");
    // The refused OK has left no answer: "x" comes from going back, "other!" from Cancel.
    CHECK(answers.heard == "x other! ");
}

TEST_CASE("a popup that is used again calls only the callbacks of this opening") {
    Session game;
    Closings answers;
    std::string heard;
    const auto listening = [&](std::string name) {
        InputPopup::Params params = NameParams();
        // The name is captured by value, since the callback outlives the call that makes it.
        params.updateCallback = {[&, name](InputPopup&, const std::string& text) { heard += name + ":" + text + " "; }};
        params.endEditCallback = {[&, name](InputPopup&, const std::string&) { heard += name + ":end "; }};
        return params;
    };
    InputPopup& popup = OpenAndType(game, listening("first"), "a", answers);
    popup.Close();
    CHECK(&OpenAndType(game, listening("second"), "b", answers) == &popup);
    game.Press(Key::Return);
    // There is no "first:end", so closing a popup in the middle of typing does not count as the
    // end of an edit.
    CHECK(heard == "first:a second:b second:end ");
}

TEST_CASE("characters are valid within the ranges of the table, whose bad rows are skipped") {
    using Ranges = Storage<int16_t, InputCharRangeData>;
    // The rows must be there before InputControl opens. "zz" is no hexadecimal number, so that row
    // is logged and skipped; the other includes both of its ends.
    Ranges::Open({New<InputCharRangeData>(IAsset{1}, "zz", "7F"), New<InputCharRangeData>(IAsset{2}, "AC00", "D7A3")},
                 [](const InputCharRangeData& row) { return row.code; });
    const LogLines log;
    InputControl::Open();
    for (const auto& [character, isValid] : {std::pair{0xABFF, false}, {0xAC00, true}, {0xD7A3, true}, {0xD7A4, false}})
        CHECK(InputControl::IsVaild(character) == isValid);
    CHECK(log.text.find("'zz'") != std::string::npos);
    InputControl::Close();
    Ranges::Close();
}

}
