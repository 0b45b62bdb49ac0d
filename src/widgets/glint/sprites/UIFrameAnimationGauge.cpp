#include "widgets/glint/sprites/UIFrameAnimationGauge.h"

#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"
#include "widgets/glint/GlintTools.h"

namespace glint {

namespace {

const Register<UIFrameAnimationGauge> uiFrameAnimationGauge{"UIFrameAnimationGauge"};

/// Shows so many units of it, unstretched.
void CutTo(UIDynamicSprite& sprite, float width) {
    Box rect = sprite.OffsetRect();
    rect.width = width / sprite.GetAtlas()->PixelSize();
    sprite.SetOffsetRect(rect);
    if (sprite.Size().x != width) sprite.SetWidth(width);
}

}

unsigned UIFrameAnimationGauge::AtlasRevision() const {
    return Sprite && Sprite->GetAtlas() ? Sprite->GetAtlas()->Revision() : 0;
}

void UIFrameAnimationGauge::OnLateUpdate() {
    if (AtlasRevision() != revision_) Init();
}

void UIFrameAnimationGauge::Init() {
    revision_ = AtlasRevision();
    frames_.clear();
    if (!revision_ || Sprite->GetAtlas()->SpriteList().empty()) return;  // it is still to be filled

    const UIAtlas& atlas = *Sprite->GetAtlas();
    for (const std::string& suffix : FrameNames.value) {
        const std::string name = FramePrefex.value + suffix;
        frames_.push_back({name, atlas.GetSprite(name)});
        if (!frames_.back().sprite) Log::Error("error:" + name);
    }
    if (IsAutoWidth && !frames_.empty() && frames_.front().sprite)
        WidthFull = frames_.front().sprite->outer.width * atlas.PixelSize();
    UpdateGauge();
}

void UIFrameAnimationGauge::SetValue(float value) {
    value_ = std::isnan(value) ? 0 : Clamp01(value);
    UpdateGauge();
}

void UIFrameAnimationGauge::UpdateGauge() {
    if (frames_.empty()) return;
    CutTo(*Sprite, Width());
    GlintTools::SetActiveSelf(Tail.Get(), value_ > 0 && value_ < 1);
    if (Tail && Tail->IsActive()) Tail->GetTransform().SetX(Sprite->GetTransform().LocalPosition().x + Width());
    if (!Decoration) return;
    GlintTools::SetActiveSelf(Decoration->Object(), value_ > 0);
    if (value_ > 0) CutTo(*Decoration, DecorationPaddingStart + Width() + (value_ == 1 ? DecorationPaddingLast : 0.f));
}

void UIFrameAnimationGauge::Play(int startIndex) {
    current_ = startIndex;
    playing_ = true;
    deltaSum_ = 0;
}

void UIFrameAnimationGauge::Stop() {
    playing_ = false;
    deltaSum_ = 0;
}

void UIFrameAnimationGauge::Animate() {
    if (!playing_ || frames_.size() < 2) return;
    deltaSum_ += Time::Delta();
    if (deltaSum_ < FrameSec) return;
    deltaSum_ = 0;
    SetFrame(current_ + 1 < std::ssize(frames_) ? current_ + 1 : 0, false);
}

void UIFrameAnimationGauge::SetFrame(int index, bool force) {
    if (frames_.empty() || (index == current_ && !force)) return;
    const Frame& frame = frames_.at(index);
    current_ = index;
    if (IsNameChange) Sprite->SetSpriteName(frame.name);
    else if (frame.sprite) Sprite->SetSprite(frame.sprite);
    Sprite->ResetUV();
    UpdateGauge();
}

}
