#pragma once

#include "features/play/rules/Perspective2dSettings.h"
#include "orrery/base/Color.h"
#include "orrery/base/Random.h"
#include "widgets/glint/sprites/UIBatchSprite.h"

#include <array>

namespace kestrava {

/// Sparks that fly from a ring towards its centre and shrink on the way, as if the player flew down the lanes.
class Perspective2dParticle {
public:
    /// The look of one quad of a particle.
    struct PolyInfo {
        std::vector<int> SpriteIndexes{0};
        Vec2 SizeMin, SizeMax;
        Color ColorMin, ColorMax;
        float ColorInTime01 = 0, ColorOutTime01 = 1;
        Color ColorIn, ColorOut;
    };
    /// A kind of particle: its quads.
    using ParticleInfo = std::vector<PolyInfo>;

    struct Settings {
        Perspective2dSphereSettings Circle;
        std::vector<ParticleInfo> Particles;
        float FramePerSec = 60, GenerateRandomScale = 1, Density = 0.5f;
        float DistanceMin = 2048, DistanceMax = 2048;
        float Z_AxisMin = 2048, Z_AxisMax = 2048;
        int CountMin = 0, CountMax = 30;
        float TimeSecMin = 2, TimeSecMax = 5;
        float Time01CutOut = 0.95f;
        float AccelMin = 1, AccelMax = 1;
        float DecelMin = 1, DecelMax = 1;
        bool IsZ_Sorting = false;
    };

    explicit Perspective2dParticle(Settings settings, const Random& random = {});

    void Clear();
    /// Fills the field at once, with particles at any point of their lives.
    void StartRandom(double timeSec, float scaleMin, float scaleMax);
    void UpdateParticles(double timeSec, bool isGen);
    /// Their quads go to `sprites`, whose names SpriteIndexes count, one over the other from `order` on.
    void RenderParticles(glint::UIBatchSprite& sprites, int order) const;
    size_t Count() const { return particles_.size(); }

    float ForceAlpha = 1;

private:
    static constexpr size_t unitCapacity = 2;

    struct ParticleUnit {
        int SprIdx = 0;
        Vec2 Size;
        Color Tint;
    };
    struct ParticleObject {
        size_t Kind = 0;
        std::array<ParticleUnit, unitCapacity> Units;
        Vec3 PosStart, Pos, Distance, Direction;
        float Accel = 1, Decel = 1;
        double TimeStartSec = 0;
        float TimeLengthSec = 1, Time01 = 0;
    };

    void GenerateParticles(double timeSec, float scaleMin, float scaleMax, bool isRandomTime);
    void StartParticle(double timeSec, bool isRandomTime);
    bool Translate(ParticleObject& particle, double timeSec) const;
    Color ColorOf(const ParticleObject& particle, const ParticleUnit& unit, const PolyInfo& look) const;
    std::array<Vec2, 4> CornersOf(const ParticleObject& particle, const ParticleUnit& unit) const;
    size_t AnyOf(size_t count) { return size_t(random_.Range(0, int(count))); }

    Settings settings_;
    Random random_;
    float addCountMomentum_ = 0;  // the share of a particle that the next frame starts with
    std::vector<ParticleObject> particles_;
};

}
