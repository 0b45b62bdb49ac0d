#pragma once

#include "server/player/Player.h"

namespace serving {

/// Whether the player has come back after a long absence, and not longer ago than the gifts for that last.
bool HasComeBack(const Player& player);

}
