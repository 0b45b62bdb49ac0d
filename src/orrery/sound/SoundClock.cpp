#include "orrery/sound/SoundClock.h"

#include <algorithm>
#include <cmath>

namespace orrery {

namespace {

// Seconds in which most of an error goes. The large one keeps the clock even. Another output, or a hole in the sound,
// shifts all further calls, and a song must not be out of time for long.
constexpr double slow = 3, fast = 0.2;
constexpr double large = 0.006;  // seconds, for an error that lasts
constexpr double most = 0.25;    // of an error, for one call: of large blocks, too, several must agree
constexpr double gap = 0.1;      // seconds; a call that is later than this was not just late

}

int64_t SoundClock::Missing(double second) const { return std::max<int64_t>(0, int64_t(second * rate_) - frames_); }

int64_t SoundClock::OnCall(double realTime, int64_t block) {
    const double error = Mixed() - (realTime + offset_);
    if (error < -gap) return Missing(realTime + offset_);
    const auto shareWithin = [&](double seconds) { return std::min(most, double(block) / rate_ / seconds); };
    lasting_ += (error - lasting_) * shareWithin(fast);
    const double size = std::min(1.0, std::abs(lasting_) / large);
    const double bend = lasting_ * std::lerp(shareWithin(slow), shareWithin(fast), size * size);
    offset_ += bend;
    lasting_ -= bend;
    return 0;
}

}
