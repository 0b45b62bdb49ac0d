/*
 * Sets up a server with a single guest on it and checks how the guest's place in the weekly group
 * moves. Alone fetches the guest's credentials, creates the account, signs in and completes
 * tutorial steps 0 and 1. The test plays a song, then jumps a week ahead, signs in again and takes
 * the reward.
 */
#include "tests/server/Wire.h"

namespace {

/// A server as players have it, with one who is alone there.
struct Alone {
    Alone() {
        wire.Send("Account.createAccount", Json::Array({0, guest["userID"], guest["localPassword"], "Hermit", 9, 2}));
        SignIn();
        for (const int step : {0, 1}) wire.Result("Game.tutorialStepComplete", {step});
    }
    void SignIn() {
        wire = Wire(server.Address());
        REQUIRE(wire.SignIn(guest["userID"].AsText(), guest["localPassword"].AsText(), 0) == 1000);
    }

    Json Group() { return wire.Result("LeagueWeekly.getRank")["ranking"]; }
    int Place() {
        const Json group = Group();
        const auto isMe = [&](const Json& row) { return row["objectID"] == Json(wire.id); };
        // Counted from 0, so the last of nine is 8. If no row is ours, the result is the group's
        // size.
        return int(std::ranges::find_if(group.Items(), isMe) - group.Items().begin());
    }
    /// How many headphones the stage brings.
    int Play(int song, int notes) {
        const Json stage = wire.Result("Game.stageStart", {song, 0, 0})["musicID"];
        // Wire::Call moves the clock of the shared server, not of this one, so the song's time has
        // to pass here.
        server.SetTime(server.Time() + 5 * minute);
        const Json reward =
            wire.Result("Game.stageComplete", {stage, 600'000, 0, 0, 0, notes, notes, 0, false, 0, 0, 0, notes});
        const Json gift = RowWith(reward["reward"], "tag", "leagueGiftHeadPhone");
        return gift.IsNull() ? 0 : gift["quantity"].AsInt();
    }

    // The order of these members matters: the wire needs the server's address, and the guest is
    // fetched through the wire.
    LocalServer server{{.time = LocalServer::testTime}};
    Wire wire{server.Address()};
    const Json guest = wire.Send("Account.createAuthentication")["result"];
};

}

TEST_CASE("whoever is alone on a server has company to overtake, song by song") {
    Alone player;
    CHECK(player.Group().Size() == 9);
    CHECK(player.Place() == 8);
    const int gifts = player.Play(2111, 146);
    CHECK(gifts > 0);
    // One place is gained for a headphone: 3 of them would lead from 8 to 5.
    CHECK(player.Place() == 8 - gifts);
    CHECK(player.Place() > 0);

    // They come along into the next week, and leave nobody behind.
    player.server.SetTime(player.server.Time() + 7 * day);
    player.SignIn();
    player.wire.Result("LeagueWeekly.getReward");
    CHECK(player.Group().Size() == 9);
    CHECK(player.Place() == 8);
}
