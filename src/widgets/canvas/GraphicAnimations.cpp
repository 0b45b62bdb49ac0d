#include "widgets/canvas/GraphicAnimations.h"

#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"
#include "widgets/canvas/UIExtension.h"

namespace Ext {

static const Register<ColorAnimation> colorAnimation{"ColorAnimation"};
static const Register<SpriteAnimation> spriteAnimation{"SpriteAnimation"};
static const Register<ButtonClickEffect> buttonClickEffect{"ButtonClickEffect"};
static const Register<ScrollAnimation> scrollAnimation{"ScrollAnimation"};
static const Register<DissolveComponent> dissolveComponent{"DissolveComponent"};

void ColorAnimation::SetColor(Graphic& target, Color color) const {
    if (alphaOnly) target.SetAlpha(color.a);
    else target.color = color;
}

void ColorAnimation::ForceSetColor(Color color) {
    SetColor(*graphic, color);
    UpdateColor();
}

void ColorAnimation::UpdateColor() {
    if (!graphic) return;
    prevColor_ = graphic->color;
    for (const auto& follower : colorFollowers)
        if (follower) SetColor(*follower, prevColor_);
}

void ColorAnimation::OnLateUpdate() {
    if (!isAutoUpdate || GetColor() == prevColor_) return;
    if (dependAnimation) {
        const bool playing = dependAnimation->IsPlaying();
        if (std::exchange(isDependAnimLastFrame_, playing) && !playing) return;
    }
    UpdateColor();
}

void SpriteAnimation::SetCurrentIndex(int index) {
    if (sprites && !isCircular) index = Clamped(index);
    if (index == CurrentIndex()) return;
    currentIndex = float(index);
    OnLateUpdate();
}

int SpriteAnimation::CurrentSpriteIndex() const {
    if (!sprites) return -1;
    if (!isCircular) return Clamped(CurrentIndex());
    const int count = sprites->SpriteCount();
    return count > 0 ? (CurrentIndex() % count + count) % count : CurrentIndex();
}

void SpriteAnimation::OnLateUpdate() {
    const int index = CurrentSpriteIndex();
    if (!sprites || std::exchange(prevIndex_, index) == index) return;
    const Skin sprite = sprites->GetSprite(index);
    if (target) SetSprite(*target, sprite);
    for (const auto& follower : followers)
        if (follower) SetSprite(*follower, sprite);
}

void SpriteAnimation::SetSprite(Graphic& graphic, const Skin& sprite) const {
    if (UIExtension::TrySetSprite(graphic, sprite) && isAutoNativeSize) graphic.SetNativeSize();
}

void ButtonClickEffect::OnPointerClick(const Pointer&) {
    effectImage->CrossFadeAlpha(alphaValue, fadeInTime);
    endsAt_ = Time::Unscaled() + fadeOutTime;
    OnUpdate();
}

void ButtonClickEffect::OnUpdate() {
    if (endsAt_ && Time::Unscaled() >= *endsAt_) EndFlash();
}

void ButtonClickEffect::EndFlash() {
    endsAt_.reset();
    effectImage->CrossFadeAlpha(0, 0);
}

void DissolveComponent::SetTextures(Ptr<Texture> previous, Ptr<Texture> next) {
    texture = std::move(previous);
    next_ = std::move(next);
    power = 0;
}

// Drawn twice, so that each picture is fitted to the rectangle by its own shape.
void DissolveComponent::Draw(Painter& painter) {
    RawImage::Draw(painter);
    if (!next_ || power <= 0) return;
    const float alpha = Alpha();
    std::swap(texture, next_);
    SetAlpha(alpha * Clamp01(power));
    RawImage::Draw(painter);
    SetAlpha(alpha);
    std::swap(texture, next_);
}

}
