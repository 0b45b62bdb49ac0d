#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/time/DateTime.h"

#include <algorithm>
#include <optional>

namespace kestrava {

/// The return of `date` that is no more than `days` whole days away from `now`. In a year without a
/// 29 February the 28th stands in for it.
inline std::optional<DateTime> AnniversaryNear(DateTime date, DateTime now, int days) {
    for (const int year : {now.Year(), now.Year() - 1, now.Year() + 1}) {
        if (year < 2 || year > 9998) continue;
        const int dayOfMonth = std::min(date.Day(), DateTime::DaysInMonth(year, date.Month()));
        const DateTime day(year, date.Month(), dayOfMonth, date.Hour(), date.Minute(), date.Second());
        if (now >= day.AddDays(-days) && now < day.AddDays(days + 1).AddSeconds(-1)) return day;
    }
    return {};
}

}
