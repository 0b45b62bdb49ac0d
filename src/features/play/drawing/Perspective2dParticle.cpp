/*
 * Moves streaks from a ring around a centre in to that centre, with depth falling to 0 on the way,
 * and draws them as quads. The constructor first brings the settings into a usable state, and the
 * rest relies on that without checking again. On each update the living particles move, the
 * finished ones go, new ones fill the room left and the list is sorted if asked; RenderParticles
 * then only reads the result. StartRandom adds particles that are already partway through their
 * lives, so that a scene needn't begin empty.
 */
#include "features/play/drawing/Perspective2dParticle.h"

namespace kestrava {

namespace {

using Settings = Perspective2dParticle::Settings;

template <class T>
void MakeRange(T& least, T& most) {
    // Negative values become 0, then the upper end is raised to the lower: -2 and -5 give 0 and 0,
    // 3 and 1 give 3 and 3.
    least = std::max(least, T());
    most = std::max(most, least);
}

Settings Checked(Settings settings, size_t unitCapacity) {
    if (settings.FramePerSec <= 0) settings.FramePerSec = 30;
    if (settings.GenerateRandomScale < 0) settings.GenerateRandomScale = 1;
    if (settings.Circle.Degrees.empty()) settings.Circle.Degrees.emplace_back();
    // With no kinds to choose from, both counts at 0 mean StartParticle is never reached.
    if (settings.Particles.empty()) settings.CountMin = settings.CountMax = 0;
    settings.Time01CutOut = Clamp01(settings.Time01CutOut);
    MakeRange(settings.DistanceMin, settings.DistanceMax);
    MakeRange(settings.Z_AxisMin, settings.Z_AxisMax);
    MakeRange(settings.CountMin, settings.CountMax);
    MakeRange(settings.TimeSecMin, settings.TimeSecMax);
    MakeRange(settings.AccelMin, settings.AccelMax);
    MakeRange(settings.DecelMin, settings.DecelMax);
    // A particle has room for `unitCapacity` units, and StartParticle writes one for each look
    // without counting.
    for (auto& kind : settings.Particles) kind.resize(std::min(kind.size(), unitCapacity));
    return settings;
}

}

Perspective2dParticle::Perspective2dParticle(Settings settings, const Random& random)
    : settings_(Checked(std::move(settings), unitCapacity)), random_(random) {
    // GenerateParticles never goes beyond CountMax, so the list doesn't have to grow later.
    particles_.reserve(settings_.CountMax);
}

void Perspective2dParticle::Clear() {
    particles_.clear();
    // The part of a particle still owed goes too, so a new start doesn't inherit it.
    addCountMomentum_ = 0;
}

void Perspective2dParticle::StartRandom(double timeSec, float scaleMin, float scaleMax) {
    GenerateParticles(timeSec, scaleMin, scaleMax, true);
}

void Perspective2dParticle::UpdateParticles(double timeSec, bool isGen) {
    size_t alive = 0;
    // Survivors move forward within the same list and keep their order. This comes before
    // generating, so places that have just become free can be filled in the same update.
    for (ParticleObject& particle : particles_)
        if (Translate(particle, timeSec)) particles_[alive++] = particle;
    particles_.resize(alive);

    if (isGen) GenerateParticles(timeSec, 0, settings_.GenerateRandomScale, false);
    // Small depth first, so larger and closer particles are drawn later. At equal depth the one
    // further along its way comes first.
    if (settings_.IsZ_Sorting)
        std::ranges::sort(particles_, {}, [](const ParticleObject& one) { return std::pair(one.Pos.z, -one.Time01); });
}

void Perspective2dParticle::GenerateParticles(double timeSec, float scaleMin, float scaleMax, bool isRandomTime) {
    while (int(Count()) < settings_.CountMin) StartParticle(timeSec, isRandomTime);
    // The loop above has already filled up to CountMin regardless of rate; only what is left up to
    // CountMax depends on Density.
    const int room = settings_.CountMax - int(Count());
    if (room <= 0) return;

    const float perSecond = Lerp(float(settings_.CountMin), float(settings_.CountMax), settings_.Density);
    // Counted per call, not by the time passed, so the rate is right only if updates come
    // FramePerSec times a second.
    const float perFrame = perSecond / settings_.FramePerSec * settings_.GenerateRandomScale;
    const float due = addCountMomentum_ + random_.Range(scaleMin, scaleMax) * perFrame;
    // Only the fraction is carried over: at 0.4 a call the sums are 0.4, 0.8 and 1.2, so the third
    // call starts one and keeps 0.2. Whole particles that found no room are dropped, not saved up.
    addCountMomentum_ = due - std::floor(due);
    for (int count = std::min(room, int(due)); count > 0; --count) StartParticle(timeSec, isRandomTime);
}

void Perspective2dParticle::StartParticle(double timeSec, bool isRandomTime) {
    using Circle = Perspective2dSphereSettings;
    ParticleObject& particle = particles_.emplace_back();
    particle.Kind = AnyOf(settings_.Particles.size());

    const float near = float(random_.Value());  // the same share says how close, how large and how quick
    const auto& sector = settings_.Circle.Degrees.at(AnyOf(settings_.Circle.Degrees.size()));
    const float degree = Circle::LerpDegree(sector.DegreeStart, sector.DegreeEnd, float(random_.Value()));
    const Vec2 out = Circle::DegreeToDirection(degree) * Lerp(settings_.DistanceMax, settings_.DistanceMin, near);
    const Vec2 center = settings_.Circle.Center;
    // Distance is the whole path, pointing inwards. For a centre at 0, an `out` of (30, 40) and a
    // depth of 100 it is (-30, -40, -100), so the particle starts at (30, 40, 100) and would reach
    // 0 at the end of its time.
    particle.Distance = {-out.x, -out.y, -Lerp(settings_.Z_AxisMin, settings_.Z_AxisMax, near)};
    particle.Direction = particle.Distance / std::max(particle.Distance.Length(), 1e-6f);
    particle.Pos = particle.PosStart = Vec3{center.x, center.y} - particle.Distance;

    random_.Next();
    // One share for all units of a particle, so their tints shift together.
    const float hue = float(random_.Value());
    auto unit = particle.Units.begin();
    for (const PolyInfo& look : settings_.Particles[particle.Kind])
        *unit++ = {look.SpriteIndexes.at(AnyOf(look.SpriteIndexes.size())), Lerp(look.SizeMin, look.SizeMax, near),
                   Lerp(look.ColorMin, look.ColorMax, hue)};

    particle.Accel = random_.Range(settings_.AccelMin, settings_.AccelMax);
    particle.Decel = Lerp(settings_.DecelMin, settings_.DecelMax, near);
    // The closest live for the time drawn, the farthest one and a half times as long.
    particle.TimeLengthSec = (1.5f - 0.5f * near) * random_.Range(settings_.TimeSecMin, settings_.TimeSecMax);
    particle.Time01 = isRandomTime ? float(random_.Value()) : 0;
    // Sets the start back to match the age: a quarter of the way through 4 s means a start 1 s
    // ago.
    particle.TimeStartSec = timeSec - particle.Time01 * particle.TimeLengthSec;
}

bool Perspective2dParticle::Translate(ParticleObject& particle, double timeSec) const {
    // A length of 0 counts as finished, and as the cut-out is at most 1, such a particle is
    // dropped.
    float t = particle.TimeLengthSec > 0 ? float(timeSec - particle.TimeStartSec) / particle.TimeLengthSec : 1;
    if (t >= settings_.Time01CutOut) return false;
    // An Accel of 2 turns 0.5 into 0.25, a slow start. The cut-out is tested before both curves,
    // so they don't alter how long a particle lives.
    if (particle.Accel != 1 && t > 0) t = std::pow(t, particle.Accel);
    // Divides by the share already bent by Accel, hence the test for more than 0. The bent value
    // is stored as Time01, so colours and sorting follow it as well.
    if (particle.Decel != 1 && t > 0) t = std::pow(t, particle.Decel / t);
    particle.Time01 = t;
    particle.Pos = particle.PosStart + particle.Distance * t;
    return true;
}

void Perspective2dParticle::RenderParticles(glint::UIBatchSprite& sprites, int order) const {
    for (const ParticleObject& particle : particles_) {
        auto unit = particle.Units.begin();
        // Walks the looks in the order in which StartParticle filled the units, so each unit meets
        // its own look. Every quad takes the next order number.
        for (const PolyInfo& look : settings_.Particles[particle.Kind]) {
            auto& quad = sprites.RenderSprite(order++);
            quad.UpdateCorners(CornersOf(particle, *unit));
            if (quad.sprIdx != unit->SprIdx) quad.UpdateUV(sprites, unit->SprIdx);
            quad.UpdateColor(glint::Light(ColorOf(particle, *unit++, look)));
        }
    }
}

Color Perspective2dParticle::ColorOf(const ParticleObject& particle, const ParticleUnit& unit,
                                     const PolyInfo& look) const {
    const float t = particle.Time01;
    Color color = unit.Tint;
    // Neither division can meet a 0: the share is never negative, so ColorInTime01 is above 0
    // here, and it is never above 1, so ColorOutTime01 is below 1 in the next test.
    if (t < look.ColorInTime01) color = Lerp(look.ColorIn, color, t / look.ColorInTime01);
    if (t > look.ColorOutTime01)
        color = Lerp(color, look.ColorOut, (t - look.ColorOutTime01) / (1 - look.ColorOutTime01));
    return color.WithAlpha(color.a * ForceAlpha);
}

// The head's edge is on the right, as in the picture of a streak.
std::array<Vec2, 4> Perspective2dParticle::CornersOf(const ParticleObject& particle, const ParticleUnit& unit) const {
    const float farthest = std::max(settings_.Z_AxisMax, 1e-6f), scale = particle.Pos.z / farthest;
    const Vec3 head = particle.Pos, tail = head - particle.Direction * (unit.Size.x * scale);
    // The tail's height uses the mean of both scales. With a farthest depth of 200, a head at 100
    // and a tail at 140 give 0.5 and 0.7, so 0.6.
    const Vec2 headUp{0, unit.Size.y * scale / 2}, tailUp{0, unit.Size.y * (scale + tail.z / farthest) / 2};
    return {head.XY() + headUp, head.XY() - headUp, tail.XY() - tailUp, tail.XY() + tailUp};
}

}
