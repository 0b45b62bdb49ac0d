#pragma once

#include <httplib.h>

namespace serving {

/// The library's server with limits of its own: each connection has a thread, so that idle ones hold up no other, and
/// serves one request, which must come in time and with a head of a sane size.
class GuardedServer : public httplib::Server {
public:
    GuardedServer();

private:
    bool process_and_close_socket(socket_t socket) override;
};

}
