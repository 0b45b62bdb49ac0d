#include "widgets/glint/GlintMath.h"

#include "widgets/glint/sprites/UISprite.h"

namespace glint::GlintMath {

namespace {

/// Of a sliced sprite, only what lies within its border counts.
Box InnerBounds(const UIWidget& widget) {
    const Box bounds = widget.LocalBounds();
    const auto* sprite = dynamic_cast<const UISprite*>(&widget);
    const Vec2 size = widget.Size();
    if (!sprite || size.x == 0 || size.y == 0) return bounds;
    const Edges border = sprite->Border();
    return Box::Between(bounds.Min() + Vec2{border.left / size.x, border.bottom / size.y},
                        bounds.Max() - Vec2{border.right / size.x, border.top / size.y});
}

}

Vec2 ConvertToTexCoords(Vec2 pixel, Vec2 size) {
    return size.x == 0 || size.y == 0 ? pixel : Vec2{pixel.x / size.x, 1 - pixel.y / size.y};
}

Box ConvertToTexCoords(const Box& pixels, Vec2 size) {
    if (size.x == 0 || size.y == 0) return pixels;
    return {pixels.x / size.x, 1 - pixels.Max().y / size.y, pixels.width / size.x, pixels.height / size.y};
}

Box ConvertToPixels(const Box& uv, Vec2 size, bool round) {
    const auto pixel = [&](float u, float v) {
        const Vec2 exact = Vec2{u, 1 - v} * size;
        return round ? Vec2{std::nearbyint(exact.x), std::nearbyint(exact.y)} : exact;
    };
    return Box::Between(pixel(uv.x, uv.Max().y), pixel(uv.Max().x, uv.y));
}

Vec2 ConstrainRect(const Box& rect, const Box& area) {
    Vec2 offset;
    for (const int axis : {0, 1}) {
        const float excess = std::max(rect.Size()[axis] - area.Size()[axis], 0.f);
        offset[axis] = std::max(area.Min()[axis] - excess - rect.Min()[axis], 0.f) -
                       std::max(rect.Max()[axis] - area.Max()[axis] - excess, 0.f);
    }
    return offset;
}

float SpringLerp(float strength, float deltaTime) {
    return 1 - std::pow(1 - Clamp01(strength * 0.001f), std::max(std::nearbyint(deltaTime * 1000), 0.f));
}

Quaternion SpringLerp(const Quaternion& from, const Quaternion& to, float strength, float deltaTime) {
    const Quaternion rest = to * from.Inverse();
    const Vec3 axis = Vec3{rest.x, rest.y, rest.z} * (rest.w < 0 ? -1 : 1);  // the shorter way round
    if (axis.Length() < 1e-6f) return to;
    const float half = std::atan2(axis.Length(), std::abs(rest.w)) * SpringLerp(strength, deltaTime);
    const Vec3 part = axis * (std::sin(half) / axis.Length());
    return Quaternion{part.x, part.y, part.z, std::cos(half)} * from;
}

Box BoundsOf(std::span<const Vec2> points) {
    Vec2 min = points.front(), max = min;
    for (const Vec2 point : points) {
        min = {std::min(min.x, point.x), std::min(min.y, point.y)};
        max = {std::max(max.x, point.x), std::max(max.y, point.y)};
    }
    return Box::Between(min, max);
}

Box BoundsOf(const Box& box, const Matrix& transform) {
    std::array<Vec2, 4> corners = Corners(box);
    for (Vec2& corner : corners) corner = transform.Point({corner.x, corner.y}).XY();
    return BoundsOf(corners);
}

Box CalculateRelativeWidgetBounds(const Transform& root, std::span<const Ref<UIWidget>> widgets) {
    const Matrix toRoot = root.WorldToLocal();
    std::optional<Box> all;
    for (const Ref<UIWidget>& widget : widgets) {
        if (!widget) continue;
        const Box one = BoundsOf(InnerBounds(*widget), toRoot * widget->GetTransform().LocalToWorld());
        all = all ? BoundsOf(std::array{all->Min(), all->Max(), one.Min(), one.Max()}) : one;
    }
    return all.value_or(Box{});
}

Box CalculateRelativeWidgetBounds(const Transform& root, const GameObject& child) {
    std::vector<Ref<UIWidget>> widgets = child.GetAllBelow<UIWidget>();
    std::erase_if(widgets, [](const Ref<UIWidget>& widget) { return !widget->Object().IsAwake(); });
    return CalculateRelativeWidgetBounds(root, widgets);
}

}
