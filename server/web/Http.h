#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <thread>

namespace httplib {
class Server;
}

namespace serving {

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

/// A web server on the loopback address.
class HttpServer {
public:
    using Handler = std::function<HttpResponse(const HttpRequest&)>;

    HttpServer();
    ~HttpServer();

    /// The port that it has taken, or nothing when that one is not free. 0 asks for any.
    std::optional<int> Bind(int port);
    /// From now until its end it answers, on threads of its own.
    void Listen(Handler handler);

private:
    std::unique_ptr<httplib::Server> server_;
    int socket_ = -1;
    std::thread thread_;
};

}
