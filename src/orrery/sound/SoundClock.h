#pragma once

#include <cstdint>

namespace orrery {

/// Makes an even clock of a device's uneven calls: real time, bent towards the frames that it has taken. It takes no
/// notice of a call that is early or late, and follows within a second when all of them are.
class SoundClock {
public:
    explicit SoundClock(int rate) : rate_(rate) {}

    /// How far the clock is ahead of real time.
    double Offset() const { return offset_; }
    /// The clock's second of the next frame that will be mixed.
    double Mixed() const { return double(frames_) / rate_; }

    /// The frames that are still to be mixed until the clock shows `second`.
    int64_t Missing(double second) const;
    void Count(int64_t frames) { frames_ += frames; }

    /// The device asks for its next block, of so many frames. After a gap the clock does not jump back: the answer is
    /// the number of frames that must be left out to catch up with it.
    int64_t OnCall(double realTime, int64_t block);

private:
    int rate_;
    int64_t frames_ = 0;
    double offset_ = 0;
    double lasting_ = 0;  // what the errors of the last calls have in common
};

}
