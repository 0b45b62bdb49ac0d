#pragma once

#include <httplib.h>

namespace serving {

class Connections;

/// The library's server with limits of its own: each connection has a thread, and serves one request, which must come
/// in time and with a head of a sane size. Idle ones hold up no other: when there are too many, the oldest is closed.
class GuardedServer : public httplib::Server {
public:
    GuardedServer();

private:
    bool process_and_close_socket(socket_t socket) override;

    const std::shared_ptr<Connections> connections_;  // shared with the last threads, which may outlive the server
};

}
