#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/files/Folders.h"

namespace Ext {

/// The app's folders, without a slash at their ends.
class OrreryPath {
public:
    // Not Folders::Data(): its name is among those that ChangeFolderName knows.
    static std::string DocumentPath() { return Folders::Home() / "documents"; }
    static std::string TempPath() { return Folders::Cache(); }
    static std::string BuiltInPath() { return Folders::Assets(); }
    static std::string PublicDownloadsPath() { return Folders::Downloads(); }
};

}
