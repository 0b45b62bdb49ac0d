#pragma once

#include "orrery/scene/Tasks.h"
#include "widgets/canvas/GraphicPools.h"

namespace kestrava {

/// One kind of particle. Each value is drawn between its least and its greatest.
class ParticleInfo : public Component {
public:
    Field<float> fadeInTime{this, "fadeInTime"}, fadeOutTime{this, "fadeOutTime"};
    Field<Vec2> lifeTime{this, "lifeTime", {1, 5}};
    Field<Vec2> flashTime{this, "flashTime"};  // from dark to bright; 0: it does not blink
    Field<Vec2> radius{this, "radius"};        // how far from the middle it begins
    Field<Vec2> speed{this, "speed", {1, 5}};  // a frame
    Field<Vec2> size{this, "size", {1, 2}};
    Field<Vec2> rotateSpeed{this, "rotateSpeed"};  // degrees a frame
    Field<int> probability{this, "probability", 100};
    Field<Skin> sprite{this, "sprite"};
};

/// One particle: its image flies away from the middle, turns, blinks and fades, and then returns to its pool.
class ParticleCache : public ImageCache {
public:
    using Info = ParticleInfo;

    /// It keeps its place when `parent` moves, and ends at the half-extents `limit` unless they are 0.
    void Play(const Ref<Rect>& parent, const Ref<Info>& kind, Vec2 limit);

    void OnBuild() override { image_ = GetImage(); }
    void OnUpdate() override;

private:
    void Launch(float radius, float speed);
    float OpacityAt(float age) const;

    Ref<Image> image_;
    Ref<Rect> parent_;
    Vec2 startPosition_, distance_, showLimitRect_;
    double startLifeTime_ = 0;
    float lifeTime_ = 0, fadeInTime_ = 0, fadeOutTime_ = 0, flashTime_ = 0;
    float rotate_ = 0, rotateSpeed_ = 0;
};

/// Sparkles on a canvas, from a pool that is filled once: see Kit/Sparkles.xml.
class ParticleEngine : public Pool {
public:
    enum class SPACE { World, Local };  // whether particles stay behind when the emitter moves, or go with it

    Field<float> emissionRate{this, "emissionRate", 100};  // a second
    Field<float> duration{this, "duration", 5};
    Field<bool> looping{this, "looping", true};
    Field<bool> autoPlay{this, "autoPlay", true};  // unless the player has chosen low picture quality
    Field<SPACE> space{this, "space"};
    Optional<Rect> targetRectTransform{this, "targetRectTransform"};  // its own, unless it is given another
    Field<Vec2> showLimitRect{this, "showLimitRect"};
    Field<Color> color{this, "tint"};  // of those emitted from now on
    List<Bound<ParticleInfo>> particleInfo{this, "particleInfo"};
    Bound<GameObject> particle{this, "particle"};  // the template,
    Field<int> capacity{this, "capacity", 32};     // and how many there are of it

    void Play(bool isForcePlay);
    void Stop(bool isHide);  // those that are not hidden live to their end
    bool IsPlaying() const { return isPlaying_; }

    void OnBuild() override;
    void OnEnable() override;
    void OnDisable() override { Stop(true); }
    void OnUpdate() override;

protected:
    /// In every frame in which it is stopped and has no particle left.
    virtual void OnClose() {}

private:
    void Emit();
    Ref<ParticleInfo> ChooseKind() const;

    bool isPlaying_ = false;
    double startDuration_ = 0;
    float untilNext_ = 0;
};

void FromText(std::string_view text, ParticleEngine::SPACE& space);

}
