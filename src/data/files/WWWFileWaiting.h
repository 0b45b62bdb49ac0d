#pragma once

#include "data/WWWFile.h"
#include "orrery/scene/Tasks.h"

namespace Ext {

/// Many loads as one, with one progress and one end. Make it with `New`: while it runs it keeps itself alive.
class WWWFileWaiting : public std::enable_shared_from_this<WWWFileWaiting> {
public:
    /// Called once for each `Start`, also after a `Cancel`; for an empty group inside `Start`.
    Delegate<void(WWWFileWaiting& group)> Callback;
    bool IsPaused = false;

    void Add(Ptr<WWWFile::Result> result);
    void Start();
    void Cancel(bool isValueCancel);
    void Clear();

    int Count() const { return count_; }
    int DoneCount() const { return doneCount_; }
    bool IsDone() const { return count_ == doneCount_; }
    bool IsUpdating() const { return isUpdating_; }
    float Progress() const { return progress_; }

private:
    static Task Watch(Ptr<WWWFileWaiting> group);
    void CountDone();

    std::vector<Ptr<WWWFile::Result>> waitList_;
    Ref<RunningTask> watching_;
    int count_ = 0;
    int doneCount_ = 0;
    float progress_ = 1;
    bool isUpdating_ = false;
};

}
