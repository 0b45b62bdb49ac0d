/*
 * Follows goods from the purchase or the post to the player who owns them. Calls are made as
 * sample players, and the balance, inventory or messages are read afterwards to see that a refusal
 * took nothing and a success counted once. Time limits are tested by moving the server's clock,
 * and a full inventory by writing to the player database of a server of its own.
 */
#include "server/base/Database.h"
#include "tests/server/Wire.h"

// Finds a message by the category of what is attached, and gives the id by which it is taken.
static Json MessageWith(Wire& wire, int category) {
    return RowWith(wire.Result("PostBox.getMessageList"), "provideItem", category)["objectID"];
}

TEST_CASE("a purchase is paid at the table's price, or changes nothing") {
    LocalServer& server = FreshServer();
    Wire wire(server, Sample::Week), receiver(server, Sample::New);
    // In turn too little money, an unknown article, an unknown receiver and an unacceptable text.
    // The balance of 530 below shows that the buyer was not charged for any of them.
    CHECK(receiver.Code("Store.buyHeadphone", {1}) == -6001);
    CHECK(wire.Code("Store.buyHeadphone", {99}) == -6006);
    CHECK(wire.Code("Store.buyHeadphone", {2, 999, "for nobody"}) == -5002);
    CHECK(wire.Code("Store.buyHeadphone", {2, receiver.id, "for a Loser"}) == -5113);
    CHECK(wire.Me()["freeDiamond"] == Json(530));

    CHECK(wire.Result("Store.buyHeadphone", {2})[0]["item"] == Json(6));
    wire.Result("Store.buyHeadphone", {1, receiver.id, R"({"href":"kv://store"})"});
    // The two purchases take 55 together and leave 475; the gift is paid by its sender.
    CHECK(wire.Me()["freeDiamond"] == Json(530 - 40 - 15));
    CHECK(wire.Me()["headphone"] == Json(30));

    const Json gift = RowWith(receiver.Result("PostBox.getMessageList"), "sender", "Weekling");
    // The sender's text was JSON with a link in it, which must not reach the receiver as one.
    CHECK_FALSE(Json::Parse(gift["description"].AsText()).Has("href"));
    receiver.Result("PostBox.takeAttachment", {gift["objectID"], false});
    CHECK(receiver.Me()["headphone"] == Json(10));
}

TEST_CASE("an attachment is taken once, by its owner, before it expires") {
    LocalServer& server = FreshServer();
    Wire wire(server, Sample::New);
    const Json pack = MessageWith(wire, 30), points = MessageWith(wire, 10);
    CHECK(Wire(server, Sample::Rich).Code("PostBox.takeAttachment", {pack, true}) == -6007);
    const Json cards = wire.Result("PostBox.takeAttachment", {pack, true})[0]["context"];
    CHECK(cards.Size() == 10);
    CHECK(RowWith(cards, "grade", 0).IsNull());  // premium cards begin at B
    // The newcomer had no cards before, so the pack is the whole inventory.
    CHECK(wire.Result("CardInventory.getCardList") == cards);
    CHECK(wire.Code("PostBox.takeAttachment", {pack, true}) == -6007);

    wire.Result("PostBox.takeAttachment", {MessageWith(wire, 16), true});
    CHECK(wire.Result("Store.getConsumableItemCount") == Json::Parse(R"([{"category":16,"code":2,"count":1}])"));

    server.SetTime(LocalServer::testTime + 30 * day);
    wire = Wire(server, Sample::New);
    // An expired message answers with the same code as another's or one already taken.
    CHECK(wire.Code("PostBox.takeAttachment", {points, true}) == -6007);
    const Json left = wire.Result("PostBox.getMessageList");
    REQUIRE(left.Size() == 2);
    CHECK(Fetch(Json::Parse(left[0]["description"].AsText())["image"].AsText()).status == 200);
    wire.Result("PostBox.delete", {left[0]["objectID"]});
    CHECK(wire.Result("PostBox.getMessageList").Size() == 1);
}

TEST_CASE("cards that find no room wait among the messages") {
    // A folder of its own lets the case open this server's database directly.
    const orrery::Path folder = orrery::Folders::Home() / "full";
    LocalServer server({.dataFolder = folder, .samples = true, .time = LocalServer::testTime});
    Wire wire(server, Sample::New);
    // The pack has 30 cards, so 29 places are one too few. It is not split: the answer holds no
    // cards and the whole pack waits in the post, where a failed attempt leaves it until there is
    // room.
    serving::Database(folder / "players.sqlite").Run("UPDATE players SET maxCardInvenCount = 29");
    wire.Result("Game.tutorialStepComplete", {0});
    const Json answer = wire.Call("Game.tutorialStepComplete", {1});
    CHECK_FALSE(RowWith(answer["invoke"], "method", "sendCardPackInPostBox").IsNull());
    CHECK(answer["result"].Size() == 0);
    CHECK(wire.Code("PostBox.takeAttachment", {MessageWith(wire, 0), false}) == -7010);

    serving::Database(folder / "players.sqlite").Run("UPDATE players SET maxCardInvenCount = 30");
    CHECK(wire.Result("PostBox.takeAttachment", {MessageWith(wire, 0), false})[0]["context"].Size() == 30);
}

TEST_CASE("a membership counts its days, as texts") {
    LocalServer& server = FreshServer();
    const Json membership = Wire(server, Sample::Rich).Result("Store.getMembership")[0];
    // Code and count are compared as texts, because a number here would be a different JSON value.
    CHECK(membership["code"] == Json("10"));
    CHECK(membership["totalCount"] == Json("30"));
    // The membership had already begun at the test time, so it is over before 30 further days have
    // passed.
    server.SetTime(LocalServer::testTime + 21 * day);
    CHECK(Wire(server, Sample::Rich).Result("Store.getMembership").Size() == 0);
}
