#pragma once

#include "server/player/Player.h"

namespace serving {

/// A player's memberships, each of which sends a gift for every one of its days.
class Memberships {
public:
    explicit Memberships(Player member) : member_(member), context_(member.GetContext()) {}

    void Begin(int product, int days);
    /// Those that still run, as the wire wants them.
    Json Running() const;
    bool IsRunning(int product) const;
    /// Also those of the days on which the player did not come.
    void SendGifts();

private:
    Json All() const;
    int DayReached(const Json& membership) const;  // from 1

    Player member_;
    Context& context_;
};

}
