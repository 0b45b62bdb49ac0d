#pragma once

#include "orrery/base/files/Files.h"

namespace orrery {

struct FolderInUse : FileError {
    using FileError::FileError;
};

/// Keeps a folder for one program at a time. The system takes it back from one that is killed.
class FolderLock {
public:
    enum class IfHeld { Wait, Fail };

    /// A missing folder is made. Throws FileError when that cannot be done, and FolderInUse when it is to fail.
    FolderLock(const Path& folder, IfHeld ifHeld);
    FolderLock(const FolderLock&) = delete;
    ~FolderLock();

private:
    int descriptor_;
};

}
