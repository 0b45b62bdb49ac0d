/*
 * Drives the nickname dialogue as a player would and compares the client's state with what the
 * sample server holds. Renaming opens the flow and gives it the queue that receives its answer.
 * The cases then type, confirm, cancel or shop, and read back popups, balances and logged
 * requests. An answer ends the flow, so an empty queue means that it is still open.
 */
#include "features/player/ChangeNicknameAssist.h"
#include "data/texts/LocaleControl.h"
#include "features/player/UserControl.h"
#include "features/store/StorePopup.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;
using serving::Sample;

namespace {

struct Renaming : Session {
    explicit Renaming(Sample player) : Session({.player = player}) {
        ChangeNicknameAssist::Open(UserControl::Nickname(), results);
        WaitFor("Popup_Input_2Btn");
    }

    InputPopup& Input() { return *WaitFor("Popup_Input_2Btn").Get<InputPopup>(); }
    // Select-all and Backspace come first, so each call replaces the text of the call before it;
    // the table of typed names relies on that.
    void Enter(const std::string& name) {
        Tap("Inputs/Input");
        Shortcut('a');
        Press(Key::Backspace);
        Type(name);
    }
    void Submit(const std::string& name) {
        Enter(name);
        Tap("Popup_Input_2Btn/Ok");
    }

    Answers<bool, std::string> results;
};

}

TEST_CASE("a nickname is checked while it is typed") {
    Renaming game(Sample::Week);
    const struct {
        const char* typed;
        // What the field holds afterwards: the star emoji is dropped, and thirteen kana are cut to
        // twelve. Spaces stay in the text and are reported instead, the wide U+3000 like the plain
        // one.
        const char* kept;
        int fault;
    } cases[] = {
        {"A", "A", 113303001},
        {"A B", "A B", 113303002},
        {"歌\u3000手", "歌\u3000手", 113303002},
        {"Star\U0001F31F\uFE0F", "Star", 0},
        {"あいうえおかきくけこさしす", "あいうえおかきくけこさし", 0},
    };
    for (const auto& [typed, kept, fault] : cases) {
        game.Enter(typed);
        CHECK(game.Input().InputString() == kept);
        CHECK(game.Input().VerifyString() == (fault ? LocaleControl::GetString(fault) : ""));
        CHECK(game.Input().btnOk.Interactable() == (fault == 0));
    }

    game.Enter("A");
    // The button is not interactable here, so its handler is called directly: even a click that
    // gets through must not submit a faulty name.
    game.Input().OnClickObject(*game.Input().btnOk.gameObject);
    CHECK(game.results.IsEmpty());
    game.Tap("Cancel");
    CHECK(game.Await(game.results) == std::tuple{false, "Weekling"});
    CHECK(Session::Server().Requests("Nickname").empty());
}

TEST_CASE("a change costs a changer, or else diamonds, here as on the server") {
    for (const Sample player : {Sample::Rich, Sample::Week}) {
        Renaming game(player);
        const int changers = UserControl::NicknameChanger(), diamonds = UserControl::Diamond();
        // Makes sure that the two players cover both ways to pay, with a changer and without.
        REQUIRE((changers > 0) == (player == Sample::Rich));
        game.Submit("Orrin");
        game.Tap("Popup_Confirm_2Btn/Ok");
        CHECK(game.Await(game.results) == std::tuple{true, "Orrin"});
        CHECK_FALSE(game.Sees("Popup_Input_2Btn"));

        const auto check = [&] {
            CHECK(UserControl::Nickname() == "Orrin");
            // Without a changer the count stays at 0 instead of falling to -1, and 50 diamonds go.
            // With one, the count falls by 1 and the diamonds stay.
            CHECK(UserControl::NicknameChanger() == std::max(changers - 1, 0));
            CHECK(UserControl::Diamond() == diamonds - (changers > 0 ? 0 : 50));
        };
        check();
        // The first check reads the balances after the client's own change. After a fresh fetch
        // the same numbers must come from the server.
        bool isFetched = false;
        UserControl::UpdatePlayerInfo([&](bool updated) { isFetched = updated; });
        game.WaitUntil([&] { return isFetched; });
        check();
    }
}

TEST_CASE("whatever goes wrong, the player is back at an empty field with the old name") {
    Renaming game(Sample::Week);
    SUBCASE("the name is taken") {
        game.Submit("Goldfinch");
        game.WaitFor("Popup_Notice_1Btn");
        game.Frames(1);
        CHECK(game.TextOf("Popup_Notice_1Btn/Message").starts_with("Goldfinch is already taken"));
    }
    SUBCASE("the change is refused after the check") {
        // The refusal is queued for the change request itself, so the name still passes the check
        // and reaches the confirmation.
        Session::Server().Next("Account.changeNickname", {.code = -5001});
        game.Submit("Orrin");
        game.Tap("Popup_Confirm_2Btn/Ok");
    }
    SUBCASE("one diamond is missing") {
        // 0 paid and 49 free diamonds are one short of the price of 50, which must be noticed
        // before a request is sent.
        UserControl::SetPaidDiamond(0);
        UserControl::SetFreeDiamond(49);
        game.Submit("Orrin");
        game.Tap("Popup_Confirm_2Btn/Ok");
        CHECK(Session::Server().Requests("changeNickname").empty());
        game.Tap("Popup_Notice_1Btn/Close");
        game.WaitFor("Popup_Store");
        UserControl::SetFreeDiamond(50);
        game.Tap("Popup_Store/Close");
        CHECK(game.WaitFor("Popup_Input_2Btn/Ok/Face").Get<Image>()->sprite.value.Name() == "button-gold");
    }
    // The shortage case ends with exactly 50 diamonds and has already closed its notice, so it
    // skips this block.
    if (UserControl::Diamond() > 50) {
        game.WaitFor("Popup_Notice_1Btn");
        CHECK_FALSE(game.Sees("Popup_Input_2Btn"));
        game.Tap("Popup_Notice_1Btn/Ok");
    }
    CHECK(game.Input().InputString() == "");
    CHECK(UserControl::Nickname() == "Weekling");
    CHECK(game.results.IsEmpty());
}

TEST_CASE("who buys a name changer on the way pays with that") {
    Renaming game(Sample::Week);
    UserControl::SetPaidDiamond(0);
    UserControl::SetFreeDiamond(49);
    CHECK(game.TextOf("Popup_Input_2Btn/Ok") == "50");
    game.Submit("Orrin");
    game.Tap("Popup_Confirm_2Btn/Ok");
    game.Tap("Popup_Notice_1Btn/Ok");
    dynamic_cast<StorePopup&>(*game.WaitFor("Popup_Store").Get<Popup>()).SetState(4002);
    game.Tap("Product24/Buy");
    game.Tap("Popup_Store_Buy/Ok");
    // Both notices use the same popup, so waiting for each text keeps the second tap from landing
    // on the first notice.
    for (const char* notice : {"=Your purchase", "=Purchase complete"}) {
        game.WaitFor(notice);
        game.Tap("Popup_Notice_1Btn/Ok");
    }
    game.Tap("Popup_Store/Close");
    CHECK(game.TextOf("Popup_Input_2Btn/Ok") == "Use name changer");
}

TEST_CASE("a flow that is opened again takes its popups along") {
    Renaming game(Sample::Week);
    game.Submit("Orrin");
    game.WaitFor("Popup_Confirm_2Btn");
    ChangeNicknameAssist::Open("Weekling", {});
    // The second Open makes the first flow answer false, although its confirmation was still
    // waiting.
    CHECK_FALSE(std::get<bool>(game.Await(game.results)));
    game.Tap("Popup_Input_2Btn/Cancel");
    game.Advance(0.2f);
    // One Cancel closes the second flow's input. A count of 0 then shows that the first flow left
    // neither its input nor its confirmation behind.
    CHECK(Popup::OpenCount() == 0);
}
