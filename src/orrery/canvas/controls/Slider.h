#pragma once

#include "orrery/base/Listeners.h"
#include "orrery/canvas/controls/Selectable.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/scene/Action.h"

namespace orrery {

/// A knob that is dragged along a track: Kit/Slider.xml.
class Slider : public Selectable, public DragHandler {
public:
    Bound<Rect> handle{this, "handle"};
    Optional<Image> filled{this, "filled"};
    Optional<GameObject> step{this, "step"};  // a template, of which `steps` are spread along the track
    Field<int> steps{this, "steps"};
    Field<float> minValue{this, "from", 0};
    Field<float> maxValue{this, "to", 1};
    Field<bool> wholeNumbers{this, "whole"};
    Action change{this, "change"};
    Listeners<void(float)> ValueChanged;

    float Value() const { return value_; }
    void SetValue(float value);
    void SetValueWithoutNotify(float value);

    void OnStart() override;
    bool OnKey(const KeyEvent& event) override;
    void Arrange(Axis axis) override;
    void OnPointerDown(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;

private:
    Field<float> value_{this, "value"};
};

/// Shows which part of a scroll area is in view, and moves it: Kit/ScrollBar.xml. It lies along its longer side.
class Scrollbar : public Selectable, public DragHandler {
public:
    Bound<Rect> handle{this, "handle"};
    Field<float> value{this, "value"};      // 0: the handle is at the top or left, 1: at the other end
    Field<float> size{this, "size", 0.3f};  // the handle's share of the track
    Listeners<void(float)> Dragged;

    Scrollbar() { takesFocus = false; }

    void Arrange(Axis axis) override;
    void OnPointerDown(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;

private:
    Axis Along() const;
    float HandleLength() const;

    float grip_ = 0;  // where on the handle it was taken
};

}
