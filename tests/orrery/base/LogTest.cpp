#include "orrery/base/files/Files.h"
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

[[gnu::noinline]] static int ReadBeyondTheEnd() { return std::vector<int>().at(1); }

TEST_CASE("a line knows where it comes from, and that of an exception where it was thrown") {
    std::string origin;
    Log::hook = [&](Log::Level, const std::string&) { origin = Log::origin.ToString(); };
    try {
        ReadBeyondTheEnd();
    } catch (...) {
        Log::Caught("a test");
    }
    CHECK(origin.find("ReadBeyondTheEnd()") != origin.npos);
    Log::Warning("careful");
    CHECK(origin.find("ReadBeyondTheEnd()") == origin.npos);
    CHECK(origin.find("orrery::Log::Write(") != origin.npos);
    Log::hook = nullptr;
}

TEST_CASE("a log file that has grown long is put aside for a new one, and the one before is deleted") {
    const Path file = Folders::Home() / "logs/long.log";
    Log::OpenFile(file);
    for (int number = 0; number < 20; ++number) Log::Info(std::to_string(number) + std::string(1 << 20, 'x'));
    CHECK(Files::Size(file) + Files::Size(file.string() + ".old") < 20 << 20);
    CHECK(Files::Read(file).starts_with("info: 16"));
    CHECK(Files::List(file.parent_path(), "long*").size() == 2);
}

TEST_CASE("the log file folds a line that repeats") {
    const Path file = Folders::Home() / "logs/test.log";
    Log::OpenFile(file);
    for (int i = 0; i < 3; ++i) Log::Error("again");
    Log::Info("done");
    CHECK(Files::Read(file) == "error: again\nerror: the line above came 3 times\ninfo: done\n");
}
