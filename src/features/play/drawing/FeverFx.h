#pragma once

#include "features/play/drawing/Glide.h"
#include "features/play/drawing/Perspective2dParticle.h"
#include "features/play/rules/IngameGauge.h"

namespace kestrava {

/// The colours that a fever level lends to the stage.
struct FeverStyle {
    Color main, second, ground;
    float BgAlpha = 0;  // how much of the song's picture it darkens away
};

/// One fever level on screen: it fades in when the level is reached, with its sparks, and out when it is left.
class FeverFx {
public:
    enum class Sprite { Streak, Spark };  // as the batch sprite of the sparks has them

    explicit FeverFx(FEVER level);
    static const FeverStyle& StyleOf(FEVER level);

    void Init();
    void SetFocus(float seconds, bool withParticles);
    void Hide(float seconds);
    /// Moves the sparks while any of it is seen.
    void UpdateParticles();

    float Alpha() const { return alpha_.Value(); }
    const FeverStyle& Style() const { return style_; }
    const Perspective2dParticle& Particle() const { return particle_; }

private:
    FeverStyle style_;
    Perspective2dParticle particle_;
    Glide<float> alpha_;
};

}
