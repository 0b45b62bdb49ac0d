/*
 * Drives the sign-in flows of three platforms without their real services. Each test derives a
 * fake from the platform's client interface and puts it into the control's static pointer before
 * the flow that needs it starts. The fakes answer their callbacks at once, inside the call, and
 * the tests then compare what was asked, how often, and which login the game holds afterwards.
 * Replies of the game's own server are queued by call name with Next before the step that triggers
 * the call.
 */
#include "features/signin/PlatformSignIn.h"
#include "app/frame/Restart.h"
#include "orrery/base/files/Files.h"
#include "tests/features/signin/Signing.h"

using namespace kestrava;

TEST_CASE("a platform whose tokens are refused is asked once more, and no more") {
    struct Google : GoogleSignInControl::Client {
        void SignIn(const GoogleSignInControl::Configuration& configuration, bool isSilent,
                    Callback callback) override {
            // Each call adds its own words, so the order and the kind of the requests can be
            // compared as one string. A silent request without refresh adds "silent ", an open one
            // with refresh adds "open fresh ".
            asked += std::string(isSilent ? "silent " : "open ") + (configuration.forceTokenRefresh ? "fresh " : "");
            callback(Outcome::SignedIn, "ada@example.org", "token");
        }
        std::string asked;
    };
    Signing game(std::nullopt);
    const auto google = New<Google>();
    GoogleSignInControl::client = google;
    for (const char* name : {"account", "account.copy"}) Files::Delete(Folders::Realm() / name);
    Preferences::SetInt("adkjsad", 3);  // as an older build has left it
    Files::Write(Folders::Realm() / "secrets.json", "{}");
    StoredLogins::Reload();
    // Nine refusals are more than the flow should use up, so a flow that kept asking would show as
    // extra words in asked instead of being rescued by a normal reply.
    Session::Server().Next("Account.loginSNS", {.code = ResponseCode::GOOGLE_ID_TOKEN_EXPIRED, .times = 9});
    CHECK(game.LoginAuto() == ResponseCode::GOOGLE_ID_TOKEN_EXPIRED);
    CHECK(google->asked == "silent open fresh ");
}

TEST_CASE("a Facebook user without an address is known by the id, and the profile is fetched once") {
    struct Facebook : FacebookControl::Sdk {
        void LogIn(std::vector<std::string>, Callback callback) override {
            // Until isWilling is set the login is cancelled and no accessToken is stored, so the
            // first round of the test ends without a profile.
            if (!isWilling) return callback({.rawResult = "{}", .isCancelled = true});
            accessToken = "token";
            callback({.rawResult = "{}"});
        }
        void Get(std::string, Callback callback) override {
            ++fetches;
            callback({.rawResult = R"({"id":"7","name":"Ada"})"});
        }
        bool isWilling = false;
        int fetches = 0;
    };
    Signing game(std::nullopt);
    const auto facebook = New<Facebook>();
    FacebookControl::sdk = facebook;
    Answers<SNSLoginResult> result;
    FacebookControl::OnSignIn(result);
    CHECK(game.Await(result).facebookResult->isCancel);
    facebook->isWilling = true;
    // The second round signs in again with the same control. Both must give the id "7", while
    // fetches stays at 1.
    for (int times = 0; times < 2; ++times) {
        FacebookControl::OnSignIn(result);
        CHECK(game.Await(result).facebookResult->GetAccount() == "7");
    }
    CHECK(facebook->fetches == 1);
    CHECK_FALSE(FacebookControl::IsOpened);
}

TEST_CASE("an Apple user signs in with the login that the server keeps, until Apple withdraws it") {
    struct Apple : AppleLoginControl::AuthManager {
        void LoginWithAppleId(OnSignedIn signedIn, OnError) override { signedIn("ada", {"identity", "code"}, ""); }
        void GetCredentialState(const std::string&, Delegate<void(CredentialState)> callback, OnError) override {
            callback(state);
        }
        void Update() override {}
        CredentialState state = CredentialState::Revoked;
    };
    Signing game(std::nullopt);
    const serving::Credentials week = serving::LocalServer::CredentialsOf(serving::Sample::Week);
    Answers<SNSLoginResult> result;
    // The test has not set a manager yet, so this opening must answer with an error text.
    AppleLoginControl::Open(false, result);
    CHECK(game.Await(result).appleResult->error == "Disable APPLE SIGNIN");

    const auto apple = New<Apple>();
    AppleLoginControl::mAppleAuthManager = apple;
    AppleLoginControl::Open(false, result);
    // The reply to this check carries the sample player's own id and password. That is how the
    // Apple user "ada" comes to log in as a player who exists.
    Session::Server().Next("Account.checkAppleID",
                           {.result = Json::Object({{"userId", week.userID}, {"password", week.password}}).ToString()});
    Answers<int, Rewards> login;
    LoginControl::LoginSNS(SNSPlatformType::APPLE, game.Await(result), false, login);
    CHECK(std::get<int>(game.Await(login)) == ResponseCode::OK);
    CHECK(LoginControl::IsAppleAccount());

    apple->state = Apple::CredentialState::Authorized;
    CHECK(game.LoginAuto() == ResponseCode::OK);
    game.Advance(0.5f);
    // The fake never fills credentialsRevoked itself. The call reaches what the game has attached
    // to it by the end of the login and the half second after it.
    apple->credentialsRevoked();
    game.Tap("Foot/Ok");
    game.WaitUntil(Restart::IsRestarting);
    CHECK_FALSE(LoginControl::IsAccountExists());
}
