#include "features/play/drawing/SongBands.h"

#include "orrery/base/Math.h"
#include "orrery/sound/Sound.h"

namespace kestrava {

namespace {

constexpr float lowestHertz = 40, highestHertz = 11200;
constexpr float quietestPeak = 2;                      // or silence would be turned up to a roar
constexpr float levelSinks = 6.3f, peakSinks = 0.15f;  // by this power of e in a second

}

SongBands::SongBands() {
    for (size_t index = 0; index < size; ++index) window_[index] = 0.5f - 0.5f * std::cos(2 * pi * float(index) / size);
    for (size_t index = 0; index < size / 2; ++index) turns_[index] = std::polar(1.f, -2 * pi * float(index) / size);
}

void SongBands::Listen(const Sound* song, double sec, float elapsed) {
    if (song) Transform(*song, sec);
    for (int band = 0; band < count; ++band) {
        const float loudness = song ? Loudness(band, song->GetFormat().rate) : 0;
        peaks_[band] = std::max({loudness, peaks_[band] * std::exp(-peakSinks * elapsed), quietestPeak});
        levels_[band] = std::max(loudness / peaks_[band], levels_[band] * std::exp(-levelSinks * elapsed));
    }
}

// The operator of std::complex also cares for infinities, which takes three times as long.
static std::complex<float> Product(std::complex<float> a, std::complex<float> b) {
    return {a.real() * b.real() - a.imag() * b.imag(), a.real() * b.imag() + a.imag() * b.real()};
}

// A Fourier transform in place: the samples go in at their bit-reversed places.
void SongBands::Transform(const Sound& song, double sec) {
    const std::span<const int16_t> samples = song.Samples();
    const auto first = int64_t(sec * song.GetFormat().rate) - int64_t(size / 2);
    for (size_t index = 0, reversed = 0; index < size; ++index) {
        const auto at = size_t((first + int64_t(index)) * song.GetFormat().channels);
        spectrum_[reversed] = at < samples.size() ? window_[index] * float(samples[at]) / 32768 : 0;
        for (size_t bit = size / 2; bit && !((reversed ^= bit) & bit);) bit /= 2;
    }
    for (size_t half = 1; half < size; half *= 2) {
        for (size_t start = 0; start < size; start += 2 * half) {
            for (size_t index = 0; index < half; ++index) {
                const std::complex<float> turned =
                    Product(spectrum_[start + half + index], turns_[index * size / 2 / half]);
                spectrum_[start + half + index] = spectrum_[start + index] - turned;
                spectrum_[start + index] += turned;
            }
        }
    }
}

float SongBands::Loudness(int band, int rate) const {
    const auto binOf = [rate](int edge) {
        const float hertz = lowestHertz * std::pow(highestHertz / lowestHertz, float(edge) / count);
        return std::clamp(size_t(hertz * size / float(rate)), size_t(1), size / 2);
    };
    const size_t first = binOf(band), end = std::max(first + 1, binOf(band + 1));
    float energy = 0;
    for (size_t bin = first; bin < end; ++bin) energy += std::norm(spectrum_[bin]);
    return std::sqrt(energy);
}

}
