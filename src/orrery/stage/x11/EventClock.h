#pragma once

#include <cstdint>
#include <optional>

namespace orrery {

/// When an event happened, by X11's own stamp: a frame that hangs fetches its presses late.
class EventClock {
public:
    /// From now on an SDL_USEREVENT comes just before the library's form of each press. Its code is the stamp.
    static void QueueStamps();
    void Note(uint32_t stampMs, double fetchedAt);
    /// Time::Real() of the event that was noted last; where X11 tells none, `otherwise`.
    double Take(double otherwise);

private:
    std::optional<uint32_t> stampMs_;
    double happenedAt_ = 0;
    bool isFresh_ = false;
};

}
