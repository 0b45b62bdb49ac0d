#pragma once

#include "orrery/sound/Sound.h"

#include <functional>
#include <optional>
#include <string>

namespace orrery {

/// How a voice begins.
struct Playback {
    float volume = 1;
    float pan = 0.5f;  // 0 left, 1 right
    double start = 0;  // seconds into the sound; for one that is tied to the clock also before it
    bool loop = false;

    /// Ties the voice to the clock: whatever the device's delay, each of its seconds is heard this much after
    /// `Position` has named it. Without it a voice is heard as soon as can be.
    std::optional<double> heardAfter;
    int mark = 0;  // the caller's own: the voice's status tells it again
};

/// Everything that is heard, and the clock that it keeps. With a sound card the card's thread mixes; without one, and
/// under a stepped clock, the voices move on with the frames. A card that is unplugged is replaced by the system's
/// next one, and one that comes later is found. While a sound server hangs there is silence, and nobody waits for it.
/// For the main thread only.
///
/// A voice is a number that is never given out again: asking about one that is gone is no mistake.
class Mixer {
public:
    enum class State { Gone, Ready, Playing, Paused, Ended };

    static constexpr int rate = 44100;
    static constexpr int mostVoices = 32;
    static constexpr int noVoice = -1;

    /// Takes the device of this name, when it is there, and else the system's default: it is there some frames later.
    /// Does nothing while it is open.
    static void Open(const std::string& device = "", int voices = mostVoices);
    static void Close();    // all voices are gone; the clock goes on
    static void Restore();  // looks for a device again, while it is open without one
    static bool IsOpen();
    static bool HasDevice();
    static void Hold(bool held);  // the device's thread mixes nothing; the clock goes on

    /// Seconds, counted in the frames that have been played and smoothed between the device's calls.
    /// Like `Time::Now` it moves between frames only; unlike it, it does not wait for a frame that hangs.
    static double Now();
    static double At(double realTime);  // what it showed at a moment of `Time::Real`, not long ago

    /// How long a frame takes from the mixer to the ear. A device that opens sets it.
    static inline double deviceDelay = 0;

    /// A voice that is gone when it has ended. `noVoice` when the mixer is closed or all voices are taken.
    static int Play(std::shared_ptr<Sound> sound, const Playback& playback);
    /// A voice that waits for `Start`, can be started again, and stays until it is released.
    static int Reserve(std::shared_ptr<Sound> sound);

    // These answer false for a voice that is gone.
    static bool Start(int voice, const Playback& playback);
    static bool Stop(int voice);
    static bool Pause(int voice);   // also false unless it plays or is paused
    static bool Resume(int voice);  // the same
    static bool Seek(int voice, double seconds);
    static bool SetVolume(int voice, float volume);
    static bool SetPan(int voice, float pan);
    static bool SetLoop(int voice, bool loop);
    static bool Release(int voice);
    static bool FadeOut(int voice);  // releases it, and it dies away by itself

    static void PauseAll(bool paused);
    static void ReleaseAll();
    static void ReleaseAll(const Sound& sound);  // all but those that fade out
    static void ReleaseUnreserved();

    struct Status {
        State state = State::Gone;
        float volume = 0;
        float pan = 0.5f;
        bool loop = false;
        double position = 0;  // seconds
        double length = 0;
        bool reserved = false;
        int mark = 0;
    };
    static Status GetStatus(int voice);
    static int VoiceCount();
    static int VoiceLimit();  // 0 while it is closed

    /// Hears all that is mixed, with the clock's second of the first frame; on the device's thread when there is one.
    /// It must not call the mixer. With neither device nor listener nothing is decoded or mixed.
    using Listener = std::function<void(std::span<const Sound::Sample> block, double second)>;
    static void Listen(Listener listener);
};

}
