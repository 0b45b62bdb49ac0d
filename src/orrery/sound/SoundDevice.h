#pragma once

#include "orrery/sound/Sound.h"

#include <memory>
#include <string>

namespace orrery {

/// One of the system's sound outputs. Its own thread asks for each block shortly before it is played.
///
/// The system waits for the sound server without limit, and one that hangs may never answer. Here nobody waits with it:
/// a device opens and closes while the game goes on, and one that is still at it does not hold the program's end.
class SoundDevice {
public:
    using Source = void (*)(std::span<Sound::Sample> block);
    enum class State { Opening, Refused, Open, Lost };  // lost: it was unplugged, or its server has ended

    /// None when the system does not tell them within a second.
    static std::vector<std::string> Names();
    /// Another text whenever a card or a sound server has come or gone. It costs next to nothing.
    static std::string Traces();

    /// Takes the device of this name, when it is there, and else the system's default. It will ask for about `block`
    /// frames at a time.
    SoundDevice(const std::string& name, int rate, int block, Source source);
    ~SoundDevice();  // waits for a block that is being filled
    SoundDevice(const SoundDevice&) = delete;
    SoundDevice& operator=(const SoundDevice&) = delete;

    State GetState() const;
    std::string WhyRefused() const;
    /// Its server is silent for so long that it must hang, or was so before the device was refused.
    bool IsStalled() const;

    // These are for a device that has opened. It is held until it is told otherwise.
    bool HasOutput() const;  // without one it may still ask for blocks, which nobody hears
    double Delay() const;    // seconds from the call to the ear
    void Hold(bool held);    // meanwhile it plays silence and asks for nothing
    bool CanGrow() const;    // it would take larger blocks
    int Gaps() const;        // how often a block came so late that nothing was left to play
    int TakeGaps();

private:
    struct Line;

    std::shared_ptr<Line> line_;
};

}
