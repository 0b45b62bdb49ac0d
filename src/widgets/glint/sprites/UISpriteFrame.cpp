#include "widgets/glint/sprites/UISpriteFrame.h"

#include "orrery/scene/Register.h"

namespace glint {

static const Register<UISpriteFrame> uiSpriteFrame{"UISpriteFrame"};

void UISpriteFrame::Init() {
    initialised_ = true;
    RebuildSpriteList();
}

void UISpriteFrame::OnStart() {
    if (!initialised_) Init();
}

void UISpriteFrame::RebuildSpriteList() {
    sprite_ = Object().Get<UISprite>();
    if (!sprite_ || !sprite_->GetAtlas()) return;
    revision_ = sprite_->GetAtlas()->Revision();
    frames_ = sprite_->GetAtlas()->GetListOfSprites();
    std::erase_if(frames_, [this](const std::string& name) { return !name.starts_with(FramePrefix.value); });
    std::ranges::sort(frames_);
    last_ = -1;
    OnLateUpdate();
}

void UISpriteFrame::OnLateUpdate() {
    if (!sprite_ || !sprite_->GetAtlas()) return;
    if (sprite_->GetAtlas()->Revision() != revision_) return RebuildSpriteList();
    const int frame = int(Current);
    if (std::exchange(last_, frame) == frame || frame < 0 || frame >= std::ssize(frames_)) return;
    sprite_->SetSpriteName(frames_[frame]);
    if (IsAutoResize) sprite_->MakePixelPerfect();
}

}
