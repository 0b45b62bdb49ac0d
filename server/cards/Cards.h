#pragma once

#include "server/player/Player.h"

namespace serving {

/// A player has tried to enhance a card or raise its grade, with success or not.
struct CardEnhanced {
    int tries = 0;  // one for each material that was used up
};

/// The event that raises the chances of enhancing or lowers its prices: world/lists/enhancing-events.csv.
struct EnhancingEvent {
    double probabilityRate = 1, priceRate = 1;  // 1 stands for no change

    static EnhancingEvent Now(const Context& context);
    /// Its entries, as the lobby's list of events wants them.
    static Json Running(const Context& context);
};

}
