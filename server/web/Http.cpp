/*
 * Takes a loopback port and hands each accepted socket to Connections, whose threads run Serve
 * with the handler. Bind must have succeeded before Listen is called, because the accepting thread
 * uses its socket from the start. The destructor undoes this in reverse.
 */
#include "server/web/Http.h"

#include "server/web/Connections.h"
#include "server/web/HttpExchange.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

namespace serving {

HttpServer::HttpServer(std::chrono::milliseconds patience) : patience_(patience) {}

HttpServer::~HttpServer() {
    // The order matters: shutting down wakes accept4, the join ends the last use of connections_,
    // and resetting it waits for the open connections. The socket is closed last, so its number
    // can't be reused while the thread still accepts on it.
    shutdown(socket_, SHUT_RDWR);
    if (thread_.joinable()) thread_.join();
    connections_.reset();
    close(socket_);
}

std::optional<int> HttpServer::Bind(int port) {
    const int listening = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0), yes = 1;
    setsockopt(listening, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);  // the port may just have been ours
    setsockopt(listening, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);  // its connections inherit it

    sockaddr_in here{};
    here.sin_family = AF_INET;
    here.sin_port = htons(uint16_t(port));
    here.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t length = sizeof here;
    auto* const address = reinterpret_cast<sockaddr*>(&here);
    if (bind(listening, address, length) != 0 || listen(listening, SOMAXCONN) != 0 ||
        getsockname(listening, address, &length) != 0) {
        close(listening);
        return {};
    }
    socket_ = listening;
    // Read back by getsockname, so that asking for port 0 yields the one the system chose.
    return ntohs(here.sin_port);
}

void HttpServer::Listen(Handler handler) {
    connections_ = std::make_unique<Connections>(
        patience_, [handler = std::move(handler)](Connection& connection) { Serve(connection, handler); });
    thread_ = std::thread([this] { Accept(); });
}

void HttpServer::Accept() {
    for (;;) {
        const int connection = accept4(socket_, nullptr, nullptr, SOCK_CLOEXEC);
        if (connection >= 0) {
            connections_->Add(connection);
        } else if (errno == EINVAL) {
            return;  // the destructor has shut it down
        } else {
            if (errno == EMFILE || errno == ENFILE) connections_->MakeRoom();
            // Without the pause a lasting error would keep the loop spinning; it also gives a
            // connection that was given up time to release its descriptor.
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
    }
}

}
