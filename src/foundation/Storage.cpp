#include "foundation/Storage.h"

#include "orrery/base/Files.h"
#include "orrery/base/Format.h"
#include "orrery/base/Strings.h"

#include <thread>

namespace Ext::IO {

namespace {

struct Job {
    std::string comment;
    Path path, target;
    Storage::Done failed;
    std::function<void()> work;                          // with the callback for success: that may fail too

    void operator()() const {
        try {
            work();
        } catch (const std::exception& error) {
            Report(error);
        }
    }
    // Nobody is there to catch what the callback for a failure throws.
    void RunAlone() const {
        try {
            (*this)();
        } catch (...) {
            Log::Caught(comment + " of " + path.string());
        }
    }
    void Report(const std::exception& error) const {
        if (Storage::Logger)
            Storage::Logger(Format("STORAGE_EXCEPTION:{0}, RET:{1}, COMMENT:{2}, PATH_1:{3}, PATH_2:{4}", error.what(),
                                   Storage::ERROR_UNKNOWN, comment, path, target.empty() ? "null" : target));
        if (failed) failed(Storage::ERROR_UNKNOWN);
    }
    void Start(bool sync) const {
        if (sync) return (*this)();
        try {
            std::thread(&Job::RunAlone, *this).detach();
        } catch (const std::system_error& error) {
            Report(error);
        }
    }
};

void Change(std::string comment, const Path& path, const Path& target, std::function<void()> change,
            const Storage::Done& callback, bool sync) {
    const auto work = [change = std::move(change), callback] {
        change();
        if (callback) callback(Storage::OK);
    };
    Job{std::move(comment), path, target, callback, work}.Start(sync);
}

void Write(const std::string& comment, const Path& file, std::string bytes, const Storage::Done& callback, bool sync) {
    try {
        if (file.has_parent_path()) Files::CreateFolder(file.parent_path());
    } catch (const FileError& error) {
        return Job{comment + "(__internal__checkDir)", file, {}, callback}.Report(error);
    }
    Change(comment, file, {}, [file, bytes = std::move(bytes)] { Files::Write(file, bytes); }, callback, sync);
}

template <class Data>
void Read(const char* comment, const Path& file, Data (*read)(const Path&), Storage::Read<Data> callback, bool sync) {
    if (!callback) callback = [](int, Data) {};
    Job{comment, file, {}, [=](int result) { callback(result, {}); }, [=] { callback(Storage::OK, read(file)); }}
        .Start(sync);
}

std::vector<std::string> ReadLines(const Path& file) {
    auto lines =
        Strings::Split(Strings::Replace(Strings::Replace(Files::ReadText(file), "\r\n", "\n"), "\r", "\n"), '\n');
    if (!lines.empty() && lines.back().empty()) lines.pop_back();
    return lines;
}

}

bool Storage::Exists(const Path& file) { return Files::Exists(file); }

void Storage::WriteAllBytes(const Path& file, std::string bytes, Done callback, bool sync) {
    Write("WriteAllBytes", file, std::move(bytes), callback, sync);
}

void Storage::WriteAllText(const Path& file, std::string text, Done callback, bool sync) {
    Write("WriteAllText", file, std::move(text), callback, sync);
}

void Storage::WriteAllLines(const Path& file, const std::vector<std::string>& lines, Done callback, bool sync) {
    Write("WriteAllLines", file, lines.empty() ? "" : Strings::Join(lines, "\n") + "\n", callback, sync);
}

void Storage::ReadAllBytes(const Path& file, Read<std::string> callback, bool sync) {
    IO::Read("ReadAllBytes", file, Files::Read, std::move(callback), sync);
}

void Storage::ReadAllText(const Path& file, Read<std::string> callback, bool sync) {
    IO::Read("ReadAllText", file, Files::ReadText, std::move(callback), sync);
}

void Storage::ReadAllLines(const Path& file, Read<std::vector<std::string>> callback, bool sync) {
    IO::Read("ReadAllLines", file, ReadLines, std::move(callback), sync);
}

void Storage::Copy(const Path& file, const Path& target, Done callback, bool sync) {
    Change("Copy", file, target, [=] { Files::Copy(file, target); }, callback, sync);
}

void Storage::CopyOver(const Path& file, const Path& target, Done callback, bool sync) {
    using std::filesystem::copy_options;
    Change("Copy_overwrite:True", file, target, [=] { copy_file(file, target, copy_options::overwrite_existing); },
           callback, sync);
}

void Storage::Move(const Path& file, const Path& target, Done callback, bool sync) {
    Change("Move", file, target, [=] { Files::Move(file, target); }, callback, sync);
}

void Storage::Delete(const Path& file, Done callback, bool sync) {
    const auto remove = [file] {
        if (!Files::FolderExists(absolute(file).parent_path())) throw FileError("its folder does not exist");
        Files::Delete(file);
    };
    Change("Delete", file, {}, remove, callback, sync);
}

}

namespace Ext {

void FileControl::WriteAllText(const Path& file, std::string_view text) {
    Files::Write(file, "\xEF\xBB\xBF" + std::string(text));
}

std::string FileControl::ReadAllText(const Path& file) { return Files::ReadText(file); }

}
