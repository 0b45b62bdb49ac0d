#include "app/view/overlays/Toast.h"

#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<Toast> toast{"Toast"};

static constexpr float fadeTime = 0.2f;

void Toast::OnBuild() {
    instance_ = this;
    Object().SetActive(false);
}

void Toast::Active(const std::string& text, bool isTouchable, float timeLength, Delegate<void()> callback) {
    if (!instance_) return;
    Toast& self = *instance_;
    self.Object().SetActive(false);  // so that it comes in anew
    self.Object().SetActive(true);
    self.label->text = text;
    self.background->alpha = 1;
    self.isFade_ = false;
    self.isTouchable_ = isTouchable;
    self.timeStart_ = Time::Unscaled();
    self.timeLength_ = timeLength;
    self.completeCallback_ = std::move(callback);
}

void Toast::Fade() {
    if (!IsActive() || std::exchange(instance_->isFade_, true)) return;
    instance_->timeStart_ = Time::Unscaled();
    instance_->timeLength_ = fadeTime;
}

void Toast::Complete() {
    if (!instance_) return;
    instance_->Object().SetActive(false);
    std::exchange(instance_->completeCallback_, nullptr)();
}

void Toast::OnUpdate() {
    const float progress = timeLength_ > 0 ? Clamp01(float(Time::Unscaled() - timeStart_) / timeLength_) : 1;
    if (isFade_) background->alpha = 1 - progress;
    if (progress == 1) isFade_ ? Complete() : Fade();
}

void Toast::OnPointerUp(const Pointer&) {
    if (isTouchable_) Fade();
}

}
