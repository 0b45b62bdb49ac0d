/*
 * Runs the account flows of the hub, which are linking, logging out, leaving and joining, with
 * scripted providers in place of real ones. Panel passes its Script to InfoAccountAssist, which
 * calls it for each choice and sign-in; Script answers from its fields and records what it was
 * asked to send or sign out. The final callback lands in closesHub. The cases set those fields
 * first, then call Choose, answer the popups and read the records.
 */
#include "features/player/hub/InfoAccountAssist.h"

#include "data/texts/LocalePopupControl.h"
#include "features/signin/LoginControl.h"
#include "features/signin/PlatformSignIn.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;
using doctest::Contains;
using Event = InfoAccountView::EVENT;
using Result = SNSLoginResult;
using enum ACCOUNT_TYPE;

namespace {

/// A player who agrees to everything, with providers and a server that answer as they are told.
struct Script : SignInService {
    // The callbacks here run before the method returns, so a flow can get as far as its first
    // popup, or even its end, within Open.
    void ChooseLink(const OnAccountType& callback) override { callback(true, type); }
    void AskToLogOut(const OnAccountType& callback) override { callback(true, type); }
    void Leave(const Delegate<void(bool)>& callback) override { callback(true); }
    void OpenTolvanAccount(bool, bool, const OnTolvanAccount& callback) override {
        callback({TolvanAccountResult::STATE::SUCCESS, signIn});
    }
    void SignIn(SNSPlatformType, const SNSLoginCallback& callback) override { callback(signIn); }
    void SignOut(SNSPlatformType platform) override { signedOut = platform; }
    // Keeps the account and token for the test to compare, then answers with the code that the
    // test has set.
    void Connect(SNSPlatformType, const std::string& account, const std::string& token,
                 const Delegate<void(int)>& callback) override {
        sent = account + " " + token;
        callback(code);
    }

    ACCOUNT_TYPE type = RegularGoogle;
    // Matches the default type above; a test that signs in through another provider has to replace
    // both.
    Result signIn{.googleResult = New<Result::Google>(Result::Google{true, "token", "ada@example.org"})};
    int code = ResponseCode::OK;
    std::string sent;
    std::optional<SNSPlatformType> signedOut;
};

struct Panel : Session {
    Panel() : Session({.player = serving::Sample::Week}) {}

    // Clears the records of the previous run so that cases can loop. The sent text is not cleared
    // and stays until the next Connect.
    void Choose(Event event) {
        script->signedOut.reset();
        closesHub.reset();
        InfoAccountAssist::Open(event, [this](bool isOver) { closesHub = isOver; }, script);
    }
    /// It must be the popup of that code.
    void Answer(int popup, const std::string& button) {
        Frames(1);
        // Ends the case if no popup is open, since the lines below dereference it.
        REQUIRE(Popup::Focused());
        CHECK(Popup::Focused()->TitleString() == LocalePopupControl::Find(popup)->Title());
        // Tests for an empty optional, not for false: the flow must not have ended before the
        // popup is answered. A stored false would fail here too.
        CHECK_FALSE(closesHub);
        if (button == "Ok") Popup::Focused()->OnOk();
        else Tap(button);
    }

    const Ptr<Script> script = New<Script>();
    // Empty while the flow runs, then false if the hub stays and true if it closes.
    std::optional<bool> closesHub;
};

}

TEST_CASE_FIXTURE(Panel, "however linking ends, the hub comes back, and only a link that holds stays signed in") {
    const struct {
        // A popup of 0 stands for a code without a popup of its own. Such a flow is still
        // unfinished after Choose, and the general error has to be closed.
        int code, popup;
        const char* button;
        bool refreshes;
    } cases[] = {
        {1000, 47, "Ok", false}, {-3104, 50, "Cancel", false}, {-3124, 0, "", false},
        {-3123, 0, "", false},   {-1000, 0, "", false},        {-3103, 0, "", true},
    };
    for (const auto& [code, popup, button, refreshes] : cases) {
        script->code = code;
        Choose(Event::Login);
        if (popup != 0) Answer(popup, button);
        if (!closesHub) Tap("Foot/Ok");  // the server's error
        CHECK(script->sent == "ada@example.org token");
        CHECK(closesHub == false);
        // Each code but 1000 must sign the provider out again, or the player would stay signed in
        // to a link that does not hold.
        CHECK(script->signedOut.has_value() == (code != 1000));
        CHECK(GoogleSignInControl::ForceRefresh() == refreshes);
        CHECK(LoginControl::IsAccountExists());
        CHECK_FALSE(LoadingIndicator::IsOne());
    }
}

TEST_CASE_FIXTURE(Panel, "a provider that refuses is not taken to the server") {
    const struct {
        ACCOUNT_TYPE type;
        Result signIn;
        int popup;
    } cases[] = {
        {RegularGoogle, {.googleResult = New<Result::Google>()}, 55},
        {RegularFacebook, {.facebookResult = New<Result::Facebook>()}, 0},
        {RegularApple, {.appleResult = New<Result::Apple>(Result::Apple{.error = "NEED_IOS13"})}, 1002},
    };
    for (const auto& [type, signIn, popup] : cases) {
        script->type = type;
        script->signIn = signIn;
        Choose(Event::Login);
        if (popup != 0) Answer(popup, "Ok");
        CHECK(closesHub == false);
        // The text is never reset between the rows, so an empty one proves that Connect has not
        // run for any of them so far.
        CHECK(script->sent == "");
    }
}

TEST_CASE_FIXTURE(Panel, "whatever changes who is signed in closes the hub and restarts") {
    SUBCASE("switching to the player who has that link") {
        // The same code as in the table of failed links, but now the player agrees to switch: the
        // local account is dropped and the provider stays signed in.
        script->code = -3104;
        Choose(Event::Login);
        Answer(50, "Ok");
        CHECK_FALSE(LoginControl::IsAccountExists());
        CHECK_FALSE(script->signedOut);  // the next start signs in with it
    }
    SUBCASE("logging out") {
        script->type = RegularFacebook;
        Choose(Event::Logout);
        CHECK(script->signedOut == SNSPlatformType::FACEBOOK);
        CHECK_FALSE(LoginControl::IsAccountExists());
    }
    SUBCASE("leaving") { Choose(Event::Leave); }
    SUBCASE("joining an account that has a player of its own") {
        Result::TolvanAccount account{{.user_id = "ada"}};
        account.isRestartSystem = true;
        script->signIn = {.tolvanResult = New<Result::TolvanAccount>(account)};
        Choose(Event::TolvanAccountJoin);
        Frames(1);
        // The popup has to name the account that is about to be joined; two confirmations follow,
        // in this order.
        CHECK(Popup::Focused()->MessageString().c_str() == Contains("ada"));
        Answer(1017, "Ok");
        Answer(1032, "Ok");
    }
    CHECK(closesHub == true);
    // The restart comes after the callback, so the test waits until the player's data is closed.
    WaitUntil([] { return !UserControl::IsOpened(); }, "the restart");
}
