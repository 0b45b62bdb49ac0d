#pragma once

#include "orrery/base/time/DateTime.h"

#include <string_view>

namespace packing {

/// Times as the world writes them, so that it is alive on any day: `now`, `today`, `week` (Monday), `month` or `year`,
/// then steps of s, m, h, d, M or y. "month+1M-1s" is the last second of this month. Days begin by UTC+9.
class Periods {
public:
    /// Both in Unix milliseconds; nothing for a text that is no such time.
    static std::optional<int64_t> Moment(std::string_view text, int64_t now);

    static int64_t Today(int64_t now) { return *Moment("today", now); }
    static orrery::DateTime WallClock(int64_t time);
};

}
