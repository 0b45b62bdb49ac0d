/*
 * Buys, claims and resets in the store as different players, and checks the codes, counts and
 * balances that follow. What a call has done is read back through other calls, such as the buy
 * counts, the messages or the player's own data. Limits that end with time are tried by setting
 * the server's clock and making a new Wire for the same player.
 */
#include "tests/server/Wire.h"

// An offer without a row counts as bought 0 times, so callers need not care whether a count that
// ran out is dropped or set to 0.
static int TimesBought(Wire& wire, int offer) {
    const Json count = RowWith(wire.Result("Store.getBuyCount"), "recommendStoreCode", offer)["buyCnt"];
    return count.IsNull() ? 0 : count.AsInt();
}

TEST_CASE("the store refuses what is not on sale to this player, and takes nothing for it") {
    const struct {
        const char* name;
        std::vector<Json> params;
        int code;
    } cases[] = {
        {"Store.buyCardPack", {901}, -6007},               // a free bonus
        {"Store.buyCardPack", {13, 1, "for you"}, -6007},  // gifts cost diamonds
        {"Store.buySpecialItem", {3}, -6031},
        {"Store.buyRecommendItem", {5, 0}, -6007},  // tied to another
        {"Store.buyLobbyBgItem", {121}, -5108},
        {"Store.buyLobbyBgItem", {152}, -6007},  // only earned
        {"Store.buyLobbyBgItem", {112}, -6007},  // its days are over
        {"Store.buyLobbyBgItem", {9}, -5109},
        {"Store.selectItem", {3, 11101}, -6007},  // no such ticket is held
        {"Store.selectItem", {1, 101}, -6007},    // a material
        {"Store.selectItem", {21, 11101}, -6006},
        {"Store.getPointReward", {1, nullptr}, -6007},
        {"Store.buyMyStore", {123456}, -6007},
        {"Store.resetMyStoreList", {3}, -6053},
        {"Promotion.provideAdminReward", {3}, -6007},
    };
    Wire wire(FreshServer(), Sample::Week);
    // Taken before all the cases and compared after them, so a charge made by any refused call
    // shows in the end.
    const Json before = wire.Me(), tickets = wire.Result("Store.getConsumableItemCount");
    for (const auto& [name, params, code] : cases) {
        CAPTURE(name + Json::Array(params).ToString());
        CHECK(wire.Code(name, params) == code);
    }
    CHECK(wire.Me() == before);
    CHECK(wire.Result("Store.getConsumableItemCount") == tickets);
}

TEST_CASE("counts, resets and bonuses come back in their time") {
    LocalServer& server = FreshServer();
    Wire wire(server, Sample::Rich);
    // The time counts from testTime and not from the call before, so it can also go back.
    const auto after = [&](int64_t time) {
        server.SetTime(LocalServer::testTime + time);
        wire = Wire(server, Sample::Rich);
    };
    for (const int offer : {13, 15, 7}) {  // of the day, of the week, a membership of seven days
        wire.Result("Store.buyRecommendItem", {offer, 0});
        CHECK(wire.Code("Store.buyRecommendItem", {offer, 0}) == -6007);
    }
    // The parameter is the number of resets made so far: 0 to 4 pass, and the sixth reset is
    // refused. A number that doesn't match gets -6053, as in the table above.
    for (int reset = 0; reset < 5; ++reset) wire.Result("Store.resetMyStoreList", {reset});
    CHECK(wire.Code("Store.resetMyStoreList", {5}) == -6055);
    const Json offers = wire.Result("Store.getMyStoreInfo")["storeList"];
    CHECK(offers.Size() == 6);
    wire.Result("Store.buyMyStore", {offers[1]["objectID"]});
    CHECK(wire.Code("Store.buyMyStore", {offers[1]["objectID"]}) == -6051);
    // An offer belongs to the player for whom it was drawn up. This one stays unbought, so its
    // refusal a day later can't come from a purchase.
    CHECK(Wire(server, Sample::Week).Code("Store.buyMyStore", {offers[2]["objectID"]}) == -6007);

    wire.Result("Promotion.provideAdminReward", {1});
    after(4 * hour - minute);
    CHECK(wire.Code("Promotion.provideAdminReward", {1}) == -6007);
    // Four hours must pass between claims, but three seconds too early is let through, while a
    // minute is not.
    after(4 * hour - 3'000);
    CHECK(wire.Code("Promotion.provideAdminReward", {1}) == 1000);

    after(day);
    CHECK((TimesBought(wire, 13) == 0 && TimesBought(wire, 15) == 1));
    CHECK(wire.Code("Store.buyMyStore", {offers[2]["objectID"]}) == -6007);
    CHECK(wire.Result("Store.getMyStoreInfo")["resetCount"] == Json(5));
    // Six days are enough for the weekly counts, so the week does not run from the purchase. The
    // membership does: it still counts after 6 days and is over after 7.
    after(6 * day);
    CHECK(wire.Result("Store.getMyStoreInfo")["resetCount"] == Json(0));
    CHECK((TimesBought(wire, 15) == 0 && TimesBought(wire, 7) == 1));
    after(7 * day);
    CHECK(TimesBought(wire, 7) == 0);

    // The claim and the purchases now lie in the future, and must not hold the player back until
    // the clock has caught up with them.
    after(-hour);  // the clock ran ahead until now
    CHECK(wire.Code("Promotion.provideAdminReward", {1}) == 1000);
    CHECK(wire.Code("Store.buyRecommendItem", {13, 0}) == 1000);
}

TEST_CASE("a backdrop costs its price, once") {
    Wire wire(FreshServer(), Sample::Week);
    // Adds up bought and free points, so it does not matter from which of them the price is taken.
    const auto points = [&] { return wire.Me()["rhythmPoint"].AsInt() + wire.Me()["freeRhythmPoint"].AsInt(); };
    const int before = points();
    CHECK(wire.Code("Store.buyLobbyBgItem", {2}) == 1000);
    CHECK(wire.Code("Store.buyLobbyBgItem", {2}) == -5108);
    CHECK(points() == before - 3000);
}

TEST_CASE("a membership pays for each of its days once, whenever the player comes") {
    LocalServer& server = FreshServer();
    Wire(server, Sample::Week).Result("Store.buyRecommendItem", {7, 0});
    int gifts = 0;
    // The second visit on day 2 adds nothing, and the one on day 20 brings only what is still owed
    // of the seven days.
    for (const int days : {0, 2, 2, 20}) {
        server.SetTime(LocalServer::testTime + days * day);
        Wire(server, Sample::Week).Result("Store.getMembership");
    }
    const Json messages = Wire(server, Sample::Week).Result("PostBox.getMessageList");
    for (const Json& message : messages.Items())
        if (message["subject"] == Json("Locale@700020001")) gifts += message["quantity"].AsInt();
    CHECK(gifts == 7);
}

TEST_CASE("tickets are used up for the card or the group that the player names") {
    Wire wire(FreshServer(), Sample::Rich);
    const auto buy = [&](int row, int times) {
        while (times-- > 0) wire.Result("Store.buySpecialItem", {row});
    };
    const Json chosen = wire.Result("Store.selectItem", {2, 12101})[0]["context"][0];
    CHECK((chosen["cardID"] == Json(12101) && chosen["grade"] == Json(3)));
    // Four are too few for a choice; the fifth, bought below, makes it possible.
    buy(12, 4);
    CHECK(wire.Code("Store.selectItem", {12, 13}) == -6007);
    buy(12, 1);
    // There is no group 99, and the refusal uses up nothing, for the next choice succeeds without
    // another purchase.
    CHECK(wire.Code("Store.selectItem", {12, 99}) == -6038);
    CHECK(wire.Result("Store.selectItem", {12, 13})[0]["context"].Size() == 4);
    buy(11, 5);
    // The thousands of a card's number give its group, as 12101 / 1000 = 12.
    CHECK(wire.Result("Store.selectItem", {11, 14})[0]["context"][0]["cardID"].AsInt() / 1000 == 14);
    CHECK(RowWith(wire.Result("Store.getConsumableItemCount"), "category", 33)["count"] == Json(0));
}

TEST_CASE("a choice that is put off waits among the messages, and its gauge is spent") {
    Wire wire(FreshServer(), Sample::Rich);
    for (const int offer : {11, 11, 12}) wire.Result("Store.buyRecommendItem", {offer, 0});
    // The null stands for no choice yet: nothing is handed out, but the gauge is emptied and a
    // message keeps the claim, so naming a card afterwards is refused.
    CHECK(wire.Result("Store.getPointReward", {2, nullptr}).Size() == 0);
    CHECK(RowWith(wire.Result("PostBox.getMessageList"), "provideItem", 62)["provideItemSub"] == Json("A"));
    CHECK(wire.Code("Store.getPointReward", {2, 11101}) == -6007);
}
