/*
 * Checks the commands one by one: what they put into a request, and what they make of an answer.
 * The first case pauses the queue and looks only at the requests; the others run against the local
 * server, either with its own answers or with a scripted result for one method. Values reach the
 * test on two ways, as arguments of the callback, which Ask returns behind the code, or through
 * the Storage tables and the static fields of the client.
 */
#include "tests/client/Connected.h"

#include "client/commands/Cards.h"
#include "client/commands/Events.h"
#include "client/commands/Game.h"
#include "client/commands/Lobby.h"
#include "client/commands/Platform.h"
#include "client/commands/Store.h"
#include "data/texts/ServerNoticeControl.h"
#include "features/events/CollectEventControl.h"
#include "foundation/containers/Storage.h"

using namespace kestrava;

namespace {

struct Playing : Connected {
    // Sets the result of the next answer to this method only; later calls get the server's own
    // answer again.
    static void Script(const std::string& name, const std::string& result) { Server().Next(name, {.result = result}); }

    // In the tuple the code is at 0, the notices at 1 and the server's time at 4.
    auto StartStage(int16_t song) { return Ask<Records<SimpleNotice>, int, int, int64_t>(Game::stageStart, song, 0); }
    // Takes any of the completion commands, since they share a callback: code, challenge,
    // transaction, rewards, gift and tickets, in this order.
    auto Complete(auto command) { return Ask<Ptr<Challenge>, int64_t, Rewards, int, int>(command, Game::Play()); }

    // Signs in while the fixture is being built, so before any answer that a test scripts in its
    // body.
    const Ptr<Player> me = SignIn();
};

}

TEST_CASE_FIXTURE(Connected, "parameters travel in the order, form and width that the server expects") {
    // The calls must not leave: only their requests are compared, and the made-up ID and token
    // would mean nothing to the server.
    Client::pause(true);
    Client::SetUserObjectID(9);
    Client::SetAssetVersion(13);
    Client::accessToken = "t";
    Client::sessionID = -4;
    // The number is 98305 and needs more than sixteen bits. getGMEvent sends it whole, while
    // kestravaLeagueStart sends the low sixteen bits as a signed number: 0x8001 is 32769, less
    // 65536 gives -32767.
    Client::noticeVersion = 0x18001;
    // The numbers differ from field to field, so a swapped or dropped one shows in the text. The
    // arena takes true and 11 but not 12 to 15, the league the other way round, and both put 8, 9
    // and 10 last.
    const Game::Play play{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, true, 11, 12, 13, 14, 15};
    const struct {
        Call call;
        const char* wanted;
    } cases[] = {
        {Account::loginSNS({}, "id", "1.0", Channel::ANDROID, 3), R"(Account.loginSNS[3,"id",2,"1.0"])"},
        {Account::changeADID({}, "ad", 1), R"(Account.changeADID[9,"ad",1])"},
        {Account::conversion({}, "id"), R"(Account.conversion[9,"t",3,"id"])"},
        {command::Platform::checkAssetBundle({}), "Platform.checkAssetBundle[13] ignoring"},
        {command::Platform::checkAuthData({}, "data", "key"), R"(Platform.checkAuthData["key","data"] ignoring)"},
        {Game::kestravaLeagueStart({}, 5, 2), R"(RozaVoraru.tolvanStageStart[9,"t",5,2,-32767])"},
        {Game::arenaStageComplete({}, play), R"(Arena.stageComplete[9,"t",-4,1,2,3,4,5,6,7,true,11,8,9,10] ignoring)"},
        {Game::kestravaLeagueComplete({}, play),
         R"(RozaVoraru.tolvanStageComplete[9,"t",-4,1,2,3,4,5,6,7,12,13,14,15,8,9,10] ignoring)"},
        {Game::setFavorites({}, {1, 2}, {}, {3}, {}), R"(Game.setFavorites[9,"t","[1,2]","[]","[3]","[]"] ignoring)"},
        {CardInventory::intensify({}, 5, {41, 42}, 1, 1.5), R"(CardInventory.intensify[9,"t",5,"[41,42]",1.0,1.5])"},
        {Store::buyRecommendItem({}, 7, 0), R"(Store.buyRecommendItem[9,"t",7,0] ignoring)"},
        {Store::getPointReward({}, 7, std::nullopt), R"(Store.getPointReward[9,"t",7,null] ignoring)"},
        {Promotion::getGMEvent({}), "Promotion.getGMEventInfo[98305]"},
    };
    for (const auto& [call, wanted] : cases) {
        const Client::Request& sent = call->request;
        // Class, method, parameters and the flag become one text, so that a row shows the whole
        // request. Number formats count as well: intensify must send 1.0, not 1.
        CHECK(sent.clazz + "." + sent.method + Json::Array(sent.paramz).ToString() +
                  (sent.ignoreAsset ? " ignoring" : "") ==
              wanted);
    }
    Client::noticeVersion = 0;
}

TEST_CASE_FIXTURE(Playing, "the local server's answers fill the records") {
    CHECK(me->nickname == serving::LocalServer::CredentialsOf(serving::Sample::Rich).nickname);
    CHECK(Client::userObjectID() == me->objectID);
    CHECK((me->profileCode && me->leaderCard->cardID > 0 && me->channel == Channel::ANDROID));
    CHECK(std::get<1>(Ask<Ptr<User>>(Account::getUserDataWithNickname, me->nickname))->objectID == me->objectID);

    // No values are asked for, because the cards arrive in Storage and the callback is told only
    // the code.
    Ask<>(CardInventory::getCardList);
    CHECK(Storage<int64_t, Card>::First().Value()->level > 0);
    Ask<>(PostBox::getMessageList);
    CHECK(Storage<int64_t, Message>::First().Value()->expiredAt > 0);
    CHECK(std::get<2>(Ask<Ptr<Challenge>, int>(Game::getStageStatus)) == 202506);
    const Ptr<Record> record = Storage<int16_t, Record>::First().Value();
    CHECK(record->highscore > 0);

    CHECK(std::get<4>(StartStage(record->musicID)) >= serving::LocalServer::testTime);
    CHECK(std::get<1>(Ask<Rewards>(Store::buyHeadphone, 1)).at(0)->item == PaymentCategory::HEADPHONE);
    CHECK(std::get<1>(Ask<Records<News>>(Promotion::getNewsData)).at(0)->image != "");
    const auto [code, league, arena, leagueClass] =
        Ask<Ptr<LeagueWeeklyInfo::Ranking>, Ptr<ArenaWeeklyInfo::Ranking>, int>(Game::getUserInfo, me->objectID);
    CHECK((league->profileCode == me->profileCode && league->score[0] > 0 && leagueClass >= 0));
}

TEST_CASE_FIXTURE(Playing, "a sign-in without a player is no success") {
    Script("Account.login", R"({"nickname":"nobody"})");
    CHECK_FALSE(SignIn());
    CHECK(NetworkHandler::lastErrorCode == ResponseCode::HTTP_DATA_ERROR);
    // The refused answer must leave the player of the earlier sign-in in place.
    CHECK(Client::userObjectID() == me->objectID);
}

TEST_CASE_FIXTURE(Playing, "only some calls read a result that comes with a failure") {
    Server().Next("Account.checkSNS", {.code = -3104, .result = R"({"isSigned":true})"});
    CHECK(Ask<bool>(Account::checkSNS, 3, "token") == std::tuple(-3104, true));
    // A result that is a text instead of an object gives false, and the failure keeps its own code
    // instead of turning into a data error.
    Server().Next("Account.checkSNS", {.code = -3104, .result = R"("why")"});
    CHECK(Ask<bool>(Account::checkSNS, 3, "token") == std::tuple(-3104, false));
    Server().Next("Platform.getRegion", {.code = -3104, .result = R"({"region":"JP"})"});
    // getRegion does not look at the result of a failure: the server said JP, the callback gets
    // KR.
    CHECK(Ask<std::string, bool>(command::Platform::getRegion) == std::tuple(-3104, "KR", false));
}

TEST_CASE_FIXTURE(Playing, "only a successful start sets the session and the star notes") {
    Script("RozaVoraru.tolvanStageStart", R"({"musicID":7,"tolvanCoinAppear":12})");
    Ask<>(Game::kestravaLeagueStart, 1, 0);
    Server().Next("Game.stageStart", {.code = ResponseCode::NOT_ENOUGH_HEADPHONE});
    StartStage(1);
    // The failed start in between leaves the 7 and the 12 of the league start untouched.
    CHECK((Client::sessionID == 7 && Client::starNoteCount == 12));

    Script("Game.stageStart", R"({"musicID":8589934590,"tolvanCoinAppear":3,"simpleNotice":[{"startAt":5}]})");
    CHECK(std::get<1>(StartStage(1)).at(0)->timeStartAt == 5);
    // 8589934590 is two less than 2 to the power of 33, so its low 32 bits read as a signed number
    // are -2. The count is 0 although the answer says 3, since an ordinary stage start does not
    // take it over.
    CHECK((Client::sessionID == -2 && Client::starNoteCount == 0));
}

TEST_CASE_FIXTURE(Playing, "a completion is read by its own shape, and tells of the first league gift") {
    // The gift is 2: the first tag fails by its lower case, the second contains the wanted word
    // between other letters, and the third would match too but comes later.
    const std::string rewards = R"([{"tag":"leaguegiftheadphone","quantity":1},
        {"tag":"xleagueGiftHeadPhones","quantity":2}, {"tag":"leagueGiftHeadPhone","quantity":3}])";
    Script("RozaVoraru.tolvanStageComplete", R"({"transactionID":5,"ticketCount":4,"reward":)" + rewards + "}");
    const auto [code, challenge, transactionID, granted, gift, tickets] = Complete(Game::kestravaLeagueComplete);
    CHECK(std::tuple(transactionID, granted.size(), gift, tickets) == std::tuple(5, 3u, 2, 4));

    // An ordinary stage answers with the bare list, where the league wraps it in an object with
    // the transaction and the tickets.
    Script("Game.stageComplete", rewards);
    CHECK(std::get<4>(Complete(Game::stageComplete)) == 2);
}

TEST_CASE_FIXTURE(Playing, "the version of the tables advances only when the caller has stored their list") {
    // False has to come first, because the version stays at 77 once a caller has returned true.
    for (const bool isStored : {false, true}) {
        Script("Platform.checkAssetBundle", R"({"version":77,"context":{}})");
        command::Platform::checkAssetBundle([&](const NetworkHandler&, Ptr<AssetContext>) { return isStored; });
        Settle();
        CHECK((Client::assetVersion() == 77) == isStored);
    }
}

TEST_CASE_FIXTURE(Playing, "replies that are taken apart") {
    std::string available;
    Script("Store.isAvailablePopupStore", R"({"7":0,"3":"-1"})");
    Ask<>(Store::isAvailablePopupStore, std::vector<int16_t>{3, 5, 7},
          [&](int index, int value) { available += std::to_string(index) + "=" + std::to_string(value) + " "; });
    // The callback gets the place in the asked list, not the code: 3 is at 0 and its text "-1"
    // becomes a number, 5 is not in the reply and is left out, 7 is at 2.
    CHECK(available == "0=-1 2=0 ");

    using Codes = std::vector<int16_t>;
    Script("LiveThemeBook.getList",
           R"({"liveThemeCards":[{"liveThemeCard":4}],"liveThemeLeader":null,"liveThemeGifs":[2]})");
    // The null leader comes out as -1.
    CHECK(Ask<int16_t, Codes, Codes>(LiveTheme::getList) == std::tuple(1000, -1, Codes{}, Codes{2}));
    Server().Next("LiveThemeBook.getList", {.drop = true});
    Ask<int16_t, Codes, Codes>(LiveTheme::getList);
    // The card of the first answer is still stored after the dropped call, so a failure does not
    // clear the table.
    CHECK(Storage<int16_t, LiveThemeCard>::Contains(4));

    Script("StarPass.buyTier", R"({"tier":1,"starPassStatus":{"tier":6}})");
    // The tier is read from the inner starPassStatus, 6, and not from the 1 beside it.
    CHECK(std::get<1>(Ask<Ptr<StarPassStateInfo>>(StarPass::buyTier, 5))->tier == 6);
    Script("Promotion.getGMEventInfo", R"({"gmEventList":[{"starAt":3}]})");
    // The time is called starAt here and startAt in the notices of a stage start; both end in
    // timeStartAt.
    CHECK(std::get<1>(Ask<Ptr<GameEventInfo>>(Promotion::getGMEvent))->gmEventList.at(0)->timeStartAt == 3);
}
