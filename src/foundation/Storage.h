#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/files/Folders.h"

#include <functional>
#include <vector>

namespace Ext::IO {

/// Not used by this game. Whole files, for callers that want a result code instead of an exception. With `sync` the
/// callback has run when the call returns; without, both run in the background. Texts are UTF-8; so are their files,
/// unless an encoding is named or a file begins with the byte-order mark of another.
class Storage {
public:
    static constexpr int OK = 0;
    static constexpr int ERROR_UNKNOWN = -1;

    /// By the system's name for it: "ISO-8859-1", "SHIFT_JIS"; "UTF-16" and "UTF-32" write their byte-order mark.
    /// A character that it lacks, or bytes that are not of it, are a failure.
    struct Encoding {
        explicit Encoding(std::string name) : name(std::move(name)) {}
        std::string name;
    };

    using Done = std::function<void(int result)>;
    template <class Data>
    using Read = std::function<void(int result, Data data)>;

    static inline PerProcess<std::function<void(const std::string&)>> Logger;  // hears why something failed

    static bool Exists(const Path& file);

    // Missing folders are made.
    static void WriteAllBytes(const Path& file, std::string bytes, Done callback = {}, bool sync = true);
    static void WriteAllText(const Path& file, std::string text, Done callback = {}, bool sync = true);
    static void WriteAllLines(const Path& file, const std::vector<std::string>& lines, Done callback = {},
                              bool sync = true);
    static void WriteAllText(const Path& file, std::string text, const Encoding& encoding, Done callback = {},
                             bool sync = true);
    static void WriteAllLines(const Path& file, const std::vector<std::string>& lines, const Encoding& encoding,
                              Done callback = {}, bool sync = true);

    static void ReadAllBytes(const Path& file, Read<std::string> callback, bool sync = true);
    static void ReadAllText(const Path& file, Read<std::string> callback, bool sync = true);
    static void ReadAllLines(const Path& file, Read<std::vector<std::string>> callback, bool sync = true);
    static void ReadAllText(const Path& file, const Encoding& encoding, Read<std::string> callback, bool sync = true);
    static void ReadAllLines(const Path& file, const Encoding& encoding, Read<std::vector<std::string>> callback,
                             bool sync = true);

    // These fail when the target exists.
    static void Copy(const Path& file, const Path& target, Done callback = {}, bool sync = true);
    static void Move(const Path& file, const Path& target, Done callback = {}, bool sync = true);
    /// What becomes of a target that exists.
    enum class Overwrite { No, Yes };
    static void Copy(const Path& file, const Path& target, Overwrite overwrite, Done callback = {}, bool sync = true);
    /// A missing file is no failure; a missing folder is.
    static void Delete(const Path& file, Done callback = {}, bool sync = true);
};

}

namespace Ext {

/// Text files with a byte-order mark. Failures throw.
class FileControl {
public:
    static void WriteAllText(const Path& file, std::string_view text);
    static std::string ReadAllText(const Path& file);
};

}
