#include "orrery/canvas/controls/Toggle.h"

#include "orrery/scene/Register.h"

namespace orrery {

static const Register<Toggle> toggleClass{"toggle"};
static const Register<ToggleGroup> toggleGroup{"ToggleGroup"};

void ToggleGroup::RegisterToggle(Toggle& toggle) {
    std::erase(toggles_, nullptr);
    if (!std::ranges::count(toggles_, Ref(toggle))) toggles_.push_back(toggle);
}

void ToggleGroup::UnregisterToggle(Toggle& toggle) { std::erase(toggles_, Ref(toggle)); }

void ToggleGroup::NotifyToggleOn(Toggle& toggle, bool notify) {
    for (const Ref<Toggle>& other : std::vector(toggles_))
        if (other && other != toggle) other->Set(false, notify);
}

Ref<Toggle> ToggleGroup::ActiveToggle() const {
    const auto found =
        std::ranges::find_if(toggles_, [](const Ref<Toggle>& toggle) { return toggle && toggle->IsOn(); });
    return found == toggles_.end() ? nullptr : *found;
}

void Toggle::OnEnable() {
    if (!grouped_ || group_) return;
    if (const Ref<ToggleGroup> above = Object().GetAbove<ToggleGroup>()) SetGroup(above);
}

void Toggle::SetGroup(const Ref<ToggleGroup>& group) {
    grouped_ = bool(group);  // a copy looks for a group of its own
    if (group_) group_->UnregisterToggle(*this);
    group_ = group;
    if (!group_) return;
    group_->RegisterToggle(*this);
    if (on_) group_->NotifyToggleOn(*this);
}

void Toggle::Submit() {
    if (!IsInteractable() || (on_ && group_ && !group_->allowSwitchOff)) return;
    PlaySound();
    SetOn(!on_);
}

void Toggle::Set(bool on, bool notify) {
    if (on_ == on) return;
    on_ = on;
    if (on && group_) group_->NotifyToggleOn(*this, notify);
    if (notify) Report(on);
}

void Toggle::Report(bool on) {
    change();
    ValueChanged(on);
}

bool Toggle::IsIn(State state) const { return state == State::On ? on_ : Selectable::IsIn(state); }

}
