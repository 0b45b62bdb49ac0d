#include "tests/client/Connected.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "client/NetworkControl.h"
#include "client/commands/Store.h"
#include "data/texts/LocaleControl.h"
#include "orrery/stage/Platform.h"

using namespace kestrava;

namespace {

struct Failing : Connected {
    Failing() { SignIn(); }

    void Buy(serving::Mishap mishap) {
        Server().Next("Store.buyHeadphone", std::move(mishap));
        Store::buyHeadphone([this](const NetworkHandler& handle, Rewards) { codes.push_back(handle.code()); }, 1);
        Settle();
    }

    bool Shows(const std::string& piece) {
        WaitFor("Foot/Ok");
        return TextOf("Frame").find(piece) != std::string::npos;
    }

    void AwaitRestart() {
        WaitUntil([] { return Server().Requests("/version/").size() == 2; }, "the restart");
    }

    /// Lets expired tokens be renewed with the sample player's password.
    void AllowRenewal() {
        ApiExceptControl::Open({.renew = [](Delegate<void(int)> callback) {
            const auto guest = serving::LocalServer::CredentialsOf(serving::Sample::Rich);
            Account::login([callback](const NetworkHandler& handle, auto...) {
                callback(handle.code());
            }, AuthProvider::GUEST, guest.userID, guest.password, Channel::ANDROID, "1.0.0", true, true, true);
        }});
    }

    std::vector<int> codes;
};

}

TEST_CASE_FIXTURE(Failing, "a refusal that the caller can explain reaches it without a popup") {
    for (const int code : {-6001, -8011, -15003}) Buy({.code = code});
    CHECK(codes == std::vector{-6001, -8011, -15003});
    CHECK(Popup::OpenCount() == 0);
}

TEST_CASE("other failures hold the queue until their popup is answered, and then restart or end the game") {
    const struct {
        int code;
        const char* button;
        bool quits;
    } cases[] = {
        {-99999, "Ok"}, {-6037, "Ok"},     {-1008, "Ok"},       {-2002, "Ok"},
        {-3009, "Ok"},  {-1004, "Cancel"}, {-3012, "Ok", true},
    };
    for (const auto& row : cases) {
        CAPTURE(row.code);
        Failing game;
        game.Buy({.code = row.code});
        Store::getMembership({});
        game.WaitFor("Foot/Ok");
        game.Frames(3);
        CHECK(game.Methods("Store") == "buyHeadphone ");
        if (row.quits) game.Press(Key::Escape);  // only the button ends the game
        CHECK_FALSE(orrery::Platform::IsQuitting());

        game.Tap(std::string("Foot/") + row.button);
        if (row.quits) game.WaitUntil(orrery::Platform::IsQuitting, "the end");
        else game.AwaitRestart();
        game.Settle();
        CHECK(game.codes.empty());
    }
}

TEST_CASE_FIXTURE(Failing, "a game that is too old says so and ends, without holding the queue") {
    Buy({.code = ResponseCode::REQUIRED_UPDATE_CLIENT});
    CHECK(Shows(LocaleControl::GetString(123102001)));
    CHECK_FALSE(Client::isPaused());
    Tap("Foot/Ok");
    WaitUntil(orrery::Platform::IsQuitting, "the end");
    CHECK(codes.empty());
}

TEST_CASE_FIXTURE(Failing, "a retry goes before the calls that wait, and a lost answer is not paid for twice") {
    const auto diamonds = [&] {
        const Ptr<Player> player = SignIn();
        return player->diamond + player->freeDiamond;
    };
    const int before = diamonds();
    Buy({});
    const int price = before - diamonds();
    REQUIRE(price > 0);

    bool isAwaited = false;
    SUBCASE("the answer is cut off") {
        Buy({.cut = true});
        CHECK(Shows("-32003"));
    }
    SUBCASE("the server is down") {
        Buy({.body = "down", .httpStatus = 503});
        CHECK(Shows("HTTP STATUS:503"));
    }
    SUBCASE("its database is") {
        Buy({.code = ResponseCode::COULD_NOT_OPEN_DB_CONNECTION});
        CHECK(Shows("-1004"));
    }
    SUBCASE("the player waits for it") {
        isAwaited = true;
        LoadingIndicator::Active();
        Buy({.cut = true});
        CHECK(Shows("-32003"));
    }
    Store::getMembership({});
    Tap("Foot/Ok");
    WaitUntil([] { return !Client::isWork(); });
    CHECK(codes == std::vector{1000, 1000});
    CHECK(Methods("Store") == "buyHeadphone buyHeadphone buyHeadphone getMembership ");
    CHECK(LoadingIndicator::IsActive() == isAwaited);  // until its caller has done with it
    CHECK(diamonds() == before - 2 * price);
}

TEST_CASE_FIXTURE(Failing, "an expired token is renewed silently, for the calls that wait too") {
    AllowRenewal();
    Server().ExpireTokens();
    const auto note = [this](const NetworkHandler& handle, auto) { codes.push_back(handle.code()); };
    Store::buyHeadphone(note, 1);
    Store::getMembership(note);
    Settle();
    CHECK(codes == std::vector{1000, 1000});
    CHECK(Popup::OpenCount() == 0);
}

TEST_CASE_FIXTURE(Failing, "a token that cannot be renewed ends in the fatal popup, not in a loop") {
    AllowRenewal();
    size_t tries = 1;
    SUBCASE("every new one is expired too") { tries = 3; }
    SUBCASE("the sign-in is refused") { Server().Next("Account.login", {.code = ResponseCode::NOT_EXIST_AUTH_INFO}); }
    SUBCASE("the sign-in itself is expired") { Server().Next("Account.login", {.code = -3000, .times = 99}); }
    Buy({.code = ResponseCode::ACCESSTOKEN_EXPIRED, .times = 99});
    CHECK(Shows("-3013"));
    CHECK(Server().Requests("Store.").size() == tries);
}

TEST_CASE_FIXTURE(Failing, "a result whose token has expired overnight is not lost to the new day's tables") {
    AllowRenewal();
    Client::SetAssetVersion(13);
    Server().SetTime(Server().Time() + 13 * 3'600'000);
    Account::getBuyProfileImage([this](const NetworkHandler& handle, auto) { codes.push_back(handle.code()); });
    Settle();
    CHECK(codes == std::vector{1000});

    Buy({});
    CHECK(NetworkHandler::lastErrorCode == ResponseCode::REQUIRED_UPDATE_ASSET_DATA);
}

TEST_CASE_FIXTURE(Failing, "a maintenance page is shown in the player's language, and the game ends with it") {
    NetworkControl::MaintenanceUrl = Server().Address() + "/notice_XXXXXX.html";
    std::string page = "/notice.html";
    bool isThere = true;
    SUBCASE("English") { LocaleControl::SetLanguageCode(Language::enUS); }
    SUBCASE("Japanese") {
        LocaleControl::SetLanguageCode(Language::jaJP);
        page = "/notice_jaJP.html";
    }
    SUBCASE("Chinese") {
        LocaleControl::SetLanguageCode(Language::zhTW);
        page = "/notice_zhTW.html";
    }
    SUBCASE("a popup stands in for one that is missing") { isThere = false; }
    if (isThere) Server().Next(page, {.body = "Back soon"});
    Buy({.code = ResponseCode::MAINTENANCE});
    if (isThere) WaitFor("ClosePage");
    else CHECK_FALSE(Shows(page));
    CHECK(Server().Requests(page).size() >= 1);
    CHECK_FALSE(Client::isPaused());
    Press(Key::Escape);
    WaitUntil(orrery::Platform::IsQuitting, "the end");
}
