/*
 * Exercises what can be done with cards: seating, selling, strengthening, raising a grade and
 * changing the theme. A signed-in player with helpers picks suitable cards from the inventory by
 * grade and level, makes a call, and reads the inventory again to compare. The cases depend on the
 * sample's stock and on the order in which the server lists it.
 */
#include "tests/server/Wire.h"

namespace {

/// The rich player, who has a card of every kind, material cards, and two that make one of the next grade.
struct Collector : Wire {
    Collector() : Collector(FreshServer()) {}
    // The base signs in to the same server that is kept below, so a case can bring in other
    // players or set the clock.
    explicit Collector(LocalServer& server) : Wire(server, Sample::Rich), server(server) {}

    Json Cards() { return Result("CardInventory.getCardList"); }
    // Looks the card up in a new list; the row is null once the card is gone.
    Json CardOf(const Json& id) { return RowWith(Cards(), "objectID", id); }
    // Both kinds of points together, so that a price can be checked whichever of them pays it.
    int Points() { return Me()["freeRhythmPoint"].AsInt() + Me()["rhythmPoint"].AsInt(); }

    /// The ids of those that are neither in a deck nor material cards.
    std::vector<Json> Spare(int grade, int level) {
        // A negative grade or level means any. Card ids up to 1000 are material cards, and are
        // left out.
        std::vector<Json> ids;
        const Json cards = Cards();
        for (const Json& card : cards.Items())
            if (!card["isEquip"].AsBool() && card["cardID"].AsInt() > 1000 &&
                (grade < 0 || card["grade"].AsInt() == grade) && (level < 0 || card["level"].AsInt() == level))
                ids.push_back(card["objectID"]);
        return ids;
    }

    LocalServer& server;
};

// The calls take a list of ids as one text holding a JSON array, not as an array.
Json IdList(const std::vector<Json>& ids) {
    Json list = Json::Array();
    for (const Json& id : ids) list.Add(id);
    return list.ToString();
}

}

TEST_CASE("a card takes its artist's seat from the one that had it") {
    Collector me;
    // The last card has the same cardID as one that is seated. RowWith has to find the seated one,
    // which the REQUIRE makes sure of.
    const Json cards = me.Cards(), twin = cards[cards.Size() - 1];
    const Json before = RowWith(cards, "cardID", twin["cardID"]);
    REQUIRE(before["isEquip"].AsBool());
    me.Result("CardInventory.equip", {twin["objectID"]});
    CHECK(me.CardOf(twin["objectID"])["isEquip"].AsBool());
    CHECK_FALSE(me.CardOf(before["objectID"])["isEquip"].AsBool());
    // 101 is one of the material cards, which cannot take a seat.
    CHECK(me.Code("CardInventory.equip", {RowWith(cards, "cardID", 101)["objectID"]}) == -7002);
}

TEST_CASE("what a player may not do with cards is refused, and changes nothing") {
    Collector me;
    const Json foreign = Wire(me.server, Sample::Week).Result("CardInventory.getCardList")[0]["objectID"];
    // The target has level 2 and the others level 3, so the three are different cards and each
    // case fails for its own reason.
    const Json target = me.Spare(-1, 2).at(0), spare = me.Spare(-1, 3).at(0), locked = me.Spare(-1, 3).at(1);
    const Json equipped = RowWith(me.Cards(), "isEquip", true)["objectID"];
    me.Result("CardInventory.lock", {locked, true});
    // Taken after the lock, since locking changes the list that is compared at the end.
    const Json cards = me.Cards();
    const int points = me.Points();

    // One bad id spoils a whole list: the spare card beside a locked or foreign one must be kept
    // as well. Chances and discounts sent by the client are refused with codes of their own.
    const struct {
        const char *what, *call;
        std::vector<Json> params;
        int code;
    } cases[]{
        {"another's card", "sell", {foreign}, -1000},
        {"another's material", "intensify", {target, IdList({spare, foreign}), 1, 1}, -1000},
        {"a locked card among others", "sells", {IdList({spare, locked})}, -1000},
        {"a card of a deck", "sell", {equipped}, -1000},
        {"the same card twice", "sells", {IdList({spare, spare})}, -1000},
        {"a card as its own material", "intensify", {target, IdList({target}), 1, 1}, -1000},
        {"locked material", "intensify", {target, IdList({spare, locked}), 1, 1}, -1000},
        {"chances of its own making", "intensify", {target, IdList({spare}), 900, 1}, -9014},
        {"a discount of its own making", "intensify", {target, IdList({spare}), 1, 99}, -7012},
        {"a grade too early", "upgrade", {target, spare, 1}, -1000},
        {"a locked card's theme", "changeTheme", {locked}, -1000},
        {"no list at all", "sells", {"[1,"}, -1000},
    };
    for (const auto& one : cases) {
        // Names the case in the report when its check fails.
        INFO(std::string(one.what));
        CHECK(me.Code(std::string("CardInventory.") + one.call, one.params) == one.code);
    }
    CHECK(me.Cards() == cards);
    CHECK(me.Points() == points);
}

TEST_CASE("materials that are left when the card reaches its last level are kept") {
    Collector me;
    // Level 4 is one short of the last for grade 0. The first strong card is enough to reach 5, so
    // there is one result, and the second card is not used up.
    const Json target = me.Spare(0, 4).at(0);
    const std::vector<Json> strong = me.Spare(3, -1);
    const Json answer = me.Result("CardInventory.intensify", {target, IdList({strong.at(0), strong.at(1)}), 1, 1});
    CHECK(answer["intensifyResult"] == Json::Array({0}));
    CHECK(answer["card"]["level"] == Json(5));
    CHECK(me.CardOf(strong[0]).IsNull());
    CHECK_FALSE(me.CardOf(strong[1]).IsNull());
}

TEST_CASE("two equal cards at their last level make one of the next grade, cheaper at weekends") {
    LocalServer& server = FreshServer();
    // Set before signing in; three days after the test time it is weekend.
    server.SetTime(LocalServer::testTime + 3 * day);
    Collector me(server);
    const Json cards = me.Cards(), card = cards[cards.Size() - 1], twin = cards[cards.Size() - 2];
    const int points = me.Points();
    // The third argument has to fit the day: 1 is refused now and 20 is accepted. The refusal
    // costs nothing, as the difference of exactly 6,400 below shows.
    CHECK(me.Code("CardInventory.upgrade", {card["objectID"], twin["objectID"], 1}) == -7012);
    const Json raised = me.Result("CardInventory.upgrade", {card["objectID"], twin["objectID"], 20})["card"];
    CHECK(raised["grade"] == Json(3));
    CHECK(raised["level"] == Json(1));
    // The level starts again at 1, yet the higher grade outweighs it in the score.
    CHECK(raised["score"].AsInt() > card["score"].AsInt());
    CHECK(me.Points() == points - 6'400);
}

TEST_CASE("each theme changer gives a card another theme of its artist") {
    Collector me;
    const Json id = me.Spare(-1, -1).at(0), rows = me.Table("CardData");
    for (int changers = me.Me()["themeChanger"].AsInt(); changers > 0; --changers) {
        // Read anew in every round: the objectID stays, but the cardID is the one that the
        // previous change gave.
        const Json before = RowWith(rows, "code", me.CardOf(id)["cardID"]);
        const Json after = RowWith(rows, "code", me.Result("CardInventory.changeTheme", {id})["card"]["cardID"]);
        CHECK(after["artist"] == before["artist"]);
        CHECK(after["theme"] != before["theme"]);
    }
    // The loop has used up as many changers as the player had, so this one finds none.
    CHECK(me.Code("CardInventory.changeTheme", {id}) == -6032);
}
