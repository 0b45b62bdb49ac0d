#include "world/schema/TimeExtension.h"

namespace Ext {

// The count comes from outside, and may be anything.
DateTime TimeExtension::After(int64_t count, int64_t ticksEach) {
    const int64_t most = DateTime::MaxValue().Ticks() / ticksEach;
    if (count < -most || count > most) throw std::out_of_range("no date has the Unix time " + std::to_string(count));
    return UnixBaseTime().AddTicks(count * ticksEach);
}

}
