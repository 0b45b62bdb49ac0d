#include "orrery/canvas/controls/Selectable.h"

#include "orrery/base/time/Time.h"
#include "orrery/canvas/controls/Navigation.h"
#include "orrery/canvas/graphics/Painter.h"
#include "orrery/stage/Screen.h"

namespace orrery {

Color Selectable::ColorBlock::Of(Selection selection) const {
    const Color all[] = {normal, highlighted, pressed, selected, disabled};
    return all[int(selection)];
}

Selectable::Selection Selectable::CurrentSelection() const {
    if (!interactable) return Selection::Disabled;
    if (pressed_) return Selection::Pressed;
    if (Events::Selected() == Object()) return Selection::Selected;
    return hovered_ ? Selection::Highlighted : Selection::Normal;
}

bool Selectable::IsIn(State state) const {
    switch (state) {
    case State::Hover: return hovered_ && interactable;
    case State::Pressed: return pressed_ && interactable;
    case State::Focus: return Events::IsSelectedByKey() && Events::Selected() == Object();
    case State::Disabled: return !interactable;
    default: return false;
    }
}

void Selectable::DoStateTransition(Selection selection, bool instant) {
    if (!tints) return;
    if (!targetGraphic) targetGraphic = Object().GetBelow<Graphic>();
    if (targetGraphic)
        targetGraphic->CrossFadeColor(colors.Of(selection) * colors.multiplier, instant ? 0 : colors.fadeDuration);
}

void Selectable::Arrange(Axis axis) {
    const Selection selection = CurrentSelection();
    if (axis != Across || shown_ == selection) return;
    const bool first = !std::exchange(shown_, selection);
    DoStateTransition(selection, first);
}

// The states glide as they are drawn: a control that comes into view is in its state at once.
void Selectable::Draw(Painter& painter) {
    constexpr float glideSeconds = 0.12f, pressSeconds = 0.06f;
    const float passed = drawnAt_ && Screen::IsDrawing() ? float(Time::Unscaled() - *drawnAt_) : 1;
    drawnAt_ = Time::Unscaled();
    for (size_t i = 0; i < mood_.levels.size(); ++i) {
        const State state = State(i);
        const bool is = IsIn(state) || posed_.value == state;
        mood_[state] = MoveTowards(mood_[state], is, passed / (state == State::Pressed ? pressSeconds : glideSeconds));
    }
    painter.mood = mood_;
    if (mood_[State::Focus] > 0 && !ShowsFocus()) DrawFocusRing(painter);
}

bool Selectable::ShowsFocus() const {
    Mood focused;
    focused[State::Focus] = 1;
    const auto comesWithIt = [&](const Ref<Rect>& part) { return part->Presence(focused) > part->Presence({}); };
    return std::ranges::any_of(Object().GetAllBelow<Rect>(), comesWithIt);
}

void Selectable::DrawFocusRing(Painter& painter) {
    constexpr float reach = 20;
    const Box box = painter.Snap(GetRect().Bounds());
    ring_.Update(Skin::Named("focus12"), box.Size(), painter.Scale());
    painter.SetBlend(Blend::Normal);
    painter.Draw(ring_, box, box.Grown(reach), Color().WithAlpha(mood_[State::Focus]));
}

void Selectable::OnDisable() {
    Events::Forget(Object());
    Navigation::Forget(*this);
    hovered_ = pressed_ = false;
    shown_.reset();
    drawnAt_.reset();
}

}
