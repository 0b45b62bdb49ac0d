#include "orrery/base/files/Files.h"

#include "orrery/base/Log.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/text/Utf.h"

#include <fcntl.h>
#include <fnmatch.h>
#include <map>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>

namespace orrery {

namespace fs = std::filesystem;

namespace {

[[noreturn]] void Fail(const std::string& action, const Path& path, std::error_code error) {
    throw FileError("cannot " + action + " " + path.string() + ": " + error.message());
}

[[noreturn]] void Fail(const std::string& action, const Path& path, int error = errno) {
    Fail(action, path, std::error_code(error, std::generic_category()));
}

class OpenFile {
public:
    /// Errors speak of `name`, which is not the opened path while a file is written beside its place.
    OpenFile(const Path& path, const Path& name, int flags, mode_t mode = 0666)
        : name_(name), descriptor_(open(path.c_str(), flags | O_CLOEXEC, mode)) {
        if (descriptor_ < 0) Fail(flags == O_RDONLY ? "read" : "write", name_);
    }
    OpenFile(const OpenFile&) = delete;
    ~OpenFile() { close(descriptor_); }

    std::string ReadAll() {
        struct stat status{};
        fstat(descriptor_, &status);
        std::string bytes(size_t(status.st_size) + 1, '\0');  // one more, to meet the end at once
        for (size_t length = 0;;) {
            if (length == bytes.size()) bytes.resize(2 * length + 4096);
            const ssize_t count = TEMP_FAILURE_RETRY(read(descriptor_, &bytes[length], bytes.size() - length));
            if (count < 0) Fail("read", name_);
            length += size_t(count);
            if (count > 0) continue;
            bytes.resize(length);
            return bytes;
        }
    }

    void WriteAll(std::string_view bytes) {
        while (!bytes.empty()) {
            const ssize_t count = TEMP_FAILURE_RETRY(write(descriptor_, bytes.data(), bytes.size()));
            if (count < 0) Fail("write", name_);
            bytes.remove_prefix(size_t(count));
        }
    }

    /// A file system that cannot do it answers EINVAL, and must do without.
    void Sync() {
        if (TEMP_FAILURE_RETRY(fsync(descriptor_)) != 0 && errno != EINVAL) Fail("write", name_);
    }

private:
    Path name_;
    int descriptor_;
};

struct stat StatusOf(const Path& file) {
    struct stat status{};
    if (stat(file.c_str(), &status) != 0) Fail("look at", file);
    return status;
}

void CreateFolderOf(const Path& file) {
    if (file.has_parent_path()) Files::CreateFolder(file.parent_path());
}

constexpr int newFile = O_WRONLY | O_CREAT | O_EXCL;

/// Nobody ever finds half of the file, or none where there was one.
void WriteBeside(const Path& file, const auto& write) {
    CreateFolderOf(file);
    const Path beside = file.parent_path() / ("." + SystemRandom::Text(12) + ".part");
    try {
        write(beside);
        if (rename(beside.c_str(), file.c_str()) != 0) Fail("write", file);
    } catch (...) {
        unlink(beside.c_str());
        throw;
    }
}

/// The test gets what the folder itself knows of each entry: to ask the disk about every file would take long.
template <class Walker, class Test>
std::vector<Path> Walk(const Path& folder, Test isWanted) {
    std::vector<Path> paths;
    if (!Files::FolderExists(folder)) return paths;
    std::error_code error;
    for (Walker walker(folder, error); !error && walker != Walker(); walker.increment(error))
        if (isWanted(*walker)) paths.push_back(walker->path());
    if (error) Fail("list", folder, error);
    std::sort(paths.begin(), paths.end());
    return paths;
}

}

bool Files::Exists(const Path& file) {
    std::error_code ignored;
    return fs::is_regular_file(file, ignored);
}

bool Files::FolderExists(const Path& folder) {
    std::error_code ignored;
    return fs::is_directory(folder, ignored);
}

uint64_t Files::Size(const Path& file) { return uint64_t(StatusOf(file).st_size); }

std::optional<uint64_t> Files::TrySize(const Path& file) {
    std::error_code missing;
    const uintmax_t size = fs::file_size(file, missing);
    return missing ? std::nullopt : std::optional(size);
}

DateTime Files::WriteTime(const Path& file) {
    const timespec time = StatusOf(file).st_mtim;
    return DateTime::FromUnixMilliseconds(time.tv_sec * 1000).AddTicks(time.tv_nsec / 100).ToLocalTime();
}

void Files::SetWriteTime(const Path& file, DateTime local) {
    const DateTime utc = local.ToUniversalTime();
    const int64_t fraction = utc.Ticks() % TimeSpan::TicksPerSecond;
    const timespec times[] = {{0, UTIME_OMIT}, {utc.AddTicks(-fraction).ToUnixMilliseconds() / 1000, fraction * 100}};
    if (utimensat(AT_FDCWD, file.c_str(), times, 0) != 0) Fail("set the time of", file);
}

std::string Files::Read(const Path& file) { return OpenFile(file, file, O_RDONLY).ReadAll(); }

std::string Files::ReadText(const Path& file) { return std::string(Utf::WithoutByteOrderMark(Read(file))); }

std::optional<std::string> Files::TryRead(const Path& file) {
    try {
        if (Exists(file)) return Read(file);
    } catch (const FileError&) {  // the caller asked for nothing rather than a reason
    }
    return std::nullopt;
}

void Files::Write(const Path& file, std::string_view bytes, Access access) {
    WriteBeside(file, [&](const Path& beside) {
        OpenFile(beside, file, newFile, access == Access::OwnerOnly ? 0600 : 0666).WriteAll(bytes);
    });
}

void Files::WriteThrough(const Path& file, std::string_view bytes) {
    WriteBeside(file, [&](const Path& beside) {
        OpenFile written(beside, file, newFile, 0600);
        written.WriteAll(bytes);
        written.Sync();
    });
    OpenFile(file.parent_path(), file, O_RDONLY | O_DIRECTORY).Sync();
}

void Files::Append(const Path& file, std::string_view bytes) {
    CreateFolderOf(file);
    OpenFile(file, file, O_WRONLY | O_CREAT | O_APPEND).WriteAll(bytes);
}

void Files::Copy(const Path& file, const Path& target) {
    std::error_code error;
    fs::copy_file(file, target, error);
    if (error) Fail("copy " + file.string() + " to", target, error);
}

void Files::Move(const Path& fileOrFolder, const Path& target) {
    std::error_code error;
    if (fs::exists(target, error)) error = make_error_code(std::errc::file_exists);
    else fs::rename(fileOrFolder, target, error);
    if (error == std::errc::cross_device_link && Exists(fileOrFolder)) {
        Copy(fileOrFolder, target);
        Delete(fileOrFolder);
    } else if (error) {
        Fail("move " + fileOrFolder.string() + " to", target, error);
    }
}

void Files::PutAside(const Path& file) try {
    if (!Exists(file)) return;
    Path target = file.string() + ".damaged";
    for (int number = 2; Exists(target); ++number) target.replace_extension("damaged" + std::to_string(number));
    Move(file, target);
    Log::Error("a damaged file lies in " + target.string());
} catch (const FileError& error) {
    Log::Error(error.what());
}

void Files::Delete(const Path& file) {
    if (unlink(file.c_str()) != 0 && errno != ENOENT) Fail("delete", file, errno);
}

void Files::CreateFolder(const Path& folder) {
    std::error_code error;
    fs::create_directories(folder, error);
    if (error) Fail("make the folder", folder, error);
}

void Files::DeleteFolder(const Path& folder) {
    std::error_code error;
    if (FolderExists(folder)) fs::remove_all(folder, error);
    else error = make_error_code(std::errc::no_such_file_or_directory);
    if (error) Fail("delete the folder", folder, error);
}

bool Files::IsDiskFull(const Path& folder) {
    constexpr uintmax_t smallFile = 1 << 20;
    std::error_code failed;
    const fs::space_info room = fs::space(folder, failed);
    return !failed && room.available < smallFile;
}

void Files::Trim(const Path& folder, uint64_t mostBytes) {
    std::multimap<DateTime, Path, std::greater<>> newestFirst;
    for (const Path& file : List(folder)) newestFirst.emplace(WriteTime(file), file);
    uint64_t bytes = 0;
    for (const auto& [_, file] : newestFirst)
        if ((bytes += Size(file)) > mostBytes) Delete(file);
}

std::vector<Path> Files::List(const Path& folder, std::string_view pattern, Depth depth) {
    const std::string wanted(pattern == "*.*" ? "*" : pattern);
    const auto matches = [&](const fs::directory_entry& entry) {
        std::error_code ignored;
        return fnmatch(wanted.c_str(), entry.path().filename().c_str(), 0) == 0 && entry.is_regular_file(ignored);
    };
    return depth == Depth::Tree ? Walk<fs::recursive_directory_iterator>(folder, matches)
                                : Walk<fs::directory_iterator>(folder, matches);
}

std::vector<Path> Files::ListFolders(const Path& folder) {
    return Walk<fs::directory_iterator>(folder, [](const fs::directory_entry& entry) {
        std::error_code ignored;
        return entry.is_directory(ignored);
    });
}

}
