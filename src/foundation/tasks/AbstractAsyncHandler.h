#pragma once

#include "foundation/tasks/CancellableSignal.h"

namespace Ext {

/// Base of long work that reports how far it is, and once how it has ended.
class AbstractAsyncHandler {
public:
    virtual ~AbstractAsyncHandler() = default;

    void Start(Ptr<CancellableSignal> signal, Delegate<void(bool isDone)> resultCallback,
               Delegate<void(float progress)> progressCallback = {});
    void Update();   // reports the progress, if it has changed
    void Cancel();   // asks the work to stop; it answers with OnCancelDone
    void Destroy();  // only when it has ended

    bool IsStarted() const { return isStarted_; }
    bool IsDone() const { return isDone_; }
    bool IsCanceled() const { return isCanceled_; }
    bool IsDestroyed() const { return isDestroyed_; }
    float Progress() const { return progress_; }

protected:
    virtual void OnStart(const Ptr<CancellableSignal>& signal) = 0;
    virtual void OnDestroy() {}

    void Done();
    void OnCancelDone();
    void SetProgress(float progress);  // never backwards
    /// The next step takes it from where it is to `end`, as its own progress goes from 0 to 1.
    void SetSubProgressRange(float end);
    void SetSubProgress(float share);

private:
    void End(bool isDone);

    Ptr<CancellableSignal> signal_;
    Delegate<void(bool)> resultCallback_;
    Delegate<void(float)> progressCallback_;
    float progress_ = 0, reported_ = 0, subBegin_ = 0, subEnd_ = 1;
    bool isStarted_ = false, isDone_ = false, isCanceled_ = false, isDestroyed_ = false;
};

}
