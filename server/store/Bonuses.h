#pragma once

#include "server/player/Player.h"

namespace serving {

/// The free bonus that pays the points of a stage a second time.
inline constexpr int stageBonus = 3;

/// Begins the pause of a free bonus, and answers its row. Refuses one that is not offered, or still pauses.
const Json& TakeBonus(Player player, int type);

}
