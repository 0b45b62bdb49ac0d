#include "foundation/tasks/AbstractAsyncHandler.h"

#include "orrery/base/Math.h"

namespace Ext {

void AbstractAsyncHandler::Start(Ptr<Input> input, Delegate<void(bool)> resultCallback,
                                 Delegate<void(float)> progressCallback) {
    if (std::exchange(isStarted_, true))
        throw std::logic_error("ABS_ASYNC_HANDLER_DUPLICATED_START_EXCEPT:" + TypeName(typeid(*this)));
    in_ = std::move(input);
    resultCallback_ = std::move(resultCallback);
    progressCallback_ = std::move(progressCallback);
    out_ = OnCreateOutput();
    OnStart();
}

void AbstractAsyncHandler::Update() {
    if (std::exchange(reported_, progress_) != progress_) progressCallback_(progress_);
}

void AbstractAsyncHandler::Cancel() {
    if (isDone_) return;
    isCanceled_ = true;
    if (in_) CancellableSignal::Cancel(in_->signal);
}

void AbstractAsyncHandler::Destroy() {
    if (isDone_ && !std::exchange(isDestroyed_, true)) OnDestroy();
}

void AbstractAsyncHandler::Done() {
    if (isDone_) throw std::logic_error("ABS_ASYNC_HANDLER_DUPLICATED_DONE_EXCEPT:" + TypeName(typeid(*this)));
    SetProgress(1);
    Update();
    End(true);
}

void AbstractAsyncHandler::OnCancelDone() {
    End(false);
    Destroy();
}

void AbstractAsyncHandler::End(bool isDone) {
    isDone_ = true;
    in_ = nullptr;
    progressCallback_ = nullptr;
    std::exchange(resultCallback_, nullptr)(isDone);
}

void AbstractAsyncHandler::SetProgress(float progress) { progress_ = std::max(progress_, Clamp01(progress)); }

void AbstractAsyncHandler::SetSubProgressRange(float end) {
    subBegin_ = progress_;
    subEnd_ = end;
}

void AbstractAsyncHandler::SetSubProgress(float share) { SetProgress(GetSubProgress(share)); }
float AbstractAsyncHandler::GetSubProgress(float share) const { return Lerp(subBegin_, subEnd_, share); }

}
