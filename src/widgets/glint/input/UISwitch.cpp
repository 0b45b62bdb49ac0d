#include "widgets/glint/input/UISwitch.h"

#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace glint {

static const Register<UISwitch> uiSwitch{"UISwitch"};

void UISwitch::OnStart() {
    CheckDistance = std::clamp(CheckDistance.value, 0.1f, 0.9f);
    Chk->onStateChange.Add(Method<&UISwitch::OnCheck>(this));
    Chk->time = 0;
    gliding_ = true;  // the checkbox may have started first
    if (!Button) return;
    Button->OnEventDragStart = Method<&UISwitch::OnDragStart>(this);
    Button->OnEventDragging = Method<&UISwitch::OnDragging>(this);
    Button->OnEventDrop = Method<&UISwitch::OnDragDrop>(this);
}

void UISwitch::SetInteractable(bool interactable) {
    SetEnabled(interactable);
    Chk->SetEnabled(interactable);
    Tint(Chk->Object(), interactable ? EnableColor : DisableColor);
    if (!Button) return;
    Button->SetInteractable(interactable);
    Tint(Button->Object(), interactable ? EnableColor : DisableColor);
}

void UISwitch::SetImmediate(bool on) {
    Chk->SetChecked(on);
    UpdateImmediate();
}

void UISwitch::UpdateImmediate() {
    gliding_ = false;
    if (Button) Button->SetNormalizedPos({End(), End()});
}

void UISwitch::Tint(const GameObject& part, Color color) {
    for (const Ref<UIWidget>& widget : part.GetAllBelow<UIWidget>()) {
        const bool unseenCheck = widget.Get() == Chk->checkSprite.Get().Get() && !Chk->IsChecked();
        if (!IgnoreColorUpdates.Contains(widget))
            widget->SetColor(unseenCheck ? color.WithAlpha(widget->Alpha()) : color);
    }
}

void UISwitch::OnDragStart(UIDragAndDrop& knob) {
    dragged_ = gliding_ = false;
    Tint(knob.Object(), PressedColor);
}

void UISwitch::OnDragDrop(UIDragAndDrop& knob) {
    Tint(knob.Object(), IsEnabled() ? EnableColor : DisableColor);
    if (!dragged_ || std::abs(knob.NormalizedPos()[!knob.UseX] - End()) > CheckDistance) Chk->OnUserToggle();
    gliding_ = true;
}

void UISwitch::OnLateUpdate() {
    if (!gliding_ || !Button) return;
    Vec2 place = Button->NormalizedPos();
    for (const int axis : {0, 1}) {
        place[axis] = MoveTowards(place[axis], End(), Speed > 0 ? Time::Delta() / Speed : 1);
        if (Button->Uses(axis) && std::abs(place[axis] - End()) <= 0.01f) return UpdateImmediate();
    }
    Button->SetNormalizedPos(place);
}

}
