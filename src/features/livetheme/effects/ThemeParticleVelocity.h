#pragma once

#include "foundation/ManagedComponent.h"
#include "orrery/draw/ParticleSystem.h"
#include "orrery/scene/Bound.h"

namespace kestrava {

/// Lets the particles of a camera's system sway from side to side as they rise.
class ThemeParticleVelocity : public ManagedComponent {
public:
    Optional<ParticleSystem> particleSystem{this, "particleSystem"};
    Field<bool> isReverse{this, "isReverse", true};
    Field<int> frequency{this, "frequency", 1};       // waves in a life
    Field<float> resolution{this, "resolution", 20};  // points of the curve
    Field<float> amplitude{this, "amplitude", 1};
    Field<float> posY{this, "posY"};  // they rise at a speed between this and 10

    void VelocitySetting();

    void OnBuild() override { VelocitySetting(); }
};

}
