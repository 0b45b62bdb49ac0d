#include "app/view/overlays/Wait.h"

#include "foundation/BusKeys.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<Wait> waitOverlay{"Wait"};

void Wait::OnBuild() {
    instance_ = this;
    Sleep();
}

Wait::Handle Wait::Active(float timeLength, bool isUsingLock, OnProgressCallback callback) {
    return Begin({Time::Unscaled(), timeLength, isUsingLock, false, std::move(callback)});
}

Wait::Handle Wait::ActiveWithProgress(float timeLength, bool isUsingLock, OnProgressCallback callback) {
    return Begin({Time::Unscaled(), timeLength, isUsingLock, true, std::move(callback)});
}

Wait::Handle Wait::Begin(Data data) {
    if (!instance_) return {};
    const Handle begun = instance_->waitList_.emplace_back(New<Data>(std::move(data)));
    instance_->Wake();
    instance_->UpdateLock();
    return begun;
}

bool Wait::Stop(const Handle& wait) {
    if (!instance_ || std::erase(instance_->waitList_, Handle(wait)) == 0) return false;
    if (instance_->waitList_.empty()) instance_->SleepSoon();
    instance_->UpdateLock();
    return true;
}

bool Wait::Complete(const Handle& wait) {
    const Handle kept = wait;  // the callback may drop the caller's
    if (!Stop(kept)) return false;
    kept->progress = 1;
    kept->callback(kept);
    return true;
}

void Wait::StopAll() {
    if (!instance_) return;
    instance_->waitList_.clear();
    instance_->lockObject->SetActive(false);
    instance_->SleepSoon();
    ScreenLockBus::Notify(SCREEN_LOCK, false);
}

void Wait::CompleteAll() {
    if (!instance_) return;
    for (const Handle& pending : std::vector(instance_->waitList_)) Complete(pending);
    if (!IsActive()) StopAll();  // what a callback has begun goes on
}

void Wait::UpdateLock() {
    const bool locks = std::ranges::any_of(waitList_, [](const Handle& pending) { return pending->isUsingLock; });
    if (locks == lockObject->IsActive()) return;
    lockObject->SetActive(locks);
    ScreenLockBus::Notify(SCREEN_LOCK, locks);
}

void Wait::OnUpdate() {
    stepped_ = waitList_;  // callbacks stop and begin waits
    for (const Handle& pending : stepped_) {
        if (std::ranges::find(waitList_, pending) == waitList_.end()) continue;
        const float passed = float(Time::Unscaled() - pending->timeStart);
        pending->progress = pending->timeLength > 0 ? Clamp01(passed / pending->timeLength) : 1;
        if (pending->progress == 1) Complete(pending);
        else if (pending->isUsingProgress) pending->callback(pending);
    }
    stepped_.clear();
}

}
