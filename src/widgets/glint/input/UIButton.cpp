#include "widgets/glint/input/UIButton.h"

#include "orrery/scene/Register.h"
#include "widgets/glint/GlintTools.h"
#include "widgets/glint/TweenColor.h"
#include "widgets/glint/UIWidget.h"

namespace glint {

static const Register<UIButtonColor> uiButtonColor{"UIButtonColor"};
static const Register<UIButton> uiButton{"UIButton"};
static const Register<UIButtonMessage> uiButtonMessage{"UIButtonMessage"};
static const Register<UIButtonCode> uiButtonCode{"UIButtonCode"};

TweenColor& UIButtonColor::Tween() {
    if (tween_) return *tween_;
    tween_ = (tweenTarget ? *tweenTarget : Object()).GetOrAdd<TweenColor>();
    for (const Link<GameObject>& root : includeHierarchy)
        for (const Ref<UIWidget>& widget : root->GetAllBelow<UIWidget>()) tween_->AddWidget(widget);
    FadeTo(defaultColor, true);
    return *tween_;
}

void UIButtonColor::FadeTo(Color color, bool immediate) {
    TweenColor::Begin(Tween().Object(), immediate ? 0.f : duration, color);
}

void UIButtonColor::PressColor(bool isPressed) {
    pressed_ = isPressed;
    FadeTo(isPressed ? pressed : RestColor(), false);
}

void UIButtonColor::OnPress(bool isPressed) {
    if (IsEnabled()) PressColor(isPressed);
}

void UIButtonColor::OnEnable() {
    if (!animLock) OnEnableVirtual();
}

void UIButtonColor::OnDisable() {
    if (tween_) FadeTo(defaultColor, true);
}

void UIButton::SetInteractable(bool interactable) {
    if (interactable == IsInteractable()) return;
    ButtonCollider().SetEnabled(interactable);
    UpdateColor(false);
}

void FromText(std::string_view text, UIButtonMessage::Trigger& value) {
    value = UIButtonMessage::Trigger(OneOf(text, {"click", "press", "release"}));
}

void UIButtonMessage::Send(Trigger cause) {
    if (!IsEnabled() || cause != trigger) return;
    onClick(Object());
    SendTo(target.Get());
}

void UIButtonMessage::SendTo(Ref<GameObject> receiver) {
    if (!receiver || !receiver->IsAwake()) return;
    GlintTools::SendMessage(receiver, functionName.value, "self", Object());
    for (size_t i = 0; includeChildren && receiver && i < receiver->ChildCount(); ++i) SendTo(receiver->Child(i));
}

void UIButtonCode::SetRect(float left, float top) {
    if (!rect_) Measure();
    rect_->x = left;
    rect_->y = top - rect_->height;
}

void UIButtonCode::Measure() {
    const Transform& place = Object().GetTransform();
    const Box box = Object().Get<BoxCollider>()->LocalBox();
    const Vec2 position = place.LocalPosition().XY(), scale = place.LocalScale().XY();
    rect_ = Box::Between(position + box.Min() * scale, position + box.Max() * scale);
}

void UIButtonCode::OnEnable() {
    if (!rect_ || isDynamic) Measure();
}

}
