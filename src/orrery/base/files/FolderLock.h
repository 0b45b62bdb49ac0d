#pragma once

#include "orrery/base/files/Folders.h"

namespace orrery {

/// Keeps a folder for one program at a time. The system takes it back from one that is killed.
class FolderLock {
public:
    enum class IfHeld { Wait, Fail };

    /// A missing folder is made. Throws FileError when that cannot be done, or when it is to fail.
    FolderLock(const Path& folder, IfHeld ifHeld);
    FolderLock(const FolderLock&) = delete;
    ~FolderLock();

private:
    int descriptor_;
};

}
