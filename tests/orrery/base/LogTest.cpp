#include "orrery/base/Files.h"
#include "tests/support/Engine.h"

#include <doctest/doctest.h>

#include <thread>

using namespace orrery;

TEST_CASE("a line from another thread reaches the hook with the next frame") {
    LogLines log;
    std::thread([] { Log::Info("from afar"); }).join();
    CHECK(log.text == "");
    Frames(1);
    CHECK(log.text == "from afar\n");
}

TEST_CASE("the log file folds a line that repeats") {
    const Path file = Folders::Home() / "logs/test.log";
    Log::OpenFile(file);
    for (int i = 0; i < 3; ++i) Log::Error("again");
    Log::Info("done");
    CHECK(Files::Read(file) == "error: again\nerror: the line above came 3 times\ninfo: done\n");
}
