#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/time/DateTime.h"

#include <sstream>

namespace Ext {

/// The mark for "no date", and the game's chance. The "Safe" generator is one for all threads.
class SystemExtension {
public:
    static constexpr DateTime DateNone{};

    static void RandomSeed(int seed);
    static int RandomRange(int min, int max);  // below `max`, or `min` when they are equal; less throws
    static double RandomValue();               // from 0 to below 1
    static void RandomSeedSafe(int seed);
    static int RandomRangeSafe(int min, int max);
    static double RandomValueSafe();

    static std::istringstream ToStream(std::string bytes) { return std::istringstream(std::move(bytes)); }
    static void ForEachAction(const auto& sequence, auto action) {
        for (const auto& element : sequence) action(element);
    }
};

/// Curves that more than one screen needs.
class MathHelper {
public:
    /// Eases a progress bar from `previous` to `target`, which it reaches after `manualTime * target` seconds.
    static float CalculateATS(float startTime, float manualTime, float target, float previous);
};

}
