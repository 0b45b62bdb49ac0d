// In a folder of its own: the names and macros of X11 would spoil any batch that it is compiled in.

#include "orrery/stage/x11/EventClock.h"

#include "orrery/base/time/Time.h"

#include <SDL_syswm.h>

namespace orrery {

void EventClock::Note(const SDL_SysWMmsg& message) {
    if (message.subsystem != SDL_SYSWM_X11) return;
    const XEvent& event = message.msg.x11.event;
    // Keys, buttons and moves keep their time at the same place.
    if (event.type >= KeyPress && event.type <= MotionNotify && !event.xany.send_event)
        Note(uint32_t(event.xkey.time), Time::Real());
}

// The two clocks have no common zero. No event is fetched before it has happened, so the quickest one so far ties them.
void EventClock::Note(uint32_t stampMs, double fetchedAt) {
    constexpr double drift = 1.0002, longestHang = 2;
    const double byStamp = stampMs_ ? happenedAt_ + int32_t(stampMs - *stampMs_) / 1000.0 * drift : fetchedAt;
    happenedAt_ = byStamp < fetchedAt - longestHang ? fetchedAt : std::min(byStamp, fetchedAt);
    stampMs_ = stampMs;
    isFresh_ = true;
}

double EventClock::Take() { return std::exchange(isFresh_, false) ? happenedAt_ : Time::Real(); }

}
