/*
 * Feeds one clock five stamps in order, across the 32-bit wrap: 0xFFFFFC18 lies 1000 ms before 0,
 * so stamp 100, fetched at 11.45, happened at 11.1.
 */
#include "orrery/stage/x11/EventClock.h"

#include <doctest/doctest.h>

TEST_CASE("a press that is fetched late keeps its time, also when the system's stamps go round") {
    const struct {
        uint32_t stampMs;
        double fetchedAt, happenedAt;
    } events[] = {{0xFFFF'FC18, 10.01, 10.01}, {0, 11, 11}, {100, 11.45, 11.1}, {300, 11.45, 11.3}, {400, 99, 99}};
    orrery::EventClock clock;
    for (const auto& event : events) {
        clock.Note(event.stampMs, event.fetchedAt);
        CHECK(clock.Take() == doctest::Approx(event.happenedAt));
    }
}
