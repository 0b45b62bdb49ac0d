#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

/// What is left of a league's week: "02:05:41:09", with the days first; only zeros once it is over.
inline std::string LeagueCountdown(TimeSpan left) {
    left = std::max(left, TimeSpan());
    return Format("{0:D2}:{1:D2}:{2:D2}:{3:D2}", left.Days(), left.Hours(), left.Minutes(), left.Seconds());
}

}
