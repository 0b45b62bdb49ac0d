#include "features/play/drawing/FeverFx.h"

#include "features/play/drawing/IngameColors.h"

namespace kestrava {

using namespace IngameColors;

namespace {

struct Level {
    FeverStyle style;
    int sparks;
};

constexpr std::array<Level, size_t(FEVER::FeverMaxNum)> levels{{
    {{Rgb(0x6F9BFF), green, Rgb(0x1B1740), 0.2f}, 0},
    {{cyan, Rgb(0x7FE6FF), Rgb(0x132A55), 0}, 0},
    {{green, Rgb(0xC6F24A), Rgb(0x0F3A44), 0.3f}, 26},
    {{pink, Rgb(0xFF9A6A), Rgb(0x4A1240), 0.4f}, 40},
    {{gold, Rgb(0xFF8A3A), Rgb(0x4A2A14), 0.5f}, 54},
    {{Rgb(0xA98BFF), Rgb(0xB48CFF), Rgb(0x35206E), 0.5f}, 90},
}};

Perspective2dParticle::ParticleInfo Kind(FeverFx::Sprite sprite, Vec2 size, Color from, Color to) {
    return {{.SpriteIndexes = {int(sprite)},
             .SizeMin = size * 0.6f,
             .SizeMax = size,
             .ColorMin = from,
             .ColorMax = to,
             .ColorInTime01 = 0.15f,
             .ColorOutTime01 = 0.65f,
             .ColorIn = from.WithAlpha(0),
             .ColorOut = to.WithAlpha(0)}};
}

// They come from both sides of the hall and leave the lanes free.
Perspective2dParticle::Settings SparksOf(FEVER level) {
    const auto& [style, count] = levels.at(size_t(level));
    const bool isFinal = level == FEVER::FeverFinal;
    const Vec2 streak{70, 7}, spark{38, 20};
    return {.Circle = {{0, 224}, {{322, 16}, {164, 218}}},
            .Particles = {Kind(FeverFx::Sprite::Streak, streak, isFinal ? pink : style.main, isFinal ? gold : white),
                          Kind(FeverFx::Sprite::Streak, streak, isFinal ? cyan : style.second, style.main),
                          Kind(FeverFx::Sprite::Spark, spark, white, Mix(style.main, white, 0.5f))},
            .DistanceMin = 600,
            .DistanceMax = 720,
            .Z_AxisMin = 240,
            .Z_AxisMax = 300,
            .CountMax = count,
            .TimeSecMin = 1.6f,
            .TimeSecMax = 2.8f,
            .AccelMin = 0.7f,
            .AccelMax = 0.9f};
}

}

const FeverStyle& FeverFx::StyleOf(FEVER level) { return levels.at(size_t(level)).style; }

FeverFx::FeverFx(FEVER level) : style_(StyleOf(level)), particle_(SparksOf(level)) {}

void FeverFx::Init() {
    Hide(0);
    particle_.Clear();
}

void FeverFx::SetFocus(float seconds, bool withParticles) {
    if (withParticles && Alpha() <= 0) {
        particle_.Clear();
        particle_.StartRandom(Time::Now(), 100, 100);
    }
    alpha_.To(1, (1 - Alpha()) * seconds);
}

void FeverFx::Hide(float seconds) { alpha_.To(0, Alpha() * seconds); }

void FeverFx::UpdateParticles() {
    particle_.ForceAlpha = Alpha();
    if (particle_.ForceAlpha > 0) particle_.UpdateParticles(Time::Now(), true);
    else particle_.Clear();
}

}
