#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Delegate.h"

#include <string_view>

namespace Ext {

/// Not used by this game. The stamp of a build that nobody has stamped.
struct BuildInfo {
    static constexpr std::string_view Date = "UNKNOWN";
    static constexpr int Serial = 0;
    static constexpr std::string_view Hash = "deadbeef";
};

/// The commands of the tool that developers keep their files with. The game never runs one: it reports each as done.
struct TortoiseSVNHelper {
    static constexpr std::array commands{"commit", "update", "log"};
    static void SVNCommand(int, const std::string&, const orrery::Delegate<void(bool)>& onFinished) {
        onFinished(true);
    }
};

/// The version that the library was written for. The game's own is the setting "app.version".
struct AppConfig {
    static constexpr std::string_view Version = "1.2.2";
};

}
