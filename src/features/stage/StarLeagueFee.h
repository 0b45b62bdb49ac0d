#pragma once

namespace kestrava {

/// What a play of today's song in the star league costs: headphones for the first few, then more and more money.
struct StarLeagueFee {
    enum class Currency { Diamond, RhythmPoint, Headphone };

    static StarLeagueFee OfNextPlay();
    static StarLeagueFee After(int playsToday);

    bool IsTicketPlay() const { return currency == Currency::Headphone; }
    bool IsAffordable() const;

    Currency currency{};
    int amount = 0;
    int ticketPlays = 0, ticketPlaysLeft = 0;
};

/// The later days of its week score so many per cent more.
int StarLeagueBonusOfToday();

}
