#include "features/play/drawing/IngameBrush.h"

#include "orrery/stage/Screen.h"

namespace kestrava {

IngameBrush::IngameBrush(Batch& batch)
    : batch_(batch), scale_(std::min(batch.Size().x / Screen::designSize.x, batch.Size().y / Screen::designSize.y)),
      origin_((batch.Size() + Screen::designSize * Vec2{-scale_, scale_}) / 2) {}

Box IngameBrush::View() const {
    const Vec2 size = batch_.Size() / scale_;
    return Box::Between((Screen::designSize - size) / 2, (Screen::designSize + size) / 2);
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
    Stretch(cutout, {corner, corner + width, corner + width + height, corner + height}, color);
}

void IngameBrush::Stretch(const Cutout& cutout, const std::array<Vec2, 4>& corners, Color32 color) {
    const Vec2 min = cutout.sprite.uv.Min(), max = cutout.sprite.uv.Max();
    const std::span<Vertex> quad = batch_.AddQuads(cutout.sprite.texture, 1);
    quad[0] = At(corners[0], min, color);
    quad[1] = At(corners[1], {max.x, min.y}, color);
    quad[2] = At(corners[2], max, color);
    quad[3] = At(corners[3], {min.x, max.y}, color);
}

void IngameBrush::Band(const Cutout& profile, const Edge& far, const Edge& near) {
    const Box& uv = profile.sprite.uv;
    const Vec2 left{uv.x, uv.Center().y}, right{uv.Max().x, left.y};
    const std::span<Vertex> quad = batch_.AddQuads(profile.sprite.texture, 1);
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
