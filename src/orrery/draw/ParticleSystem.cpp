#include "orrery/draw/ParticleSystem.h"

#include "orrery/base/time/Time.h"
#include "orrery/draw/Svg.h"
#include "orrery/scene/Register.h"

#include <random>

namespace orrery {

namespace {

const Register<ParticleSystem> particleSystem{"particles"};

// A generator of their own: decoration must not change what the game draws next.
float Between(Vec2 range) {
    static std::minstd_rand generator;
    return Mix(range.x, range.y, std::generate_canonical<float, 24>(generator));
}

float Along(const std::vector<float>& values, float share) {
    if (values.size() < 2) return values.empty() ? 0 : values[0];
    const float place = Clamp01(share) * (values.size() - 1);
    const size_t index = std::min(size_t(place), values.size() - 2);
    return Mix(values[index], values[index + 1], place - index);
}

float Ramp(float share, float length) { return length > 0 ? Clamp01(share / length) : 1; }

Vec2 Heading(float degrees) { return {std::cos(Radians(degrees)), std::sin(Radians(degrees))}; }

const Sprite& SoftDot() {
    static const Sprite dot = Sprite::Of(New<Texture>(Svg::Render(R"svg(
        <svg xmlns="http://www.w3.org/2000/svg" width="64" height="64">
          <radialGradient id="glow">
            <stop stop-color="#fff"/><stop offset=".35" stop-color="#fff" stop-opacity=".55"/>
            <stop offset="1" stop-color="#fff" stop-opacity="0"/>
          </radialGradient>
          <rect width="64" height="64" fill="url(#glow)"/>
        </svg>)svg")));
    return dot;
}

}

void ParticleSystem::OnEnable() {
    Visual::OnEnable();
    Clear();
    if (autoPlay) Play();
}

void ParticleSystem::Play() {
    playing_ = true;
    due_ = 0;
    Emit(burst);
}

void ParticleSystem::Emit(int count) {
    particles_.reserve(std::max(capacity.value, 0));
    for (; count > 0 && std::ssize(particles_) < capacity; --count) {
        const Vec2 position = area.value * Vec2{Between({-0.5f, 0.5f}), Between({-0.5f, 0.5f})};
        const float angle = spin.value == Vec2{} ? 0 : Between({0, 360});
        particles_.push_back({position, Heading(Between(direction)) * Between(speed), 0, std::max(Between(life), 1e-3f),
                              Between(size), angle, Between(spin), color});
    }
}

void ParticleSystem::OnUpdate() {
    const float delta = Time::Delta();
    for (Particle& particle : particles_) {
        const float share = particle.age / particle.life;
        particle.position += (particle.velocity + Vec2{Along(driftX, share), Along(driftY, share)}) * delta;
        particle.angle += particle.spin * delta;
        particle.age += delta;
    }
    std::erase_if(particles_, [](const Particle& particle) { return particle.age >= particle.life; });
    if (!playing_) return;
    due_ += rate * delta;
    Emit(int(due_));
    due_ -= int(due_);
}

void ParticleSystem::Draw(Batch& batch, const Projection& projection) {
    const Sprite& look = sprite.value ? sprite.value : SoftDot();
    const Projection project = projection.Of(Object().GetTransform().LocalToWorld());
    batch.SetMaterial(material);
    for (const Particle& particle : particles_) {
        const float share = particle.age / particle.life;
        const float alpha = particle.color.a * Ramp(share, fade.value.x) * Ramp(1 - share, fade.value.y);
        const Color32 tint = particle.color.WithAlpha(alpha).Premultiplied();
        const Vec2 right = Heading(particle.angle) * (particle.size * Mix(1.f, endScale.value, share));
        const Vec2 down{right.y, -right.x};
        auto vertex = batch.AddQuads(look.texture, 1).begin();
        for (const Vec2 corner : {Vec2{0, 0}, {1, 0}, {1, 1}, {0, 1}}) {
            const Vec2 point = particle.position + right * (corner.x - 0.5f) + down * (corner.y - 0.5f);
            *vertex++ = project({point.x, point.y}, look.uv.Min() + corner * look.uv.Size(), tint);
        }
    }
}

}
