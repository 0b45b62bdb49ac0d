#include "orrery/scene/Timer.h"

#include "orrery/base/Log.h"
#include "orrery/base/time/Time.h"

namespace orrery {

namespace {

void Tick(const Delegate<void()>& call) try { call(); } catch (...) {
    Log::Caught("a timer");
}

// Each call is due a period after the last was due, not after it came: a countdown never skips a second.
Task CallEvery(float seconds, Delegate<void()> call) {
    for (double due = Time::Now() + seconds;;) {
        co_yield NextFrame();
        if (Time::Now() < due) continue;
        due = std::max(due + seconds, Time::Now());
        Tick(call);
    }
}

}

void Timer::Once(const Ref<Component>& owner, float seconds, Delegate<void()> call) {
    Stop();
    task_ = AddTask(owner, CallOnce(seconds, std::move(call)));
}

Task Timer::CallOnce(float seconds, Delegate<void()> call) {
    const double due = Time::Now() + seconds;
    do co_yield NextFrame();
    while (Time::Now() < due);
    task_ = nullptr;  // the call may start it anew
    Tick(call);
}

void Timer::Repeat(const Ref<Component>& owner, float seconds, const Delegate<void()>& call) {
    if (task_) return;
    task_ = AddTask(owner, CallEvery(seconds, call));
    if (task_) Tick(call);
}

void Timer::Stop() {
    if (task_) task_->Cancel();
}

}
