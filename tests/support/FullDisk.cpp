/*
 * Stands in front of the C library's write, pwrite64 and statvfs, so that a living FullDisk can
 * make regular files below one folder refuse every byte. The object publishes a pointer to its
 * folder's name, and the three functions consult it on each call. While it is null, bytes go
 * straight to the kernel.
 */
#include "tests/support/FullDisk.h"

#include "orrery/base/files/Folders.h"

#include <sys/stat.h>
#include <sys/statfs.h>
#include <sys/statvfs.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>

namespace kestrava {

namespace {

std::atomic<const std::string*> fullFolder;

bool HasNoRoom(int descriptor) {
    const std::string* const folder = fullFolder;
    struct stat status{};
    // Pipes, sockets and terminals are no regular files and keep taking output, so a test can
    // still report.
    if (!folder || fstat(descriptor, &status) != 0 || !S_ISREG(status.st_mode)) return false;
    std::error_code error;
    const auto link = "/proc/self/fd/" + std::to_string(descriptor);
    return std::filesystem::read_symlink(link, error).string().starts_with(*folder);
}

}

FullDisk::FullDisk() : folder_(orrery::Folders::Home()) { fullFolder = &folder_; }
// Cleared before folder_ is destroyed, as the pointer leads to that member.
FullDisk::~FullDisk() { fullFolder = nullptr; }

}

// These come before those of the C library, also for the libraries that the game uses.
extern "C" {

ssize_t write(int descriptor, const void* bytes, size_t count) {
    // A raw system call, since calling write here would end up in this function again.
    if (!kestrava::HasNoRoom(descriptor)) return syscall(SYS_write, descriptor, bytes, count);
    errno = ENOSPC;
    return -1;
}

ssize_t pwrite64(int descriptor, const void* bytes, size_t count, off64_t place) {
    if (!kestrava::HasNoRoom(descriptor)) return syscall(SYS_pwrite64, descriptor, bytes, count, place);
    errno = ENOSPC;
    return -1;
}

int statvfs(const char* path, struct statvfs* found) noexcept {
    struct statfs status{};
    if (statfs(path, &status) != 0) return -1;
    const bool isFull = kestrava::fullFolder && std::string_view(path).starts_with(*kestrava::fullFolder);
    *found = {};
    found->f_bsize = found->f_frsize = size_t(status.f_frsize);
    found->f_blocks = status.f_blocks;
    found->f_bfree = isFull ? 0 : status.f_bfree;
    found->f_bavail = isFull ? 0 : status.f_bavail;
    return 0;
}
}
