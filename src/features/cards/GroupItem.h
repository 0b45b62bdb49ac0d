#pragma once

#include "features/cards/CardItem.h"

namespace kestrava {

struct ThemeCardItem;

/// A group with the deck that plays its songs, or a label with its groups. Each `InventoryControl::OpenGroup` makes
/// them anew: after a callback, look one up again by its code.
class GroupItem {
public:
    /// The cards of this group among `deck` take their members' seats. With a `subItem` it is that one's label.
    GroupItem(Ptr<GroupEntry> group, const CardItems& deck, const Ptr<GroupItem>& subItem = nullptr);

    bool IsSubGroup() const { return !SubGroupList.empty(); }  // it is a label
    Ptr<GroupItem> FindSubGroupItem(int groupCode) const;
    bool Covers(int groupCode) const { return Group->Code() == groupCode || FindSubGroupItem(groupCode); }
    bool IsDisplayed(DateTime now) const;
    bool IsFavorite() const;
    void SetIsFavorite(bool isFavorite);
    int PlayCount() const;
    void SetPlayCount(int count);
    // The label's, or else the group's.
    std::string ProfileGroupName() const;
    std::string CardGroupName() const;
    Ptr<DownloadPath> GroupEmblemPath() const;

    // These change this side only: InventoryControl asks the server first.
    void EquipCard(const Ptr<CardItem>& card, bool isNotify);
    void UnequipCard(const Ptr<CardItem>& card, bool isNotifyEvent);
    /// Reckons the deck's bonuses anew. Of themes with equally many cards, that of `themeCode` is the deck's.
    void BonusCheck(int16_t themeCode);
    /// Adds the pictures of the deck's page.
    void ExtractPath(CardItem::PathList& paths) const;

    void SetupLiveThemeItems();
    void SetupCurrentLiveTheme();
    bool IsExsitLiveThemeSet() const { return CurrentLiveThemeCode >= 0; }
    bool IsEquipBackground() const { return BackgroundLiveThemeCardCode >= 0; }
    bool IsExistLiveThemeCard(int artistIndex) const { return bool(GetLiveThemeCard(artistIndex)); }
    Ptr<ThemeCardItem> GetLiveThemeCard(int artistIndex) const;

    const Ptr<GroupEntry> Group;  // of a label: that of its first group
    std::vector<Ptr<GroupItem>> SubGroupList;
    Ptr<MajorGroupEntry> majorGroup;
    CardItems CardItemList;  // a seat for each member; an empty one is absent

    int16_t CurrentLiveThemeCode = -1;
    std::vector<Ptr<ThemeCardItem>> LiveThemeItemList;  // likewise
    int16_t BackgroundLiveThemeCardCode = -1;

    int16_t GradeCode = -1;  // C 0 to R 4; none while a seat is empty
    int GradeBonusValue = 0;
    int16_t ThemeCode = -1;  // the one with most cards
    int ThemeLevel = 0;
    int ThemeMemberCountBonusValue = 0;

private:
    std::optional<size_t> SeatOf(const Ptr<ArtistEntry>& artist) const;
    void Vacate(size_t seat);
    void CheckGrade();
};

}
