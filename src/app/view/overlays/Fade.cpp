#include "app/view/overlays/Fade.h"

#include "foundation/BusKeys.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<Fade> fade{"Fade"};

void Fade::OnBuild() {
    instance_ = this;
    Sleep();
}

void Fade::In(Color color, float timeLength, OnDoneCallback callback, float depth) {
    if (instance_) instance_->Begin(STATE::FadeIn, color, timeLength, std::move(callback), depth);
}

void Fade::Out(Color color, float timeLength, OnDoneCallback callback, float depth) {
    if (instance_) instance_->Begin(STATE::FadeOut, color, timeLength, std::move(callback), depth);
}

void Fade::Begin(STATE state, Color color, float timeLength, OnDoneCallback callback, float depth) {
    // One that turns another round goes on from where that stands.
    const bool turns = IsRunning() && state != state_;
    const float begun = !turns ? 0 : state == STATE::FadeOut ? fill->Alpha() : 1 - fill->Alpha();
    Wake();
    fill->color = color;
    canvas->depth = depth < 0 ? frontDepth : sceneDepth;
    state_ = state;
    timeStart_ = Time::Unscaled() - double(begun * timeLength);
    timeLength_ = timeLength;
    callback_ = std::move(callback);
    isActive_ = true;
    ++round_;
    ScreenLockBus::Notify(SCREEN_LOCK, true);
    OnUpdate();
}

void Fade::Close() {
    if (!instance_) return;
    instance_->SleepSoon();
    instance_->isActive_ = false;
    instance_->state_ = STATE::None;
    instance_->callback_ = nullptr;
    ScreenLockBus::Notify(SCREEN_LOCK, false);
}

void Fade::OnUpdate() {
    if (state_ == STATE::None) return;
    const float progress = timeLength_ > 0 ? Clamp01(float(Time::Unscaled() - timeStart_) / timeLength_) : 1;
    const bool fadesIn = state_ == STATE::FadeIn;
    fill->SetAlpha(fadesIn ? 1 - progress : progress);
    if (progress < 1) return;

    state_ = STATE::None;
    const unsigned round = round_;
    try {
        std::exchange(callback_, nullptr)();
    } catch (...) {
        Log::Caught("the end of a fade");  // an unseen fade must not go on holding the touches
    }
    if (fadesIn && round == round_) Close();  // unless the callback has begun another
}

}
