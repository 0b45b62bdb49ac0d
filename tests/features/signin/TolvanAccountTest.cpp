/*
 * Covers the maker account from creation to leaving: linking a guest or member to it, signing in
 * elsewhere, renewing tokens, mailing forgotten details and taking the gift. Most tests open
 * TolvanAccountAssist at some state, walk through its forms with the helpers of Signing and await
 * a TolvanAccountResult. Lost answers and outages are queued on the local server beforehand, and
 * its letters supply codes, ids and passwords. Several tests then put back or reload the stored
 * logins, because device and server may disagree about a link after an interruption.
 */
#include "client/NetworkControl.h"
#include "features/services/TutorialControl.h"
#include "features/signin/TolvanAccountAssist.h"
#include "features/signin/account/LeaveAssist.h"
#include "features/signin/account/TolvanAccountInfoUpdateAssist.h"
#include "tests/features/signin/Signing.h"
#include "tools/session/Tour.h"

using namespace kestrava;

TEST_CASE("a guest makes a maker account, and finds the player with it on another device") {
    Signing game;
    Answers<TolvanAccountResult> result;
    TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, true, true, result);
    game.MakeTolvanAccount();
    CHECK(game.Await(result).snsLoginResult.tolvanResult->isCreateAccount);
    CHECK(LoginControl::AccountCode() == "orrin@example.com");

    // Clearing the account makes this device stand for another one, which knows nothing of the
    // player.
    LoginControl::ClearAccount(true);
    TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, false, false, result);
    game.Tap("Foot/Join");
    game.Fill("Popup_Login/Input0", "orrin01");
    // The wrong password brings a notice and leaves the form open, so only the password field is
    // filled again for the second round.
    for (const std::string password : {"wrong-word1", "pass-word1"}) {
        game.Fill("Popup_Login/Input1", password);
        game.Tap("Popup_Login/Ok");
        if (password.starts_with("wrong")) game.Tap("Popup_Notice_1Btn/Ok");
    }
    CHECK(game.Await(result).state == TolvanAccountResult::STATE::SUCCESS);
    game.StartAgain();
    const std::string oldToken = LoginControl::LoginAccessToken();
    // Moves the server's clock on by 8 × 24 × 3,600,000 = 691,200,000 milliseconds, which is eight
    // days.
    Session::Server().SetTime(Session::Server().Time() + 8 * 24 * 3'600'000);  // it has run out
    Answers<SNSLoginResult> resumed;
    TolvanAccountControl::Resume(resumed);
    // The resumed token must be the stored one and differ from the old one. A token that was
    // renewed but not stored would fail at the next start.
    CHECK(game.Await(resumed).Token() == LoginControl::LoginAccessToken());
    CHECK(LoginControl::LoginAccessToken() != oldToken);
}

TEST_CASE("a guest whose game has ended before it heard of the link makes it again, and can leave with an old token") {
    Signing game;
    // A copy of the logins from before the link. Putting it back later gives a device that still
    // believes in a guest while the server already has the link.
    const StoredLogins::Content guest = StoredLogins::Get();
    Answers<TolvanAccountResult> linked;
    const auto open = [&] {
        TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, true, true, linked);
    };
    open();
    game.MakeTolvanAccount();
    game.Await(linked);
    // The two rounds take the two ways back to the same link, first by signing in and then by
    // converting. Each starts again from the guest's stored login.
    for (const bool signsIn : {true, false}) {
        StoredLogins::Change([&](StoredLogins::Content& logins) { logins = guest; });
        open();
        game.Tap(signsIn ? "Foot/Join" : "Convert");
        game.Fill(signsIn ? "Popup_Login/Input0" : "Input0", "orrin01");
        game.Fill(signsIn ? "Popup_Login/Input1" : "Input1", "pass-word1");
        game.Tap(signsIn ? "Popup_Login/Ok" : "Foot/Ok");
        if (!signsIn) {
            game.WaitFor("Popup_Notice_1Btn/Ok");
            StoredLogins::Reload();  // the link outlives a game that is closed over the notice
            CHECK(LoginControl::IsTolvanAccount());
            game.Tap("Popup_Notice_1Btn/Ok");
        }
        CHECK(game.Await(linked).state == TolvanAccountResult::STATE::SUCCESS);
        CHECK(LoginControl::IsTolvanAccount());
    }

    // The first request to leave is refused for its old token. The flow must get over that by
    // itself, since the test only presses OK on what comes up.
    Session::Server().Next("Account.leave", {.code = ResponseCode::TOLVAN_SSO_TOKEN_EXPIRED});
    Answers<bool> left;
    LeaveAssist::Open(false, left);
    game.Fill("Inputs/Input", "Weekling");
    game.Tap("Popup_Leave_Guest/Ok");
    CHECK(game.Agree(left));
    CHECK(LoginControl::FormerKind() == LOGIN_INDEX::TolvanAccount);
}

TEST_CASE("a maker account is made by keys alone") {
    Signing game;
    Answers<TolvanAccountResult> result;
    TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, true, true, result);
    const auto press = [&](std::initializer_list<Key> keys) {
        // Each step ends with Return and the next may begin with it, so the double-click time
        // passes in between to keep the two apart.
        game.Advance(Events::doubleClickSeconds);
        for (const Key key : keys) game.Press(key);
    };
    const auto fill = [&](std::initializer_list<const char*> texts) {
        game.Advance(Events::doubleClickSeconds);
        // Return after a text moves on to the next field, and after the last one it sends the
        // form. Three texts fill id, password and its repetition; the two after them are the
        // address, twice.
        for (const char* text : texts) {
            game.Type(text);
            game.Press(Key::Return);
        }
    };
    press({Key::Return});
    press({Key::Return});
    fill({"orrin01", "pass-word1", "pass-word1"});
    fill({"orrin@example.com", "orrin@example.com"});
    press({Key::Tab, Key::Return});
    // The wheel starts at entry 0, so two steps down end at entry 2 of the years. The single step
    // for the second wheel ends at entry 1.
    press({Key::Down, Key::Down, Key::Return});
    press({Key::Tab, Key::Return});
    press({Key::Down, Key::Return});
    CHECK(game.TextOf("Pick0") == TolvanAccountControl::YearTexts().at(2));
    CHECK(game.TextOf("Pick1") == TolvanAccountControl::GenderTexts().at(1));
    // Two Tabs lead from the second wheel to the button that sends the form.
    press({Key::Tab, Key::Tab, Key::Return});
    game.ConfirmTolvanAccount();
    CHECK(game.Await(result).snsLoginResult.tolvanResult->isCreateAccount);
}

TEST_CASE("who links an account without its id or its password is asked for both") {
    Signing game;
    Answers<TolvanAccountResult> result;
    TolvanAccountAssist::Open(TolvanAccountAssist::STATE::CONVERSION_TOLVAN_ACCOUNT, true, true, result);
    game.Fill("Input1", "pass-word1");
    game.Tap("Foot/Ok");
    game.Tap("Popup_Notice_1Btn/Ok");
    game.Fill("Input0", "orrin01");
    // The form stayed open after the notice and no account request has gone out, so the missing id
    // was noticed on the device.
    CHECK(Session::Server().Requests("/v1/").empty());
}

TEST_CASE("a code with letters is taken, as it is copied or as an input method writes it") {
    Signing game;
    Answers<TolvanAccountResult> result;
    TolvanAccountAssist::Open(TolvanAccountAssist::STATE::CERTIFICATE, true, true, result);
    // The same code in three spellings: plain, in full-width characters, and with spaces before,
    // inside and after it, the last one a no-break space. The field must reduce them all to
    // 7AB2CD, or the button would stay disabled.
    for (const std::string code : {"7AB2CD", "７ＡＢ２ＣＤ", " 7AB 2CD\u00A0"}) {
        game.Fill("Input7", code);
        CHECK(game.Find("Input7")->Get<InputField>()->GetText() == "7AB2CD");
        CHECK(game.Find("Foot/Ok")->Get<Button>()->interactable.value);
    }
}

TEST_CASE("an account that was made, or a code that was taken, though the answer was lost, is nobody else's") {
    // The server has done its part in both rounds, making the account or taking the code, and only
    // its answer is lost. The repeated request must then be accepted as coming from the same
    // player.
    for (const char* lost : {"/v1/account", "/v1/account/verify"}) {
        CAPTURE(lost);
        Signing game;
        Answers<TolvanAccountResult> result;
        TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, true, true, result);
        // "/v1/account" is also the beginning of "/v1/account/state". The plain reply queued first
        // is there for the state call, so that the loss is left for the call that creates the
        // account.
        Session::Server().Next("/v1/account/state", {});  // the way there goes well
        Session::Server().Next(lost, {.cut = true});
        const auto retry = [&] { game.Tap("Popup_Exception_2Btn/Ok"); };
        game.NameTolvanAccount();
        // The question whether to try again appears where the answer was lost: after id and
        // password for the creation, after the code for the verification.
        if (lost == std::string("/v1/account")) retry();
        game.DescribeTolvanAccount();
        game.ConfirmTolvanAccount();
        if (lost != std::string("/v1/account")) retry();
        CHECK(game.Await(result).state == TolvanAccountResult::STATE::SUCCESS);
    }
}

TEST_CASE("an account whose letter was not answered goes on there, by signing in or by creating it again") {
    for (const bool signsIn : {true, false}) {
        Signing game;
        Answers<TolvanAccountResult> result;
        const auto open = [&] {
            TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, false, false, result);
        };
        open();
        game.BeginTolvanAccount();
        game.WaitFor("Input7");
        // Leaves at the code field. The flow has failed for the game, but the server keeps an
        // account that still waits for its code.
        game.Press(Key::Escape);
        CHECK(game.Await(result).state == TolvanAccountResult::STATE::FAILED);

        open();
        game.Tap(signsIn ? "Foot/Join" : "Foot/Create");
        if (!signsIn) game.Tap("Foot/Ok");
        game.Fill(signsIn ? "Popup_Login/Input0" : "Input2", "orrin01");
        game.Fill(signsIn ? "Popup_Login/Input1" : "Input3", "pass-word1");
        if (!signsIn) game.Fill("Input4", "pass-word1");
        game.Tap(signsIn ? "Popup_Login/Ok" : "Foot/Ok");
        // Only signing in brings a notice before the code field. Creating the account again with
        // the same id and password leads there directly.
        if (signsIn) game.Tap("Popup_Notice_1Btn/Ok");
        game.ConfirmTolvanAccount();
        CHECK(game.Await(result).snsLoginResult.tolvanResult->user_id == "orrin01");
    }
}

TEST_CASE("a new account whose first sign-in did not come about is signed in at the next start") {
    Signing game(std::nullopt);
    // Terms and tutorial count as done, so the relaunched game can go through the title without
    // stopping for them.
    NetworkControl::SetIsTermsAndPolicy(true);
    TutorialControl::SetInGameTutorialDone(true);
    game.Relaunch(Session::Start::Entry);
    game.PlayToTitle();
    game.Tap("Main/Start");
    game.Tap("Ways/Tolvan");
    game.Tap("Popup_Title_Login/Ok");
    game.MakeTolvanAccount();
    const Tour tour{game};
    tour.GetPastPopups([&] { return game.Sees("Popup_Input_1Btn"); });
    game.Fill("Inputs/Input", "Orrin");
    game.Tap("Popup_Input_1Btn/Ok");
    // The player is created under the new name, but the sign-in that follows is lost. Cancel then
    // leads back to the title instead of trying again.
    Session::Server().Next("Account.loginSNS", {.drop = true});
    game.Tap("Popup_Confirm_2Btn/Ok");
    game.Tap("Popup_Exception_2Btn/Cancel");  // back to the title
    // Nothing is typed or chosen anew from here on. Reaching the lobby as Orrin means that the
    // stored account was enough.
    tour.GetPastPopups([] { return SceneControl::SceneId == SCENE_TYPE::Lobby; });
    CHECK(UserControl::Nickname() == "Orrin");
}

TEST_CASE("an outage of the account service ends no sign-in") {
    Signing game(std::nullopt);
    // Writes a signed-in maker account straight into the storage, with a refresh token, so the
    // test needs no account on the server.
    StoredLogins::Change([](StoredLogins::Content& logins) {
        logins.current = {.platform = SNSPlatformType::TOLVAN_ACCOUNT, .code = "orrin@example.com", .token = "old"};
        logins.makerRefreshToken = "refresh";
    });
    Session::Server().Next("/v1/user", {.body = R"({"code":-114})"});
    // The account call has turned the token down, and the attempt to renew it meets a service that
    // is down. That says nothing about the account itself, so the login must not be thrown away.
    Session::Server().Next("/v1/token", {.httpStatus = 503});
    Answers<Ptr<TolvanAccountInfo>> info;
    TolvanAccountControl::GetInfo("old", info);
    CHECK_FALSE(game.Agree(info));
    // Reads the logins from storage again: address and refresh token must both still be there, so
    // that a later start can renew.
    game.StartAgain();
    CHECK(LoginControl::AccountCode() == "orrin@example.com");
    CHECK(TolvanAccountControl::MayRenew());
}

TEST_CASE("a member's account becomes one of the maker at the title, and the player comes along") {
    Signing game(std::nullopt);
    game.BecomeMember();
    NetworkControl::SetIsTermsAndPolicy(true);
    TutorialControl::SetInGameTutorialDone(true);
    game.Relaunch(Session::Start::Entry);
    const Tour tour{game};
    // A member who comes to the title is offered the new account without choosing a way to sign
    // in, so the test only waits for the button.
    tour.GetPastPopups([&] { return game.Sees("Foot/Create"); });
    game.MakeTolvanAccount();
    tour.GetPastPopups([] { return SceneControl::SceneId == SCENE_TYPE::Lobby; });
    // The nickname shows that the same player came along, and that the link did not start a new
    // one.
    CHECK(UserControl::Nickname() == "Weekling");
    CHECK(LoginControl::IsTolvanAccount());
}

TEST_CASE("the gift for linking is taken on the account's page, once, and no browser gets the page's token") {
    Signing game;
    Answers<TolvanAccountResult> linked;
    TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, true, true, linked);
    game.MakeTolvanAccount();
    game.Await(linked);
    // REQUIRE ends the test here if no gift is open, since every step below depends on it.
    REQUIRE(TolvanAccountControl::GetEnableReward());

    TolvanAccountControl::ViewMyGamePage();
    game.WaitFor("=Claim the gift");
    // The page opens inside the game and not in a browser, to which its address would hand the
    // token.
    CHECK_FALSE(game.Sees("Browser"));
    game.Tap("=Claim the gift");
    game.Tap("Popup_Notice_1Btn/Ok");
    // The flag clears only after the server's answer, so the page is opened again when the gift is
    // settled.
    game.WaitUntil([] { return !TolvanAccountControl::GetEnableReward(); }, "the gift");

    TolvanAccountControl::ViewMyGamePage();
    game.WaitFor("=Player: Weekling");
    CHECK_FALSE(game.Sees("=Claim the gift"));
    Answers<bool> again;
    // Asks for the gift a second time past the page. The answer must be no, and without a popup.
    TolvanAccountControl::RequestTolvanAccountReward(again);
    CHECK_FALSE(game.Await(again));
    CHECK(Popup::OpenCount() == 0);
}

TEST_CASE("the details of a maker account are sent when they have changed, and a new password is mailed") {
    Signing game;
    Answers<TolvanAccountResult> linked;
    TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, true, true, linked);
    game.MakeTolvanAccount();
    game.Await(linked);
    // Linking may already have sent details, so the count up to here is the base for the
    // comparison below.
    const size_t sent = Session::Server().Requests("/v1/account/info").size();
    for (const bool changes : {false, true}) {
        Answers<> done;
        TolvanAccountInfoUpdateAssist::Open(done);
        game.Tap("NewPassword");
        game.Tap("Popup_Notice_1Btn/Ok");
        if (changes) game.Tap("News");
        game.Tap("Popup_TolvanAccountInfoUpdate/Ok");
        if (changes) game.Tap("Popup_Notice_1Btn/Ok");
        game.Await(done);
        // A bool adds 0 or 1: the round without a change must send nothing, the round with one
        // exactly one request. The new password is asked for in both and does not count as a
        // change.
        CHECK(Session::Server().Requests("/v1/account/info").size() == sent + changes);
    }
    CHECK_FALSE(TolvanAccountControl::GetMailing());
    CHECK(Session::Server().Letters().back().subject == "Your new password");
}

TEST_CASE("a forgotten id and a forgotten password come by mail, and lead back to the form") {
    Signing game;
    Answers<TolvanAccountResult> result;
    TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, false, false, result);
    game.MakeTolvanAccount();
    game.Await(result);
    LoginControl::ClearAccount(true);

    TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, false, false, result);
    game.Tap("Foot/Join");
    for (const std::string forgotten : {"Id", "Password"}) {
        game.Tap("Popup_Login/Forgot");
        // The unknown address gets a notice and leads back to the choice of what was forgotten, so
        // the second address starts from there without another tap on Forgot.
        for (const char* email : {"nobody@example.com", "orrin@example.com"}) {
            game.Tap("Ways/" + forgotten);
            game.Tap("Popup_FindTolvanAccountInfo/Ok");
            game.Fill("Popup_Input_Email/Input", email);
            game.Tap("Popup_Input_Email/Ok");
            game.Tap("Popup_Notice_1Btn/Ok");
        }
        // The comparison yields 0 or 1, so the id goes into Input0 and the password into Input1.
        // The letter's text is the bare value and can be typed as it is.
        game.Fill("Popup_Login/Input" + std::to_string(forgotten == "Password"),
                  Session::Server().Letters().back().text);
    }
    game.Tap("Popup_Login/Ok");
    CHECK(game.Await(result).state == TolvanAccountResult::STATE::SUCCESS);
}

TEST_CASE("stale tokens of the maker never cost a guest the account") {
    Signing game;
    // The refusal concerns a maker's token, while the device is signed in as a guest. The query
    // must come back empty without touching the guest's stored login.
    Session::Server().Next("/v1/user", {.body = R"({"code":-116})"});
    Answers<Ptr<TolvanAccountInfo>> info;
    TolvanAccountControl::GetInfo("old", info);
    CHECK_FALSE(game.Agree(info));
    CHECK(LoginControl::IsGuest());
    CHECK(game.LoginAuto() == ResponseCode::OK);
}
