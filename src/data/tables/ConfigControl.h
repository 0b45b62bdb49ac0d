#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Color.h"
#include "orrery/base/time/DateTime.h"
#include "world/schema/GameConfig.h"

namespace kestrava {

/// The server's tuning of the game: limits, timers and switches. Until its table is there, the packed one answers.
class ConfigControl {
public:
    using Period = std::pair<DateTime, DateTime>;

    static void Open();

    // They never throw: what is missing is logged, and the default is the answer.
    static int GetSafe(int defaultValue, GameConfig key);
    static int64_t GetSafe(int64_t defaultValue, GameConfig key);
    static int16_t GetSafe(int16_t defaultValue, GameConfig key);
    static float GetSafe(float defaultValue, GameConfig key);
    static double GetSafe(double defaultValue, GameConfig key);
    static bool GetSafe(bool defaultValue, GameConfig key);
    static Color32 GetSafe(Color32 defaultValue, GameConfig key);
    static std::string GetSafe(const std::string& defaultValue, GameConfig key);
    static std::string GetSafe(const char* defaultValue, GameConfig key);

    /// The default, and no warning, unless both keys have a text.
    static Period GetSafeEventAt(Period defaultValue, GameConfig startAtKey, GameConfig endAtKey);
};

}
