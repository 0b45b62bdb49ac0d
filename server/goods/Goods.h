#pragma once

#include "orrery/base/Delegate.h"
#include "server/player/Player.h"

namespace kestrava {
struct CardData;
}

namespace serving {

struct CardsGained {
    int count = 0;  // without materials
};

struct CardPackBought {
    int count = 0;  // its cards
};

struct BonusTaken {};

/// Gives things to a player, and lists them as the client shows them: {tag, item, quantity, context} for each.
class Goods {
public:
    /// For a feature that keeps goods of its own: `const Goods::Giver passPoints{TIER_POINT, GivePoints};`
    struct Giver {
        using Function = Json (*)(Player player, int quantity, int code);  // answers the context
        Giver(PaymentCategory category, Function give);
    };

    /// The tag names the occasion.
    Goods(Player player, std::string tag) : player_(player), tag_(std::move(tag)) {}

    /// `code` says which one it is: of a ticket, material, picture, backdrop, live card, sound, film, artist pack or
    /// membership; for the choice of a card it is the grade. Such a choice, and cards that find no room, wait among
    /// the messages. Of what can be owned only once, a second one is left out; a backdrop comes as diamonds then.
    Goods& Grant(PaymentCategory category, int quantity, int code = 0);
    /// What that icon stands for in world/lists/goods.csv.
    Goods& GrantIcon(int icon, int quantity);
    /// One row of that name in world/lists/draws.csv, by their weights.
    Goods& Draw(const std::string& name, int times = 1);

    // These very cards (GoodsCards.cpp). They are refused when there is no room.
    Goods& GrantCard(PaymentCategory category, int cardCode, int grade, int level = 1);
    Goods& GrantCards(PaymentCategory category, const std::vector<int>& cardCodes, int grade, int level);
    /// The same for one that the player has named: it must be among those that can be chosen.
    Goods& GrantChoice(int cardCode, int grade, PaymentCategory category = PaymentCategory::SELECT_CARD_SELECTED);
    /// {grade, themeList, isLimited}: what the player has to choose from.
    static Json Choice(const Context& context, int grade);
    static bool CanBeChosen(const Context& context, const CardData& card);

    const Json& Granted() const { return granted_; }
    bool HasRoomFor(PaymentCategory category, int quantity) const;

    /// With score and energy from the range of its grade and level. It is not listed.
    Json AddCard(int cardID, int grade, int level);
    /// By the weights of the table, among those that are in packs now.
    static const CardData& DrawCard(Context& context, const Delegate<bool(const CardData&)>& fits = {});
    static const Json& DrawRow(Context& context, const std::string& name);

    static inline const std::string selectCards =
        "SELECT objectID, energy, score, level, cardID, grade, isEquip, isLock FROM cards ";

private:
    static bool TakesRoom(PaymentCategory category);
    void GrantPack(PaymentCategory category, int quantity);
    void GrantMaterial(int quantity, int code);
    void GrantOnce(PaymentCategory category, int code);
    Json ContextOf(PaymentCategory category, int code) const;
    void List(PaymentCategory category, int quantity, Json context = Json::Array());
    void ListCards(PaymentCategory category, const Json& cards);

    Player player_;
    std::string tag_;
    Json granted_ = Json::Array();
};

}
