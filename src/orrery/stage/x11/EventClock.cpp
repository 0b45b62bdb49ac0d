// In a folder of its own: the names and macros of X11 would spoil any batch that it is compiled in.

#include "orrery/stage/x11/EventClock.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <X11/extensions/XInput2.h>
#include <algorithm>
#include <utility>

namespace orrery {

namespace {

std::optional<uint32_t> StampOf(const XEvent& event) {
    // Keys, buttons and moves keep their time at the same place.
    if (event.type >= KeyPress && event.type <= MotionNotify && !event.xany.send_event) return event.xkey.time;
    // On top of SDL 3 the mouse comes in a newer form, with the same numbers.
    const auto* newer = event.type == GenericEvent ? static_cast<const XIEvent*>(event.xcookie.data) : nullptr;
    if (newer && newer->evtype >= XI_KeyPress && newer->evtype <= XI_Motion) return newer->time;
    return {};
}

// X11's event can only be read here: when it is fetched from the library's queue, its memory may be gone.
int QueueStamp(void*, SDL_Event* event) {
    if (event->type != SDL_SYSWMEVENT || event->syswm.msg->subsystem != SDL_SYSWM_X11) return 0;
    if (const auto stamp = StampOf(event->syswm.msg->msg.x11.event)) {
        SDL_Event note{};
        note.type = SDL_USEREVENT;
        note.user.code = Sint32(*stamp);
        SDL_PushEvent(&note);
    }
    return 0;
}

}

void EventClock::QueueStamps() {
    SDL_AddEventWatch(QueueStamp, nullptr);
    SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE);
}

// The two clocks have no common zero. No event is fetched before it has happened, so the quickest one so far ties them.
void EventClock::Note(uint32_t stampMs, double fetchedAt) {
    constexpr double drift = 1.0002, longestHang = 2;
    const double byStamp = stampMs_ ? happenedAt_ + int32_t(stampMs - *stampMs_) / 1000.0 * drift : fetchedAt;
    happenedAt_ = byStamp < fetchedAt - longestHang ? fetchedAt : std::min(byStamp, fetchedAt);
    stampMs_ = stampMs;
    isFresh_ = true;
}

double EventClock::Take(double otherwise) { return std::exchange(isFresh_, false) ? happenedAt_ : otherwise; }

}
