/*
 * Checks how stamps turn into times, and that X11 messages pushed through SDL leave a user event
 * that carries their stamp.
 */
#include "orrery/stage/x11/EventClock.h"

#include <doctest/doctest.h>

#include <SDL.h>
#include <SDL_syswm.h>
#include <X11/extensions/XInput2.h>

TEST_CASE("a press that is fetched late keeps its time, also when the system's stamps go round") {
    const struct {
        uint32_t stampMs;
        // Stamp 400 would mean 11.4, but a fetch at 99 is too far from that, so the fetch time
        // counts.
        double fetchedAt, happenedAt;
    } events[] = {{0xFFFF'FC18, 10.01, 10.01}, {0, 11, 11}, {100, 11.45, 11.1}, {300, 11.45, 11.3}, {400, 99, 99}};
    orrery::EventClock clock;
    for (const auto& event : events) {
        clock.Note(event.stampMs, event.fetchedAt);
        CHECK(clock.Take(0) == doctest::Approx(event.happenedAt));
    }
    // The last stamp is used up, so the time passed in comes back.
    CHECK(clock.Take(98) == 98);
}

TEST_CASE("keys and the mouse bring their stamp, whose X11 event is gone when it is read") {
    REQUIRE(SDL_InitSubSystem(SDL_INIT_EVENTS) == 0);
    orrery::EventClock::QueueStamps();
    for (const int newer : {0, XI_ButtonPress, XI_Motion}) {
        CAPTURE(newer);
        {
            // The message and the mouse data live only in this block, so the stamp has to be
            // copied out while SDL_PushEvent runs.
            XIDeviceEvent mouse{};
            mouse.evtype = newer;
            mouse.time = 0xFFFF'FC18;
            SDL_SysWMmsg message{};
            message.subsystem = SDL_SYSWM_X11;
            XEvent& native = message.msg.x11.event;
            if (newer) native.xcookie = {.type = GenericEvent, .data = &mouse};
            else native.xkey = {.type = KeyPress, .time = mouse.time};
            SDL_Event event{};
            event.type = SDL_SYSWMEVENT;
            event.syswm.msg = &message;
            SDL_PushEvent(&event);
        }
        SDL_Event stamp{};
        // Passes over the message itself without following its pointer, which is dead by now.
        while (SDL_PollEvent(&stamp) && stamp.type != SDL_USEREVENT) {}
        CHECK(uint32_t(stamp.user.code) == 0xFFFF'FC18);
        SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
    }
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}
