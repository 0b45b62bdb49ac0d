#include "features/cards/Confetti.h"

#include "foundation/Setting.h"
#include "orrery/base/time/Time.h"
#include "orrery/canvas/graphics/Painter.h"
#include "orrery/scene/Register.h"

#include <numbers>

namespace kestrava {

static const Register<Confetti> confetti{"Confetti"};

namespace {

constexpr float fullTurn = 2 * std::numbers::pi_v<float>;
constexpr Color paperColors[]{Color::Of({255, 201, 74, 255}), Color::Of({255, 140, 191, 255}),
                              Color::Of({155, 235, 255, 255}), Color::Of({245, 243, 255, 255})};

/// From 0 to 1, and always the same for the same two numbers.
float Scatter(int index, int trait) {
    uint32_t bits = uint32_t(index + 1) * 0x9E3779B1u ^ uint32_t(trait + 1) * 0x85EBCA6Bu;
    bits = (bits ^ bits >> 15) * 0x2C1B3C6Du;
    bits = (bits ^ bits >> 12) * 0x297A2D39u;
    return float(bits >> 8) / float(1 << 24);
}

}

void FromText(std::string_view text, Confetti::Motion& motion) {
    motion = Confetti::Motion(OneOf(text, {"fall", "burst", "twinkle"}));
}

void Confetti::OnEnable() {
    start_ = Time::Now();
    isShown_ = !Setting::IsLowQuality();
}

Confetti::Flake Confetti::FlakeAt(int index, float laps) const {
    const float size = 0.45f + 0.55f * Scatter(index, 0), own = laps * (0.7f + 0.6f * Scatter(index, 1));
    if (motion == Motion::Burst) {
        const float left = std::max(1 - own, 0.f), angle = Scatter(index, 2) * fullTurn;
        const float reach = (1 - left * left * left) * (0.2f + 0.3f * Scatter(index, 3));
        return {Vec2{0.5f, 0.5f} + Vec2{std::cos(angle), std::sin(angle)} * reach, Vec2{size, size} * left, 1};
    }
    const float age = motion == Motion::Fall ? std::max(own - Scatter(index, 2), 0.f) : own + Scatter(index, 2);
    const int lap = int(age);
    const float share = age - float(lap), across = Scatter(index, 4 + 2 * lap);
    const float presence = std::sin(share * fullTurn / 2);
    if (motion == Motion::Twinkle)
        return {{across, Scatter(index, 5 + 2 * lap)}, Vec2{size, size} * presence, presence};
    const float flutter = age * 14 + float(index);
    return {{across + 0.015f * std::sin(flutter / 2), 1 - share},
            Vec2{0.7f, 0.15f + 0.85f * std::abs(std::cos(flutter))} * size,
            std::min(presence * 4, 1.f)};
}

void Confetti::Draw(Painter& painter) {
    static const Skin paper = Skin::Named("confetti-paper"), spark = Skin::Named("confetti-spark");
    if (!isShown_) return;
    print_.Update(motion == Motion::Fall ? paper : spark, {24, 24}, painter.Scale());
    painter.SetBlend(blend);
    const Box area = GetRect().Bounds();
    const float laps = float(Time::Now() - start_) / seconds;
    for (int index = 0; index < count; ++index) {
        const Flake one = FlakeAt(index, laps);
        const Vec2 size = one.size * flake.value;
        Vec2 middle = area.Min() + one.place * (area.Size() - Vec2{clear, 0});
        if (one.place.x > 0.5f) middle.x += clear;
        const Color tint = isColorful ? paperColors[size_t(index) % std::size(paperColors)] : color.value;
        if (size.x > 0.5f)
            painter.Draw(print_.sprite, Box::Between(middle - size / 2, middle + size / 2),
                         tint.WithAlpha(Alpha() * one.alpha));
    }
}

}
