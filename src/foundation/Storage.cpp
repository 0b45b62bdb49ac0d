#include "foundation/Storage.h"

#include "orrery/base/Background.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/base/text/Utf.h"

#include <iconv.h>

namespace Ext::IO {

namespace {

struct Job {
    std::string comment;
    Path path, target;
    Storage::Done failed;
    std::function<void()> work;  // with the callback for success: that may fail too

    void operator()() const {
        try {
            work();
        } catch (const std::exception& error) {
            Report(error);
        }
    }
    void Report(const std::exception& error) const {
        if (Storage::Logger)
            Storage::Logger(Format("STORAGE_EXCEPTION:{0}, RET:{1}, COMMENT:{2}, PATH_1:{3}, PATH_2:{4}", error.what(),
                                   Storage::ERROR_UNKNOWN, comment, path, target.empty() ? "null" : target));
        if (failed) failed(Storage::ERROR_UNKNOWN);
    }
    void Start(bool sync) const { sync ? (*this)() : Background::Do(*this); }
};

void Change(std::string comment, const Path& path, const Path& target, std::function<void()> change,
            const Storage::Done& callback, bool sync) {
    const auto work = [change = std::move(change), callback] {
        change();
        if (callback) callback(Storage::OK);
    };
    Job{std::move(comment), path, target, callback, work}.Start(sync);
}

using OptionalEncoding = std::optional<Storage::Encoding>;

std::string Comment(const std::string& operation, const OptionalEncoding& encoding) {
    return encoding ? operation + "_enc:" + encoding->name : operation;
}

std::string Convert(std::string bytes, const std::string& from, const std::string& to) {
    std::string converted(4 * bytes.size() + 8, '\0');  // four bytes for each, and a byte-order mark or a last shift
    const iconv_t converter = iconv_open(to.c_str(), from.c_str());
    if (converter == iconv_t(-1)) throw FileError(Format("there is no way from {0} to {1}", from, to));
    char *in = bytes.data(), *out = converted.data();
    size_t left = bytes.size(), room = converted.size();
    iconv(converter, &in, &left, &out, &room);
    iconv(converter, nullptr, nullptr, &out, &room);
    iconv_close(converter);
    if (left > 0) throw FileError(Format("byte {0} can't go from {1} to {2}", bytes.size() - left, from, to));
    converted.resize(converted.size() - room);
    return converted;
}

std::string ReadText(const Path& file, OptionalEncoding encoding) {
    using namespace std::string_view_literals;
    std::string text = Files::Read(file);
    if (!encoding && (text.starts_with("\xFF\xFE\0\0"sv) || text.starts_with("\0\0\xFE\xFF"sv)))
        encoding.emplace("UTF-32");
    if (!encoding && (text.starts_with("\xFF\xFE") || text.starts_with("\xFE\xFF"))) encoding.emplace("UTF-16");
    if (encoding) text = Convert(std::move(text), encoding->name, "UTF-8");
    return std::string(Utf::WithoutByteOrderMark(text));
}

std::vector<std::string> ToLines(std::string_view text) {
    auto lines = Strings::Split(Strings::Replace(Strings::Replace(text, "\r\n", "\n"), "\r", "\n"), '\n');
    if (!lines.empty() && lines.back().empty()) lines.pop_back();
    return lines;
}

std::string ToText(const std::vector<std::string>& lines) {
    return lines.empty() ? "" : Strings::Join(lines, "\n") + "\n";
}

void Write(const std::string& operation, const Path& file, std::string bytes, const OptionalEncoding& encoding,
           const Storage::Done& callback, bool sync) {
    try {
        if (file.has_parent_path()) Files::CreateFolder(file.parent_path());
    } catch (const FileError& error) {
        return Job{Comment(operation + "(__internal__checkDir)", encoding), file, {}, callback}.Report(error);
    }
    const auto write = [file, encoding, bytes = std::move(bytes)] {
        encoding ? Files::Write(file, Convert(bytes, "UTF-8", encoding->name)) : Files::Write(file, bytes);
    };
    Change(Comment(operation, encoding), file, {}, write, callback, sync);
}

template <class Data, class Reader>
void Read(std::string comment, const Path& file, Reader read, Storage::Read<Data> callback, bool sync) {
    if (!callback) callback = [](int, Data) {};
    const auto failed = [=](int result) { callback(result, {}); };
    Job{std::move(comment), file, {}, failed, [=] { callback(Storage::OK, read()); }}.Start(sync);
}

}

bool Storage::Exists(const Path& file) { return Files::Exists(file); }

void Storage::WriteAllBytes(const Path& file, std::string bytes, Done callback, bool sync) {
    Write("WriteAllBytes", file, std::move(bytes), {}, callback, sync);
}

void Storage::WriteAllText(const Path& file, std::string text, Done callback, bool sync) {
    Write("WriteAllText", file, std::move(text), {}, callback, sync);
}

void Storage::WriteAllText(const Path& file, std::string text, const Encoding& encoding, Done callback, bool sync) {
    Write("WriteAllText", file, std::move(text), encoding, callback, sync);
}

void Storage::WriteAllLines(const Path& file, const std::vector<std::string>& lines, Done callback, bool sync) {
    Write("WriteAllLines", file, ToText(lines), {}, callback, sync);
}

void Storage::WriteAllLines(const Path& file, const std::vector<std::string>& lines, const Encoding& encoding,
                            Done callback, bool sync) {
    Write("WriteAllLines", file, ToText(lines), encoding, callback, sync);
}

void Storage::ReadAllBytes(const Path& file, Read<std::string> callback, bool sync) {
    IO::Read("ReadAllBytes", file, [=] { return Files::Read(file); }, callback, sync);
}

void Storage::ReadAllText(const Path& file, Read<std::string> callback, bool sync) {
    IO::Read("ReadAllText", file, [=] { return ReadText(file, {}); }, callback, sync);
}

void Storage::ReadAllText(const Path& file, const Encoding& encoding, Read<std::string> callback, bool sync) {
    IO::Read(Comment("ReadAllText", encoding), file, [=] { return ReadText(file, encoding); }, callback, sync);
}

void Storage::ReadAllLines(const Path& file, Read<std::vector<std::string>> callback, bool sync) {
    IO::Read("ReadAllLines", file, [=] { return ToLines(ReadText(file, {})); }, callback, sync);
}

void Storage::ReadAllLines(const Path& file, const Encoding& encoding, Read<std::vector<std::string>> callback,
                           bool sync) {
    const auto read = [=] { return ToLines(ReadText(file, encoding)); };
    IO::Read(Comment("ReadAllLines", encoding), file, read, callback, sync);
}

void Storage::Copy(const Path& file, const Path& target, Done callback, bool sync) {
    Change("Copy", file, target, [=] { Files::Copy(file, target); }, callback, sync);
}

void Storage::Copy(const Path& file, const Path& target, Overwrite overwrite, Done callback, bool sync) {
    using std::filesystem::copy_options;
    const bool replaces = overwrite == Overwrite::Yes;
    const auto copy = [=] {
        copy_file(file, target, replaces ? copy_options::overwrite_existing : copy_options::none);
    };
    Change(replaces ? "Copy_overwrite:True" : "Copy_overwrite:False", file, target, copy, callback, sync);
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
