#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/files/Folders.h"

namespace Ext {

/// The app's folders, without a slash at their ends.
class OrreryPath {
public:
    // Not "data": that is among the names that ChangeFolderName knows.
    static std::string DocumentPath() { return Folders::Realm() / "documents"; }
    static std::string TempPath() { return Folders::Realm() / "cache"; }
    static std::string BuiltInPath() { return Folders::Assets(); }
    static std::string PublicDownloadsPath() { return Folders::Downloads(); }
};

}
