#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// What analytics would be told. No such service is connected on the desktop, so nothing leaves the machine.
class TrackingControl {
public:
    enum class Token { LOGIN_SNS = 4 };

    static void Open(const std::string& /*versionString*/) {}
    static void Close() {}
    static void StartSession() {}
    static void EndSession() {}
    static void SetTargetingData(std::string_view /*name*/, int /*value*/) {}
    static void SetCustomCohort(int /*index*/, std::string_view /*value*/) {}
    static void TrackEvent(Token) {}
    static void TrackEvent(std::string_view /*category*/, std::string_view /*name*/,
                           std::initializer_list<std::string_view> /*parameters*/ = {},
                           std::initializer_list<std::pair<std::string_view, int>> /*values*/ = {}) {}
};

}
