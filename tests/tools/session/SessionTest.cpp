/*
 * Sends one session away four times in a row and, once the loading indicator is gone, wants the
 * game's clock within a second of the server's.
 */
#include "tools/session/Session.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "data/TimeControl.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("the game comes back from an absence in the server's present") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    for (const float minutes : {5, 15, 15, 15}) {
        game.StayAway(minutes);
        game.WaitUntil([] { return !LoadingIndicator::IsActive(); }, "the time");
        CHECK(std::abs(TimeControl::RealTimeMs() - game.Server().Time()) < 1000);
    }
}
