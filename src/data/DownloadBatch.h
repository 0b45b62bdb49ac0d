#pragma once

#include "data/DownloadPath.h"
#include "data/files/WWWFileWaiting.h"

namespace kestrava {

/// Files that are fetched to the disk together, and are of no use unless all arrive. Dropping it stops them.
class DownloadBatch {
public:
    ~DownloadBatch() { group_->Cancel(true); }

    void Add(WWWFile::TYPE type, const DownloadPath& path, WWWFile::LocationList locations);
    void Start() { group_->Start(); }

    float Progress() const { return group_->Progress(); }
    bool IsDone() const { return group_->IsDone(); }
    bool HasFailed() const;  // also when the loader was stopped

private:
    const Ptr<WWWFileWaiting> group_ = New<WWWFileWaiting>();
    std::vector<Ptr<WWWFile::Data>> loads_;
};

}
