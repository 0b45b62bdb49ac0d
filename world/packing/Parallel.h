#pragma once

#include "world/packing/Sheet.h"

#include <functional>

namespace packing {

/// Does `work(0)` to `work(count - 1)` on all cores. What they throw comes back as problems, in their order.
Problems OnAllCores(size_t count, const std::function<void(size_t)>& work);

}
