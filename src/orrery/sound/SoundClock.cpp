#include "orrery/sound/SoundClock.h"

#include <algorithm>

namespace orrery {

namespace {

constexpr double pull = 0.02;  // of the error, at each call: about half a second to settle
constexpr double gap = 0.1;    // seconds; a call that is later than this was not just late

}

int64_t SoundClock::Missing(double second) const { return std::max<int64_t>(0, int64_t(second * rate_) - frames_); }

int64_t SoundClock::OnCall(double realTime) {
    const double error = Mixed() - (realTime + offset_);
    if (error < -gap) return Missing(realTime + offset_);
    offset_ += error * pull;
    return 0;
}

}
