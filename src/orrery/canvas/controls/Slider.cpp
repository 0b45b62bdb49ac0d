#include "orrery/canvas/controls/Slider.h"

#include "orrery/scene/Register.h"
#include "orrery/stage/Input.h"

namespace orrery {

static const Register<Slider> slider{"Slider"};
static const Register<Scrollbar> scrollbar{"Scrollbar"};

void Slider::SetValueWithoutNotify(float value) {
    value_ = std::max<float>(minValue, std::min<float>(wholeNumbers ? std::round(value) : value, maxValue));
}

void Slider::SetValue(float value) {
    const float before = value_;
    SetValueWithoutNotify(value);
    if (value_ == before) return;
    change();
    ValueChanged(value_);
}

void Slider::OnStart() {
    for (int i = 0; step && steps > 1 && i < steps; ++i) {
        Rect& dot = Rect::Of(step->Copy(*step->Parent()));
        const Vec2 place{float(i) / float(steps - 1), 0.5f};
        dot.SetAnchors(place, place);
        dot.SetPivot({0.5f, 0.5f});
    }
}

void Slider::Arrange(Axis axis) {
    Selectable::Arrange(axis);
    if (axis != Across) return;
    const float share = maxValue > minValue ? (value_ - minValue) / (maxValue - minValue) : 0;
    handle->Place(Across, GetRect().Width() * share - handle->Width() / 2, handle->Width());
    filled->fillAmount = share;
}

bool Slider::OnKey(const KeyEvent& event) {
    constexpr float presses = 20;  // from end to end
    if (event.key != Key::Left && event.key != Key::Right) return false;
    const float share = (maxValue - minValue) / presses;
    const float stride = wholeNumbers ? std::max(1.f, std::round(share)) : share;
    SetValue(value_ + (event.key == Key::Left ? -stride : stride));
    return true;
}

void Slider::OnPointerDown(const Pointer& pointer) {
    Selectable::OnPointerDown(pointer);
    OnDrag(pointer);
}

void Slider::OnDrag(const Pointer& pointer) {
    const Rect& rect = GetRect();
    if (IsInteractable()) SetValue(Lerp<float>(minValue, maxValue, rect.FromCorner(pointer.position).x / rect.Width()));
}

// One that follows its parent one way runs that way, also before the parent has its size.
Axis Scrollbar::Along() const {
    const Rect& rect = GetRect();
    if (rect.Stretches(Across) != rect.Stretches(Upright)) return rect.Stretches(Across) ? Across : Upright;
    return rect.Width() > rect.Height() ? Across : Upright;
}

float Scrollbar::HandleLength() const {
    constexpr float shortest = 24;
    const float track = GetRect().Size()[Along()];
    return std::min(track, std::max(shortest, track * size));
}

void Scrollbar::Arrange(Axis axis) {
    Selectable::Arrange(axis);
    if (axis == Along())
        handle->Place(axis, (GetRect().Size()[axis] - HandleLength()) * Clamp01(value), HandleLength());
}

void Scrollbar::OnPointerDown(const Pointer& pointer) {
    Selectable::OnPointerDown(pointer);
    grip_ = handle->FromCorner(pointer.position)[Along()];
    if (grip_ >= 0 && grip_ <= HandleLength()) return;
    grip_ = HandleLength() / 2;
    OnDrag(pointer);
}

void Scrollbar::OnDrag(const Pointer& pointer) {
    const float way = GetRect().Size()[Along()] - HandleLength();
    if (!IsInteractable() || way <= 0) return;
    value = Clamp01((GetRect().FromCorner(pointer.position)[Along()] - grip_) / way);
    Dragged(value);
}

}
