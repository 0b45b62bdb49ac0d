#include "server/web/Http.h"

#include "orrery/base/text/Strings.h"
#include "server/web/HttpConnections.h"

namespace serving {

static constexpr const char* loopback = "127.0.0.1";

static HttpRequest Read(const httplib::Request& from) {
    HttpRequest request{from.method, from.path, from.body};
    for (const auto& [name, value] : from.headers) request.headers.emplace(orrery::Strings::ToLower(name), value);
    request.query.insert(from.params.begin(), from.params.end());
    return request;
}

/// What no client of the game sends, and the library would trust: its limit holds only for a plain body of a known
/// length, and it serves ranges by any number.
static std::optional<int> RefusalOf(const httplib::Request& request) {
    static constexpr int methodNotAllowed = 405, lengthRequired = 411, unsupportedType = 415, rangeNotServed = 416;
    if (request.method != "GET" && request.method != "POST") return methodNotAllowed;
    if (request.has_header("Transfer-Encoding") || (request.method == "POST" && !request.has_header("Content-Length")))
        return lengthRequired;
    if (request.has_header("Content-Encoding") || request.is_multipart_form_data()) return unsupportedType;
    if (!request.ranges.empty()) return rangeNotServed;
    return {};
}

/// Through a provider the library neither copies nor compresses the body.
static void Write(HttpResponse from, httplib::Response& to) {
    to.status = from.status;
    if (from.body.empty()) return;
    const auto response = std::make_shared<const HttpResponse>(std::move(from));
    const auto provide = [response](size_t offset, size_t length, httplib::DataSink& sink) {
        const std::string_view part = std::string_view(response->body).substr(offset, length);
        sink.write(part.data(), std::min(part.size(), response->breaksAfter.value_or(part.size())));
        return !response->breaksAfter;
    };
    to.set_content_provider(response->body.size(), response->type, provide);
}

HttpServer::HttpServer() : server_(std::make_unique<GuardedServer>()) {
    static constexpr size_t largestRequest = 64 << 10;  // enough for the ids of thousands of cards
    server_->set_tcp_nodelay(true);
    server_->set_payload_max_length(largestRequest);
    server_->set_pre_routing_handler([](const httplib::Request& request, httplib::Response& response) {
        const std::optional<int> refusal = RefusalOf(request);
        if (!refusal) return httplib::Server::HandlerResponse::Unhandled;
        response.status = *refusal;
        return httplib::Server::HandlerResponse::Handled;
    });
    server_->set_socket_options([this](int socket) {  // the library's own would let two servers share a port
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
        socket_ = socket;
    });
}

HttpServer::~HttpServer() {
    if (!thread_.joinable()) {
        if (socket_ >= 0) close(socket_);
        return;
    }
    server_->stop();
    thread_.join();
}

std::optional<int> HttpServer::Bind(int port) {
    int taken = port;
    if (port == 0) taken = server_->bind_to_any_port(loopback);
    else if (!server_->bind_to_port(loopback, port)) taken = -1;
    if (taken < 0) {
        socket_ = -1;
        return {};
    }
    listen(socket_, SOMAXCONN);  // the library lets only five wait; a sixth would lose a second
    return taken;
}

void HttpServer::Listen(Handler handler) {
    const auto answer = [handler](const httplib::Request& request, httplib::Response& response) {
        Write(handler(Read(request)), response);
    };
    server_->Get("/.*", answer).Post("/.*", answer);
    thread_ = std::thread([this] { server_->listen_after_bind(); });
    while (!server_->is_running()) std::this_thread::yield();  // before that, it could not be stopped
}

}
