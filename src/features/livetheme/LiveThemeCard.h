#pragma once

#include "client/records/CardRecords.h"
#include "features/livetheme/LiveThemeTables.h"

namespace kestrava {

class GroupItem;

/// Of a card's sound or live photo: there is none, the player lacks it, or has it.
enum class LiveThemeItemState { NONE, OFF, ON };

/// A live theme's card as the player has it, or has it not. There is one for each card: collection, theme and deck
/// all hold the same.
struct ThemeCardItem {
    using PathList = std::vector<Ptr<DownloadPath>>;

    Ptr<LiveThemeCardEntry> LiveThemeCard;
    Ptr<kestrava::LiveThemeCard> Raw = New<kestrava::LiveThemeCard>();  // the server's word on it
    bool isHave = false, isNew = false;
    LiveThemeItemState soundState{}, videoState{};  // they can be owned without the card

    int16_t CardID() const { return LiveThemeCard->Code(); }
    int64_t ObjectID() const { return Raw->objectID; }
    bool IsEquip() const { return Raw->isEquip; }
    bool IsBackground() const { return Raw->isBackground; }
    int GetArtistIndex() const { return LiveThemeCard->ArtistData->Index(); }
    Ptr<GroupItem> GetGroupItem() const;

    // They add the pictures that its views will need.
    void PreloadSmall(PathList& paths) const;
    void PreloadLarge(PathList& paths) const;
};

/// A live theme with its cards, by their artists' seats.
struct LiveThemeItem {
    Ptr<LiveThemeEntry> LiveTheme;
    Ptr<GroupEntry> Group;
    std::vector<Ptr<ThemeCardItem>> ThemeCardItemList;

    int16_t Code() const { return LiveTheme->Code(); }
    Ptr<ThemeCardItem> GetLiveThemeCard(int artistIndex) const;  // absent where it has none
    void PreloadSmall(ThemeCardItem::PathList& paths) const;
};

struct LiveThemeCardViewParams {
    Ptr<DownloadPath> photoPath, signaturePath;
    bool isFrame = false, isLarge = false;
};

struct LiveThemeCardSmallViewParams : LiveThemeCardViewParams {
    bool isNew = false;
};

struct LiveThemeCardLargeViewParams : LiveThemeCardViewParams {
    std::string artistName;
    std::string backgroundViedeoPath;
};

}
