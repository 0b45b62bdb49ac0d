#pragma once

#include "orrery/base/Listeners.h"
#include "orrery/canvas/Events.h"
#include "orrery/canvas/controls/Slider.h"

namespace orrery {

/// A window on something larger, moved by dragging, by the wheel or by its bar. It clips; the content is its first
/// child, hung on its upper left corner: `<scroll> <column height="fit"> … </column> <use kit="ScrollBar"/> </scroll>`.
/// A Scrollbar among its children is its own, and is seen while there is something to scroll.
class ScrollRect : public Element, public DragHandler {
public:
    Field<bool> horizontal{this, "horizontal"};
    Field<bool> vertical{this, "vertical", true};
    Field<bool> elastic{this, "elastic", true};  // it can be pulled beyond its ends, and springs back
    Field<bool> draggable{this, "draggable", true};
    Field<float> softness{this, "softness", 8};  // over how much it fades out at an end beyond which it goes on
    Field<float> decelerationRate{this, "deceleration", 0.135f};  // what is left of the speed after a second

    Listeners<void()> BeganDrag;
    Listeners<void()> Scrolled;
    Vec2 velocity;          // of the content, design pixels a second
    Ref<Selectable> entry;  // the control in it that had the focus last

    Rect& Content() const;
    Ref<Scrollbar> Bar() const;
    bool IsDragging() const { return dragging_; }
    virtual void StopMovement();

    /// How far it has been scrolled to the right and down, and how far it can be.
    Vec2 Offset() const;
    void SetOffset(Vec2 offset);
    Vec2 Range() const;
    /// From 0 to 1: across 0 is the left end, upright 1 is the top.
    float NormalizedPosition(Axis axis) const;
    void SetNormalizedPosition(Axis axis, float position);

    /// Glides until that part of the world is in view, with a glimpse of what comes next.
    virtual void Reveal(const Box& world);
    void TurnPages(float pages);  // down or to the right

    void OnBuild() override;
    void OnLateUpdate() override;
    void OnDisable() override;
    std::optional<float> Measure(Axis axis) const override;  // with "fit", as much as its content
    bool CatchesPointer() const override { return true; }
    void Draw(Painter& painter) override;
    void Shape(Clipping& clipping, float scale) const override;
    void OnBeginDrag(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer& pointer) override;
    void OnWheel(float notches) override;

protected:
    /// Every move of the content goes through here.
    virtual void SetContentAnchoredPosition(Vec2 position);
    Axis MainAxis() const { return vertical ? Upright : Across; }
    /// Moves the content without that counting as speed.
    void Displace(float way);
    /// Whether dragging, the wheel or its own speed still move it.
    bool IsMoving() const { return dragging_ || wheeled_ != 0 || velocity != Vec2(); }

private:
    bool Scrolls(Axis axis) const { return axis == Across ? horizontal : vertical; }
    void Glide(float seconds);
    void OnBarDragged(float value);

    Vec2 offsetBefore_;
    float wheeled_ = 0;  // what the wheel has asked for and not yet got
    bool dragging_ = false;
};

}
