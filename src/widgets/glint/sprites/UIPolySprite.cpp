#include "widgets/glint/sprites/UIPolySprite.h"

#include "orrery/scene/Register.h"
#include "widgets/glint/GlintMath.h"

namespace glint {

static const Register<UIPolySprite> uiPolySprite{"UIPolySprite"};

void UIPolySprite::SetRect() {
    const auto [rightTop, rightBottom, leftBottom, leftTop] = Corners(Box::Between(Size() / -2, Size() / 2));
    RT = rightTop;
    RB = rightBottom;
    LB = leftBottom;
    LT = leftTop;
    SetUV();
}

void UIPolySprite::SetUV() {
    const Box outer = Outer();
    LTUV = outer.Min();
    LBUV = {outer.x, outer.Max().y};
    RTUV = {outer.Max().x, outer.y};
    RBUV = outer.Max();
    MarkAsChanged();
}

void UIPolySprite::OnFill(UIGeometry& geometry) {
    if (!Shown()) return;
    const Vec2 size = Size();
    const std::array<Vec2, 4> corners{RT, RB, LB, LT}, shown{RTUV, RBUV, LBUV, LTUV};
    const std::array<Vec2, 4> offsets = Corners(GlintMath::AddEdges(OuterOffset, Padding));
    for (int i = 0; i < 4; ++i) {
        const Vec2 position{size.x != 0 ? corners[i].x / size.x + 0.5f : 0,
                            size.y != 0 ? corners[i].y / size.y - 0.5f : 0};
        const Vec2 point = shown[i] + offsets[i];
        geometry.push_back({position, atlas_->ToTexCoords({point.x, point.y}).Min(), VertexColor()});
    }
}

}
