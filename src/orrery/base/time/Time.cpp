#include "orrery/base/time/Time.h"

#include "orrery/base/Math.h"

#include <chrono>

namespace orrery {

namespace {

constexpr float longestFrame = 0.25f;  // after a stall, the game goes on where it was

std::atomic<double> stepped = 0;  // the real time while the clock is stepped
std::atomic<double> lead = 0;     // what steps have put it ahead of the machine's

double MachineSeconds() {
    using Clock = std::chrono::steady_clock;
    static const Clock::time_point start = Clock::now();
    return std::chrono::duration<double>(Clock::now() - start).count();
}

}

double Time::Real() { return IsStepped() ? stepped.load() : MachineSeconds() + lead; }

void Time::UseSteps(float seconds) {
    if (seconds > 0) stepped = Real();
    else if (IsStepped()) lead = stepped - MachineSeconds();
    step_ = seconds;
}

void Time::Advance() {
    if (IsStepped()) {
        unscaledDelta_ = IsHalted() ? 0 : step_.load();
        stepped = stepped + unscaledDelta_;
        unscaled_ = stepped;
    } else {
        const double real = Real();
        unscaledDelta_ = float(real - unscaled_);
        unscaled_ = real;
    }
    delta_ = std::min(unscaledDelta_, longestFrame);
    smoothDelta_ = IsStepped() ? delta_ : Mix(smoothDelta_, delta_, 0.2f);
    now_ += delta_;
    ++frame_;
}

}
