#include "features/play/drawing/IngameBrush.h"

#include "orrery/stage/Screen.h"

namespace kestrava {

// The toolkit counts from the middle, and upwards.
glint::UIVertex IngameBrush::At(Vec2 place, Vec2 uv, Color32 color, float distance) const {
    constexpr Vec2 middle = Screen::designSize / 2;
    return {{place.x + shift.x - middle.x, middle.y - place.y - shift.y}, {uv.x, 1 - uv.y}, color, distance};
}

void IngameBrush::Put(const Cutout& cutout, Vec2 at, Color32 color, float scale) {
    Place(cutout, at, {scale, 0}, {0, scale}, color);
}

void IngameBrush::Put(const Cutout& cutout, Vec2 at, Color32 color, Vec2 scale) {
    Place(cutout, at, {scale.x, 0}, {0, scale.y}, color);
}

void IngameBrush::Place(const Cutout& cutout, Vec2 at, Vec2 across, Vec2 down, Color32 color) {
    const Vec2 corner = at + across * cutout.box.x + down * cutout.box.y;
    const Vec2 width = across * cutout.box.width, height = down * cutout.box.height;
    const Vec2 min = cutout.uv.Min(), max = cutout.uv.Max();
    glint::UIVertex* const quad = item_->AddQuad();
    quad[0] = At(corner, min, color);
    quad[1] = At(corner + width, {max.x, min.y}, color);
    quad[2] = At(corner + width + height, max, color);
    quad[3] = At(corner + height, {min.x, max.y}, color);
}

void IngameBrush::Band(const Cutout& profile, const Edge& far, const Edge& near) {
    const Vec2 left{profile.uv.x, profile.uv.Center().y}, right{profile.uv.Max().x, left.y};
    glint::UIVertex* const quad = item_->AddQuad();
    quad[0] = At(far.left, left, far.color, 1 / far.nearness);
    quad[1] = At(far.right, right, far.color, 1 / far.nearness);
    quad[2] = At(near.right, right, near.color, 1 / near.nearness);
    quad[3] = At(near.left, left, near.color, 1 / near.nearness);
}

void IngameBrush::Line(const Cutout& profile, Vec2 from, Vec2 to, float width, Color32 fromColor, Color32 toColor) {
    const Vec2 along = to - from;
    const float length = along.Length();
    if (length < 0.01f) return;
    const Vec2 side = Vec2{along.y, -along.x} * (width / length);  // a profile is half margin
    Band(profile, {from + side, from - side, fromColor}, {to + side, to - side, toColor});
}

void IngameBrush::Line(const Cutout& profile, Vec2 from, Vec2 to, float width, Color32 color) {
    Line(profile, from, to, width, color, color);
}

}
