#include "widgets/glint/sprites/UISlicedSprite.h"

#include "orrery/scene/Register.h"
#include "widgets/glint/GlintTools.h"

namespace glint {

namespace {

const Register<UISlicedSprite> uiSlicedSprite{"UISlicedSprite"};
const Register<UITiledSprite> uiTiledSprite{"UITiledSprite"};

/// The four edges along one side of length 1. Borders too wide for it stick out at the end, or else at the beginning.
std::array<float, 4> SliceEdges(float first, float last, bool keepEnd) {
    const float shift = keepEnd ? std::min(0.f, 1 - first - last) : 0;
    return {shift, shift + first, shift + std::max(first, 1 - last), shift + std::max(first + last, 1.f)};
}

}

Edges UISlicedSprite::Border() const {
    if (!Shown() || !atlas_) return {};
    const Box outer = atlas_->ToPixels(Shown()->outer), inner = atlas_->ToPixels(Shown()->inner);
    const Vec2 before = (inner.Min() - outer.Min()) * atlas_->PixelSize();
    const Vec2 after = (outer.Max() - inner.Max()) * atlas_->PixelSize();
    return {before.x, before.y, after.x, after.y};
}

void UISlicedSprite::Round(float sizeStep) {
    const Vec3 position = GetTransform().LocalPosition();
    GetTransform().SetLocalPosition(
        {std::nearbyint(position.x), std::nearbyint(position.y), std::nearbyint(position.z)});
    SetSize(Vec2{std::nearbyint(Size().x / sizeStep), std::nearbyint(Size().y / sizeStep)} * sizeStep);
}

void UISlicedSprite::OnFill(UIGeometry& geometry) {
    const Edges border = Border();
    if (border == Edges{}) return UISprite::OnFill(geometry);
    const Vec2 size = slicing_.value.ignoreParentScale ? Size() : GlintExtension::LastWidgetScale(*this).XY();
    if (size.x <= 0 || size.y <= 0) return;

    const Vec2 pivot = PivotShare(GetPivot());
    const auto across = SliceEdges(border.left / size.x, border.right / size.x, pivot.x == 1);
    const auto down = SliceEdges(border.top / size.y, border.bottom / size.y, pivot.y == 1);
    const Box outer = atlas_->ToTexCoords(Shown()->outer), inner = InnerUV();
    const float u[] = {outer.x, inner.x, inner.Max().x, outer.Max().x};
    const float v[] = {outer.Max().y, inner.Max().y, inner.y, outer.y};
    for (int x = 0; x < 3; ++x)
        for (int y = 0; y < 3; ++y)
            if (x != 1 || y != 1 || slicing_.value.fillCenter)
                AddQuad(geometry, Box::Between({across[x], -down[y + 1]}, {across[x + 1], -down[y]}),
                        Box::Between({u[x], v[y + 1]}, {u[x + 1], v[y]}), VertexColor());
}

void UITiledSprite::OnFill(UIGeometry& geometry) {
    constexpr float smallest = 0.01f;
    if (!Shown() || Size().x == 0 || Size().y == 0) return;
    Vec2 tile = UnitsOf(Shown()->inner) * Vec2{1 / std::abs(Size().x), 1 / std::abs(Size().y)};
    if (tile.x < smallest || tile.y < smallest) {
        Log::Warning("The tiled sprite (" + GlintTools::GetHierarchy(Object()) +
                     ") is too small.\nConsider using a bigger one.");
        tile = {smallest, smallest};
    }
    const Box uv = InnerUV();
    const auto count = [](float share) { return int(std::ceil(1 / share - 1e-4f)); };  // no sliver from rounding
    for (int row = 0; row < count(tile.y); ++row)
        for (int column = 0; column < count(tile.x); ++column) {
            const Vec2 start = tile * Vec2{float(column), float(row)};
            const Vec2 share{std::min((1 - start.x) / tile.x, 1.f), std::min((1 - start.y) / tile.y, 1.f)};
            const Vec2 size = tile * share, shown = uv.Size() * share;
            AddQuad(geometry, {start.x, -start.y - size.y, size.x, size.y},
                    {uv.x, uv.Max().y - shown.y, shown.x, shown.y}, VertexColor());
        }
}

}
