#pragma once

#include "orrery/sound/Sound.h"

namespace orrery {

/// The system's default sound output. Its own thread asks for each block shortly before it is played.
class SoundDevice {
public:
    using Source = void (*)(std::span<Sound::Sample> block);

    SoundDevice(int rate, Source source);                // throws a SoundError when there is none
    ~SoundDevice();                                      // waits for a block that is being filled
    SoundDevice(const SoundDevice&) = delete;
    SoundDevice& operator=(const SoundDevice&) = delete;

    double Delay() const { return delay_; }              // seconds from the call to the ear
    bool IsLost() const;                                 // it was unplugged, or its server has ended

private:
    Source source_;
    unsigned id_ = 0;
    double delay_ = 0;
};

}
