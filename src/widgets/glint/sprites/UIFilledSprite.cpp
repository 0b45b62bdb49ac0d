#include "widgets/glint/sprites/UIFilledSprite.h"

#include "orrery/scene/Register.h"

namespace glint {

static const Register<UIFilledSprite> uiFilledSprite{"UIFilledSprite"};

void FromText(std::string_view text, UIFilledSprite::FillDirection& value) {
    value =
        UIFilledSprite::FillDirection(OneOf(text, {"horizontal", "vertical", "radial90", "radial180", "radial360"}));
}

void UIFilledSprite::OnFill(UIGeometry& geometry) {
    if (!Shown()) return;
    const float amount = FillAmount(), start = fill_.value.invert ? 1 - amount : 0;
    switch (fill_.value.direction) {
    case FillDirection::Horizontal: return AddPiece(geometry, Corners({start, 0, amount, 1}));
    case FillDirection::Vertical: return AddPiece(geometry, Corners({0, start, 1, amount}));
    case FillDirection::Radial90: return AddFan(geometry, {0, 0}, {{0, 1}, {1, 0}});
    case FillDirection::Radial180: return AddFan(geometry, {0.5f, 0}, {{-0.5f, 0}, {0, 1}, {0.5f, 0}});
    case FillDirection::Radial360:
        return AddFan(geometry, {0.5f, 0.5f}, {{0, 0.5f}, {0.5f, 0}, {0, -0.5f}, {-0.5f, 0}, {0, 0.5f}});
    }
}

void UIFilledSprite::AddPiece(UIGeometry& geometry, const std::array<Vec2, 4>& corners) {
    const Box uv = OuterUV();
    for (const Vec2 share : corners)
        geometry.push_back({unitQuad.Min() + share, uv.Min() + share * uv.Size(), VertexColor()});
}

// Between two spokes lies a rectangle. The cut runs along one outer edge up to 45 degrees, then along the other.
void UIFilledSprite::AddFan(UIGeometry& geometry, Vec2 center, std::initializer_list<Vec2> spokes) {
    const int pieces = spokes.size() - 1;
    const auto spoke = [&](int index) { return spokes.begin()[fill_.value.invert ? pieces - index : index]; };
    for (int piece = 0; piece < pieces; ++piece) {
        const float share = FillAmount() * pieces - piece;
        if (share < 0.001f) return;
        const float angle = share * pi / 2;
        const float along = share > 0.5f ? 1 : std::tan(angle), back = share > 0.999f ? 0 : std::tan(pi / 2 - angle);
        const Vec2 from = spoke(piece), to = spoke(piece + 1), bend = center + from + to * along;
        AddPiece(geometry, {center, center + from, bend, share > 0.5f ? center + to + from * back : bend});
    }
}

}
