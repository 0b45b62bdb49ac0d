#include "features/livetheme/effects/ThemeParticleVelocity.h"

#include "orrery/base/Random.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ThemeParticleVelocity> themeParticleVelocity{"ThemeParticleVelocity"};

void ThemeParticleVelocity::VelocitySetting() {
    constexpr float multiplier = 10;
    if (!particleSystem) return;
    std::vector<float> curve;
    for (float point = 0; point < resolution; ++point) {
        const float share = point / std::max(resolution - 1, 1.f);
        curve.push_back((isReverse ? -multiplier : multiplier) * amplitude *
                        std::sin(Radians(share * 360 * float(frequency))));
    }
    particleSystem->driftX = curve;
    particleSystem->driftY = std::vector{Random::Shared().Range(multiplier, posY.value)};
}

}
