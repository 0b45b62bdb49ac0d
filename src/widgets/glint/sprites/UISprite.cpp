#include "widgets/glint/sprites/UISprite.h"

#include "orrery/scene/Register.h"
#include "widgets/glint/GlintMath.h"

namespace glint {

static const Register<UISprite> uiSprite{"UISprite"};

const Ref<UIAtlas>& UISprite::GetAtlas() {
    if (atlas_.Update(Object())) {
        SetMaterial(atlas_ ? atlas_->SpriteMaterial() : nullptr);
        stale_ = true;
    }
    return atlas_.Get();
}

void UISprite::SetAtlas(const Ref<UIAtlas>& atlas) {
    atlas_ = atlas;
    GetSprite();
}

void UISprite::SetSpriteName(std::string_view name) {
    if (name == name_.value) return;
    name_.value = name;
    stale_ = true;
    MarkAsChanged();
}

const Ptr<UIAtlas::Sprite>& UISprite::GetSprite() {
    const Ref<UIAtlas>& atlas = GetAtlas();
    if (!stale_) return sprite_;
    if (!atlas || atlas->SpriteList().empty()) {
        Show(nullptr);
        return sprite_;
    }
    const int index = atlas->FindSpriteIndex(SpriteName());
    if (index < 0 && !SpriteName().empty())
        Log::Warning(Describe() + ": its atlas has no sprite '" + SpriteName() + "'");
    Show(atlas->SpriteList()[std::max(index, 0)]);
    return sprite_;
}

void UISprite::SetSprite(const Ptr<UIAtlas::Sprite>& sprite) {
    if (!sprite) return SetSpriteName("");
    if (GetAtlas() && !stale_ && sprite == sprite_) return;
    Show(sprite);
}

void UISprite::SetAtlasAndSpriteFast(const Ref<UIAtlas>& atlas, const Ptr<UIAtlas::Sprite>& sprite) {
    atlas_ = atlas;
    SetSprite(sprite);
}

void UISprite::Show(const Ptr<UIAtlas::Sprite>& sprite) {
    sprite_ = sprite;
    stale_ = false;
    MarkAsChanged();
    if (!sprite) return;
    name_.value = sprite->name;
    if (!atlas_) return;
    OnSprite();
    if (pixelPerfect) SetSize(UnitsOf(sprite->outer));
}

Box UISprite::OuterUV() {
    return GetSprite() && atlas_ ? atlas_->ToTexCoords(GlintMath::AddEdges(sprite_->outer, OuterOffset)) : Box{};
}

Vec2 UISprite::UnitsOf(const Box& rect) const { return atlas_->ToPixels(rect).Size() * atlas_->PixelSize(); }

Vec2 UISprite::PivotOffset() const {
    if (!sprite_) return UIWidget::PivotOffset();
    const Edges& padding = sprite_->padding;
    const Vec2 share = PivotShare(GetPivot());
    return {Mix(padding.left, -1 - padding.right, share.x), Mix(-padding.top, 1 + padding.bottom, share.y)};
}

void UISprite::MakePixelPerfect() {
    if (GetSprite() && atlas_) SetSize(UnitsOf(sprite_->outer));
    UIWidget::MakePixelPerfect();
}

void UISprite::OnFill(UIGeometry& geometry) {
    if (sprite_) AddQuad(geometry, unitQuad, OuterUV(), VertexColor());
}

}
