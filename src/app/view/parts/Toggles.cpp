#include "app/view/parts/Toggles.h"

#include "orrery/scene/Register.h"

namespace Ext {

static const Register<ToggleEx> toggleEx{"ToggleEx"};
static const Register<DisableToggle> disableToggle{"DisableToggle"};
static const Register<ToggleSwitch> toggleSwitch{"ToggleSwitch", {{"OnClickToggle", &ToggleSwitch::OnClickToggle}}};

static PerRun<std::vector<Ref<ToggleEx>>> allToggles;

void ToggleEx::OnBuild() {
    std::erase(allToggles, nullptr);
    allToggles.push_back(this);
}

std::vector<Ref<ToggleEx>> ToggleEx::Fellows(bool on) const {
    std::vector<Ref<ToggleEx>> found;
    for (const Ref<ToggleEx>& other : allToggles)
        if (other && Group() && other->Group() == Group() && other->IsOn() == on) found.push_back(other);
    return found;
}

void ToggleEx::OnEnable() {
    if (!IsOn())
        for (const Ref<ToggleEx>& other : Fellows(true)) Group()->RegisterToggle(*other);
    Toggle::OnEnable();
}

void ToggleEx::OnDisable() {
    if (IsOn())
        for (const Ref<ToggleEx>& other : Fellows(false)) Group()->UnregisterToggle(*other);
    Toggle::OnDisable();
}

void DisableToggle::OnBuild() {
    if (!toggle) toggle = Object().Get<Toggle>();
    toggle->ValueChanged.Add(Method<&DisableToggle::OnValueChanged>(this));
}

void DisableToggle::SetOn(bool on) {
    toggle->SetOn(on);
    OnValueChanged(toggle->IsOn());
}

void DisableToggle::OnValueChanged(bool on) {
    if (disabledObj) return disabledObj->SetActive(!on);
    const Ref<Graphic> image = toggle->targetGraphic ? toggle->targetGraphic : toggle->Object().GetBelow<Graphic>();
    if (image) image->color = on ? disabledOn : disabledOFF;
}

void ToggleSwitch::OnClickToggle(GameObject& clicked) {
    if (&clicked != &Object()) return;
    checkMarkSelf->SetActive(true);
    for (const auto& other : checkMark) other->SetActive(false);
}

}
