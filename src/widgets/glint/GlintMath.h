#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Transform.h"

#include <span>

namespace glint {

class UIWidget;

/// The toolkit's arithmetic of rectangles and springs.
namespace GlintMath {

// Pixels count from a texture's top left corner, its coordinates from the bottom left. A size of 0 changes nothing.
Box ConvertToTexCoords(const Box& pixels, Vec2 textureSize);
Vec2 ConvertToTexCoords(Vec2 pixel, Vec2 textureSize);
Box ConvertToPixels(const Box& uv, Vec2 textureSize, bool round);

/// Each edge of `box`, moved by the same edge of `offsets`.
constexpr Box AddEdges(const Box& box, const Box& offsets) {
    return Box::Between(box.Min() + offsets.Min(), box.Max() + offsets.Max());
}

/// What moves `rect` into `area`; one that is larger, until it covers the area.
Vec2 ConstrainRect(const Box& rect, const Box& area);

/// The share of its remaining way that a spring goes in this time, the same at any frame rate.
float SpringLerp(float strength, float deltaTime);
template <class T>
T SpringLerp(const T& from, const T& to, float strength, float deltaTime) {
    return Lerp(from, to, SpringLerp(strength, deltaTime));
}
Quaternion SpringLerp(const Quaternion& from, const Quaternion& to, float strength, float deltaTime);

Box BoundsOf(std::span<const Vec2> points);
Box BoundsOf(const Box& box, const Matrix& transform);
/// Around the widgets, in the space of `root`; an empty box at the origin when there are none.
Box CalculateRelativeWidgetBounds(const Transform& root, std::span<const Ref<UIWidget>> widgets);
Box CalculateRelativeWidgetBounds(const Transform& root, const GameObject& child);  // the active ones below it

}

}
