#pragma once

#include "orrery/canvas/graphics/Graphic.h"
#include "orrery/draw/Batch.h"

namespace orrery {

class SkinPrint;

/// Walks a tree of rectangles and lets their elements draw. All its places are in the space of the rectangle at hand.
class Painter {
public:
    Painter(Batch& batch, float perspective);

    /// That object with all below it, but for other canvases.
    void Paint(const GameObject& object);

    Mood mood;           // of the nearest control above; it sets this as it is drawn
    Ref<Graphic> cover;  // the last one that was drawn and may hide the screen
    float detail = 1;    // by which texts and skins are drawn larger: the nearest Magnifier sets it

    float Scale() const { return scale_ * detail; }  // pixels for a design pixel; other scales of an object stretch
    float Alpha() const { return alpha_; }           // of all that is drawn here
    Batch& GetBatch() const { return batch_; }
    bool IsInView(const Box& box) const;
    /// Moved and sized by less than a pixel, so that its edges are sharp.
    Box Snap(const Box& box) const;

    void SetBlend(Blend blend);
    void Draw(const Sprite& sprite, const Box& box, Color color);
    /// In `box`, but only what lies within `shown`.
    void Draw(const SkinPrint& print, const Box& box, const Box& shown, Color color);
    /// A slice of the pie, from the top; a negative share goes against the clock.
    void DrawRadial(const Sprite& sprite, const Box& box, float share, Color color);
    struct Corners {
        float upper, lower;  // radiuses
    };
    /// `soft` is how far it fades towards its edges: less than a pixel, or up to the radius.
    void DrawRounded(const Sprite& sprite, const Box& box, Corners corners, Color color, float soft = 0);

private:
    void PaintRect(const Rect& rect);
    Box InPixels(const Box& box) const;
    Vertex At(Vec2 place, Vec2 uv, Color32 color) const;
    Vertex At(Vec2 place, const Sprite& sprite, const Box& box, Color32 color) const;
    Color32 Faded(Color color) const { return color.WithAlpha(color.a * alpha_).Premultiplied(); }
    void Quad(const Ptr<Texture>& texture, const Box& box, const Box& uv, Color32 color);

    Batch& batch_;
    const float scale_;
    const float perspective_;
    const Vec2 middle_;
    Matrix toPixels_;  // from the middle of the screen
    Vec3 shift_;
    float alpha_ = 1;
    Blend blend_ = Blend::Normal;
};

}
