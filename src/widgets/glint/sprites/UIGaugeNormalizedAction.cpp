#include "widgets/glint/sprites/UIGaugeNormalizedAction.h"

#include "orrery/scene/Register.h"

namespace glint {

static const Register<UIGaugeNormalizedAction> uiGaugeNormalizedAction{"UIGaugeNormalizedAction"};

float UIGaugeNormalizedAction::FullLength() const {
    return state_ == ACTION_STATE::Add ? ActionSecTimeFullLengthAdd : ActionSecTimeFullLengthErase;
}

void UIGaugeNormalizedAction::Set(float value) {
    value_ = source_ = destination_ = value;
    state_ = ACTION_STATE::None;
}

bool UIGaugeNormalizedAction::Play(float value, float now) {
    state_ = value > value_ ? ACTION_STATE::Add : ACTION_STATE::Erase;
    source_ = value_;
    destination_ = value;
    start_ = now;
    length_ = FullLength() * std::abs(value - value_);
    if (length_ == 0 || Acceleration() == 0) Stop();
    return IsAction();
}

void UIGaugeNormalizedAction::Update_(float now) {
    if (!IsAction()) return;
    const float passed = std::max(now - start_, 0.f);
    if (passed >= length_) return Stop();
    value_ = Mix(source_, destination_, std::pow(passed / length_, Acceleration()));
}

}
