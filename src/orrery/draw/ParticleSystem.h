#pragma once

#include "orrery/draw/Camera.h"

namespace orrery {

/// Sparks, snow and dust from a pool of fixed size, in the space of their object. Pairs are "least greatest".
///
///     <particles rate="20" life="1 2" speed="40 90" direction="60 120" size="8 16" area="600 0" color="pink"/>
class ParticleSystem : public Visual {
public:
    Field<int> capacity{this, "capacity", 100};
    Field<float> rate{this, "rate", 10};  // new ones a second
    Field<int> burst{this, "burst", 0};   // at once, when it begins to play
    Field<bool> autoPlay{this, "autoPlay", true};
    Field<Vec2> area{this, "area"};          // width and height of where they are born
    Field<Vec2> life{this, "life", {1, 1}};  // seconds
    Field<Vec2> speed{this, "speed"};
    Field<Vec2> direction{this, "direction", {0, 360}};  // degrees; 90 is up
    Field<Vec2> size{this, "size", {10, 10}};
    Field<Vec2> spin{this, "spin"};  // degrees a second
    Field<float> endScale{this, "endScale", 1};
    Field<Vec2> fade{this, "fade", {0.1f, 0.4f}};      // the shares of a life in which it comes and goes
    Field<Color> color{this, "color"};                 // of those born from now on
    Field<std::vector<float>> driftX{this, "driftX"};  // a velocity that is added: values spread evenly over a life
    Field<std::vector<float>> driftY{this, "driftY"};
    Field<Material> material{this, "material", {Shader::Additive}};
    Kept<Sprite> sprite{this};  // a soft dot, until it is given another

    void Play();
    void Stop() { playing_ = false; }  // those that live go on to their end
    void Clear() { particles_.clear(); }
    void Emit(int count);
    bool IsPlaying() const { return playing_; }
    size_t Count() const { return particles_.size(); }

    void Draw(Batch& batch, const Projection& projection) override;
    void OnEnable() override;
    void OnUpdate() override;

private:
    struct Particle {
        Vec2 position, velocity;
        float age, life, size, angle, spin;
        Color color;
    };

    std::vector<Particle> particles_;
    float due_ = 0;  // the fraction of a particle that the rate has earned
    bool playing_ = false;
};

}
