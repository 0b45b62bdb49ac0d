#include "tests/journeys/Traveller.h"
#include "tests/server/Wire.h"

using namespace kestrava;

namespace {

struct Rival : Traveller {
    Rival() : Traveller({.start = Start::Lobby, .player = Sample::Week}) {}

    /// From the song's records over the other's profile to the card book.
    void Visit(const std::string& nickname) {
        Tap("Records/Mine");
        Tap("Popup_MyRecord_Info/WorldRecord");
        WaitFor("Rows/0/Nickname");
        for (int place = 0; !Sees("Popup_League_UserInfo") && place < 100; ++place) {
            const std::string row = "Rows/" + std::to_string(place);
            if (!Sees(row + "/Nickname") || TextOf(row + "/Nickname") != nickname) continue;
            Tap(row + "/Button");
            WaitFor("Popup_League_UserInfo");
        }
        Tap("Popup_League_UserInfo/CardBook");
        GoOnUntil([&] { return Sees("=" + nickname + "'s collection"); }, "the card book");
    }
};

/// All that a player's client could send to get at another's cards and letters.
void TryToTouch(const Json& card, const Json& letter, Wire& thief) {
    const Json own = thief.Result("CardInventory.getCardList")[0]["objectID"];
    const std::pair<const char*, std::vector<Json>> attempts[] = {
        {"CardInventory.equip", {card}},       {"CardInventory.lock", {card, true}},
        {"CardInventory.sell", {card}},        {"CardInventory.upgrade", {own, card, 1}},
        {"CardInventory.changeTheme", {card}}, {"PostBox.takeAttachment", {letter, false}},
        {"PostBox.delete", {letter}},
    };
    for (const auto& [call, params] : attempts) thief.Call(call, params);
}

}

TEST_CASE("two players of one server see each other's record, profile and card book, and can touch none of it") {
    Rival game;
    game.ChooseSong("Polar Heartbeat");
    game.Visit("Goldfinch");
    game.GoHome();
    game.PlaySong("Polar Heartbeat", "Hard");

    game.HandOver(Sample::Rich);
    game.ChooseSong("Polar Heartbeat");
    game.Visit("Weekling");

    Wire owner(game.Server(), Sample::Week), thief(game.Server(), Sample::Rich);
    const Json cards = owner.Result("CardInventory.getCardList"), letters = owner.Result("PostBox.getMessageList");
    TryToTouch(cards[0]["objectID"], letters[0]["objectID"], thief);
    CHECK(owner.Result("CardInventory.getCardList") == cards);
    CHECK(owner.Result("PostBox.getMessageList") == letters);
}
