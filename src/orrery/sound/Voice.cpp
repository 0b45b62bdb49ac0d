#include "orrery/sound/Voice.h"

#include <algorithm>
#include <cmath>

namespace orrery {

namespace {

// A jump in volume would be heard as a click.
constexpr float gainStep = 1.f / 256;
constexpr float leavingStep = 1 / (0.6f * Mixer::rate);

float Between(float from, float to, float share) { return from + (to - from) * share; }
void Follow(float& gain, float wanted, float step) { gain += std::clamp(wanted - gain, -step, step); }

}

// On a whole frame, so that a sound of the mixer's own rate is played sample for sample.
void Voice::SetPosition(double seconds) { frame = std::round(seconds * sound->GetFormat().rate); }

Sound::Sample Voice::WantedGain() const {
    return {playback.volume * std::min(1.f, 2 - 2 * playback.pan), playback.volume * std::min(1.f, 2 * playback.pan)};
}

void Voice::AddTo(std::span<Sound::Sample> mix) {
    const int64_t length = sound->GetFormat().frames;
    const Sound::Sample wanted = WantedGain();
    const double step = Step();
    const float change = leaves ? leavingStep : gainStep;
    for (Sound::Sample& sum : mix) {
        if (frame >= double(length)) Wrap();
        if (state != Mixer::State::Playing) return;
        if (frame >= 0) {
            const auto whole = int64_t(frame);
            Sound::Sample sample = sound->At(whole);
            if (const auto share = float(frame - double(whole)); share > 0 && whole + 1 < length) {
                const Sound::Sample next = sound->At(whole + 1);
                sample = {Between(sample.left, next.left, share), Between(sample.right, next.right, share)};
            }
            Follow(gain.left, wanted.left, change);
            Follow(gain.right, wanted.right, change);
            last = {sample.left * gain.left, sample.right * gain.right};
            sum.left += last.left;
            sum.right += last.right;
        }
        frame += step;
    }
    Wrap();
}

void Voice::Skip(int64_t frames) {
    frame += double(frames) * Step();
    gain = WantedGain();
    last = {};
    Wrap();
}

void Voice::Wrap() {
    const auto length = double(sound->GetFormat().frames);
    if (leaves && gain.left + gain.right == 0) return End();
    if (frame < length) return;
    frame = playback.loop ? std::fmod(frame, length) : length;
    if (!playback.loop) End();
}

void Voice::End() {
    state = Mixer::State::Ended;
    last = {};
}

}
