#pragma once

#include "foundation/Prelude.h"
#include "orrery/draw/Material.h"

#include <vector>

namespace glint {

/// The point of a widget that lies at its position.
enum class Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

void FromText(std::string_view text, Pivot& value);  // "top left", "center", "bottom"

/// Where a pivot lies in its rectangle: 0, 0.5 or 1, from the left and from the top.
constexpr Vec2 PivotShare(Pivot pivot) { return {int(pivot) % 3 * 0.5f, int(pivot) / 3 * 0.5f}; }
/// Where the top left corner of a unit square lies, seen from its pivot.
constexpr Vec2 CalcPivotOffset(Pivot pivot) { return PivotShare(pivot) * Vec2{-1, 1}; }

// The two kinds of vertex colour. They mix freely within one draw call.
constexpr Color32 Paint(Color color) { return color.Premultiplied(); }
constexpr Color32 Light(Color color) { return (color * color.a).WithAlpha(0).ToBytes(); }

struct UIVertex {
    Vec2 position;
    Vec2 uv;        // in the toolkit, v points up like y
    Color32 color;  // Paint or Light
    float w = 1;    // its distance, for a texture that runs in perspective
    float z = 0;
};

/// Quads: four vertices each, top right, bottom right, bottom left, top left.
using UIGeometry = std::vector<UIVertex>;

constexpr std::array<Vec2, 4> Corners(const Box& box) {
    return {box.Max(), Vec2{box.Max().x, box.y}, box.Min(), Vec2{box.x, box.Max().y}};
}

inline void AddQuad(UIGeometry& geometry, const Box& box, const Box& uv, Color32 color) {
    const std::array<Vec2, 4> corners = Corners(box), uvs = Corners(uv);
    for (int i = 0; i < 4; ++i) geometry.push_back({corners[i], uvs[i], color});
}

/// What a widget fills, and its scale then stretches: one unit to the right of its top left corner, and one down.
inline constexpr Box unitQuad{0, -1, 1, 1};

/// Widgets that share one of these are drawn in one call.
struct UIMaterial {
    Ptr<Texture> mainTexture;
    Material look;
};

}
