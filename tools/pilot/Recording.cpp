#include "tools/pilot/Recording.h"

#include "orrery/sound/Mixer.h"

#include <cmath>

namespace orrery {

Recording::Recording(const std::filesystem::path& file) : file_(file, std::ios::binary) {
    if (!file_) throw std::runtime_error("can't write " + file.string());
    WriteHeader();
    Mixer::Listen([this](std::span<const Sound::Sample> block, double) {
        for (const Sound::Sample& sample : block) {
            const auto bits = [](float value) { return int16_t(std::lround(value * 32767)); };
            const std::array frame{bits(sample.left), bits(sample.right)};
            file_.write(reinterpret_cast<const char*>(frame.data()), sizeof frame);
        }
        frames_ += uint32_t(block.size());
    });
}

Recording::~Recording() {
    Mixer::Listen(nullptr);
    file_.seekp(0);
    WriteHeader();
}

void Recording::WriteHeader() {
    constexpr uint32_t frameSize = 4;
    const struct {
        std::array<char, 4> riff{'R', 'I', 'F', 'F'};
        uint32_t restSize;
        std::array<char, 8> wave{'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
        uint32_t formatSize = 16;
        uint16_t integers = 1, channels = 2;
        uint32_t rate = Mixer::rate, bytesPerSecond = Mixer::rate * frameSize;
        uint16_t alignment = frameSize, bitsPerSample = 16;
        std::array<char, 4> data{'d', 'a', 't', 'a'};
        uint32_t dataSize;
    } header{.restSize = 36 + frames_ * frameSize, .dataSize = frames_ * frameSize};
    file_.write(reinterpret_cast<const char*>(&header), sizeof header);
}

}
