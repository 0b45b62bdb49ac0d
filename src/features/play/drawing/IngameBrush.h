#pragma once

#include "widgets/glint/sprites/UIBatchSprite.h"

namespace kestrava {

/// A picture of the play screen's atlas, with its box around the point at which it is put.
struct Cutout {
    Box uv;  // y down, as in `box`
    Box box;
};

/// Light and paint in one draw call: a colour that covers nothing only adds to what lies behind it.
constexpr Color32 Glaze(Color color, float alpha, float cover) {
    const float share = Clamp01(alpha);
    return Color{color.r * share, color.g * share, color.b * share, cover * share}.ToBytes();
}
constexpr Color32 Paint(Color color, float alpha = 1) { return Glaze(color, alpha, 1); }
constexpr Color32 Light(Color color, float alpha = 1) { return Glaze(color, alpha, 0); }

/// 0 up to `from`, 1 from `to` on.
constexpr float Ramp(float value, float from, float to) { return Clamp01((value - from) / (to - from)); }

/// The few shapes that the whole play screen is made of, as quads of batch sprites.
/// Places are design pixels from the top left corner.
class IngameBrush {
public:
    using Item = glint::UIBatchSprite::DefaultSpriteCache;

    /// One end of a band. In perspective, `nearness` says how large things are there.
    struct Edge {
        Vec2 left, right;
        Color32 color;
        float nearness = 1;
    };

    /// What follows goes there, in place of all that the item had.
    void Begin(Item& item) {
        item_ = &item;
        item.Clear();
    }

    Vec2 shift;  // of all that follows

    void Put(const Cutout& cutout, Vec2 at, Color32 color = {}, float scale = 1);
    void Put(const Cutout& cutout, Vec2 at, Color32 color, Vec2 scale);
    /// Turned, slanted or mirrored: the picture's axes go to `across` and `down`.
    void Place(const Cutout& cutout, Vec2 at, Vec2 across, Vec2 down, Color32 color);
    /// Shows the middle row of `profile` from left to right, all the way from one edge to the other.
    void Band(const Cutout& profile, const Edge& far, const Edge& near);
    /// As wide far away as near.
    void Line(const Cutout& profile, Vec2 from, Vec2 to, float width, Color32 fromColor, Color32 toColor);
    void Line(const Cutout& profile, Vec2 from, Vec2 to, float width, Color32 color);

private:
    glint::UIVertex At(Vec2 place, Vec2 uv, Color32 color, float distance = 1) const;

    Item* item_ = nullptr;
};

}
