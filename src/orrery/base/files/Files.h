#pragma once

#include "orrery/base/files/Folders.h"
#include "orrery/base/time/DateTime.h"

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace orrery {

/// Says what was to be done, with which path, and the system's reason.
struct FileError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// Whole files and folders. Contents are bytes in a string; whatever fails throws FileError.
class Files {
public:
    enum class Access { Everyone, OwnerOnly };
    enum class Depth { Folder, Tree };

    static bool Exists(const Path& file);  // false for a folder
    static bool FolderExists(const Path& folder);
    static uint64_t Size(const Path& file);
    static std::optional<uint64_t> TrySize(const Path& file);
    static DateTime WriteTime(const Path& file);  // local time
    static void SetWriteTime(const Path& file, DateTime local);

    static std::string Read(const Path& file);
    static std::string ReadText(const Path& file);  // without a byte-order mark
    static std::optional<std::string> TryRead(const Path& file);

    /// Writes beside the file and renames, so that nobody ever finds half of it. Missing folders are made.
    static void Write(const Path& file, std::string_view bytes, Access access = Access::Everyone);
    /// The same for its owner only, and on disk when it returns, so that no failure of the power undoes it.
    static void WriteThrough(const Path& file, std::string_view bytes);
    static void Append(const Path& file, std::string_view bytes);

    static void Copy(const Path& file, const Path& target);          // fails when the target exists
    static void Move(const Path& fileOrFolder, const Path& target);  // fails when the target exists
    /// Names a damaged file ".damaged", and never over an earlier one, which may be all that is left of another.
    static void PutAside(const Path& file);
    static void Delete(const Path& file);          // a missing file is no failure
    static void CreateFolder(const Path& folder);  // with those above it
    static void DeleteFolder(const Path& folder);  // with its contents; fails when missing
    /// Whether there is too little room behind it for even a small file.
    static bool IsDiskFull(const Path& folder);
    static void Trim(const Path& folder, uint64_t mostBytes);  // deletes its oldest files until the rest fit

    /// The files whose names match, sorted; none for a missing folder. "*.*" also matches names without a dot.
    static std::vector<Path> List(const Path& folder, std::string_view pattern = "*", Depth depth = Depth::Folder);
    static std::vector<Path> ListFolders(const Path& folder);
};

}
