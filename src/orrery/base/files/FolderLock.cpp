#include "orrery/base/files/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace orrery {

FolderLock::FolderLock(const Path& folder, IfHeld ifHeld) {
    Files::CreateFolder(folder);
    descriptor_ = open(folder.c_str(), O_RDONLY | O_CLOEXEC);
    const int result = TEMP_FAILURE_RETRY(flock(descriptor_, ifHeld == IfHeld::Wait ? LOCK_EX : LOCK_EX | LOCK_NB));
    if (result == 0 || errno != EWOULDBLOCK) return;  // a file system without locks must do without
    close(descriptor_);
    throw FolderInUse(folder.string() + " is in use by a program that is still running: end that one first");
}

FolderLock::~FolderLock() { close(descriptor_); }

}
