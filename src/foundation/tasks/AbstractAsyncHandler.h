#pragma once

#include "foundation/tasks/CancellableSignal.h"

namespace Ext {

/// Not used by this game. Base of long work that reports how far it is, and once how it has ended.
class AbstractAsyncHandler {
public:
    /// What the work is given, and what it makes: each kind of work derives its own.
    struct Input {
        virtual ~Input() = default;
        Ptr<CancellableSignal> signal;
    };
    struct Output {
        virtual ~Output() = default;
    };

    virtual ~AbstractAsyncHandler() = default;

    void Start(Ptr<Input> input, Delegate<void(bool isDone)> resultCallback,
               Delegate<void(float progress)> progressCallback = {});
    void Update();   // reports the progress, if it has changed
    void Cancel();   // asks the work to stop; it answers with OnCancelDone
    void Destroy();  // only when it has ended

    bool IsStarted() const { return isStarted_; }
    bool IsDone() const { return isDone_; }
    bool IsCanceled() const { return isCanceled_; }
    bool IsDestroyed() const { return isDestroyed_; }
    float Progress() const { return progress_; }
    const Ptr<Input>& In() const { return in_; }  // absent once the work has ended
    const Ptr<Output>& Out() const { return out_; }

protected:
    virtual Ptr<Output> OnCreateOutput() = 0;
    virtual void OnStart() = 0;
    virtual void OnDestroy() {}

    void Done();
    void OnCancelDone();
    void SetProgress(float progress);  // never backwards
    /// The next step takes it from where it is to `end`, as its own progress goes from 0 to 1.
    void SetSubProgressRange(float end);
    void SetSubProgress(float share);
    float GetSubProgress(float share) const;  // what that would make of the whole progress

private:
    void End(bool isDone);

    Ptr<Input> in_;
    Ptr<Output> out_;
    Delegate<void(bool)> resultCallback_;
    Delegate<void(float)> progressCallback_;
    float progress_ = 0, reported_ = 0, subBegin_ = 0, subEnd_ = 1;
    bool isStarted_ = false, isDone_ = false, isCanceled_ = false, isDestroyed_ = false;
};

}
