#include "orrery/base/files/KeptFile.h"

#include "orrery/base/Log.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/files/Files.h"

namespace orrery {

namespace {

Path CopyOf(const Path& file) { return file.string() + ".copy"; }

/// The fingerprint has the first line.
std::optional<std::string> ReadWhole(const Path& file) {
    const std::string bytes = Files::TryRead(file).value_or("");
    const size_t end = bytes.find('\n');
    if (end == bytes.npos) return {};
    std::string text = bytes.substr(end + 1);
    return Digest::Sha256(text) == bytes.substr(0, end) ? std::optional(std::move(text)) : std::nullopt;
}

}

KeptFile::Content KeptFile::Read(const Path& file) {
    const Path copy = CopyOf(file);
    const bool wasThere = Files::Exists(file) || Files::Exists(copy);
    const std::optional<std::string> text = ReadWhole(file), spare = ReadWhole(copy);
    if (!text && !spare) {
        Files::PutAside(file);
        Files::PutAside(copy);
        return {"", wasThere ? State::Damaged : State::Missing};
    }
    const Content content{text ? *text : *spare, text ? State::Whole : State::Restored};
    if (text != spare) try {
            Write(file, content.text);  // so that there are two again
        } catch (const FileError& error) {
            Log::Error(error.what());
        }
    return content;
}

void KeptFile::Write(const Path& file, std::string_view text) {
    const std::string bytes = Digest::Sha256(text) + "\n" + std::string(text);
    Files::WriteThrough(file, bytes);
    try {
        Files::WriteThrough(CopyOf(file), bytes);
    } catch (const FileError& error) {
        Log::Error(error.what());  // the earlier copy still stands
    }
}

}
