#pragma once

#include <chrono>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <thread>

namespace serving {

class Connections;

struct HttpRequest {
    std::string method, path, body;
    std::map<std::string, std::string> headers;  // by their names in lower case
    std::map<std::string, std::string> query;

    std::string Header(const std::string& name) const { return headers.contains(name) ? headers.at(name) : ""; }
    std::string Query(const std::string& name) const { return query.contains(name) ? query.at(name) : ""; }
};

struct HttpResponse {
    int status = 200;
    std::string body;
    std::string type = "application/octet-stream";
    std::optional<size_t> breaksAfter;  // so many bytes of the body; then the connection closes
};

/// A web server on the loopback address. It understands what the game needs, one GET or POST for each connection, and
/// refuses all else.
class HttpServer {
public:
    using Handler = std::function<HttpResponse(const HttpRequest&)>;

    /// A client that keeps it waiting for longer than `patience` is given up.
    explicit HttpServer(std::chrono::milliseconds patience = std::chrono::seconds(10));
    ~HttpServer();

    /// The port that it has taken, or nothing when that one is not free. 0 asks for any.
    std::optional<int> Bind(int port);
    /// From now until its end it answers, on threads of its own. The handler throws nothing.
    void Listen(Handler handler);

private:
    void Accept();

    const std::chrono::milliseconds patience_;
    int socket_ = -1;
    std::unique_ptr<Connections> connections_;
    std::thread thread_;
};

}
