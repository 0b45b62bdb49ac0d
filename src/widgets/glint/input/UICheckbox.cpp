#include "widgets/glint/input/UICheckbox.h"

#include "orrery/scene/Register.h"
#include "widgets/glint/GlintTools.h"
#include "widgets/glint/TweenColor.h"
#include "widgets/glint/UIPanel.h"
#include "widgets/glint/input/BoxCollider.h"

namespace glint {

static const Register<UICheckbox> uiCheckbox{"UICheckbox"};
static const Register<UICheckboxControlledObject> uiCheckboxControlledObject{
    "UICheckboxControlledObject", {{"OnActivate", &UICheckboxControlledObject::OnActivate}}};

void UICheckbox::OnBuild() {
    if (checkSprite) checkSprite->SetAlpha(startsChecked);
    if (option && !radioButtonRoot) radioButtonRoot = Object().Parent();
}

void UICheckbox::OnStart() {
    if (!eventReceiver) eventReceiver = Object();
    started_ = true;
    checked_ = !startsChecked;
    Set(startsChecked);
}

void UICheckbox::SetChecked(bool checked) {
    if (checked || !radioButtonRoot || optionCanBeNone || !started_) Set(checked);
}

void UICheckbox::OnUserToggle() {
    userAction_ = true;
    if (IsEnabled()) SetChecked(!IsChecked());
    userAction_ = false;  // also when the click has changed nothing
}

void UICheckbox::Set(bool checked) {
    if (!started_) {
        startsChecked = checked;
        return UpdateState(0);
    }
    if (checked == checked_) return;
    if (checked && radioButtonRoot)
        for (const Ref<UICheckbox>& other : radioButtonRoot->GetAllBelow<UICheckbox>())
            if (other && other.Get() != this && other->radioButtonRoot.Get() == radioButtonRoot.Get())
                other->Set(false);
    checked_ = checked;
    UpdateState(time);

    const auto flag = FLAG((checked ? Checked : Unchecked) | (std::exchange(userAction_, false) ? 0 : Auto));
    onStateChange(flag);
    current = this;
    GlintTools::SendMessage(eventReceiver.Get(), functionName.value, std::to_string(flag), Object());
    if (checkAnimation) PlayAnimation();
}

void UICheckbox::UpdateState(float seconds) {
    const bool on = IsChecked();
    if (checkSprite && time > 0) {
        TweenColor::Begin(checkSprite->Object(), seconds, checkSprite->GetColor().WithAlpha(on));
        if (const Ref<BoxCollider> collider = checkSprite->Object().Get<BoxCollider>()) collider->SetEnabled(on);
    } else if (checkSprite) {
        if (on) TweenColor::Begin(checkSprite->Object(), 0, checkSprite->GetColor().WithAlpha(1));
        checkSprite->Object().SetActive(on);
    }
    for (const Link<GameObject>& object : checkVisibles) GlintTools::SetActiveSelf(object.Get(), on);
    for (const Link<GameObject>& object : uncheckVisibles) GlintTools::SetActiveSelf(object.Get(), !on);
    for (const Link<Component>& component : checkEnables)
        if (component) component->SetEnabled(on);
    for (const Link<Component>& component : uncheckEnables)
        if (component) component->SetEnabled(!on);
}

// From where it is, so that a quick second click turns it round.
void UICheckbox::PlayAnimation() {
    const float position = checkAnimation->GetTime();
    checkAnimation->speed = std::abs(checkAnimation->speed) * (checked_ ? 1 : -1);
    checkAnimation->Play();
    checkAnimation->SetTime(position);
}

void UICheckboxControlledObject::OnBuild() {
    const Ref<UICheckbox> box = Object().Get<UICheckbox>();
    listening_ = bool(box);
    if (box) box->onStateChange.Add(Method<&UICheckboxControlledObject::OnStateChange>(this));
}

void UICheckboxControlledObject::OnActivate(int flag) {
    if (!listening_) OnStateChange(UICheckbox::FLAG(flag));
}

void UICheckboxControlledObject::OnStateChange(UICheckbox::FLAG flag) {
    if (!IsEnabled() || !target) return;
    target->SetActive(bool(flag & UICheckbox::Checked) != inverse);
    if (const Ref<UIPanel> panel = target->GetAbove<UIPanel>()) panel->Refresh();
}

}
