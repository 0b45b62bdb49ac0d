/*
 * Work is given to Background and SideBySide, and a shared counter or latch shows whether all of
 * it ran. This covers a system that refuses threads, work that throws, and calls that can't end
 * without each other.
 */
#include "orrery/base/Background.h"

#include "orrery/base/SideBySide.h"
#include "tests/support/Engine.h"

#include <doctest/doctest.h>

#include <atomic>
#include <latch>
#include <pthread.h>

using namespace orrery;

namespace {

/// The system refuses each new thread, since none could have a stack as large as this.
struct NoMoreThreads {
    NoMoreThreads() {
        // The defaults belong to the whole process, so they are kept here and put back by the
        // destructor.
        pthread_getattr_default_np(&before);
        pthread_attr_t huge = before;
        pthread_attr_setstacksize(&huge, size_t(1) << 47);
        pthread_setattr_default_np(&huge);
    }
    ~NoMoreThreads() { pthread_setattr_default_np(&before); }

    pthread_attr_t before{};
};

}

TEST_CASE("all work is done, also after some that throws, and where the system has no more threads") {
    std::atomic<int> done = 0;
    const auto work = [&done] {
        for (int i = 0; i < 50; ++i) Background::Do([&done] { ++done; });
        SideBySide(50, [&done](size_t) { ++done; });
        // Without this wait the counter could be read while work is still under way. Taking the
        // count also resets it, so each round has its own 50 + 50.
        Background::Finish();
        return done.exchange(0);
    };
    {
        const NoMoreThreads none;
        CHECK(work() == 100);
    }
    LogLines log;
    Background::Do([] { throw std::runtime_error("no disk"); });
    CHECK(work() == 100);
    Log::Deliver();
    CHECK(log.text == "work in the background: no disk\n");
}

TEST_CASE("calls that wait for each other all run at once, however few processors there are") {
    const unsigned calls = std::thread::hardware_concurrency() + 1;
    // If even one call had to wait for another to end, none would get past the latch: a failure
    // shows as a test that hangs.
    std::latch all(calls);
    SideBySide(calls, [&all](size_t) { all.arrive_and_wait(); }, calls);
    CHECK(all.try_wait());
}
