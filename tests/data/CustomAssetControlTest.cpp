/*
 * Checks that a downloaded text is stored beside its version, and what is reported when fetching
 * or storing fails. CheckVersion, Update and Write answer through a callback; Await starts them,
 * drives the loader until the answer is there and returns it. The files keep their names within a
 * test, so a step builds on what the last one left on the disk.
 */
#include "data/CustomAssetControl.h"

#include "tests/data/Downloads.h"

using namespace kestrava;
using Control = CustomAssetControl;

namespace {

struct Texts : Downloads {
    // Result comes first so that callers can name it: it cannot be deduced from a lambda.
    template <class Result>
    std::pair<Result, std::string> Await(const std::function<void(Control::Callback<Result>)>& start) {
        std::optional<std::pair<Result, std::string>> answer;
        start([&](Result result, const std::string& text) { answer = {result, text}; });
        RunUntil([&] { return answer.has_value(); });
        return *answer;
    }
    Control::CHECK_VERSION_RESULT Check(const char* remote) {
        const std::string url = Serve("version", {.body = remote});
        return Await<Control::CHECK_VERSION_RESULT>([&](auto callback) {
            Control::CheckVersion({}, url, File("version"), File("data"), callback);
        }).first;
    }
    std::string Update(std::optional<std::string> version) {
        return Await<Control::UPDATE_RESULT>([&](auto callback) {
            Control::Update({}, Url("version"), File("version"), Url("data"), File("data"), version, callback);
        }).second;
    }
};

}

TEST_CASE_FIXTURE(Texts, "a text is kept with its version, and is current only while both are there") {
    using enum Control::CHECK_VERSION_RESULT;
    // Served twice: for the update that is given its version, and for the one that must first ask
    // for it.
    Serve("data", {.body = "ranking", .times = 2});
    CHECK(Update("6") == "ranking");
    CHECK(Fetches("version") == 0);
    Serve("version", {.body = "7"});
    CHECK(Update({}) == "ranking");
    CHECK(Check("7") == Saved);
    // Versions are compared as they are, so a mere line end makes a new one.
    CHECK(Check("7\n") == New);
    // The version file still says 7, but without its data it does not count.
    Files::Delete(File("data"));
    CHECK(Check("7") == New);
}

TEST_CASE_FIXTURE(Texts, "a text that cannot be fetched or stored says why; a cancelled one says nothing") {
    CHECK(Update("1").starts_with("URL:" + Url("data") + ", ERROR:"));
    // With a plain file in its place the folder cannot be made, so the write has to fail.
    Files::Write(folder, "a file where the folder should be");
    const auto [result, message] =
        Await<Control::WRITE_RESULT>([&](auto callback) { Control::Write({}, File("data"), "ranking", callback); });
    CHECK(result == Control::WRITE_RESULT::Except);
    CHECK(message.starts_with("CREATE_DIRECTORY_FAILED:FILE:"));

    // Cancelled from the start, so not even a request may go out.
    const auto canceled = New<CancellableSignal>([] { return true; });
    Control::Download(canceled, Url("never"), [](auto, const std::string&) { FAIL("it was cancelled"); });
    Settle();
    CHECK(Fetches("never") == 0);
}
