#pragma once

#include <cstddef>
#include <functional>
#include <thread>

namespace orrery {

/// Calls `work` with 0 up to `count` - 1 on several threads, this one among them, and returns when all is done.
/// What one of the calls throws comes out here. Calls that wait for the disk can do with more hands than there are
/// processors.
void SideBySide(size_t count, const std::function<void(size_t)>& work,
                size_t hands = std::thread::hardware_concurrency());

}
