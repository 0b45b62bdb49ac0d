#pragma once

#include "server/player/Player.h"

namespace serving {

/// Uses one of the player's choice tickets of that code for this very card, and lists what was granted.
Json ChooseCardByTicket(Player player, int ticketCode, int cardCode, const std::string& tag);

}
