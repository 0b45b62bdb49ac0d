#pragma once

#include "orrery/sound/Mixer.h"
#include "tests/support/Engine.h"

#include <algorithm>
#include <cmath>

/// What the mixer plays under a stepped clock while it exists.
struct Ear {
    Ear() {
        orrery::Mixer::Listen([this](std::span<const orrery::Sound::Sample> block, double second) {
            if (heard.empty()) start = second + orrery::Mixer::deviceDelay;
            heard.insert(heard.end(), block.begin(), block.end());
        });
    }
    ~Ear() { orrery::Mixer::Listen(nullptr); }

    float Peak() const {
        float peak = 0;
        for (const auto& sample : heard) peak = std::max({peak, std::abs(sample.left), std::abs(sample.right)});
        return peak;
    }

    /// When, by the mixer's clock, that second of a sound was heard alone at that volume; -1 when it was not.
    double WhenHeard(orrery::Sound& sound, double second, float volume) const {
        const auto first = std::llround(second * orrery::Mixer::rate);
        std::vector<float> wanted;
        while (wanted.size() < 200) wanted.push_back(sound.At(first + std::ssize(wanted)).left * volume);
        const auto same = [](const auto& sample, float left) { return std::abs(sample.left - left) < 1e-5f; };
        const auto found = std::search(heard.begin(), heard.end(), wanted.begin(), wanted.end(), same);
        return found == heard.end() ? -1 : start + double(found - heard.begin()) / orrery::Mixer::rate;
    }

    mutable std::vector<orrery::Sound::Sample> heard;
    mutable double start = 0;  // when the first of them reached the ear
};
