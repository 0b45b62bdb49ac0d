#pragma once

#include "world/schema/Enumerations.h"

#include <array>
#include <string_view>

namespace kestrava {

inline constexpr std::array allDifficulties{Difficult::EASY, Difficult::NORMAL, Difficult::HARD};

/// For logs and keys; empty for what is no difficulty.
constexpr std::string_view NameOf(Difficult difficult) {
    constexpr std::array<std::string_view, 3> names{"EASY", "NORMAL", "HARD"};
    return size_t(difficult) < names.size() ? names[size_t(difficult)] : "";
}

}
