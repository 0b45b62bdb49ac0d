/*
 * Converts between Unix counts and dates counted in ticks of 100 ns. On the way to a date, After
 * scales the count to ticks, adds the epoch and clamps; on the way back, the epoch is subtracted
 * and the ticks are divided down. It holds no state, so calls need no order.
 */
#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/time/DateTime.h"

namespace Ext {

/// Between the server's Unix times and the game's dates, which all read as the clock at UTC+9 shows them.
/// Divisions cut toward zero. A time beyond the calendar becomes its first or last moment: "none" or "never".
class TimeExtension {
public:
    static DateTime UnixBaseTime() { return DateTime(epoch); }

    // The unit is passed as its ticks, here 10,000,000, so a count of 1 gives 09:00:01.
    static DateTime SecToDateTime(int64_t seconds) { return After(seconds, SecToDateTimeTick(1)); }
    static DateTime MsToDateTime(int64_t milliseconds) { return After(milliseconds, MsToDateTimeTick(1)); }
    static DateTime UsToDateTime(int64_t microseconds) { return After(microseconds, UsToDateTimeTick(1)); }
    // Dates before the epoch give negative counts: 1.5 seconds before it gives -1.
    static int64_t DateTimeToUnixTimeSec(DateTime time) { return DateTimeTickToSec(time.Ticks() - epoch); }
    static int64_t DateTimeToUnixTimeMs(DateTime time) { return DateTimeTickToMs(time.Ticks() - epoch); }
    static int64_t DateTimeToUnixTimeUs(DateTime time) { return DateTimeTickToUs(time.Ticks() - epoch); }

    static constexpr int64_t DateTimeTickToSec(int64_t ticks) { return ticks / 10'000'000; }
    static constexpr int64_t DateTimeTickToMs(int64_t ticks) { return ticks / 10'000; }
    static constexpr int64_t DateTimeTickToUs(int64_t ticks) { return ticks / 10; }
    // Unlike After, the multiplying helpers do not clamp, so the caller must keep the product
    // inside int64_t.
    static constexpr int64_t SecToDateTimeTick(int64_t seconds) { return seconds * 10'000'000; }
    static constexpr int64_t MsToDateTimeTick(int64_t milliseconds) { return milliseconds * 10'000; }
    static constexpr int64_t UsToDateTimeTick(int64_t microseconds) { return microseconds * 10; }
    static constexpr int64_t SecToMs(int64_t seconds) { return seconds * 1000; }
    static constexpr int64_t SecToUs(int64_t seconds) { return seconds * 1'000'000; }
    static constexpr int64_t MsToUs(int64_t milliseconds) { return milliseconds * 1000; }
    static constexpr int64_t MsToSec(int64_t milliseconds) { return milliseconds / 1000; }
    static constexpr int64_t UsToMs(int64_t microseconds) { return microseconds / 1000; }
    static constexpr int64_t UsToSec(int64_t microseconds) { return microseconds / 1'000'000; }

private:
    // The days run from 0001-01-01; both directions use this value, so the nine hours cancel in a
    // round trip.
    static constexpr int64_t epoch = 719'162 * TimeSpan::TicksPerDay + 9 * TimeSpan::TicksPerHour;  // 1970-01-01 09:00

    // Limits the count before multiplying, so the product cannot overflow, then limits the sum.
    static DateTime After(int64_t count, int64_t ticksEach);
};

}
