#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/DateTime.h"

#include <optional>

namespace kestrava {

/// The return of `date` that is no more than `days` whole days away from `now`. A 29 February returns in leap years.
inline std::optional<DateTime> AnniversaryNear(DateTime date, DateTime now, int days) {
    for (const int year : {now.Year(), now.Year() - 1, now.Year() + 1}) {
        if (year < 2 || year > 9998 || date.Day() > DateTime::DaysInMonth(year, date.Month())) continue;
        const DateTime day(year, date.Month(), date.Day(), date.Hour(), date.Minute(), date.Second());
        if (now >= day.AddDays(-days) && now < day.AddDays(days + 1).AddSeconds(-1)) return day;
    }
    return {};
}

}
