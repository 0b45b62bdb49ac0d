#include "app/frame/LocaleControl.h"
#include "app/frame/Restart.h"
#include "app/frame/SceneControl.h"
#include "app/frame/SystemControl.h"
#include "app/view/overlays/Fade.h"
#include "client/ApiExceptControl.h"
#include "client/commands/Account.h"
#include "features/cards/InventoryControl.h"
#include "features/services/TutorialControl.h"
#include "features/signin/CreateUserAssist.h"
#include "features/signin/DateOfBirthAssist.h"
#include "features/signin/LoginControl.h"
#include "features/signin/PlatformSignIn.h"
#include "features/signin/SequentialLoginAssist.h"
#include "features/signin/SignUpAssist.h"
#include "features/signin/TolvanAccountAssist.h"
#include "features/signin/account/LeaveAssist.h"
#include "features/signin/account/MemberAssists.h"
#include "tests/support/Engine.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

struct Signing : Session {
    explicit Signing(std::optional<serving::Sample> player = serving::Sample::Week)
        : Session({.start = Start::Tables, .player = player}) {}
    /// A new process on this device, with nobody signed in.
    void StartAgain() {
        UserControl::Close();
        Preferences::Reload();
    }
    int LoginAuto() {
        Answers<int, Rewards> login;
        LoginControl::LoginAuto(login);
        return std::get<int>(Await(login));
    }
    void Fill(const std::string& field, const std::string& text) {
        Tap(field);
        Shortcut('a');
        Press(Key::Backspace);
        Type(text);
    }
    /// Presses OK until the flow has answered.
    template <class... T>
    auto Agree(Answers<T...>& answers) {
        for (int popups = 0; popups < 40 && answers.IsEmpty(); ++popups) {
            Advance(0.5f);
            if (const Ref<Popup> popup = Popup::Focused(); popup && !popup->Object().IsHidden()) popup->OnOk();
        }
        return Await(answers);
    }
    void MakeTolvanAccount() {
        Tap("Foot/Create");
        Tap("Foot/Ok");
        Fill("Input2", "orrin01");
        Fill("Input3", "pass-word1");
        Fill("Input4", "pass-word1");
        Tap("Foot/Ok");
        Fill("Input5", "Orrin@Example.com");
        Fill("Input6", "orrin@example.com");
        for (const char* wheel : {"Pick0", "Pick1"}) {
            Tap(wheel);
            Tap("Panel/Ok");
        }
        Tap("Foot/Ok");
        WaitFor("Input7");
        CHECK(TextOf("Certificate").find("letters.txt") != std::string::npos);
        Fill("Input7", Server().Letters().back().text);
        Tap("Foot/Ok");
    }
};

}

TEST_CASE("favourites keep their order as text, and half a pair is dropped") {
    CHECK(LoginControl::GetSerializedString(LoginControl::GetDeserializedString("101,1,7,0,5,2,9")) == "101,1,7,0,5,0");
    CHECK(LoginControl::GetDeserializedString("").size() == 0);
}

TEST_CASE("a newcomer picks a name that is free, and the next start finds the player before any login") {
    Signing game(std::nullopt);
    Answers<bool> created;
    CreateUserAssist::Open(created, AuthProvider::GUEST, SNSPlatformType::NONE, "");
    game.Tap("Foot/Ok");
    for (const char* name : {"Goldfinch", "Orrin"}) {
        game.Fill("Inputs/Input", name);
        game.Tap("Popup_Input_1Btn/Ok");
        game.Tap("Popup_Confirm_2Btn/Ok");
        if (name != std::string("Goldfinch")) break;
        game.Tap("Popup_Notice_1Btn/Ok");
        CHECK_FALSE(LoginControl::IsLoginAvailable());
    }
    CHECK(game.Await(created));
    game.StartAgain();
    CHECK(LoginControl::IsLoginAvailable());
    CHECK(game.LoginAuto() == ResponseCode::OK);
    CHECK(UserControl::Nickname() == "Orrin");
}

TEST_CASE("whatever a step of the chain answers, a guest keeps the login, and no log holds it") {
    Signing game;
    const std::string password = LoginControl::LoginAccessToken();
    const LogLines log;
    Session::Server().Next("CardInventory.getCardList", {.code = ResponseCode::NOT_EXIST_USER});
    CHECK(game.LoginAuto() == ResponseCode::EXCEPT);
    game.StartAgain();
    CHECK(game.LoginAuto() == ResponseCode::OK);
    CHECK(log.text.find(password) == std::string::npos);
}

TEST_CASE("an expired token is renewed in silence") {
    Signing game;
    Session::Server().ExpireTokens();
    Answers<bool> fetched;
    UserControl::UpdatePlayerInfo(fetched);
    CHECK(game.Await(fetched));
    CHECK(Popup::OpenCount() == 0);
}

TEST_CASE("maintenance is told in front of indicator and fade, to pointer and key") {
    Signing game;
    LoadingIndicator::ActiveTwo();
    Fade::Out(Fade::black, 0.1f, {}, -1);
    Session::Server().Next("Account.getUserData", {.code = ResponseCode::MAINTENANCE});
    UserControl::UpdatePlayerInfo({});
    game.WaitFor("Popup_Exception_1Btn");
    SUBCASE("by a click") { game.Tap("Foot/Ok"); }
    SUBCASE("by the back key") { game.Press(Key::Escape); }
    game.WaitUntil(Restart::IsRestarting);
}

TEST_CASE("a platform whose tokens are refused is asked once more, and no more") {
    struct Google : GoogleSignInControl::Client {
        void SignIn(const GoogleSignInControl::Configuration& configuration, bool isSilent,
                    Callback callback) override {
            asked += std::string(isSilent ? "silent " : "open ") + (configuration.forceTokenRefresh ? "fresh " : "");
            callback(Outcome::SignedIn, "ada@example.org", "token");
        }
        std::string asked;
    };
    Signing game(std::nullopt);
    const auto google = New<Google>();
    GoogleSignInControl::client = google;
    Preferences::SetInt("adkjsad", 3);  // as an older build has left it
    Session::Server().Next("Account.loginSNS", {.code = ResponseCode::GOOGLE_ID_TOKEN_EXPIRED, .times = 9});
    CHECK(game.LoginAuto() == ResponseCode::GOOGLE_ID_TOKEN_EXPIRED);
    CHECK(google->asked == "silent open fresh ");
}

TEST_CASE("a guest makes a maker account, and finds the player with it on another device") {
    Signing game;
    Answers<TolvanAccountResult> result;
    TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, true, true, result);
    game.MakeTolvanAccount();
    CHECK(game.Await(result).snsLoginResult.tolvanResult->isCreateAccount);
    CHECK(LoginControl::AccountCode() == "orrin@example.com");

    LoginControl::ClearAccount(true);
    TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, false, false, result);
    game.Tap("Foot/Join");
    for (const std::string password : {"wrong-word1", "pass-word1"}) {
        game.Fill("Popup_Login/Input0", "orrin01");
        game.Fill("Popup_Login/Input1", password);
        game.Tap("Popup_Login/Ok");
        if (password.starts_with("wrong")) game.Tap("Popup_Notice_1Btn/Ok");
    }
    CHECK(game.Await(result).state == TolvanAccountResult::STATE::SUCCESS);
    game.StartAgain();
    Session::Server().SetTime(Session::Server().Time() + 3 * 24 * 3'600'000);  // its token has run out
    Answers<SNSLoginResult> resumed;
    TolvanAccountControl::Resume(resumed);
    CHECK(game.Await(resumed).Token() == LoginControl::LoginAccessToken());
}

TEST_CASE("stale tokens of the maker never cost a guest the account") {
    Signing game;
    Session::Server().Next("/v1/user", {.body = R"({"code":-116})"});
    Answers<Ptr<TolvanAccountInfo>> info;
    TolvanAccountControl::GetInfo("old", info);
    CHECK_FALSE(game.Agree(info));
    CHECK(LoginControl::IsGuest());
    CHECK(game.LoginAuto() == ResponseCode::OK);
}

TEST_CASE("a guest signs up for a gift, changes the password, and leaves") {
    Signing game;
    const int cards = InventoryControl::CardMapCount();
    Answers<bool> done;
    SignUpAssist::Open(done);
    game.Fill("Input0", "orrin@example.com");
    game.Fill("Input1", "secret1");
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
    for (const std::string present : {"secret0", "secret1"}) {
        CHECK(done.IsEmpty());
        game.Fill("Input0", present);
        game.Tap("Popup_Info_ChangePassword/Ok");
        game.Tap("Popup_Notice_1Btn/Ok");
    }
    CHECK(game.Await(done));
    CHECK(game.LoginAuto() == ResponseCode::OK);

    LeaveAssist::Open(true, done);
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
    game.Fill("Inputs/Input", "20010231");
    game.Tap("Popup_Input_Bday/Ok");
    game.Tap("Popup_Notice_1Btn/Ok");
    game.Fill("Inputs/Input", "20010131");
    game.Tap("Popup_Input_Bday/Ok");
    CHECK(game.Await(done));

    LeaveAssist::Open(false, done);
    for (const char* name : {"weekling", "Weekling"}) {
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
    for (const int wait : {2999, 3000}) {
        Session::Server().Next("/enter/", {.body = R"({"id":7,"wait_milliseconds":)" + std::to_string(wait) + "}"});
        LoginControl::SequentialLogin(admitted);
        CHECK(game.Await(admitted));
        SequentialLoginAssist::Open(admitted);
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
    CHECK(LoginControl::SequentialLoginID() == 7);
}

TEST_CASE("a newcomer who starts over gives the first cards back") {
    Signing game(serving::Sample::New);
    Answers<int, Rewards> step;
    const auto record = [&](TutorialStep which) {
        TutorialControl::TutorialStepComplete(which, step);
        return std::get<Rewards>(game.Await(step)).size();
    };
    CHECK(record(TutorialStep::AUTOSYNC_PLAY) == 0);
    CHECK(record(TutorialStep::PROFILE_SETTING) > 0);
    CHECK(record(TutorialStep::PROFILE_SETTING) == 0);
    CHECK(game.LoginAuto() == ResponseCode::OK);
    CHECK(TutorialControl::Step() == -1);
    CHECK(InventoryControl::CardMapCount() == 0);
    CHECK(UserControl::NicknameChanger() == 1);
}
