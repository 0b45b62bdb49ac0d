/*
 * Talks to the HTTP server through bare sockets, so that requests can come broken, in pieces or
 * unfinished. Echo runs the server and answers with what it understood of a request; Visitor sends
 * exactly the given bytes and reads until the server closes the connection. The later cases fill
 * up the connections, the descriptors or the time allowed, and check who is dropped and who is
 * still served.
 */
#include "server/web/Http.h"

#include <doctest/doctest.h>

#include <latch>
#include <netinet/in.h>
#include <sys/resource.h>
#include <sys/socket.h>
#include <unistd.h>

using serving::HttpRequest, serving::HttpResponse, serving::HttpServer;

namespace {

// Longer than any case takes, so a connection that closes was not given up for being slow.
constexpr std::chrono::hours endless{1};

/// Tells what it has understood, once it has had its time to think.
struct Echo : HttpServer {
    // Port 0 lets the system choose a free one. Bind runs among the initialisers and so before
    // Listen.
    explicit Echo(std::chrono::milliseconds patience = endless, std::function<void()> think = [] {})
        : HttpServer(patience), port(Bind(0).value()) {
        // May run for many requests at once, so whatever think touches must bear that.
        Listen([think = std::move(think)](const HttpRequest& request) {
            think();
            return HttpResponse{.body = request.method + " " + request.path + "?" + request.Query("q") + "|" +
                                        request.Header("x-mark") + "|" + request.body};
        });
    }

    const int port;
};

/// A client that says just what it is told to.
class Visitor {
public:
    explicit Visitor(const Echo& server) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_port = htons(uint16_t(server.port));
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        // Succeeds once the system has queued the connection, which can be before the server has
        // accepted it.
        REQUIRE(connect(socket_, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0);
    }
    // A copy would close the same descriptor twice, hence emplace_back wherever visitors are kept
    // in a list.
    Visitor(const Visitor&) = delete;
    ~Visitor() { close(socket_); }

    /// Whether the server has let it finish.
    bool Say(std::string_view text) const {
        // Without MSG_NOSIGNAL, writing to a connection that the server has closed would end the
        // whole test run with SIGPIPE.
        return send(socket_, text.data(), text.size(), MSG_NOSIGNAL) == ssize_t(text.size());
    }
    // Reads byte by byte and so takes nothing beyond the limit. Without a limit it returns only
    // when the server closes or the connection fails.
    std::string Hear(size_t most = std::string::npos) const {
        std::string heard;
        for (char letter; heard.size() < most && recv(socket_, &letter, 1, 0) == 1;) heard += letter;
        return heard;
    }
    // Looks without waiting or taking anything: EAGAIN means still open and silent, 0 means
    // closed. Waiting bytes count as left too, so it suits only visitors who expect no answer.
    bool HasBeenLeft() const {
        char byte = 0;
        return recv(socket_, &byte, 1, MSG_DONTWAIT | MSG_PEEK) >= 0 || errno != EAGAIN;
    }

private:
    const int socket_ = socket(AF_INET, SOCK_STREAM, 0);
};

}

TEST_CASE("a request is understood in however many pieces it comes, and what is no proper one is refused") {
    const std::string largest(64 << 10, 'x'), post = "POST / HTTP/1.1\r\nContent-Length: ";
    // An answer of three characters is the status of a refusal, any other is the echoed text. In
    // the first case %20 becomes a space and %2e%2e two dots, the first q wins with 1%262 read as
    // 1&2, and the header is found whatever its case, without the blanks around its value.
    const struct {
        std::string request, answer;
    } cases[] = {
        {"GET /a%20b/%2e%2e?q=1%262&r&q=3 HTTP/1.1\r\nHost: here\r\nX-MARK:\t yes \r\n\r\n", "GET /a b/..?1&2|yes|"},
        {"GET /%zz%?=&&q HTTP/1.0\r\n\r\n", "GET /%zz%?||"},
        {"POST /? HTTP/1.1\r\ncontent-length: 3\r\nRange: bytes=0-,0-,0-\r\n\r\n\r\n!and more", "POST /?||\r\n!"},
        {post + "65536\r\n\r\n" + largest, "POST /?||" + largest},
        {post + "8388608\r\n\r\n" + std::string(8 << 20, 'x'), "413"},  // heard only when all has been said
        {post + "65537\r\n\r\n", "413"},
        {post + "99999999999999999999999\r\n\r\n", "413"},
        {post + "-1\r\n\r\n", "400"},
        {post + "\r\n\r\n", "400"},
        {post + "1\r\nContent-Length: 2\r\n\r\n{}", "400"},
        {"POST / HTTP/1.1\r\n\r\n{}", "411"},
        {post + "2\r\nTransfer-Encoding: chunked\r\n\r\n2\r\n{}\r\n0\r\n\r\n", "411"},
        {post + "2\r\nContent-Encoding: gzip\r\n\r\n{}", "415"},
        {"GET / HTTP/1.1\r\nX-Mark: " + largest, "431"},
        {"DELETE / HTTP/1.1\r\n\r\n", "501"},
        {"GET / HTTP/2.0\r\n\r\n", "400"},
        {"GET http://elsewhere/ HTTP/1.1\r\n\r\n", "400"},
        {"GET / HTTP/1.1\r\nX-Mark : a\r\n\r\n", "400"},
        {"GET / HTTP/1.1\r\nX-Mark: a\r\n b\r\n\r\n", "400"},
        {"GET / HTTP/1.1\r\nX-Mark\r\n\r\n", "400"},
        {"GET / HTTP/1.1\r\nX-Mark: a\nb\r\n\r\n", "400"},
        {"\r\n\r\n", "400"},
    };
    const Echo server;
    for (const auto& [request, answer] : cases)
        for (const size_t piece : {request.size(), request.size() / 7 + 1}) {
            CAPTURE(request.substr(0, 100));
            const Visitor visitor(server);
            // Sent once whole and once in up to seven pieces. The + 1 keeps the step above 0 for
            // short requests: 4 / 7 + 1 = 1.
            for (size_t at = 0; at < request.size(); at += piece) CHECK(visitor.Say(request.substr(at, piece)));
            const std::string heard = visitor.Hear();
            const bool isRefused = answer.size() == 3;
            CHECK(heard.starts_with("HTTP/1.1 " + (isRefused ? answer : "200") + " \r\n"));
            CHECK(heard.substr(heard.find("\r\n\r\n") + 4) == (isRefused ? "" : answer));
        }
}

TEST_CASE("who waits for a go-ahead before a body gets one") {
    const Echo server;
    const Visitor visitor(server);
    visitor.Say("POST / HTTP/1.1\r\nContent-Length: 2\r\nExpect: 100-Continue\r\n\r\n");
    const std::string goAhead = "HTTP/1.1 100 Continue\r\n\r\n";
    // Only as much is read as the go-ahead is long, for the server closes no connection before it
    // has the body.
    CHECK(visitor.Hear(goAhead.size()) == goAhead);
    visitor.Say("{}");
    CHECK(visitor.Hear().ends_with("|{}"));
}

TEST_CASE("idle connections hold up nobody, neither a request nor the end of the server") {
    // Declared outside the block, so these connections are still open on this side when the server
    // has to end.
    std::list<Visitor> idle;
    {
        const Echo server;
        for (int i = 0; i < 300; ++i) idle.emplace_back(server);
        const Visitor visitor(server);
        visitor.Say("GET / HTTP/1.1\r\n\r\n");
        CHECK(visitor.Hear().ends_with("GET /?||"));
        CHECK(std::ranges::count_if(idle, &Visitor::HasBeenLeft) == 300 + 1 - 256);  // those that had to make room
    }
    CHECK(std::ranges::all_of(idle, &Visitor::HasBeenLeft));
}

TEST_CASE("who is about to get an answer does not make room for others") {
    constexpr int most = 256;
    for (int round = 0; round < 5; ++round) {
        // Declared before the server, whose handler uses both, so they outlive it.
        std::latch asked(most), thought(1);
        const Echo server(endless, [&] {
            asked.count_down();
            thought.wait();
        });
        std::list<Visitor> visitors, idle;
        for (int i = 0; i < most; ++i) visitors.emplace_back(server).Say("GET / HTTP/1.1\r\n\r\n");
        // Until all 256 are being answered, some would still look idle and could rightly be
        // dropped.
        asked.wait();
        for (int i = 0; i < 100; ++i) idle.emplace_back(server);
        thought.count_down();
        CHECK(std::ranges::count(visitors, "", [](const Visitor& visitor) { return visitor.Hear(); }) == 0);
    }
}

TEST_CASE("idle connections hold up nobody either where the system has no descriptor for one more") {
    const Echo server;
    std::list<Visitor> idle;
    for (int i = 0; i < 8; ++i) idle.emplace_back(server);
    idle.back().Say("GET / HTTP/1.1\r\n\r\n");
    CHECK(idle.back().Hear(1) == "H");  // so all of them have been let in

    rlimit before{};
    getrlimit(RLIMIT_NOFILE, &before);
    // A new descriptor takes the lowest free number. The limit just above it leaves one, which the
    // visitor's socket takes, so the server, in the same process, has none to accept with unless
    // it drops an idle connection.
    const int free = dup(STDERR_FILENO);
    close(free);
    const rlimit one{rlim_t(free) + 1, before.rlim_max};  // is left, for the visitor's own end
    setrlimit(RLIMIT_NOFILE, &one);
    const Visitor visitor(server);
    visitor.Say("GET / HTTP/1.1\r\n\r\n");
    CHECK(visitor.Hear().ends_with("GET /?||"));
    setrlimit(RLIMIT_NOFILE, &before);
}

TEST_CASE("who does not end a request in time is given up") {
    const Echo server(std::chrono::milliseconds(20));
    // Silent, cut off within the first line, and with 2 of 5 promised bytes: each is closed
    // without an answer.
    for (const char* begun : {"", "GET / HT", "POST / HTTP/1.1\r\nContent-Length: 5\r\n\r\n{}"}) {
        const Visitor visitor(server);
        visitor.Say(begun);
        CHECK(visitor.Hear() == "");
    }
}
