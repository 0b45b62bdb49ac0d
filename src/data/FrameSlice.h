#pragma once

#include "orrery/base/time/Time.h"

namespace kestrava {

/// Lets a task take as many small steps in a frame as the screen can bear: `while (slice.IsOver()) co_yield …`.
class FrameSlice {
public:
    bool IsOver() {
        using orrery::Time;
        if (std::exchange(frame_, Time::Frame()) != Time::Frame()) start_ = Time::Real();
        return Time::Real() - start_ > seconds;
    }

private:
    static constexpr double seconds = 0.010;

    unsigned frame_ = orrery::Time::Frame();
    double start_ = orrery::Time::Real();
};

}
