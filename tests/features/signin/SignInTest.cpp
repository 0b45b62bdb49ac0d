/*
 * Plays the sign-in features from start to end through the real popups, against the session's
 * local server. A test opens a flow with an Answers object, fills fields and taps buttons by path,
 * then awaits the answer and checks three places: the login on the device, the player's data and
 * the requests that the server received. Failures are queued by call name before the step that
 * sends the call. StartAgain or Relaunch then shows what was really stored, since values left in
 * memory could hide a missing write.
 */
#include "app/frame/ApiExceptControl.h"
#include "app/frame/Restart.h"
#include "app/frame/SceneControl.h"
#include "app/view/overlays/Fade.h"
#include "client/commands/Account.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/InventoryControl.h"
#include "features/services/TutorialControl.h"
#include "features/signin/CreateUserAssist.h"
#include "features/signin/DateOfBirthAssist.h"
#include "features/signin/SequentialLoginAssist.h"
#include "features/signin/SignUpAssist.h"
#include "features/signin/TitleLoginAssist.h"
#include "features/signin/account/LeaveAssist.h"
#include "features/signin/account/MemberAssists.h"
#include "native/SystemControl.h"
#include "orrery/base/files/Files.h"
#include "tests/features/signin/Signing.h"
#include "tests/support/Engine.h"

using namespace kestrava;

TEST_CASE("favourites keep their order as text, and half a pair is dropped") {
    // The text is read in pairs: 101,1 then 7,0 then 5,2, and the lone 9 has no partner and is
    // dropped. The second half of a pair comes back as 1 or 0, so the 2 after the 5 is written as
    // 0.
    CHECK(LoginControl::GetSerializedString(LoginControl::GetDeserializedString("101,1,7,0,5,2,9")) == "101,1,7,0,5,0");
    CHECK(LoginControl::GetDeserializedString("").size() == 0);
}

TEST_CASE("a newcomer picks a name that is free, and the next start finds the player before any login") {
    Signing game(std::nullopt);
    Answers<bool> created;
    CreateUserAssist::Open(created, AuthProvider::GUEST, SNSPlatformType::NONE, "");
    game.Tap("Foot/Ok");
    // The first name is taken and brings a notice after the confirmation, with no login made. The
    // input popup is then used again for the second name.
    for (const char* name : {"Goldfinch", "Orrin"}) {
        game.Fill("Inputs/Input", name);
        game.Tap("Popup_Input_1Btn/Ok");
        game.Tap("Popup_Confirm_2Btn/Ok");
        // The comparison needs std::string, because two const char* would compare addresses. The
        // loop ends here for the free name, since no notice follows it and the tap below would
        // wait for nothing.
        if (name != std::string("Goldfinch")) break;
        game.Tap("Popup_Notice_1Btn/Ok");
        CHECK_FALSE(LoginControl::IsLoginAvailable());
    }
    CHECK(game.Await(created));
    // Drops the signed-in state and reads the stored logins again, so the checks below rest on
    // what creation has written.
    game.StartAgain();
    CHECK(LoginControl::IsLoginAvailable());
    CHECK(game.LoginAuto() == ResponseCode::OK);
    CHECK(UserControl::Nickname() == "Orrin");
}

TEST_CASE("whatever the server answers, a guest's password is kept, and no log holds it") {
    Signing game;
    const std::string password = LoginControl::LoginAccessToken();
    const LogLines log;
    // Here a card call, not the login, says that the user does not exist. The login as a whole
    // ends in EXCEPT, and the stored password must survive it.
    Session::Server().Next("CardInventory.getCardList", {.code = ResponseCode::NOT_EXIST_USER});
    CHECK(game.LoginAuto() == ResponseCode::EXCEPT);
    game.StartAgain();
    CHECK(game.LoginAuto() == ResponseCode::OK);

    // Now the login itself is refused. The caller gets NOT_EXIST_USER, yet the password must still
    // be stored, as the next start logs in with it.
    Session::Server().Next("Account.login", {.code = ResponseCode::NOT_EXIST_AUTH_INFO});
    CHECK(game.LoginAuto() == ResponseCode::NOT_EXIST_USER);
    game.StartAgain();
    CHECK(game.LoginAuto() == ResponseCode::OK);
    CHECK(log.text.find(password) == std::string::npos);
}

TEST_CASE("when the server gets its old players back, so does the device, whoever was made meanwhile") {
    Signing game;
    game.StartAgain();
    Answers<int> created;
    // The device already holds the login of the sample player, so this makes a second guest beside
    // it and the automatic login now prefers Orrin.
    LoginControl::CreateAuthentication(AuthProvider::GUEST, SNSPlatformType::NONE, "", "Orrin", Language::enUS,
                                       created);
    CHECK(game.Await(created) == ResponseCode::OK);
    CHECK(game.LoginAuto() == ResponseCode::OK);
    CHECK(UserControl::Nickname() == "Orrin");

    // One refusal is queued and it meets Orrin's login. The automatic login must then go on to the
    // older one by itself and still return OK, as Weekling.
    Session::Server().Next("Account.login", {.code = ResponseCode::NOT_EXIST_AUTH_INFO});
    game.StartAgain();
    CHECK(game.LoginAuto() == ResponseCode::OK);
    CHECK(UserControl::Nickname() == "Weekling");
    // With no refusal queued this time, Weekling must come up again, so the return to the older
    // login has been stored.
    game.StartAgain();
    CHECK(game.LoginAuto() == ResponseCode::OK);
    CHECK(UserControl::Nickname() == "Weekling");
}

TEST_CASE("no account is made or changed whose login cannot be stored, and the player learns why") {
    // While it stands, the account file cannot be written, because a folder takes its path. The
    // file inside keeps the folder from being empty, and the destructor clears both away.
    struct Obstacle {  // a folder that has the file's name
        Obstacle() {
            Files::Delete(path);
            Files::Write(path / "in the way", "");
        }
        ~Obstacle() { Files::DeleteFolder(path); }
        const Path path = Folders::Realm() / "account";
    };
    Signing game;
    // Built after the session and so destroyed before it. It is optional so that a test can take
    // the obstacle away halfway through with reset.
    std::optional<Obstacle> obstacle(std::in_place);
    // Reads obstacle->path, so it may only be called while the obstacle stands. The notice must
    // name the path that could not be written.
    const auto readReason = [&] {
        game.WaitFor("Popup_Notice_1Btn/Message");
        CHECK(game.TextOf("Popup_Notice_1Btn/Message").find(obstacle->path.string()) != std::string::npos);
        game.Tap("Popup_Notice_1Btn/Ok");
    };
    Answers<bool> done;
    // The test body runs anew for each subcase, so each has its own session and obstacle.
    SUBCASE("for a newcomer, who can try again") {
        CreateUserAssist::Open(done, AuthProvider::GUEST, SNSPlatformType::NONE, "");
        game.Tap("Foot/Ok");
        // The first round fails at storing and leads back to the name input. The second runs with
        // the obstacle gone and ends before readReason, which would find neither a notice nor an
        // obstacle.
        for (const bool isStored : {false, true}) {
            if (isStored) obstacle.reset();
            game.Fill("Inputs/Input", "Orrin");
            game.Tap("Popup_Input_1Btn/Ok");
            game.Tap("Popup_Confirm_2Btn/Ok");
            if (isStored) break;
            readReason();
            // No request has gone out, so the storage is tried before the server is asked.
            // Otherwise the server would have a player whose login nobody holds.
            CHECK(Session::Server().Requests("Account.createAccount").empty());
        }
        CHECK(game.Await(done));
    }
    SUBCASE("for a guest who signs up") {
        SignUpAssist::Open(done);
        game.Fill("Input0", "orrin@example.com");
        game.Fill("Input1", "secret1");
        game.Fill("Input2", "secret1");
        game.Tap("Next");
        game.Tap("BtnYes");
        readReason();
        CHECK(Session::Server().Requests("Account.changeAuthentication").empty());
    }
}

TEST_CASE("an email account is offered where there has been one") {
    for (const bool wasMember : {false, true}) {
        Signing game(std::nullopt);
        if (wasMember) game.BecomeMember();
        // The account is cleared in both rounds, so the only difference left is whether the device
        // once had an email account.
        LoginControl::ClearAccount(true);
        Answers<LOGIN_INDEX> chosen;
        TitleLoginAssist::Open(chosen, LOGIN_INDEX::None);
        // Waits until the choice is on screen. Without it the check for a missing button could
        // pass just because nothing has been drawn yet.
        game.WaitFor("=Play as guest");
        CHECK(game.Sees("=Use my email") == wasMember);
        CHECK_FALSE(LoginControl::KnowsGuest());
    }
}

TEST_CASE("a game that is killed while its login changes finds the player with the new one") {
    Signing game(std::nullopt);
    game.SignInAsWeekling();
    // With cut the server does its work but the answer is lost. The membership exists there, while
    // the game only sees a failed call and asks whether to try again.
    Session::Server().Next("Account.changeAuthentication", {.cut = true});
    LoginControl::ChangeAuth(AuthProvider::MEMBERSHIP, "orrin@example.com", "secret1", {});
    game.WaitUntil([] { return Popup::OpenCount() > 0; }, "the question whether to try again");
    // The question is left unanswered, as if the game were killed there. The new login must
    // therefore have been stored before the server's answer came.
    game.Relaunch();
    CHECK(game.LoginAuto() == ResponseCode::OK);
    CHECK(LoginControl::IsMembership());
    CHECK(UserControl::Nickname() == "Weekling");
}

TEST_CASE("an expired token is renewed in silence") {
    Signing game;
    Session::Server().ExpireTokens();
    Answers<bool> fetched;
    UserControl::UpdatePlayerInfo(fetched);
    CHECK(game.Await(fetched));
    // The update succeeded above, so an empty popup stack shows that the renewal asked the player
    // nothing.
    CHECK(Popup::OpenCount() == 0);
}

TEST_CASE("a guest whom another device has signed out keeps the account") {
    Signing game;
    // Unlike an expired token this one ends in a popup and a restart, but the stored login must
    // stay for the next start.
    Session::Server().Next("Account.getUserData", {.code = ResponseCode::ACCESSTOKEN_UNVALIDATE});
    UserControl::UpdatePlayerInfo({});
    game.Tap("Foot/Ok");
    game.WaitUntil(Restart::IsRestarting);
    CHECK(LoginControl::IsLoginAvailable());
}

TEST_CASE("maintenance is told in front of indicator and fade, to pointer and key") {
    Signing game;
    // Indicator and black fade are both up before the failing call, so its popup has to be drawn
    // over them and get the input before them.
    LoadingIndicator::ActiveTwo();
    Fade::Out(Fade::black, 0.1f, {}, -1);
    Session::Server().Next("Account.getUserData", {.code = ResponseCode::MAINTENANCE});
    UserControl::UpdatePlayerInfo({});
    game.WaitFor("Popup_Exception_1Btn");
    SUBCASE("by a click") { game.Tap("Foot/Ok"); }
    SUBCASE("by the back key") { game.Press(Key::Escape); }
    game.WaitUntil(Restart::IsRestarting);
}

TEST_CASE("a guest signs up for a gift, changes password and address, and leaves") {
    Signing game;
    // The count before signing up is the base for the gift, which adds three cards.
    const int cards = InventoryControl::CardMapCount();
    Answers<bool> done;
    SignUpAssist::Open(done);
    game.Fill("Input0", "orrin@example.com");
    game.Fill("Input1", "secret1");
    // Differs from Input1 on purpose, to bring up the message under the fields. The right text
    // follows before Next is tapped.
    game.Fill("Input2", "secret2");
    CHECK(game.TextOf("Verify").starts_with(LocaleControl::GetString(111703003)));
    game.Fill("Input2", "secret1");
    game.Tap("Next");
    game.Tap("BtnYes");
    CHECK(game.Agree(done));
    CHECK(InventoryControl::CardMapCount() == cards + 3);

    ChangePasswordAssist::Open(done);
    game.Fill("Input1", "secret3");
    game.Fill("Input2", "secret3");
    // Both rounds end in a notice: the wrong present password gets a refusal, the right one a
    // confirmation. The check at the head of the second round proves that the refusal did not
    // finish the flow.
    for (const std::string present : {"secret0", "secret1"}) {
        CHECK(done.IsEmpty());
        game.Fill("Input0", present);
        game.Tap("Popup_Info_ChangePassword/Ok");
        game.Tap("Popup_Notice_1Btn/Ok");
    }
    CHECK(game.Await(done));
    // An automatic login after the change shows that the password on the device and the one on the
    // server still agree.
    CHECK(game.LoginAuto() == ResponseCode::OK);

    ChangeEmailAssist::Open(done);
    game.Fill("Input0", "lark@example.com");
    // The valid password is now secret3, set by the flow above; secret0 has never been valid.
    for (const char* password : {"secret0", "secret3"}) {
        CHECK(done.IsEmpty());
        game.Fill("Input1", password);
        game.Tap("Popup_Info_ChangeEmail/Ok");
        game.Tap("Popup_Notice_1Btn/Ok");
    }
    CHECK(game.Await(done));
    CHECK(LoginControl::AccountCode() == "lark@example.com");
    CHECK(game.LoginAuto() == ResponseCode::OK);

    LeaveAssist::Open(true, done);
    // The first Ok leads on to the two password fields, and the second one sends them.
    game.Tap("Popup_Leave_Regular/Ok");
    game.Fill("Input0", "secret3");
    game.Fill("Input1", "secret3");
    game.Tap("Popup_Leave_Regular/Ok");
    CHECK(game.Agree(done));
    CHECK_FALSE(LoginControl::IsAccountExists());
}

TEST_CASE("a guest leaves only with the exact nickname, and a date of birth must be one") {
    Signing game;
    Answers<bool> done;
    DateOfBirthAssist::Open(done);
    // The digits are year, month and day. 31 February does not exist, so the input is refused with
    // a notice, while 31 January passes without one.
    game.Fill("Inputs/Input", "20010231");
    game.Tap("Popup_Input_Bday/Ok");
    game.Tap("Popup_Notice_1Btn/Ok");
    game.Fill("Inputs/Input", "20010131");
    game.Tap("Popup_Input_Bday/Ok");
    CHECK(game.Await(done));

    LeaveAssist::Open(false, done);
    for (const char* name : {"weekling", "Weekling"}) {
        // In the second round this shows that "weekling", which differs only in its first letter's
        // case, sent no request to the server.
        CHECK(Session::Server().Requests("Account.leave").empty());
        game.Fill("Inputs/Input", name);
        game.Tap("Popup_Leave_Guest/Ok");
        game.Tap("Popup_Notice_1Btn/Ok");
    }
    CHECK(game.Await(done));
    CHECK(LoginControl::LoginAccessToken() == "");
}

TEST_CASE("each answer of the queue counts: a long wait has a countdown, and a busy queue says no") {
    Signing game(std::nullopt);
    Answers<bool> admitted;
    // The limit is 3000 milliseconds: a wait of 2999 passes without the popup, one of 3000 shows
    // it. The first answer only gives the place in the queue, and Open then sits out the wait.
    for (const int wait : {2999, 3000}) {
        Session::Server().Next("/enter/", {.body = R"({"id":7,"wait_milliseconds":)" + std::to_string(wait) + "}"});
        LoginControl::SequentialLogin(admitted);
        CHECK(game.Await(admitted));
        SequentialLoginAssist::Open(admitted);
        // Two seconds are less than either wait, so both rounds are still waiting here. The back
        // key must neither close the countdown nor answer the flow.
        game.Advance(2);
        game.Press(Key::Escape);
        CHECK(game.Sees("Popup_Sequential_Login") == (wait == 3000));
        CHECK(admitted.IsEmpty());
        CHECK(game.Await(admitted));
        CHECK_FALSE(SystemControl::ForcedRestart);
    }
    Session::Server().Next("/enter/", {.httpStatus = 503});
    LoginControl::SequentialLogin(admitted);
    CHECK_FALSE(game.Await(admitted));
    // The refusal brings no id of its own, so the 7 of the earlier replies must still be there.
    CHECK(LoginControl::SequentialLoginID() == 7);
}

TEST_CASE("who starts over takes a new name, unless another account has been signed in to: that gets a new player") {
    for (const auto platform : {SNSPlatformType::NONE, SNSPlatformType::TOLVAN_ACCOUNT}) {
        Signing game;
        LoginControl::ResetCard = true;
        Answers<bool> created;
        CreateUserAssist::Open(created, AuthProvider::GUEST, platform, "token");
        game.Tap("Foot/Ok");
        game.Fill("Inputs/Input", "Orrin");
        game.Tap("Popup_Input_1Btn/Ok");
        game.Tap("Popup_Confirm_2Btn/Ok");
        const std::string call = IsPlatform(platform) ? "Account.createAuthentication" : "Account.changeNickname";
        // Both expected calls begin with "Account.c", so this waits for whichever comes first, and
        // front() then tells which of the two it was.
        game.WaitUntil([&] { return !Session::Server().Requests("Account.c").empty(); });
        CHECK(Session::Server().Requests("Account.c").front().name == call);
    }
}

TEST_CASE("a newcomer who starts over gives the first cards back") {
    Signing game(serving::Sample::New);
    Answers<int, Rewards> step;
    // Completes one tutorial step and returns how many rewards it brought. PROFILE_SETTING pays
    // the first time and gives nothing when it is repeated.
    const auto record = [&](TutorialStep which) {
        TutorialControl::TutorialStepComplete(which, step);
        return std::get<Rewards>(game.Await(step)).size();
    };
    CHECK(record(TutorialStep::AUTOSYNC_PLAY) == 0);
    CHECK(record(TutorialStep::PROFILE_SETTING) > 0);
    CHECK(record(TutorialStep::PROFILE_SETTING) == 0);
    // The tutorial was left unfinished, so this login starts the player over: the step is back at
    // -1, the cards are gone and one change of name is open.
    CHECK(game.LoginAuto() == ResponseCode::OK);
    CHECK(TutorialControl::Step() == -1);
    CHECK(InventoryControl::CardMapCount() == 0);
    CHECK(UserControl::NicknameChanger() == 1);
}
