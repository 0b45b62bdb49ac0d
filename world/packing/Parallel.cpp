/*
 * Runs the work side by side; each failure goes into the slot of its own index, which keeps the
 * order, and empty slots are erased at the end.
 */
#include "world/packing/Parallel.h"

#include "orrery/base/SideBySide.h"

namespace packing {

Problems OnAllCores(size_t count, const std::function<void(size_t)>& work) {
    Problems problems(count);
    orrery::SideBySide(count, [&](size_t index) {
        try {
            work(index);
        } catch (const std::exception& error) {
            problems[index] = error.what();
        }
    });
    std::erase(problems, "");
    return problems;
}

}
