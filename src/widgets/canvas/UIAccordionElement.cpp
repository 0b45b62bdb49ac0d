#include "widgets/canvas/UIAccordionElement.h"

#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace Ext {

static const Register<UIAccordionElement> accordionElement{"UIAccordionElement"};

void UIAccordionElement::OnBuild() {
    SetAccordion();
    ValueChanged.Add(Method<&UIAccordionElement::OnValueChanged>(this));
}

void UIAccordionElement::SetAccordion() {
    if (!accordion_) accordion_ = Object().GetAbove<Accordion>();
}

void UIAccordionElement::OnValueChanged(bool state) {
    if (std::exchange(tweenState_, state) == state) return;
    Rect& rect = GetRect();
    if (!accordion_ || !accordion_->tweens) return state ? rect.SetFits(Upright, true) : rect.SetHeight(minHeight);

    childrenObject->SetLocalScale(state ? Vec3{1, 1, 1} : Vec3());
    tween_ = {state ? minHeight : rect.Height(), state ? GetExpandedHeight() : minHeight, Time::Unscaled()};
    OnUpdate();
}

void UIAccordionElement::OnUpdate() {
    if (!tween_) return;
    const float duration = accordion_ ? accordion_->duration : 0.f;
    const float share = duration > 0 ? float(Time::Unscaled() - tween_->start) / duration : 1;
    GetRect().SetHeight(Lerp(tween_->from, tween_->to, share));
    if (share >= 1) tween_.reset();
}

}
