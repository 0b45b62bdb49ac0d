#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/text/Format.h"

namespace Ext {

/// The log, with the game's tag before each line. With values, the text is a format: `LogError("no card {0}", code)`.
class DebugX {
public:
    static constexpr std::string_view kTAG = "TOLVAN";

    static void Log(std::string_view text, const auto&... values) { Write(Level::Info, text, values...); }
    static void LogWarning(std::string_view text, const auto&... values) { Write(Level::Warning, text, values...); }
    static void LogError(std::string_view text, const auto&... values) { Write(Level::Error, text, values...); }
    static void LogColor(std::string_view text, std::string_view color) { Log("<color={0}>{1}</color>", color, text); }

    /// One line for each element: `describe(index, element)`.
    static void Logs(const auto& list, auto describe) {
        for (int index = 0; const auto& element : list) Log(describe(index++, element));
    }

private:
    using Level = orrery::Log::Level;

    static void Write(Level level, std::string_view text) { orrery::Log::Write(level, Format("{0}: {1}", kTAG, text)); }
    static void Write(Level level, std::string_view format, const auto& first, const auto&... more) {
        Write(level, Format(format, first, more...));
    }
};

}
