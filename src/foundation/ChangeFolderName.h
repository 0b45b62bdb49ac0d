#pragma once

#include "foundation/OrreryPath.h"

namespace Ext {

/// The folders of the download cache have opaque names, those of the packed files readable ones: "kv/data" is
/// "asiudgasg/sdisgkdc". Older versions kept the cache under the readable names too.
class ChangeFolderName {
public:
    /// Whether the readable root lies in this folder; with `forced`, either root.
    static bool CheckRootFolderName(const Path& folder, bool forced);
    /// Renames the folders below this one that have a known name. It follows no link, and skips what can't be moved.
    static void RecursiveChangeFolderName(const Path& folder, bool isChangeChaos);
    /// A relative path under the other naming, each piece after a slash: "/kv/data/music.bin".
    static std::string Conversion(std::string_view path, bool originToChaos);
};

namespace OrreryExtension {

/// Where the packed copy of a cached file would be. Empty for a path outside the app's folders.
std::string ToBuiltInPath(std::string_view filePath);
std::string ToBuiltInUrl(std::string_view filePath);

}

}
