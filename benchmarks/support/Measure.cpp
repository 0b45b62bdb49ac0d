/*
 * Runs a piece of work several times, takes the processor time, wall time and allocations of each
 * run, and prints figures as lines of a table. The replaced global new feeds the counter that
 * Measure reads around each run. A Laboratory has to exist before the game starts, because it sets
 * the home folder and the SDL drivers through the environment.
 */
#include "benchmarks/support/Measure.h"

#include <cstdio>
#include <cstdlib>
#include <ctime>

namespace {

// One for each thread, so Measure counts only what its own thread allocates.
thread_local size_t allocations = 0;

double Milliseconds(clockid_t clock) {
    timespec now{};
    clock_gettime(clock, &now);
    return double(now.tv_sec) * 1e3 + double(now.tv_nsec) / 1e6;
}

// Sorts the caller's values in place. Of an even number it takes the upper middle, the eleventh of
// 20; with no values, at() throws, so Measure needs at least one run.
double Median(std::vector<double>& values) {
    std::ranges::sort(values);
    return values.at(values.size() / 2);
}

}

// The other forms of new and delete end up in these.
[[gnu::noinline]] void* operator new(size_t size) {
    ++allocations;
    // malloc may answer null for zero bytes, which would look like exhausted memory here.
    if (void* memory = std::malloc(std::max<size_t>(size, 1))) return memory;
    throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, size_t) noexcept { std::free(memory); }

#ifdef __SANITIZE_ADDRESS__
extern "C" const char* __asan_default_options() { return "alloc_dealloc_mismatch=0:detect_leaks=0"; }
#endif

double ThreadMilliseconds() { return Milliseconds(CLOCK_THREAD_CPUTIME_ID); }

Cost Measure(int runs, const orrery::Delegate<void()>& work, const orrery::Delegate<void()>& between) {
    std::vector<double> own, wall;
    size_t allocated = 0;
    for (int run = 0; run < runs; ++run) {
        const size_t allocatedBefore = allocations;
        const double wallStart = Milliseconds(CLOCK_MONOTONIC), start = ThreadMilliseconds();
        work();
        const double end = ThreadMilliseconds(), wallEnd = Milliseconds(CLOCK_MONOTONIC);
        // Added up before the push_backs, whose own allocations would otherwise fall into the
        // count.
        allocated += allocations - allocatedBefore;
        own.push_back(end - start);
        wall.push_back(wallEnd - wallStart);
        between();
    }
    const double median = Median(own);
    // Median has sorted the times, so the last one is the longest.
    return {median, own.back(), Median(wall), double(allocated) / runs};
}

void Report(std::string_view what, double figure, std::string_view unit, std::string_view aim) {
    const std::string remark = aim.empty() ? "" : "(aim: " + std::string(aim) + ")";
    std::printf("%-64s %10.3f %-6s %s\n", std::string(what).c_str(), figure, std::string(unit).c_str(), remark.c_str());
}

Laboratory::Laboratory() : home_(std::filesystem::temp_directory_path() / "kestrava-benchmark-XXXXXX") {
    // mkdtemp writes the name it has chosen over the X's in home_, the same string that the
    // destructor removes.
    if (!mkdtemp(home_.data())) throw std::runtime_error("could not make the folder " + home_);
    setenv("KESTRAVA_HOME", home_.c_str(), true);
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_AUDIODRIVER", "dummy", true);
}

Laboratory::~Laboratory() { std::filesystem::remove_all(home_); }
