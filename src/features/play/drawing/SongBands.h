#pragma once

#include "foundation/Prelude.h"

#include <array>
#include <complex>

namespace orrery {
class Sound;
}

namespace kestrava {

/// How loud the song is just now, in twelve bands from the bass upwards: what the lights of the hall follow.
class SongBands {
public:
    static constexpr int count = 12;

    SongBands();

    /// Listens at that second of the song. Without a song, the bands sink.
    void Listen(const Sound* song, double sec, float elapsed);
    /// From 0 to 1, where 1 is the loudest that the band has lately been.
    float operator[](int band) const { return levels_.at(band % count); }

private:
    static constexpr size_t size = 1024;

    void Transform(const Sound& song, double sec);
    float Loudness(int band, int rate) const;

    std::array<float, size> window_;
    std::array<std::complex<float>, size / 2> turns_;
    std::array<std::complex<float>, size> spectrum_;
    std::array<float, count> peaks_{}, levels_{};
};

}
