#pragma once

#include "server/web/Http.h"

namespace serving {

class Connection;

/// Reads one request and answers it. What no client of the game sends does not reach the handler.
void Serve(Connection& connection, const HttpServer::Handler& handler);

}
