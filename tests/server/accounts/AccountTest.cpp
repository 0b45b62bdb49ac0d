/*
 * Follows accounts from the first guest to the last farewell: creation, nicknames, pictures,
 * tokens, and the change from guest to member. The tests compare codes, 1000 being success, and
 * then look at the player's data to see that a refusal cost nothing and a success was paid once.
 * Copies of a Wire act as a second device or a waiting call, since they start with the same id and
 * token and from then on go their own way.
 */
#include "tests/server/Wire.h"

// The order is fixed, and the first test relies on it: language is at position 4 and channel at 5.
static Json Creation(const Json& guest, const std::string& nickname) {
    return Json::Array({0, guest["userID"], guest["localPassword"], nickname, 9, 2});
}

TEST_CASE("a guest makes an account, goes through the first start, and finds gifts waiting") {
    Wire wire(FreshServer().Address());
    const Json guest = wire.Send("Account.createAuthentication")["result"];
    const std::string userID = guest["userID"].AsText(), password = guest["localPassword"].AsText();
    // The password is right, but there is no account yet, which has another code than a wrong
    // password (-3001, below).
    CHECK(wire.SignIn(userID, password, 0) == -5002);
    CHECK(wire.Send("Account.createAccount", Creation(guest, "Goldfinch"))["code"] == Json(-5000));
    for (const auto& [position, odd] : {std::pair{4, 5}, {4, 99}, {5, -1}}) {  // language and channel
        Json creation = Creation(guest, "Odd");
        // One value is replaced at a time, so the refusal can be put down to it.
        creation.Items().at(size_t(position)) = odd;
        CHECK(wire.Send("Account.createAccount", creation)["code"] == Json(-1000));
    }
    CHECK(wire.Send("Account.createAccount", Creation(guest, "ハヤブサ"))["code"] == Json(1000));
    // The nickname is free, so the refusal is about the guest, who already has an account.
    CHECK(wire.Send("Account.createAccount", Creation(guest, "Again"))["code"] == Json(-5007));
    CHECK(wire.SignIn(userID, "guessed", 0) == -3001);
    REQUIRE(wire.SignIn(userID, password, 0) == 1000);
    // The number was given out together with the credentials, before there was an account.
    CHECK(Json(wire.id) == guest["userObjectID"]);
    CHECK(wire.Me()["freeHeadphone"] == Json(12));

    // The steps have to be done in turn: 1 is refused before 0, and 0 is refused once it is done.
    CHECK(wire.Code("Game.tutorialStepComplete", {1}) == -8008);
    wire.Result("Game.tutorialStepComplete", {0});
    // Between steps 0 and 1 the background may be chosen again, and 121 takes the place of 111.
    // After step 1 the same call is refused, so 121 is the one in the list.
    wire.Result("Account.changeMyLobbyBg", {111});
    wire.Result("Account.changeMyLobbyBg", {121});
    CHECK(wire.Result("Game.tutorialStepComplete", {1})[0]["context"].Size() == 30);
    CHECK(wire.Code("Game.tutorialStepComplete", {0}) == -8008);
    CHECK(wire.Code("Account.changeMyLobbyBg", {131}) == -5107);
    CHECK(wire.Code("Account.changeLobbyBgList", {121, false}) == -6007);
    CHECK(wire.Result("Account.getMyLobbyBgList") == Json::Parse(R"([{"bgCode":121}])"));
    CHECK(wire.Me()["equipedLobbyBgList"] == Json::Array({121}));
    CHECK(RowWith(wire.Result("PostBox.getMessageList"), "provideItem", 9)["quantity"] == Json(100));
}

TEST_CASE("a nickname must be free, decent and possible to type") {
    Wire wire(FreshServer(), Sample::New);
    // Length is counted in characters and not in bytes: the twelve Chinese ones take 36 bytes and
    // pass, while thirteen Latin ones fail. The bytes FF FE are no UTF-8, and GOLDFINCH is taken
    // because case makes no difference.
    const std::pair<std::string, int> cases[] = {{"Ab", 1000},        {"十二個字的名字十二個字的", 1000},
                                                 {"A", -5001},        {"ThirteenChars", -5001},
                                                 {"a b", -5001},      {"<b>x</b>", -5001},
                                                 {"BigIdiot", -5001}, {"x'; DROP--", -5001},
                                                 {"\xff\xfe", -5001}, {"GOLDFINCH", -5000}};
    for (const auto& [nickname, code] : cases) {
        CAPTURE(nickname);
        CHECK(wire.Code("Account.isValidNickname", {nickname}) == code);
    }
}

TEST_CASE("a new nickname costs a changer, or else diamonds") {
    LocalServer& server = FreshServer();
    Wire poor(server, Sample::New), rich(server, Sample::Rich);
    CHECK(poor.Code("Account.changeNickname", {"Lark"}) == -6001);
    // Three changes use up the changers and cost 50 diamonds in all, so diamonds are taken when
    // there is no changer left.
    for (const char* nickname : {"One", "Two", "Lark"}) rich.Result("Account.changeNickname", {nickname});
    CHECK(rich.Me()["nicknameChanger"] == Json(0));
    CHECK(rich.Me()["diamond"] == Json(2000 - 50));

    const Json found = poor.Result("Account.getUserDataWithNickname", {"Lark"});
    CHECK(found["objectID"] == Json(rich.id));
    // Others may look a player up, but are not shown the diamonds.
    CHECK_FALSE(found.Has("diamond"));
    CHECK_FALSE(poor.Result("Account.getUserData", {rich.id})["user"].Has("diamond"));
    // Taken at the start of other tests, this name leads to nobody after the changes above.
    CHECK(poor.Result("Account.getUserDataWithNickname", {"Goldfinch"}).IsNull());
}

TEST_CASE("a profile picture is free, bought or earned") {
    static constexpr int free = 11011, sold = 11012, earned = 11013;
    LocalServer& server = FreshServer();
    Wire wire(server, Sample::Week);
    const int points = wire.Me()["freeRhythmPoint"].AsInt();
    // The steps build on each other: the sold picture is refused until it has been bought, and a
    // second purchase is refused too. Their order must be kept.
    const std::tuple<std::string, int, int> steps[] = {
        {"change", free, 1000}, {"change", sold, -6007}, {"change", earned, -6007},
        {"change", 7, -6006},   {"buy", free, -6007},    {"buy", earned, -6007},
        {"buy", sold, 1000},    {"buy", sold, -5101},    {"change", sold, 1000}};
    for (const auto& [verb, picture, code] : steps) {
        INFO(verb, " ", picture);
        CHECK(wire.Code("Account." + verb + "ProfileImage", {picture}) == code);
    }
    CHECK(wire.Me()["profileImage"] == Json(sold));
    // One payment of 5000, although buying was tried four times.
    CHECK(wire.Me()["freeRhythmPoint"] == Json(points - 5000));
    CHECK(wire.Result("Account.getBuyProfileImage") == Json::Array({sold}));
    CHECK(Wire(server, Sample::New).Code("Account.buyProfileImage", {sold}) == -6004);
}

TEST_CASE("a token is one player's, and ends when another device signs in") {
    LocalServer& server = FreshServer();
    // The thief is a copy with a valid token and gets another player's id below. The pair must be
    // refused, although both parts exist.
    Wire wire(server, Sample::Week), thief = wire;
    thief.id = LocalServer::CredentialsOf(Sample::Rich).objectID;
    CHECK(thief.Code("Account.getUserData") == -3009);

    // A second sign-in for the same player ends the token of the first wire.
    Wire other(server, Sample::Week);
    CHECK(wire.Code("Account.getUserData") == -3009);
    CHECK(other.Code("Account.getUserData") == 1000);

    const serving::Credentials week = LocalServer::CredentialsOf(Sample::Week);
    CHECK(wire.SignIn(week.userID, week.password, 0) == 1000);  // it confirms with the one that has ended
    CHECK(wire.Code("Account.getUserData") == 1000);
    CHECK(other.Code("Account.getUserData") == -3009);
}

TEST_CASE("a token is renewed in its second half; the old one serves the calls that were waiting") {
    LocalServer& server = FreshServer();
    // The copy keeps the first token, like a call that was under way when the other was renewed.
    Wire wire(server, Sample::Week), waiting = wire;
    server.SetTime(LocalServer::testTime + 5 * hour);
    // After 5 hours no token is pushed yet. After 7 one is.
    CHECK(wire.Call("Account.getUserData")["invoke"].IsNull());
    server.SetTime(LocalServer::testTime + 7 * hour);
    // The answer to this call brings the new token, but it is merely noted; ConfirmToken takes it
    // into use.
    wire.Me();
    wire.ConfirmToken();
    CHECK(wire.token != waiting.token);
    CHECK(waiting.Code("Account.getUserData") == 1000);

    server.SetTime(LocalServer::testTime + 8 * hour);
    // An hour after the renewal the old token has ended, while the new one goes on.
    CHECK(waiting.Code("Account.getUserData") == -3000);
    CHECK(wire.Code("Account.getUserData") == 1000);

    server.ExpireTokens();
    CHECK(wire.Code("Account.getUserData") == -3000);
    const serving::Credentials week = LocalServer::CredentialsOf(Sample::Week);
    CHECK(wire.SignIn(week.userID, week.password, 0) == 1000);  // it confirms with the expired one
    CHECK(wire.Code("Account.getUserData") == 1000);
}

TEST_CASE("a guest becomes a member, and leaves") {
    LocalServer& server = FreshServer();
    Wire wire(server, Sample::Week), other(server, Sample::New);
    const serving::Credentials guest = LocalServer::CredentialsOf(Sample::Week);
    // The player's id is sent twice: Call puts it in front with the token, and the call itself has
    // it as a parameter.
    const auto change = [](Wire& who, const std::string& password, const std::string& email) {
        return who.Code("Account.changeAuthentication", {who.id, password, 1, email, "open sesame", 2});
    };
    CHECK(change(wire, "guessed", "me@example.org") == -3002);
    CHECK(change(wire, guest.password, "me@example") == -3008);
    CHECK(change(wire, guest.password, "me@example.org") == 1000);
    // The address differs from the one just taken in its capitals alone, and still counts as the
    // same.
    CHECK(change(other, LocalServer::CredentialsOf(Sample::New).password, "ME@example.org") == -3006);
    CHECK(wire.SignIn(guest.userID, guest.password, 0) == -3001);
    CHECK(wire.SignIn("me@example.org", "open sesame", 1) == 1000);

    // Another player's valid credentials do not let this one delete that account, which has to
    // live on for the next two lines.
    CHECK(other.Code("Account.leave", {1, "me@example.org", "open sesame"}) == -3001);
    CHECK(wire.Code("Account.leave", {1, "me@example.org", "guessed"}) == -3002);
    CHECK(wire.Code("Account.leave", {1, "me@example.org", "open sesame"}) == 1000);
    CHECK(wire.SignIn("me@example.org", "open sesame", 1) == -3001);
    // With the account gone, its nickname is free for others again.
    CHECK(other.Code("Account.isValidNickname", {guest.nickname}) == 1000);
}
