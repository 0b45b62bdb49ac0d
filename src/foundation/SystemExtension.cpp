#include "foundation/SystemExtension.h"

#include "orrery/base/Math.h"
#include "orrery/base/Random.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"

#include <mutex>

namespace Ext {

namespace {

PerProcess<std::mutex> mutex;
PerProcess<Random> guarded;

int Range(Random& random, int min, int max) {
    if (max < min) throw std::out_of_range(Format("no number lies between {0} and {1}", min, max));
    return random.Range(min, max);
}

}

void SystemExtension::RandomSeed(int seed) { Random::Shared() = Random(uint64_t(seed)); }
int SystemExtension::RandomRange(int min, int max) { return Range(Random::Shared(), min, max); }
double SystemExtension::RandomValue() { return Random::Shared().Value(); }

void SystemExtension::RandomSeedSafe(int seed) {
    const std::lock_guard lock(mutex);
    guarded = Random(uint64_t(seed));
}

int SystemExtension::RandomRangeSafe(int min, int max) {
    const std::lock_guard lock(mutex);
    return Range(guarded, min, max);
}

double SystemExtension::RandomValueSafe() {
    const std::lock_guard lock(mutex);
    return guarded.Value();
}

float MathHelper::CalculateATS(float startTime, float manualTime, float target, float previous) {
    const float duration = manualTime * target;
    return duration > 0 ? Lerp(previous, target, (float(Time::Now()) - startTime) / duration) : target;
}

}
