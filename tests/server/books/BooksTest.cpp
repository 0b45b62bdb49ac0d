/*
 * Checks the books in which players show their cards, by playing several sample players against
 * one server. One player's cards are offered by another to see ownership enforced, and lists are
 * read again after the calls to see what was really stored. Refusals are told by their codes.
 */
#include "tests/server/Wire.h"

namespace {

// Fetches the list again at every call, so the flags it returns are those after the latest change.
Json LiveCardOf(Wire& wire, int code) {
    return RowWith(wire.Result("LiveThemeBook.getList")["liveThemeCards"], "liveThemeCard", code);
}

}

TEST_CASE("the card book takes only a player's own cards, and pays each rung once and in its order") {
    LocalServer& server = FreshServer();
    Wire rich(server, Sample::Rich), newcomer(server, Sample::New);
    const Json card = rich.Result("CardInventory.getCardList")[0];
    // The card is the rich player's, so the newcomer's book has to stay empty and its first rung
    // unpaid.
    newcomer.Result("CardBook.regist", {Json::Array({card["objectID"]}).ToString()});
    const Json empty = newcomer.Result("CardBook.getList", {newcomer.id});
    CHECK(empty["card"].Size() == 0);
    CHECK(newcomer.Code("CardBook.getReward", {empty["cardRewardCode"], 0}) == -7019);

    // The newcomer may look into another's book; the code found there is the rung that the rich
    // player can take next.
    const int rung = newcomer.Result("CardBook.getList", {rich.id})["cardRewardCode"].AsInt();
    const int diamonds = rich.Me()["freeDiamond"].AsInt();
    // Neither the rung after the next one nor a different second argument is accepted, so the
    // payment below is the first.
    CHECK(rich.Code("CardBook.getReward", {rung + 1, 0}) == -7019);
    CHECK(rich.Code("CardBook.getReward", {rung, 1}) == -7019);
    const Json reward = rich.Result("CardBook.getReward", {rung, 0})[0];
    CHECK(rich.Code("CardBook.getReward", {rung, 0}) == -7019);
    CHECK(rich.Me()["freeDiamond"].AsInt() == diamonds + reward["quantity"].AsInt());
}

TEST_CASE("favourite groups are known ones, each once") {
    Wire wire(FreshServer(), Sample::Week);
    wire.Result("CardBook.setFavoriteGroup", {"[13,11]"});
    // In turn a repeated group, an unknown one, six entries with a repetition, and a text that is
    // no list. The list set before must survive them, in its own order and not sorted.
    for (const char* list : {"[11,11]", "[99]", "[11,12,13,14,15,11]", "nonsense"})
        CHECK(wire.Code("CardBook.setFavoriteGroup", {list}) != 1000);
    CHECK(wire.Result("CardBook.getFavoriteGroup") == Json::Array({13, 11}));
}

TEST_CASE("a seat and a group's stage have one live card each, and nobody uses what is not theirs") {
    LocalServer& server = FreshServer();
    Wire rich(server, Sample::Rich), week(server, Sample::Week);
    // The order decides the outcome. 11201 takes the seat of 11101 but not that of 11202, while
    // the one background passes from card to card and stays with the last, 11201.
    for (const int code : {11101, 11202, 11201})
        for (const char* call : {"LiveThemeBook.equipCard", "LiveThemeBook.equipBackground"})
            rich.Result(call, {LiveCardOf(rich, code)["objectID"], true});
    for (const auto& [code, isEquip, isBackground] :
         {std::tuple{11101, false, false}, {11202, true, false}, {11201, true, true}}) {
        CHECK(LiveCardOf(rich, code)["isEquip"] == Json(isEquip));
        CHECK(LiveCardOf(rich, code)["isBackground"] == Json(isBackground));
    }

    CHECK(week.Code("LiveThemeBook.equipCard", {LiveCardOf(rich, 11101)["objectID"], true}) == -6007);
    CHECK(week.Code("LiveThemeBook.setLeader", {111, true}) == -6007);
    // The refused call has left the former leader in place.
    CHECK(week.Result("LiveThemeBook.getList")["liveThemeLeader"] == Json(121));
    CHECK(week.Code("Store.equipArtistPack", {1302, true}) == -5110);
    CHECK(rich.Code("Store.equipArtistPack", {1302, true}) == 1000);
}
