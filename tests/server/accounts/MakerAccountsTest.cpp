/*
 * Runs the account service's web calls under /v1/ through a fixture, and the game's own calls
 * through Wire, against one test server. Calls build on each other: an account is registered,
 * given its details, verified by the code from the newest letter, and then traded for tokens. The
 * tokens in turn link a player of the game to the account. Letters and clock belong to the server,
 * so the order of steps within a case matters.
 */
#include "orrery/base/files/Settings.h"
#include "tests/server/Wire.h"

namespace {

struct Maker {
    Json Ask(const std::string& path, const Json& body = {}) const {
        // A null body goes out as an empty text. The HTTP status is not looked at, because
        // refusals are told apart by the code inside the answer.
        const std::string sent = body.IsNull() ? "" : body.ToString();
        return Json::Parse(Fetch(server.Address() + "/v1/" + path, sent, {{"Authorization", authorization}}).body);
    }
    int Code(const std::string& path, const Json& body = {}) const { return Ask(path, body)["code"].AsInt(); }

    static Json As(const std::string& id = "kestrel", const std::string& password = "wing-beat7") {
        return Json::Object({{"grant_type", "password"}, {"id", id}, {"pass", password}});
    }
    // Fields set later replace these, which is how the cases try another email on top of the usual
    // details.
    static Json Details(Json who) {
        return who.Set("email", "k@example.org").Set("birthday", "1999").Set("gender", 2).Set("isMailing", true);
    }
    int Verify(const std::string& code) const {
        return Code("account/verify", Json::Object({{"email", "k@example.org"}, {"code", code}}));
    }
    // Reads the newest letter alone, so it has to be called before another one is sent, and after
    // at least one was. The text is the bare code, id or password, ready to be passed on.
    std::string Mailed() const { return server.Letters().back().text; }

    /// The tokens of a new, verified account.
    Json Join(const std::string& id = "kestrel", const std::string& email = "k@example.org") const {
        // The order is fixed: the details carry the address to which the code is mailed, and the
        // token is refused with -113 until that code is confirmed. The answers are not checked
        // here, so a failed step shows up later as missing tokens.
        Ask("account", As(id));
        Ask("account/info", Details(As(id)).Set("email", email));
        Ask("account/verify", Json::Object({{"email", email}, {"code", Mailed()}}));
        return Ask("token", As(id))["info"];
    }

    LocalServer& server = FreshServer();
    // Not constant, so that a case can replace it and see the service refuse a correct login.
    std::string authorization = orrery::Settings::Text("account.authorization");
};

}

TEST_CASE_FIXTURE(Maker, "a maker account is named, detailed and verified before it signs in") {
    CHECK(Code("account", As("no way")) == -101);
    CHECK(Code("account", As("kestrel", "wingbeats")) == -102);
    CHECK(Code("account", Json::Array({1})) == -300);
    // Registering again with the same login succeeds as long as no details are given; once they
    // are, the same call answers -104.
    for (int times = 0; times < 2; ++times) CHECK(Code("account", As()) == 200);
    // Ids differ by more than their case: KESTREL counts as the kestrel that exists, and its
    // password is another.
    CHECK(Code("account", As("KESTREL", "wing-beat8")) == -104);
    CHECK(Ask("account/state", As())["data"]["step"] == Json(0));

    CHECK(Code("account/info", Details(As()).Set("email", "nobody")) == -103);
    CHECK(Code("account/info", Details(As())) == 200);
    CHECK(Ask("account/state", As())["data"]["birth_year"] == Json("1999"));
    CHECK(Code("token", As()) == -113);
    CHECK(Code("account", As()) == -104);
    // Five wrong guesses use the code up, so the right one is then refused with -121. The refresh
    // mails a new code, which the next Mailed() picks up.
    for (int i = 0; i < 5; ++i) CHECK(Verify("guess") == -109);
    CHECK(Verify(Mailed()) == -121);
    CHECK(Code("account/verify/refresh", As()) == 200);
    CHECK(Verify(Mailed()) == 200);

    CHECK(Code("token", As("kestrel", "guessed-1")) == -106);
    const std::string token = Ask("token", As())["info"]["access_token"].AsText();
    CHECK(Ask("user?access_token=" + token)["info"]["email"] == Json("k@example.org"));
    Ask("account", As("second"));
    // The address already belongs to kestrel, so a second account cannot have it.
    CHECK(Code("account/info", Details(As("second"))) == -105);
    authorization = "Basic c29tZW9uZQ==";
    CHECK(Code("token", As()) == -406);
}

TEST_CASE_FIXTURE(Maker, "its tokens expire, and a refresh token that has served is good for another day") {
    const Json tokens = Join();
    const Json refresh = Json::Object({{"grant_type", "refresh_token"}, {"refresh_token", tokens["refresh_token"]}});
    // A refresh token does not pass for an access token.
    CHECK(Code("user?access_token=" + tokens["refresh_token"].AsText()) == -116);
    // expires_in counts seconds, the server's clock milliseconds.
    server.SetTime(LocalServer::testTime + tokens["expires_in"].AsLong() * 1000);
    CHECK(Code("user?access_token=" + tokens["access_token"].AsText()) == -114);
    CHECK(Wire(server.Address()).SignIn("Account.loginSNS", Json::Array({3, tokens["access_token"], 2, "1.0.0"})) ==
          -3119);
    // The day runs from the first use: the token serves at 0 and at 12 hours, and is refused at
    // 24, although the second use was only 12 hours before.
    for (int times = 0; times < 2; ++times) {  // the first answer may have been lost
        CHECK(Code("user?access_token=" + Ask("token", refresh)["info"]["access_token"].AsText()) == 200);
        server.SetTime(server.Time() + 12 * 3'600'000);  // which no use puts off
    }
    CHECK(Code("token", refresh) == -115);
}

TEST_CASE_FIXTURE(Maker, "asking for a forgotten password locks nobody out") {
    Join();
    CHECK(Code("find/id?email=x%40example.org") == -117);
    CHECK(Code("find/id?email=k%40example.org") == 200);
    CHECK(Mailed() == "kestrel");
    CHECK(Code("find/pwd?email=k%40example.org") == 200);
    // Must come before the mailed password is tried: the old one works until the new one has been
    // used, and is refused from then on.
    CHECK(Code("token", As()) == 200);
    CHECK(Code("token", As("kestrel", Mailed())) == 200);
    CHECK(Code("token", As()) == -106);
}

TEST_CASE_FIXTURE(Maker, "a player links it, is thanked once, signs in by it, and becomes a guest again") {
    const Json token = Join()["access_token"], byMaker = Json::Array({3, token, 2, "1.0.0"});
    Wire wire(server, Sample::Week), device(server.Address());
    // No player is linked to the account yet, so there is nobody to sign in.
    CHECK(device.SignIn("Account.loginSNS", byMaker) == -5002);
    CHECK(wire.Code("Account.requestReward", {"sso"}) == -3121);
    CHECK(wire.Code("Account.connectSNS", {0, "a token that only Google could verify"}) == -3101);
    CHECK(wire.Code("Account.connectSNS", {3, "forged"}) == -3118);
    // Linking the same account to the same player again is no error, while another player is
    // refused with -3104.
    for (int times = 0; times < 2; ++times) CHECK(wire.Code("Account.conversion", {3, token}) == 1000);
    CHECK(Wire(server, Sample::Rich).Code("Account.connectSNS", {3, token}) == -3104);
    CHECK(wire.Code("Account.requestReward", {"sso"}) == 1000);
    CHECK(wire.Code("Account.requestReward", {"sso"}) == -3122);
    CHECK(RowWith(wire.Result("PostBox.getMessageList"), "provideItem", 9)["quantity"] == Json(50));

    REQUIRE(device.SignIn("Account.loginSNS", byMaker) == 1000);
    CHECK(device.id == wire.id);
    // The link holds after the first step, which hands out the guest's login, and ends with the
    // second. Without that login the player could not come back at line's end.
    const Json guest = device.Result("Account.disconnectSNSBegin");
    CHECK(device.Send("Account.checkSNS", Json::Array({3, token}))["result"]["isSigned"] == Json(true));
    device.Result("Account.disconnectSNSConfirm");
    CHECK(device.SignIn("Account.loginSNS", byMaker) == -5002);
    CHECK(device.SignIn(guest["userID"].AsText(), guest["localPassword"].AsText(), 0) == 1000);

    // A second account for the same player brings no second reward, and the account itself reports
    // that none is to be had.
    const Json second = Join("goshawk", "g@example.org")["access_token"];
    CHECK(device.Code("Account.connectSNS", {3, second}) == 1000);
    CHECK(Ask("user?access_token=" + second.AsText())["info"]["enable_reward"] == Json(0));
    CHECK(device.Code("Account.requestReward", {"sso"}) == -3122);
}

TEST_CASE_FIXTURE(Maker, "a guest whose device has not heard of the link leaves with the guest's login") {
    // Taken from the sample and not from the server's answers, as a device would still hold it
    // after the link was made elsewhere.
    const serving::Credentials guest = LocalServer::CredentialsOf(Sample::Week);
    Wire wire(server, Sample::Week);
    CHECK(wire.Code("Account.conversion", {3, Join()["access_token"]}) == 1000);
    CHECK(wire.Code("Account.leave", {0, guest.userID, guest.password}) == 1000);
}
