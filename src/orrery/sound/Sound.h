#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <span>
#include <stdexcept>
#include <vector>

namespace orrery {

/// "bgm/bgm_main.a.bytes: wanted Ogg Vorbis, found something else"
struct SoundError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// One Ogg Vorbis file, ready for the mixer. Any thread may open one; what goes wrong is a SoundError.
class Sound {
public:
    struct Format {
        int rate = 0;      // frames a second
        int channels = 0;  // 1 or 2
        int bitrate = 0;
        int64_t frames = 0;
    };
    struct Sample {
        float left = 0, right = 0;
    };

    /// Decoded as a whole: many voices can play it at once.
    static std::shared_ptr<Sound> Decode(const std::filesystem::path& file);
    /// Decoded piece by piece while one voice plays it.
    static std::shared_ptr<Sound> Stream(const std::filesystem::path& file);

    explicit Sound(const std::filesystem::path& file);
    ~Sound();

    const Format& GetFormat() const { return format_; }
    double Seconds() const { return double(format_.frames) / format_.rate; }

    /// Of a decoded sound: all of it, the channels of each frame side by side.
    std::span<const int16_t> Samples() const { return window_; }

    /// For the mixer. Where a stream turns out to be damaged, there is silence.
    Sample At(int64_t frame) {
        if (frame < first_ || frame >= end_) Load(frame);
        const int16_t* sample = window_.data() + (frame - first_) * format_.channels;
        return {sample[0] / 32768.f, sample[format_.channels - 1] / 32768.f};
    }

private:
    class Decoder;

    void Load(int64_t frame);

    std::unique_ptr<Decoder> decoder_;  // absent once all is decoded
    Format format_;
    std::vector<int16_t> window_;  // holds the frames from first_ to end_
    int64_t first_ = 0;
    int64_t end_ = 0;
};

}
