#include "widgets/canvas/UIExtension.h"

#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/draw/Sprite.h"

namespace Ext::UIExtension {

using OrreryExtension::FindComponent;

static Rect* RectOf(AnyObject object) { return object ? Rect::Find(*object) : nullptr; }

void SetChannels(AnyObject object, const Channels& channels) {
    const Ref<Graphic> graphic = FindComponent<Graphic>(object);
    if (!graphic) return;
    const Color old = graphic->color;
    graphic->color = Color{channels.r.value_or(old.r), channels.g.value_or(old.g), channels.b.value_or(old.b),
                           channels.a.value_or(old.a)};
}

Vec2 GetSize(AnyObject object) {
    const Rect* const rect = RectOf(object);
    return rect ? rect->Size() : Vec2();
}

void SetSize(AnyObject object, Vec2 size) {
    if (Rect* rect = RectOf(object)) rect->SetSize(size);
}

void SetWidth(AnyObject object, float width) {
    if (Rect* rect = RectOf(object)) rect->SetWidth(width);
}

void SetHeight(AnyObject object, float height) {
    if (Rect* rect = RectOf(object)) rect->SetHeight(height);
}

void MakePixelPerfect(AnyObject object) {
    const Vec2 pixels = GetSize(object) * Canvas::Scale();
    SetSize(object, Vec2{std::nearbyint(pixels.x), std::nearbyint(pixels.y)} / Canvas::Scale());
}

void SetDefaultScale(AnyObject object) {
    if (Rect* rect = RectOf(object)) rect->SetLocalScale({1, 1, 1});
}

void SetAnchors(AnyObject object, Vec2 point) {
    if (Rect* rect = RectOf(object)) rect->SetAnchors(point, point);
}

void SetPivotAndAnchors(AnyObject object, Vec2 point) {
    if (Rect* rect = RectOf(object)) rect->SetPivot(point);
    SetAnchors(object, point);
}

void SetPositionOf(AnyObject object, Axis axis, float point, float place) {
    Rect* const rect = RectOf(object);
    if (!rect) return;
    Vec3 position = rect->LocalPosition();
    (axis == Across ? position.x : position.y) = place + (rect->Pivot()[axis] - point) * rect->Size()[axis];
    rect->SetLocalPosition(position);
}

void SetPositionOf(AnyObject object, Vec2 point, Vec2 place) {
    for (const Axis axis : {Across, Upright}) SetPositionOf(object, axis, point[axis], place[axis]);
}

void SetPositionOfPivot(AnyObject object, Vec2 place) {
    if (const Rect* rect = RectOf(object)) SetPositionOf(object, rect->Pivot(), place);
}

CenterPositionAB CalculateCenterLeftRight(const Rect& left, const Rect& right, float leftPadding) {
    const float leftWidth = left.Width() * left.LocalScale().x;
    const float total = leftWidth + leftPadding + right.Width() * right.LocalScale().x;
    return {leftWidth - total / 2, leftWidth - total / 2 + leftPadding};
}

Box GetUVRect(const Sprite& sprite, Vec4 pixelOffset) {
    const Vec2 whole = sprite.texture ? sprite.texture->Size() : Vec2{1, 1}, pixel{1 / whole.x, 1 / whole.y};
    const Vec2 corner = sprite.texture ? Vec2{sprite.uv.x, 1 - sprite.uv.Max().y} : Vec2();  // y points up here
    const Vec2 near{pixelOffset.x, pixelOffset.y}, far = near + Vec2{pixelOffset.z, pixelOffset.w};
    return Box::Between(corner + near * pixel, corner + (sprite.size - far) * pixel);
}

bool TrySetSprite(AnyObject object, const Skin& sprite) {
    const Ref<Image> image = FindComponent<Image>(object);
    const Ref<RawImage> picture = FindComponent<RawImage>(object);
    if (!sprite || (!image && !picture)) return false;
    if (image) {
        image->sprite = sprite;
    } else if (!picture->texture || picture->texture->name != sprite.Name()) {
        const Vec2 size = sprite.Size() == Vec2() ? GetSize(object) : sprite.Size();
        picture->texture = New<Texture>(sprite.Render(size, Canvas::Scale()), sprite.Name());
        picture->uv = Box{0, 0, 1, 1};
    }
    return true;
}

Rect& CreateUIObject(std::string name, GameObject& parent, Vec2 anchoredPos, Vec2 size, Vec3 scale,
                     const Quaternion& rotation) {
    Rect& rect = parent.AddChild(std::move(name)).Add<Rect>();
    SetAnchors(rect, {0.5f, 0.5f});
    rect.SetAnchoredPosition(anchoredPos);
    rect.SetSize(size);
    rect.SetLocalScale(scale);
    rect.SetLocalRotation(rotation);
    return rect;
}

}
