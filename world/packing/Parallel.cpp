#include "world/packing/Parallel.h"

#include <atomic>
#include <thread>

namespace packing {

Problems OnAllCores(size_t count, const std::function<void(size_t)>& work) {
    Problems problems(count);
    std::atomic<size_t> next = 0;
    const auto takeWork = [&] {
        for (size_t i = next++; i < count; i = next++) {
            try {
                work(i);
            } catch (const std::exception& error) {
                problems[i] = error.what();
            }
        }
    };
    std::vector<std::jthread> helpers;
    for (size_t i = 1; i < std::min<size_t>(count, std::thread::hardware_concurrency()); ++i)
        helpers.emplace_back(takeWork);
    takeWork();
    helpers.clear();
    std::erase(problems, "");
    return problems;
}

}
