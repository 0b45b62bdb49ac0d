/*
 * Lets a robot play 80 steps from the lobby for each of three sample players, with a fixed seed
 * and a new session each.
 */
#include "tools/session/Robot.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("whatever is pressed, and whatever the server does, nobody gets stuck") {
    constexpr int steps = 80;
    using enum serving::Sample;
    for (const auto& [player, seed] : {std::pair{New, 1u}, {Week, 2u}, {Rich, 3u}}) {
        Session game({.start = Session::Start::Lobby, .player = player});
        Robot(game, seed).Play(steps);
    }
}
