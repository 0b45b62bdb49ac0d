#pragma once

#include <cstdint>
#include <optional>

struct SDL_SysWMmsg;

namespace orrery {

/// When an event happened, by the window system's own stamp: a frame that hangs fetches its presses late.
class EventClock {
public:
    /// The system's own form of an event comes just before the library's.
    void Note(const SDL_SysWMmsg& message);
    void Note(uint32_t stampMs, double fetchedAt);
    /// Time::Real() of the event that was noted last; where the system tells none, of now.
    double Take();

private:
    std::optional<uint32_t> stampMs_;
    double happenedAt_ = 0;
    bool isFresh_ = false;
};

}
