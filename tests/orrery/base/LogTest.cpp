#include "orrery/base/files/Files.h"
#include "orrery/base/time/DateTime.h"
#include "tests/support/Engine.h"

#include <doctest/doctest.h>

#include <sstream>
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

static constexpr size_t stamp = std::string_view("2026-03-01 18:30:05.250Z ").size();

TEST_CASE("a log file that has grown long is put aside for a new one, and the one before is deleted") {
    const Path file = Folders::Home() / "logs/long.log";
    Log::OpenFile(file);
    for (int number = 0; number < 20; ++number) Log::Info(std::to_string(number) + std::string(1 << 20, 'x'));
    CHECK(Files::Size(file) + Files::Size(file.string() + ".old") < 20 << 20);
    CHECK(Files::Read(file).substr(stamp, 8) == "info: 16");
    CHECK(Files::List(file.parent_path(), "long*").size() == 2);
}

TEST_CASE("the log file tells when, and folds a line that repeats") {
    const Path file = Folders::Home() / "logs/test.log";
    const DateTime start = DateTime::UtcNow();
    Log::OpenFile(file);
    for (int i = 0; i < 3; ++i) Log::Error("again");
    Log::Info("done");

    std::istringstream lines(Files::Read(file));
    for (const char* text : {"error: again", "error: the line above came 3 times", "info: done"}) {
        std::string line;
        std::getline(lines, line);
        CHECK(line.substr(stamp) == text);
        const DateTime time = DateTime::ParseExact(line.substr(0, stamp - 2), "yyyy-MM-dd HH:mm:ss.fff");
        CHECK((time > start.AddMilliseconds(-1) && time <= DateTime::UtcNow()));
    }
}
