#pragma once

#include "server/player/Player.h"

namespace serving {

/// A player's messages and what is attached to them.
class PostBox {
public:
    explicit PostBox(Player owner) : owner_(owner) {}

    /// The rows of world/lists/messages.csv for that occasion.
    void SendFor(const std::string& occasion);
    void SendGift(const Player& sender, PaymentCategory category, int quantity, const std::string& greeting);
    /// The goods that a table names by their icon. `texts` is the code of the subject; the description has the next.
    void SendReward(int icon, int quantity, int texts);
    /// Cards that found no room; the client hears of it with the answer.
    void KeepCards(PaymentCategory category, int quantity);
    /// The same for the choice of a card that the player has put off.
    void KeepChoice(int grade);
    void SendMembershipGift(PaymentCategory category, int quantity);

    /// Those that have not expired, as the wire wants them.
    Json List() const;
    /// Grants what is attached and removes the message. Where there is a card to choose, it tells the client.
    Json Take(int64_t message);
    /// All that needs no choice and finds room. It is refused only when there was room for none of it.
    Json TakeAll();
    /// The card for a message that offers a choice, or for the ticket that has just been taken from it.
    Json TakeChoice(int64_t message, int cardCode);
    void Delete(int64_t message);

private:
    void Send(const Json& message);
    Json Find(int64_t message) const;
    std::optional<Code> LackOfRoomFor(const Json& message) const;
    Json Grant(const Json& message);

    Player owner_;
};

}
