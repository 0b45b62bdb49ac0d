#pragma once

#include "client/commands/Command.h"
#include "client/records/CardRecords.h"

namespace kestrava {

/// The cards that the player owns.
class CardInventory : ICommand {
public:
    /// Opens the table of `Card`s.
    static Call getCardList(OnReply<> callback);

    static constexpr Command<void(int64_t card)> equip{"CardInventory", "equip"};
    static constexpr Command<void(ObjectIDs cards)> multiEquip{"CardInventory", "multiEquip"};
    static constexpr Command<void(int64_t card)> unequip{"CardInventory", "unequip"};
    static constexpr Command<void(ObjectIDs cards)> multiUnequip{"CardInventory", "multiUnequip"};
    static constexpr Command<void(int64_t card)> sell{"CardInventory", "sell"};
    static constexpr Command<void(ObjectIDs cards)> sellBundle{"CardInventory", "sells"};
    static constexpr Command<void(int64_t card, bool isLock)> lockCard{"CardInventory", "lock"};
    static constexpr Command<void(ObjectIDs cards, bool isLock)> multiLock{"CardInventory", "multiLock"};
    static constexpr Command<Ptr<Card>(int64_t card)> changeTheme{"CardInventory", "changeTheme", Plain, "card"};

    static constexpr Command<Ptr<CardIntensify>(int64_t card, int64_t material, double priceRate)> upgrade{
        "CardInventory", "upgrade"};
    static constexpr Command<Ptr<CardIntensify>(int64_t card, ObjectIDs materials, double probabilityRate,
                                                double priceRate)>
        intensify{"CardInventory", "intensify"};
};

/// The book of all cards that a player has ever collected.
class CardBook : ICommand {
public:
    static constexpr Command<Ptr<CardBookInfo>(int64_t targetUserObjectID)> getList{"CardBook", "getList", AnyCode};
    static constexpr Command<Records<CardBookThemePointData>(ObjectIDs cards)> regist{"CardBook", "regist"};
    static constexpr Command<Rewards(int64_t achievementCode, int16_t type)> getReward{"CardBook", "getReward"};
    static constexpr Command<void(Codes groups)> setFavoriteGroup{"CardBook", "setFavoriteGroup"};
    static constexpr Command<Codes()> getFavoriteGroup{"CardBook", "getFavoriteGroup", AnyCode};
};

/// The player's live themes.
class LiveTheme : ICommand {
public:
    /// Opens the table of `LiveThemeCard`s. The leader is -1 when there is none.
    static Call getList(OnReply<int16_t /*leader*/, Codes /*sounds*/, Codes /*gifs*/> callback);

    static constexpr Command<void(int64_t themeCode, bool isSet)> setLeader{"LiveThemeBook", "setLeader"};
    static constexpr Command<void(int64_t objectID, bool equip)> equip{"LiveThemeBook", "equipCard"};
    static constexpr Command<void(int64_t objectID, bool apply)> applyBackground{"LiveThemeBook", "equipBackground"};
};

}
