#pragma once

#include "tools/session/Session.h"

namespace kestrava {

/// What client and server do not agree about, of all that the signed-in player owns: a line for each thing that only
/// one of them counts. A test wants none:
///
///     CHECK(HoldingsInDispute() == "");
std::string HoldingsInDispute();
std::string HoldingsInDispute(const serving::LocalServer& server);  // where it is not the sessions' own

}
