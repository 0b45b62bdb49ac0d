/*
 * Runs requests against a small server inside the test, on a free local port, and steps frames
 * until each is done. The fixture is built anew for each case, and its server runs in a thread of
 * its own, so the handlers work beside the test. They share a latch, which keeps one answer
 * hanging until the test lets go.
 */
#include "orrery/web/WebRequest.h"

#include "orrery/base/files/Files.h"
#include "tests/support/Engine.h"

#include <doctest/doctest.h>
#include <httplib.h>

#include <latch>

using namespace orrery;

namespace {

/// A web server with the manners and the vices that requests meet.
struct Site {
    Site() {
        using httplib::Request, httplib::Response;
        server.Post("/echo",
                    [](const Request& in, Response& out) { out.body = in.get_header_value("X-Mark") + in.body; });
        server.Get("/large", [](const Request&, Response& out) { out.body.assign(3 << 20, 'x'); });
        server.Get("/busy", [](const Request&, Response& out) { out.status = 503, out.body = "later"; });
        server.Get("/moved", [](const Request& in, Response& out) { out.set_redirect(in.get_param_value("to")); });
        // Promises 8 bytes, sends 4 and hangs until the latch opens; returning false then breaks
        // the answer off.
        server.Get("/half", [this](const Request&, Response& out) {
            out.set_content_provider(8, "text/plain", [this](size_t, size_t, httplib::DataSink& sink) {
                sink.write("half", 4);
                release.wait();
                return false;
            });
        });
        server.set_keep_alive_max_count(1);  // an idle connection would delay the end of the test
        server.set_tcp_nodelay(true);
        address = "http://127.0.0.1:" + std::to_string(server.bind_to_any_port("127.0.0.1"));
        // The port is bound before the thread starts, so the address is known by then. The
        // constructor goes on to wait until the server runs.
        thread = std::jthread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();
    }
    ~Site() {
        // A latch of 1 may be counted down only once, and a case may have done so. It must be open
        // before the stop, or a waiting handler would keep the thread from ending.
        if (!release.try_wait()) release.count_down();
        server.stop();
    }

    std::latch release{1};
    httplib::Server server;
    std::string address;
    // Declared last, so it is destroyed first and joins while the server and the latch still
    // exist.
    std::jthread thread;
};

WebRequest Finished(WebRequest::Options options) {
    WebRequest request(std::move(options));
    // Even a request that is bound to fail is not done at once, but only after a frame.
    CHECK_FALSE(request.IsDone());
    while (!request.IsDone()) Frames(1);
    return request;
}

}

TEST_CASE_FIXTURE(Site, "a post carries its headers and bytes") {
    // Without the length the string would stop at the zero byte.
    const std::string bytes("a\0b", 3);
    const auto request = Finished(
        {.url = address + "/echo", .method = "POST", .headers = {{"X-Mark", "1\r\nX-Evil: 2"}}, .body = bytes});
    CHECK(request.IsSucceeded());
    // The line break is taken out of the header's value, so what follows it stays part of X-Mark.
    CHECK(request.Body() == "1X-Evil: 2" + bytes);
}

TEST_CASE_FIXTURE(Site, "this machine is reached without the proxy that others are reached by") {
    setenv("http_proxy", "http://127.0.0.1:1", true);
    CHECK(Finished({.url = address + "/moved?to=/large"}).IsSucceeded());
    unsetenv("http_proxy");
}

TEST_CASE_FIXTURE(Site, "each kind of failure is told apart, on the main thread and on that of downloads") {
    // The name really has %20 in it, so reading the file shows that its path is not decoded.
    const Path file = Folders::Home() / "a%20b.txt";
    Files::Write(file, "local");
    const struct {
        WebRequest::Options options;
        const char* wanted;
        // Rows that leave this out want 0: the 4 bytes that /half did send are not handed over
        // after a time-out.
        size_t bytes;
    } cases[] = {
        {{.url = address + "/moved?to=/large"}, "success", 3 << 20},
        {{.url = "FILE://" + file.string()}, "success", 5},
        {{.url = address + "/busy"}, "status", 5},
        {{.url = address + "/half", .timeout = 0.05}, "time-out"},
        {{.url = address + "/large", .sizeLimit = 1 << 20}, "network"},
        {{.url = address + "/moved?to=file:///etc/passwd"}, "network"},
        {{.url = "file://" + file.string() + ".none"}, "network"},
        {{.url = address.substr(7) + "/large"}, "network"},
        {{.url = "http://127.0.0.1:1/?token=secret"}, "network"},
    };
    for (const bool isDownload : {false, true})
        for (auto row : cases) {
            CAPTURE(row.options.url);
            row.options.isDownload = isDownload;
            const auto request = Finished(row.options);
            const std::string outcome = request.IsTimeout()        ? "time-out"
                                        : request.IsNetworkError() ? "network"
                                        : request.IsHttpError()    ? "status"
                                                                   : "success";
            CHECK(outcome == row.wanted);
            CHECK(request.Body().size() == row.bytes);
            CHECK(request.Error().empty() == request.IsSucceeded());
            // The last row carries this word in its address, which the error text must not repeat.
            CHECK(request.Error().find("secret") == std::string::npos);
        }
}

TEST_CASE_FIXTURE(Site, "a stepped clock stands still while a request is under way, until it ends or is dropped") {
    // An optional, so that the request can be destroyed while it is under way.
    std::optional<WebRequest> request(address + "/half");
    const double start = Time::Now();
    while (request->Progress() == 0) Frames(1);
    CHECK(request->Progress() == 0.5f);
    CHECK(Time::Now() == start);

    // doctest runs the whole case once for each branch, each time with a new Site and a closed
    // latch.
    SUBCASE("dropped") { request.reset(); }
    SUBCASE("cut off") {
        release.count_down();
        while (!request->IsDone()) Frames(1);
        CHECK(request->IsNetworkError());
    }
    Frames(2);
    CHECK(Time::Now() > start);
}
