#pragma once

#include "foundation/Prelude.h"

#include <string_view>

namespace Ext {

/// The stamp of a build that nobody has stamped.
struct BuildInfo {
    static constexpr std::string_view Date = "UNKNOWN";
    static constexpr int Serial = 0;
    static constexpr std::string_view Hash = "deadbeef";
};

/// The version that the library was written for. The game's own is the setting "app.version".
struct AppConfig {
    static constexpr std::string_view Version = "1.2.2";
};

}
