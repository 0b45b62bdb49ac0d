#include "orrery/base/SideBySide.h"

#include <atomic>
#include <future>
#include <vector>

namespace orrery {

void SideBySide(size_t count, const std::function<void(size_t)>& work, size_t hands) {
    std::atomic<size_t> next = 0;
    const auto help = [&] {
        for (size_t index = next++; index < count; index = next++) work(index);
    };
    std::vector<std::future<void>> helpers;  // each waits for its thread when it goes
    try {
        for (size_t hand = 1; hand < std::min(count, hands); ++hand)
            helpers.push_back(std::async(std::launch::async, help));
    } catch (const std::system_error&) {  // the system has no more threads: fewer hands must do
    }
    help();
    for (std::future<void>& helper : helpers) helper.get();
}

}
