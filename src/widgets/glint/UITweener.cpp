#include "widgets/glint/UITweener.h"

#include "orrery/base/time/Time.h"
#include "widgets/glint/GlintTools.h"

namespace glint {

namespace {

float Square(float x) { return x * x; }

float Bounce(float x) {
    if (x < 0.363636f) return 7.5685f * Square(x);
    if (x < 0.727272f) return 7.5625f * Square(x - 0.545454f) + 0.75f;
    if (x < 0.90909f) return 7.5625f * Square(x - 0.818181f) + 0.9375f;
    return 7.5625f * Square(x - 0.9545454f) + 0.984375f;
}

float Shape(UITweener::Method method, bool steeper, float x) {
    using enum UITweener::Method;
    switch (method) {
    case Linear: break;
    case EaseIn: return std::pow(1 - std::sin(pi / 2 * (1 - x)), steeper ? 2 : 1);
    case EaseOut: return 1 - Shape(EaseIn, steeper, 1 - x);
    case EaseInOut: {
        const float eased = x - std::sin(2 * pi * x) / (2 * pi), centred = 2 * eased - 1;
        return steeper ? std::copysign(1 - Square(1 - std::abs(centred)), centred) / 2 + 0.5f : eased;
    }
    case BounceIn: return Bounce(x);
    case BounceOut: return 1 - Bounce(1 - x);
    }
    return x;
}

}

void FromText(std::string_view text, UITweener::Method& value) {
    value = UITweener::Method(OneOf(text, {"linear", "in", "out", "in out", "bounce in", "bounce out"}));
}

void FromText(std::string_view text, UITweener::Style& value) {
    value = UITweener::Style(OneOf(text, {"once", "loop", "ping pong"}));
}

float UITweener::AmountPerDelta() {
    if (std::exchange(lastDuration_, duration) != duration) amountPerDelta_ = duration > 0 ? 1 / duration : 1000;
    return amountPerDelta_;
}

void UITweener::Play(bool forward) {
    amountPerDelta_ = std::abs(AmountPerDelta()) * (forward ? 1 : -1);
    SetEnabled(true);
}

void UITweener::Reset() {
    factor_ = IsForward() ? 0 : 1;
    Sample(factor_, false);
}

void UITweener::Sample(float factor, bool isFinished) {
    OnSample(Shape(method, steeperCurves, Clamp01(factor)), isFinished);
}

void UITweener::Restart(float seconds) {
    duration = seconds;
    factor_ = 0;
    style = Style::Once;
    onFinished = nullptr;
    eventReceiver = nullptr;
    callWhenFinished.value.clear();
    Play(true);
    if (seconds > 0) return;
    Sample(1, true);
    SetEnabled(false);
}

void UITweener::OnEnable() {
    IgnoreTimeScale::OnEnable();
    startTime_ = Time::Real() + delay;
}

void UITweener::OnStart() {
    startTime_ = Time::Real() + delay;
    if (delay <= 0) Sample(factor_, false);
}

void UITweener::OnUpdate() {
    const float delta = ignoreTimeScale ? UpdateRealTimeDelta() : Time::Delta();
    if (Time::Real() < startTime_) return;
    factor_ += AmountPerDelta() * delta;
    const bool beyond = factor_ > 1 || factor_ < 0;
    if (beyond && style == Style::Once) return Finish();
    if (beyond && style == Style::Loop) factor_ -= std::floor(factor_);
    if (beyond && style == Style::PingPong) {
        const float overshoot = std::fmod(std::abs(factor_), 1.f);
        factor_ = factor_ > 1 ? 1 - overshoot : overshoot;
        amountPerDelta_ = -amountPerDelta_;
    }
    Sample(factor_, false);
}

void UITweener::Finish() {
    factor_ = Clamp01(factor_);
    Sample(factor_, true);
    onFinished(*this);
    GlintTools::SendMessage(eventReceiver.Get(), callWhenFinished.value, "self", Object());
    if (factor_ == (IsForward() ? 1 : 0)) SetEnabled(false);  // unless a listener has sent it back
}

}
