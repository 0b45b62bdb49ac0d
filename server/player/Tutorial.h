#pragma once

namespace serving {

/// A deed: a newcomer has given the first cards back, and begins again.
struct StartedOver {};

}
