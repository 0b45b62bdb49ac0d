#pragma once

#include "orrery/sound/Mixer.h"
#include "orrery/sound/Sound.h"

namespace orrery {

/// One sound on its way through the mixer.
struct Voice {
    int id = Mixer::noVoice;
    std::shared_ptr<Sound> sound;
    bool reserved = false;  // it stays when it has ended
    Mixer::State state = Mixer::State::Gone;
    Playback playback;
    double frame = 0;     // the next one of the sound; before 0 there is silence
    Sound::Sample gain;   // follows volume and pan within a few milliseconds
    Sound::Sample last;   // what it gave last
    bool leaves = false;  // it dies away, and then has ended

    double Position() const { return frame / sound->GetFormat().rate; }
    void SetPosition(double seconds);
    Sound::Sample WantedGain() const;

    void AddTo(std::span<Sound::Sample> mix);
    void Skip(int64_t frames);  // of the mixer: moves on as if they had been mixed

private:
    double Step() const { return double(sound->GetFormat().rate) / Mixer::rate; }
    void Wrap();
    void End();
};

}
