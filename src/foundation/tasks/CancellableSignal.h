#pragma once

#include "foundation/Prelude.h"

#include <atomic>
#include <functional>
#include <string>

namespace Ext {

/// Tells the steps of a flow that nobody waits for them any more. No signal at all is never cancelled.
///
///     const auto signal = New<CancellableSignal>([view = Ref(this)] { return !view; });
class CancellableSignal {
public:
    /// The condition is asked at every test, on the thread that tests.
    explicit CancellableSignal(std::function<bool()> condition = {}, std::string comment = {})
        : condition_(std::move(condition)), comment_(std::move(comment)) {}

    static bool IsCanceled(const Ptr<CancellableSignal>& signal) {
        return signal && (signal->forced_ || (signal->condition_ && signal->condition_()));
    }
    static void Cancel(const Ptr<CancellableSignal>& signal) {
        if (signal) signal->forced_ = true;
    }
    static void Reset(const Ptr<CancellableSignal>& signal) {
        if (signal) signal->forced_ = false;
    }

    const std::string& ToString() const { return comment_; }

private:
    const std::function<bool()> condition_;
    const std::string comment_;
    std::atomic<bool> forced_ = false;
};

}
