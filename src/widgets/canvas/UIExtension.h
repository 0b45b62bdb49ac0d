#pragma once

#include "foundation/OrreryExtension.h"
#include "orrery/canvas/Rect.h"

namespace orrery {
class Skin;
}

/// Small work on the graphic or the rectangle of an object. For an absent one it does nothing, or answers zero.
namespace Ext::UIExtension {

/// Those parts of a colour that are to change.
struct Channels {
    std::optional<float> r, g, b, a;
};

void SetChannels(AnyObject graphic, const Channels& channels);  // `SetChannels(icon, {.r = 1, .a = 0.5f})`
inline void SetAlpha(AnyObject graphic, float a) { SetChannels(graphic, {.a = a}); }
inline void SetRGB(AnyObject graphic, float r, float g, float b) { SetChannels(graphic, {r, g, b, 1}); }

// A new size leaves the pivot where it is.
Vec2 GetSize(AnyObject rect);
inline float GetWidth(AnyObject rect) { return GetSize(rect).x; }
inline float GetHeight(AnyObject rect) { return GetSize(rect).y; }
void SetSize(AnyObject rect, Vec2 size);
void SetWidth(AnyObject rect, float width);
void SetHeight(AnyObject rect, float height);
void MakePixelPerfect(AnyObject rect);  // a whole number of the screen's pixels
void SetDefaultScale(AnyObject rect);

void SetAnchors(AnyObject rect, Vec2 point);
void SetPivotAndAnchors(AnyObject rect, Vec2 point);

/// Brings that point of the rectangle, from (0, 0) at the lower left to (1, 1), to a place in its parent's space.
void SetPositionOf(AnyObject rect, Vec2 point, Vec2 place);
void SetPositionOf(AnyObject rect, Axis axis, float point, float place);
void SetPositionOfPivot(AnyObject rect, Vec2 place);
inline void SetLeftBottomPosition(AnyObject rect, Vec2 place) { SetPositionOf(rect, {0, 0}, place); }
inline void SetLeftTopPosition(AnyObject rect, Vec2 place) { SetPositionOf(rect, {0, 1}, place); }
inline void SetRightBottomPosition(AnyObject rect, Vec2 place) { SetPositionOf(rect, {1, 0}, place); }
inline void SetRightTopPosition(AnyObject rect, Vec2 place) { SetPositionOf(rect, {1, 1}, place); }
inline void SetLeftPosition(AnyObject rect, Vec2 place) { SetPositionOf(rect, {0, 0.5f}, place); }
inline void SetRightPosition(AnyObject rect, Vec2 place) { SetPositionOf(rect, {1, 0.5f}, place); }
inline void SetTopPosition(AnyObject rect, Vec2 place) { SetPositionOf(rect, {0.5f, 1}, place); }
inline void SetBottomPosition(AnyObject rect, Vec2 place) { SetPositionOf(rect, {0.5f, 0}, place); }
inline void SetLeftPosition(AnyObject rect, float x) { SetPositionOf(rect, Across, 0, x); }
inline void SetRightPosition(AnyObject rect, float x) { SetPositionOf(rect, Across, 1, x); }
inline void SetTopPosition(AnyObject rect, float y) { SetPositionOf(rect, Upright, 1, y); }
inline void SetBottomPosition(AnyObject rect, float y) { SetPositionOf(rect, Upright, 0, y); }

/// Where the facing edges of two rectangles go when the pair is centred on x = 0.
struct CenterPositionAB {
    float posA, posB;
};
CenterPositionAB CalculateCenterLeftRight(const Rect& left, const Rect& right, float leftPadding);

/// Its place in its texture, from 0 to 1; in pixels for one without texture. `pixelOffset` (left, bottom, right, top)
/// takes from its edges, the first two on both sides.
Box GetUVRect(const Sprite& sprite, Vec4 pixelOffset = {});
/// False for an empty skin, and for an object that shows no pictures.
bool TrySetSprite(AnyObject graphic, const Skin& sprite);

Rect& CreateUIObject(std::string name, GameObject& parent, Vec2 anchoredPos, Vec2 size, Vec3 scale,
                     const Quaternion& rotation);
template <class T>
T& CreateUIObject(std::string name, GameObject& parent, Vec2 anchoredPos = {}, Vec2 size = {}, Vec3 scale = {1, 1, 1},
                  const Quaternion& rotation = {}) {
    return CreateUIObject(std::move(name), parent, anchoredPos, size, scale, rotation).Object().GetOrAdd<T>();
}

}
