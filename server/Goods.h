#pragma once

#include "server/Player.h"

namespace serving {

/// Gives things to a player, and lists them as the client shows them: {tag, item, quantity, context} for each.
class Goods {
public:
    /// The tag names the occasion.
    Goods(Player player, std::string tag) : player_(player), tag_(std::move(tag)) {}

    /// `code` says which ticket it is. Cards that find no room wait among the messages.
    Goods& Grant(PaymentCategory category, int quantity, int code = 0);
    /// One row of that name in world/lists/draws.csv, by their weights.
    Goods& Draw(const std::string& name, int times = 1);
    const Json& Granted() const { return granted_; }

    bool HasRoomFor(PaymentCategory category, int quantity) const;
    /// With score and energy from the range of its grade and level.
    Json AddCard(int cardID, int grade, int level);

    static inline const std::string selectCards =
        "SELECT objectID, energy, score, level, cardID, grade, isEquip, isLock FROM cards ";

private:
    const Json& DrawRow(const std::string& name);
    Json DrawCard(const std::string& pack);

    Player player_;
    std::string tag_;
    Json granted_ = Json::Array();
};

}
