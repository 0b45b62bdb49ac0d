#include "widgets/glint/sprites/UIDynamicSprite.h"

#include "orrery/scene/Register.h"
#include "widgets/glint/GlintMath.h"

namespace glint {

static const Register<UIDynamicSprite> uiDynamicSprite{"UIDynamicSprite"};
static const Register<UIDynamicSpriteUVAnimation> uiDynamicSpriteUVAnimation{"UIDynamicSpriteUVAnimation"};

// Both look the sprite up first: a new one that is found later would undo the rectangle.
Box UIDynamicSprite::OffsetRect() {
    GetSprite();
    return rects_.value.offset;
}

void UIDynamicSprite::SetOffsetRect(Box rect) {
    GetSprite();
    Change(rects_.value.offset, rect);
}

Box UIDynamicSprite::RenderingRect() { return GlintMath::AddEdges(OffsetRect(), Padding()); }

void UIDynamicSprite::ResetUV_All() {
    ResetUV();
    SetPadding({});
}

void UIDynamicSprite::MakePixelPerfect() {
    if (!GetSprite()) return UIWidget::MakePixelPerfect();
    const Vec2 size = UnitsOf(OffsetRect());
    const Edges& padding = Shown()->padding;
    SetSize({std::nearbyint(size.x), std::nearbyint(size.y)});
    SnapPosition(Size() * Vec2{1 + padding.left + padding.right, 1 + padding.top + padding.bottom});
}

void UIDynamicSprite::OnSprite() {
    if (!IsAdvanced) rects_.value.offset = Shown()->outer;
}

void UIDynamicSprite::OnFill(UIGeometry& geometry) {
    if (Shown()) AddQuad(geometry, unitQuad, RenderingUV(), VertexColor());
}

void UIDynamicSpriteUVAnimation::OnStart() {
    if (!sprite) sprite = Object().Get<UIDynamicSprite>();
}

void UIDynamicSpriteUVAnimation::OnLateUpdate() {
    if (sprite && std::exchange(last_, OffsetRect) != OffsetRect.value) sprite->SetOffsetRect(OffsetRect);
}

}
