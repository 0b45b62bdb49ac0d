#include "features/livetheme/effects/ParticleEngine.h"

#include "foundation/Setting.h"
#include "orrery/base/Random.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ParticleInfo> particleInfoClass{"ParticleInfo"};
static const Register<ParticleCache> particleCache{"ParticleCache"};
static const Register<ParticleEngine> particleEngine{"ParticleEngine"};

static float DrawnFrom(Vec2 range) { return range.x < range.y ? Random::Shared().Range(range.x, range.y) : range.x; }

void FromText(std::string_view text, ParticleEngine::SPACE& space) {
    space = ParticleEngine::SPACE(OneOf(text, {"world", "local"}));
}

void ParticleCache::Play(const Ref<Rect>& parent, const Ref<Info>& kind, Vec2 limit) {
    parent_ = parent;
    startPosition_ = parent ? parent->AnchoredPosition() : Vec2();
    showLimitRect_ = limit;
    startLifeTime_ = Time::Unscaled();
    lifeTime_ = kind ? DrawnFrom(kind->lifeTime) : 1;
    flashTime_ = kind ? DrawnFrom(kind->flashTime) : 0;
    fadeInTime_ = kind ? kind->fadeInTime.value : 0;
    fadeOutTime_ = kind ? kind->fadeOutTime.value : 0;
    rotateSpeed_ = kind ? DrawnFrom(kind->rotateSpeed) : 1;
    rotate_ = 0;

    GetRectTransform().SetAnchoredPosition({});
    GetRectTransform().alpha = fadeInTime_ > 0 ? 0.f : 1.f;
    Launch(kind ? DrawnFrom(kind->radius) : 0, kind ? DrawnFrom(kind->speed) : 1);
    image_->GetRect().SetScale(kind ? DrawnFrom(kind->size) : 1);
    if (!kind || !kind->sprite.value) return;
    image_->sprite = kind->sprite;
    image_->SetNativeSize();
}

void ParticleCache::Launch(float radius, float speed) {
    const float angle = Radians(float(Random::Shared().Range(0, 360)));
    const Vec2 direction{std::cos(angle), std::sin(angle)};
    distance_ = direction * speed;
    Vec2 start = direction * radius;
    // What would begin outside the emitter begins on the other side, and flies through it.
    for (const Axis axis : {Across, Upright})
        if (parent_ && std::abs(start[axis]) >= parent_->Size()[axis] / 2) start[axis] = -start[axis];
    image_->GetRect().SetAnchoredPosition(start);
}

void ParticleCache::OnUpdate() {
    if (!Use()) return;
    if (parent_) GetRectTransform().SetAnchoredPosition(startPosition_ - parent_->AnchoredPosition());
    Rect& image = image_->GetRect();
    const Vec2 place = image.AnchoredPosition() + distance_;
    image.SetAnchoredPosition(place);
    image.SetRotationZ(rotate_ = std::fmod(rotate_ + rotateSpeed_, 360.f));

    const auto age = float(Time::Unscaled() - startLifeTime_);
    GetRectTransform().alpha = OpacityAt(age);
    const bool isOut =
        showLimitRect_ != Vec2() && (std::abs(place.x) >= showLimitRect_.x || std::abs(place.y) >= showLimitRect_.y);
    if (isOut || age >= lifeTime_) GetPool()->HideCache(Index());
}

float ParticleCache::OpacityAt(float age) const {
    if (fadeOutTime_ > 0 && age >= lifeTime_ - fadeOutTime_) return Clamp01((lifeTime_ - age) / fadeOutTime_);
    if (age < fadeInTime_) return age / fadeInTime_;
    if (flashTime_ <= 0) return 1;
    return 1 - std::abs(std::fmod(age / flashTime_, 2.f) - 1);
}

void ParticleEngine::OnBuild() {
    while (Count() < capacity) pool.emplace_back() = particle->Copy(Object()).Get<PoolCache>();
    Pool::OnBuild();
}

void ParticleEngine::OnEnable() {
    if (autoPlay && !Setting::IsLowQuality()) Play(false);
}

void ParticleEngine::Play(bool isForcePlay) {
    if (isPlaying_ && !isForcePlay) return;
    HideAll();
    isPlaying_ = true;
    startDuration_ = Time::Unscaled();
    untilNext_ = 0;
}

void ParticleEngine::Stop(bool isHide) {
    isPlaying_ = false;
    if (isHide) HideAll();
}

void ParticleEngine::OnUpdate() {
    if (isPlaying_ && Time::Unscaled() - startDuration_ >= duration) {
        if (looping) startDuration_ = Time::Unscaled();
        else Stop(false);
    }
    if (!isPlaying_) {
        if (RemainCount() == Count()) OnClose();
    } else if ((untilNext_ -= Time::Delta()) <= 0 && emissionRate > 0) {
        untilNext_ = 1 / emissionRate;
        if (RemainCount() > 0) Emit();
    }
}

void ParticleEngine::Emit() {
    Ref<Rect> area;
    if (space == SPACE::World) area = targetRectTransform ? *targetRectTransform : GetRectTransform();
    auto& shown = dynamic_cast<ParticleCache&>(*ShowCache(NextIndex()));
    shown.GetImage()->color = color;
    shown.Play(area, ChooseKind(), showLimitRect);
}

Ref<ParticleInfo> ParticleEngine::ChooseKind() const {
    int total = 0;
    for (const auto& kind : particleInfo) total += kind->probability;
    int drawn = Random::Shared().Range(0, total);
    for (const auto& kind : particleInfo)
        if ((drawn -= kind->probability) < 0) return kind;
    return {};
}

}
