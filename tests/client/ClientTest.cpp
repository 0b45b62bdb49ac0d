/*
 * Checks how calls travel between the client and a local server: their order, pausing and
 * cancelling, the codes of failures, time-outs, renewed tokens and pushes, and with them the text
 * for the log and the observer list. Most cases script the server's next answer for a method, send
 * the call, let the queue run empty and compare what the callback was told with what the server
 * was asked. The queue, the token and the pushed values are static members of the client, so a
 * case sets up what it depends on before it sends.
 */
#include "tests/client/Connected.h"

#include "client/commands/Platform.h"
#include "client/commands/Store.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/goods/store/StoreControl.h"
#include "features/lobby/LocalNoticeControl.h"
#include "foundation/BusKeys.h"

using namespace kestrava;
using STATUS = NetworkHandler::STATUS;

namespace {

/// Calls that the server only has to answer, and the order in which they came back.
struct Queue : Connected {
    // Scripts a plain answer for the method and builds the request that will fetch it. The
    // callback adds the name to answered, which thus shows the order of the callbacks, while
    // Methods shows what really reached the server. It holds the fixture's address and may run
    // only while the fixture lives.
    Client::Request Named(const std::string& method) {
        Server().Next("Test." + method, {.code = 0});
        return {[this, method](const NetworkHandler&) { answered += method + " "; }, "Test", method};
    }

    std::string answered;
};

}

TEST_CASE_FIXTURE(Queue, "calls travel one at a time, and one for the front overtakes those that wait") {
    Client::request(Named("a"));
    Client::request(Named("b"));
    Client::request(Named("canceled"))->cancel();
    // The first call has already left, so c overtakes b but not a.
    Client::requestFront(Named("c"));
    Client::requestFake(Named("fake"));
    // The fake call is answered on the spot, before anything settles, and it never shows up among
    // the server's requests.
    CHECK(answered == "fake ");
    Settle();
    CHECK(answered == "fake a c b ");
    CHECK(Methods("Test") == "a c b ");
}

TEST_CASE_FIXTURE(Queue, "stopping and pausing leave the call in flight alone") {
    Client::request(Named("flying"));
    const Call stopped = Client::request(Named("stopped"));
    // Of the two calls only the waiting one is hit. The call named later comes after the stop, so
    // it is kept, but the pause holds it back.
    Client::stopAll();
    Client::request(Named("later"));
    Client::pause(true);
    WaitUntil([&] { return !answered.empty(); });
    // A few more frames give the queue the chance to send the next call, which it must not take
    // while paused.
    Frames(3);
    CHECK(Methods("Test") == "flying ");

    // The pause has to go first, because Settle also returns at once when the queue is paused.
    Client::pause(false);
    Settle();
    CHECK(answered == "flying later ");
    CHECK(stopped->isCanceled());
}

TEST_CASE_FIXTURE(Queue, "what a callback or a push gets wrong does not stop the queue") {
    LogLines log;
    // The first push has a text where a number belongs, the second has an unknown method, and the
    // third is sound: its "8" is read as a number and ends in diamondFree.
    Server().Next("Test.bad", {.code = 1000, .pushes = R"([{"method":"diamondStatus","params":["x"]},{"method":"new"},
                                                           {"method":"diamondStatus","params":[7,"8"]}])"});
    Client::request({[](const NetworkHandler&) { throw std::runtime_error("oops"); }, "Test", "bad"});
    Client::request(Named("next"));
    Settle();
    CHECK(answered == "next ");
    CHECK(Client::diamondFree == 8);
    // The log is compared as a whole, so the unknown push must leave no line, and the bad push
    // must be noted before the callback's exception.
    CHECK(log.text == "the push diamondStatus: expected a whole number, found a text\nthe answer to Test.bad: oops\n");
}

TEST_CASE_FIXTURE(Connected, "each mishap ends a call with its own code") {
    const struct {
        const char* what;
        serving::Mishap mishap;
        int code;
        // Chooses whether the client reads the body as it is or decrypts it first. The body <html>
        // stands in two rows for that reason: once it fails as Base64 and once as JSON.
        bool isPlain = false;
    } cases[] = {
        {"a refusal", {.code = -5000}, -5000},
        {"a server error", {.body = "busy", .httpStatus = 503}, ResponseCode::HTTP_ERROR},
        {"an empty answer", {.body = ""}, ResponseCode::HTTP_DATA_ERROR},
        {"no answer", {.drop = true}, ResponseCode::HTTP_DATA_ERROR},
        {"half an answer", {.cut = true}, ResponseCode::TIMEOUT},
        {"an endless answer", {.body = std::string(17 << 20, 'A')}, ResponseCode::HTTP_DATA_ERROR},
        {"no Base64", {.body = "<html>"}, ResponseCode::HTTP_DATA_ERROR},
        {"no cipher text", {.body = "AAAA"}, ResponseCode::HTTP_DATA_ERROR},
        {"a result of another kind", {.result = "[1]"}, ResponseCode::HTTP_DATA_ERROR},
        {"no JSON", {.body = "<html>"}, ResponseCode::HTTP_DATA_ERROR, true},
        {"no code", {.body = R"({"result":5})"}, ResponseCode::HTTP_DATA_ERROR, true},
    };
    for (const auto& row : cases) {
        CAPTURE(std::string(row.what));
        Client::isDecrypted = !row.isPlain;
        Server().Next("Platform.getTimestamp", row.mishap);
        // Whatever the mishap, the callback comes exactly once, which Ask requires, and its value
        // is 0 next to the expected code.
        CHECK(Ask<int64_t>(command::Platform::getTimestamp, true) == std::tuple(row.code, 0));
    }
}

TEST_CASE_FIXTURE(Connected, "a time-out is final once the call is older than its timer allows") {
    // The answer takes 400 ms against a timer of 50 ms, so both calls time out. A limit of 60 s is
    // not reached and gives the plain status; with -1 a call of any age is too old, and the status
    // is the final one.
    for (const auto& [disposeSec, status] :
         {std::pair(60.f, STATUS::FailedTimeout), std::pair(-1.f, STATUS::FailedTimeoutAndDispose)}) {
        Server().Next("Platform.getRegion", {.delayMs = 400});
        Client::pause(true);  // or the call would leave before it has its timer
        const Call call = command::Platform::getRegion({});
        call->setTimer(0.05f, disposeSec).setExternalOption(NetworkHandler::FLAG_IGNORE);
        Client::pause(false);
        Settle();
        CHECK(call->status == status);
    }
}

TEST_CASE_FIXTURE(Connected, "a pushed token is confirmed with the old one before the caller hears anything") {
    SignIn();
    // A copy, because the refresh replaces the client's token and the old one is compared below.
    const std::string old = Client::accessToken;
    std::string methodsAtCallback;
    Account::refreshAccessToken([&](const NetworkHandler&) { methodsAtCallback = Methods("Account"); });
    Settle();
    // Read inside the callback, so the second applyAccessToken had reached the server before the
    // caller was told.
    CHECK(methodsAtCallback == "login applyAccessToken refreshAccessToken applyAccessToken ");
    // Only the first parameter, the player's ID, is skipped here; the default of two would cut off
    // the token that is to be checked.
    CHECK(Params("Account.applyAccessToken", 1) == Json::Array({old}).ToString());
    CHECK(Client::accessToken != old);
    // The server accepts a further call, so the new token is in force on both sides.
    CHECK(std::get<0>(Ask<Records<MembershipReward>>(Store::getMembership)) == ResponseCode::OK);
}

TEST_CASE_FIXTURE(Connected, "pushes arrive before the callback, also with a failure") {
    std::string events;
    MainBus::Add(BusKey::UserMessage, [&] { events += "message "; });
    // The map starts with an entry for 1 so that the check below shows the push replacing the
    // whole map: only 5 with a count of 2 is left.
    StoreControl::LimitedCountMap.emplace()[1] = 1;
    Server().Next("Account.changeNickname", {.code = ResponseCode::BAD_NICKNAME, .pushes = R"([
        {"method":"sendCardPackInPostBox"}, {"method":"exceedMaxCardInventory"},
        {"method":"comebackAttendanceAvailable"}, {"method":"selectCardAvailable","params":[{"itemCode":1,"code":9}]},
        {"method":"limitedSelectCard","params":[{"grade":3,"themeList":["801"],"isLimited":true}]},
        {"method":"limitedRecommendStore","params":[{"storeCode":5,"remainCount":2}]}])"});
    Account::changeNickname([&](const NetworkHandler&) { events += "callback"; }, "x");
    Settle();

    CHECK(events == "message callback");
    CHECK((Client::isNewMessage && Client::exceedMaxCardInventory && Client::isComebackAttendance));
    CHECK(Client::selectCardCode == 9);
    CHECK(PointRewardControl::CurrentTheme == PointRewardControl::Themes{{"801"}});
    CHECK((PointRewardControl::rewardState && PointRewardControl::messageLimited));
    CHECK(StoreControl::LimitedCountMap == std::map<int16_t, int64_t>{{5, 2}});
    StoreControl::LimitedCountMap.reset();
}

TEST_CASE("a mission that a push completes goes to the ticker, if its kind is known") {
    Session game({.player = serving::Sample::Week});
    // A notice is expected only for status 1 together with a category from 1 to 3. The row {2, 2}
    // fails by its status and {5, 1} by its category.
    const struct {
        int category, status;
        bool isTold;
    } cases[] = {{0, 0, false}, {1, 1, true}, {2, 2, false}, {2, 1, true}, {3, 1, true}, {4, 0, false}, {5, 1, false}};
    for (const auto& row : cases) {
        CAPTURE(row.category);
        LocalNoticeControl::LocalNotices.clear();
        const Json mission = Json::Object({{"category", row.category}, {"status", row.status}});
        const Json push = Json::Object({{"method", "updateMissionProgress"}, {"params", Json::Array({mission})}});
        // The push rides on the answer to a call that has nothing to do with missions.
        game.Server().Next("Platform.getClientIP", {.pushes = "[" + push.ToString() + "]"});
        // Empty until the callback has come, which keeps "not answered yet" apart from "answered
        // without a notice".
        std::optional<bool> isTold;
        command::Platform::getClientIP([&](const NetworkHandler&, const std::string&) {
            const auto& notices = LocalNoticeControl::LocalNotices;
            isTold = notices.size() == 1 && int(notices.front().type) == row.category;
        });
        game.WaitUntil([&] { return isTold.has_value(); });
        CHECK(*isTold == row.isTold);
    }
}

TEST_CASE_FIXTURE(Connected, "a call's text for the log holds no token and no password") {
    SignIn();
    const Call calls[] = {Account::createAuthentication({}), Store::getMembership({}),
                          Account::createAccount({}, AuthProvider::GUEST, "id", "secret", "name", 1, Channel::ANDROID)};
    Settle();
    // This password is known only from the answer, so it can be read only after Settle.
    const std::string password = calls[0]->result()["localPassword"].AsText();
    for (const Call& call : calls)
        for (const std::string& secret : std::vector<std::string>{Client::accessToken, password, "secret"})
            CHECK(call->ToString().find(secret) == std::string::npos);
}

TEST_CASE("a listener is taken out once for each time that it was added") {
    ClientObserver<std::string, int> observer;
    int sum = 0;
    // Kept in a variable, because unregist finds an entry by the delegate that it is given.
    const Delegate<void(int)> add = [&](int value) { sum += value; };
    observer.regist("a", add);
    observer.regist("a", add);
    observer.regist("b", [&](int) { observer.unregistAll(); });
    observer.notify("a", 1, "");
    CHECK(observer.unregist("a", add));
    CHECK_FALSE(observer.unregist("c", add));
    CHECK_FALSE(observer.unregistAllByKey("c"));
    observer.notifyAll(10, "");
    observer.notifyAll(100, "");
    // The first notice reaches two entries, 2. One is taken out, so the round with 10 adds 10 and
    // makes 12. In that round b empties the observer, and the 100 reaches nobody.
    CHECK(sum == 12);
}
