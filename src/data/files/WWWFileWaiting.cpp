#include "data/files/WWWFileWaiting.h"

#include "foundation/DebugX.h"
#include "foundation/tasks/CoroutineTaskManager.h"

namespace Ext {

void WWWFileWaiting::Add(Ptr<WWWFile::Result> result) {
    if (!result) return DebugX::LogError("WWWFILEWAIT_ERROR:RET_IS_NULL");
    waitList_.push_back(std::move(result));
    count_ = isUpdating_ ? count_ + 1 : int(waitList_.size());
}

void WWWFileWaiting::Start() {
    if (isUpdating_) return;
    CoroutineTaskManager::RemoveTask(watching_);  // that of a run which was cancelled in this frame
    count_ = int(waitList_.size());
    doneCount_ = 0;
    progress_ = IsDone() ? 1 : 0;
    if (IsDone()) return Callback(*this);
    isUpdating_ = true;
    watching_ = CoroutineTaskManager::AddTask(Watch(shared_from_this()));
}

void WWWFileWaiting::Cancel(bool isValueCancel) {
    for (const Ptr<WWWFile::Result>& result : waitList_) result->Cancel(isValueCancel);
    Clear();
}

void WWWFileWaiting::Clear() {
    waitList_.clear();
    isUpdating_ = false;
    count_ = doneCount_ = 0;
    progress_ = 1;
}

Task WWWFileWaiting::Watch(Ptr<WWWFileWaiting> group) {
    while (group->isUpdating_ && !group->IsDone()) {
        if (!group->IsPaused) group->CountDone();
        co_yield EndOfFrame();
    }
    group->isUpdating_ = false;
    group->Callback(*group);
}

void WWWFileWaiting::CountDone() {
    doneCount_ += int(std::erase_if(waitList_, [](const auto& result) { return result->Value()->IsDone; }));
    float sum = float(doneCount_);
    for (const Ptr<WWWFile::Result>& result : waitList_) sum += result->Value()->Progress;
    progress_ = sum / float(count_);
}

}
