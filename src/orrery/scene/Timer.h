#pragma once

#include "orrery/scene/Tasks.h"

namespace orrery {

/// Calls back later, once or again and again, in the game's time. It stops when its owner sleeps or goes:
/// `clock_.Repeat(this, 0.5f, Method<&StoreView::ShowTimeLeft>(this))`.
class Timer {
public:
    Timer() = default;
    ~Timer() { Stop(); }
    Timer(const Timer&) = delete;
    Timer& operator=(const Timer&) = delete;

    /// Instead of what it was to call before.
    void Once(const Ref<Component>& owner, float seconds, Delegate<void()> call);
    /// The first time before it returns, and then at most once a frame. Nothing while it runs already.
    void Repeat(const Ref<Component>& owner, float seconds, const Delegate<void()>& call);
    void Stop();  // also from inside the call
    bool IsRunning() const { return bool(task_); }

private:
    Task CallOnce(float seconds, Delegate<void()> call);

    Ref<RunningTask> task_;
};

}
