#pragma once

#include "features/cards/GroupItem.h"

namespace kestrava {

/// The player's cards and decks. The server decides; what it has agreed to is mirrored here, and announced on the
/// MainBus. While it is closed its lists are empty.
class InventoryControl {
public:
    using CardItem = kestrava::CardItem;
    using GroupItem = kestrava::GroupItem;
    using Callback = Delegate<void(int code)>;  // 1000, the server's refusal, or -1000
    using IntensifyCallback = Delegate<void(int code, const std::vector<CardIntensifyResult>& results)>;

    static constexpr int16_t NotAvailableGroupCode = CardTuning::NotAvailableGroupCode;

    static inline PerRun<OrderedMap<int64_t, Ptr<CardItem>>> CardMap;  // in the order in which they came
    static inline PerRun<OrderedMap<int16_t, Ptr<GroupItem>>> GroupMap;
    /// All groups that are on show, in the inventory's order; those of a label are gathered under it. A screen that
    /// shows only some of them, or in another order, keeps a list of its own.
    static inline PerRun<std::vector<Ptr<GroupItem>>> DisplayGroupList;
    static inline PerRun<int> FavoriteCount;

    // The cards (InventoryControl.cpp).

    /// Over what `GetCardList` has brought.
    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }

    static int CardMapCount() { return int(CardMap.size()); }
    static Ptr<CardItem> FindToCardItem(int64_t objectID) { return CardMap.value_or(objectID); }
    static CardItems FindAll(const Delegate<bool(const CardItem&)>& isWanted);
    static int GetMaterialCardCount(int cardCode);
    static Ptr<CardItem> GetEquippedCard(int artistCode);
    /// Than the one in its artist's seat.
    static bool IsBetterCard(const CardItem& card);
    /// Each artist's best one among these, where it is better than the deck's.
    static CardItems BetterCards(const CardItems& cardItems);

    /// Announces them. Absent ones are left out of what it returns, and so are ids that are here already.
    static CardItems AddCardList(const CardItems& cards);
    static void AddCard(const Ptr<CardItem>& card);
    static void RemoveCard(const Ptr<CardItem>& card);
    /// The player has seen them all.
    static void HideNewMark();

    // Negative when `left` comes first. Material cards have an order of their own: sort them apart.
    static int CompareWithLowGrade(const CardItem& left, const CardItem& right);
    static int CompareWithHighGrade(const CardItem& left, const CardItem& right);
    static int CompareWithNewest(const CardItem& left, const CardItem& right);
    static void Sort(CardItems& cards, int (*compare)(const CardItem&, const CardItem&));

    // What an R card scores beyond the least of its grade counts in tiers, and so do its levels.
    static int TierRange() { return std::max<int>(CardTuning::MaxRCardTierRange, 1); }
    static int ScoreRCard(int score) { return int(ScoreRCard(float(score))); }
    static float ScoreRCard(float score);
    static int ScoreRCardTier(int score) { return ScoreRCard(score) > 0 ? LevelRCardTier(ScoreRCard(score)) : 0; }
    static int ModRCardTierValue(int value) { return (value - 1) % TierRange() + 1; }
    static float ModRCardTierValue(float value);
    static int LevelRCardTier(int level) { return (level - 1) / TierRange() + 1; }

    // The groups (InventoryControlGroups.cpp).

    /// Makes all their entries anew, from the cards as they are.
    static void OpenGroup();
    static Ptr<GroupItem> FindToGroupItem(int groupCode) { return GroupMap.value_or(int16_t(groupCode)); }
    static std::vector<int16_t> GetDisplayGroupIndexList();
    /// The entry of the display list that is this group, or its label.
    static Ptr<GroupItem> GetMajorGroupItem(int groupCode);
    static int GetGradeThemeBonus(int key);
    static void SetLiveThemeData();
    /// A deck of R cards that nobody owns.
    static Ptr<GroupItem> CreateRehearsalCard(int groupCode);

    static void UpdateDisplayGroupList();
    static void SortDisplayGroupList();
    static bool IsGroupType(const GroupItem& entry, GROUP_TYPE type);

    /// The group that the inventory shows. A label remembers which of its groups was shown last.
    static int16_t SelectedGroupCode();
    static void SetSelectedGroupCode(int code);
    static int16_t GetSubGroupCode(int groupCode);
    static void SetSubGroupCode(int groupCode, int subCode);
    struct Place {
        int index = 0, subIndex = 0;  // in the display list, and among that entry's groups
    };
    /// When the selected group is not displayed, the first one that is becomes the selected one.
    static Place GetCurrentGroup();
    static void SetCurrentGroup(int index, int subIndex);  // -1: the group that the label remembers

    // Calls of the server (InventoryControlCalls.cpp). Without a card, those that equip or sell do nothing at all.

    static void GetCardList(Callback callback);
    static void Equip(const Ptr<CardItem>& cardItem, Callback callback);  // its seat's card makes way
    static void MulitEquip(const CardItems& cardItems, Callback callback);
    static void Unequip(const Ptr<CardItem>& cardItem, Callback callback);
    static void MulitUnequip(const CardItems& cardItems, Callback callback);
    static void AllUnequipCard(const CardItems& cardItems, Callback callback);  // answers for none as well
    /// Equips `BetterCards` of these.
    static void AutoEquipCard(const CardItems& cardItems, Delegate<void()> callback);
    /// Asks the server even when there is none to equip.
    static void EquipAll(const CardItems& cardItems, Callback callback);

    struct EventRates {
        double probabilityRate = 1, priceRate = 1;
    };
    static EventRates CheckIntensifyEvent();
    /// At its last level the card goes up a grade, for the first material. `price` has the full one of each material.
    static void Intensify(const Ptr<CardItem>& cardItem, const CardItems& materials, const std::vector<int>& price,
                          EventRates rates, IntensifyCallback callback);
    static void ThemeExchange(const Ptr<CardItem>& target, Delegate<void(int code, Ptr<CardItem> card)> callback);

    static void Sell(const Ptr<CardItem>& cardItem, Callback callback);
    static void SellBundle(const CardItems& sellList, Callback callback);
    static void LockCard(const Ptr<CardItem>& cardItem, bool isLock, Callback callback);  // under the indicator
    static void MultiLock(const CardItems& cardItems, bool isLock, Callback callback);

private:
    static void OpenCard();
    static bool Keep(const Ptr<CardItem>& card);
    static void CardListCompare();
    static void CardListSaveForClient();

    static inline PerRun<bool> isOpened_;
};

}
