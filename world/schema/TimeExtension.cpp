#include "world/schema/TimeExtension.h"

namespace Ext {

// The count comes from outside, and may be anything.
DateTime TimeExtension::After(int64_t count, int64_t ticksEach) {
    const int64_t last = DateTime::MaxValue().Ticks(), most = last / ticksEach;
    return DateTime(std::clamp<int64_t>(epoch + std::clamp(count, -most, most) * ticksEach, 0, last));
}

}
