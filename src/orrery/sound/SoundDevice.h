#pragma once

#include "orrery/sound/Sound.h"

#include <atomic>
#include <string>

namespace orrery {

/// One of the system's sound outputs. Its own thread asks for each block shortly before it is played.
class SoundDevice {
public:
    using Source = void (*)(std::span<Sound::Sample> block);

    static std::vector<std::string> Names();
    /// Another text whenever a card or a sound server has come or gone. It costs next to nothing.
    static std::string Traces();

    /// Without a name, the system's default. It asks for about `block` frames at a time. Throws a SoundError when there
    /// is no such output.
    SoundDevice(const std::string& name, int rate, int block, Source source);
    ~SoundDevice();  // waits for a block that is being filled
    SoundDevice(const SoundDevice&) = delete;
    SoundDevice& operator=(const SoundDevice&) = delete;

    double Delay() const { return delay_; }  // seconds from the call to the ear
    bool IsLost() const;                     // it was unplugged, or its server has ended
    void Hold(bool held);                    // meanwhile it plays silence and asks for nothing

    int Gaps() const { return gaps_; }  // how often a block came so late that nothing was left to play
    int TakeGaps() { return gaps_.exchange(0); }

private:
    void Fill(std::span<Sound::Sample> block);

    Source source_;
    int rate_;
    unsigned id_ = 0;
    double delay_ = 0;
    std::atomic<double> lastCall_ = 0;
    std::atomic<int> gaps_ = 0;
};

}
