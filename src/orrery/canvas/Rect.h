#pragma once

#include "orrery/canvas/graphics/Mood.h"
#include "orrery/scene/Transform.h"

namespace orrery {

class Element;

enum Axis { Across, Upright };  // as an index into a Vec2

/// A width or height in a layout: a number, or "fit" for as much as the contents need.
struct Length {
    float value = 0;
    bool fits = false;
};
void FromText(std::string_view text, Length& length);
inline bool FromClip(const Vec4& key, Length& length) {
    length = {key.x};
    return true;
}

/// The place of everything on a canvas: a rectangle that hangs on its parent's by anchors. `<group>` in a layout.
///
/// Code sees it with y upwards, as anchors, pivot, anchored position and size: several views of one state.
/// Layouts and clips measure `x` and `y` inward from the `anchor`; without `width` it reaches from `x` to `right`,
/// without `height` from `y` to `bottom`.
class Rect : public Transform {
public:
    /// That of an object; throws when it has none.
    static Rect& Of(const GameObject& object);
    static Rect* Find(const GameObject& object);

    // Shares of the parent: (0, 0) is its lower left corner, (1, 1) its upper right one.
    Vec2 AnchorMin() const { return shape_.value.anchorMin; }
    Vec2 AnchorMax() const { return shape_.value.anchorMax; }
    void SetAnchors(Vec2 min, Vec2 max);
    Vec2 Pivot() const { return shape_.value.pivot; }
    void SetPivot(Vec2 pivot) { Change(shape_.value.pivot, pivot); }

    Vec2 AnchoredPosition() const { return shape_.value.position; }  // of the pivot, from the anchors
    void SetAnchoredPosition(Vec2 position) { Change(shape_.value.position, position); }
    Vec2 SizeDelta() const { return shape_.value.sizeDelta; }  // how much larger than the anchors it is
    void SetSizeDelta(Vec2 delta) { Change(shape_.value.sizeDelta, delta); }
    Vec2 OffsetMin() const;  // lower left corner, from the lower anchor
    Vec2 OffsetMax() const;
    void SetOffsets(Vec2 min, Vec2 max);

    Vec2 Size() const;
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    void SetSize(Axis axis, float size);  // the pivot stays; this axis no longer fits its contents
    void SetSize(Vec2 size);
    void SetWidth(float width) { SetSize(Across, width); }
    void SetHeight(float height) { SetSize(Upright, height); }
    Box Bounds() const;  // in its own space, where the pivot is the origin
    Box WorldBounds() const;
    Vec2 FromCorner(Vec2 world) const;  // how far right and down of its upper left corner that lies
    bool Contains(Vec2 world) const;

    Vec3 LocalPosition() const override;
    void SetLocalPosition(Vec3 position) override;

    /// What the contents need: a text its lines, a row its children. Without such contents, the size that it has.
    float PreferredSize(Axis axis) const;
    bool Fits(Axis axis) const { return shape_.value.fits[axis]; }
    void SetFits(Axis axis, bool fits) { shape_.value.fits[axis] = fits; }
    /// Lays out all from here downwards at once, as the frame will before it draws.
    void Rebuild();

    Field<float> alpha{this, "alpha", 1};            // of itself and of all below it
    Field<bool> clips{this, "clip"};                 // what sticks out is neither drawn nor hit
    Field<float> corner{this, "corner"};             // radius of the corners of what clips
    Field<bool> blocks{this, "blocks"};              // the pointer ends here, even where no control is
    Field<bool> touchable{this, "touchable", true};  // no: the pointer goes through it and through all below it
    Field<Vec2> minSize{this, "min"};                // for "fit"
    Field<Vec2> maxSize{this, "max", {1e6, 1e6}};
    Field<float> grow{this, "grow"};  // in a row or column: its share of the room that is left
    Field<bool> free{this, "free"};   // a row, column or grid leaves it where it is

    // For the canvas.
    const std::vector<Element*>& Elements() const;
    std::optional<float> Needed(Axis axis) const;  // none without contents that have a size
    void Arrange(Axis axis);
    void Place(Axis axis, float start, float size);                           // from the parent's left or top
    bool Stretches(Axis axis) const { return shape_.value.stretches[axis]; }  // the layout gave it no size
    float Presence(const Mood& mood) const;                                   // by `when`
    Vec2 Shift(const Mood& mood) const;                                       // by `shift`

    // What layouts and clips set.
    void SetX(float x) override;
    void SetY(float y) override;
    void SetRight(float right);
    void SetBottom(float bottom);
    void SetWidthAs(Length width);
    void SetHeightAs(Length height);
    void SetAnchorAs(const std::string& edges);  // "top left", "right", "center"
    void SetPivotAs(const std::string& edges);   // the same words; without it, the pivot is at the anchor
    void SetWhen(const std::string& states);     // "hover", "on !disabled": seen only then
    void SetShift(const std::string& shift);     // "pressed 0 1": drawn that far right and down then

private:
    struct Shape {
        Vec2 anchorMin{0, 0}, anchorMax{1, 1}, pivot{0.5f, 0.5f}, position, sizeDelta;
        bool fits[2]{}, stretches[2]{true, true};
    };
    /// One axis as the layout has given it, counted from the left or the top.
    struct Span {
        std::optional<float> near, far, size, anchor, pivot;
    };
    struct Reaction {
        uint8_t needs = 0, shuns = 0;  // a bit for each State
        State shiftsBy = State::Pressed;
        Vec2 shift;
    };

    static void Change(Vec2& part, Vec2 value);
    static void ArrangeChildren(const GameObject& parent, Axis axis, bool placed);
    Box ParentBounds() const;
    void Resolve(Axis axis);
    void Resize(Axis axis, float size);
    void SetLength(Axis axis, Length length);

    Kept<Shape> shape_{this};
    Kept<std::array<Span, 2>> spans_{this};
    Kept<Reaction> reaction_{this};
    Property<&Rect::SetRight> right_{this, "right"};
    Property<&Rect::SetBottom> bottom_{this, "bottom"};
    Property<&Rect::SetWidthAs> width_{this, "width"};
    Property<&Rect::SetHeightAs> height_{this, "height"};
    Property<&Rect::SetAnchorAs> anchor_{this, "anchor"};
    Property<&Rect::SetPivotAs> pivot_{this, "pivot"};
    Property<&Rect::SetWhen> when_{this, "when"};
    Property<&Rect::SetShift> shift_{this, "shift"};

    mutable uint64_t sizeAt_ = 0;
    mutable Vec2 size_;
    mutable size_t componentsSeen_ = 0;
    mutable std::vector<Element*> elements_;
};

}
