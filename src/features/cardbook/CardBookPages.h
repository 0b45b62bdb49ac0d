#pragma once

#include "client/records/CardRecords.h"
#include "orrery/base/time/DateTime.h"

#include <map>

namespace Ext {
class DownloadPath;
}

namespace kestrava {

class CardEntry;
class GroupEntry;
class MajorGroupEntry;
class ThemeEntry;
class CardItem;
class GroupItem;
struct User;

/// The place of one card in a book: whether it was ever collected, and in which grade at best.
struct CardBookSlot {
    Ptr<CardEntry> Data;
    Ptr<CardBookCardData> model;  // absent until it is collected

    bool IsVaild() const { return bool(model); }
    CardGrade Grade() const { return model ? model->grade : CardGrade::NON; }
    bool IsRCard() const { return Grade() == CardGrade::R; }
    DateTime CreatedTime() const;

    // The marks of the player's own book last from one run to the next.
    bool GetNewMark(bool isMe);
    void SetNewMark(bool value, bool isMe);

    bool isNewMark = false;
};

/// The cards of one theme, by their artists' seats. A seat for which the theme has no card is absent.
struct CardBookTheme {
    Ptr<ThemeEntry> Data;
    std::vector<Ptr<CardBookSlot>> CardList;
    int themeGradePoint = 0;
    int Count = 0;  // of those collected

    bool IsUpdated() const;
    Ptr<CardBookSlot> SlotOf(const CardEntry& card) const;
    /// Gives the card's slot, unless that has a record which is as good.
    Ptr<CardBookSlot> SetCard(const Ptr<CardEntry>& card, const Ptr<CardBookCardData>& record);
};

/// The page of one group, or the cover of a label's pages.
class CardBookPage {
public:
    using List = std::vector<Ptr<CardBookPage>>;
    using PathList = std::vector<Ptr<DownloadPath>>;
    using RecordMap = std::map<int16_t, Ptr<CardBookCardData>>;

    CardBookPage(const GroupItem& entry, bool isMe, const RecordMap& records);

    Ptr<GroupEntry> Group;  // of a label: its first
    List SubGroupList;
    Ptr<MajorGroupEntry> majorGroup;
    std::vector<Ptr<CardBookTheme>> ThemeList;  // the latest first

    CardGrade GradeNext = CardGrade::C;
    int Point = 0, NextPoint = 0;
    float Gauge = 0;  // towards the next grade or level
    int Level = 0;    // of grade R: how many sets of such cards are begun
    int Count = 0;
    DateTime UpdatedTime;
    bool IsNew = false;      // it has a card that the player has not looked at
    bool IsGradeup = false;  // and the player has not been told yet
    bool IsUpdatedTheme = false;

    bool IsSubGroup() const { return !SubGroupList.empty(); }
    int MaxCount() const;
    bool IsMaxLevel() const { return Level >= std::ssize(ThemeList) && Point >= NextPoint; }
    std::string GroupName() const;
    Ptr<DownloadPath> GroupEmblemImagePath() const;
    Ptr<CardBookPage> FindSubGroupItem(int groupCode) const;
    Ptr<CardBookTheme> FindTheme(int themeCode) const;
    std::vector<Ptr<CardBookSlot>> Slots() const;  // of all themes, without the absent ones

    /// That of the player's own book is kept on the device, so that a rise is noticed in a later run too.
    CardGrade GetGrade(bool isMe);
    void SetGrade(CardGrade value, bool isMe);

    // A label's are those of its groups.
    int GetThemePoint() const;
    int GetThemeTotalPoint() const;
    void HideNew();

    void AddCard(const CardItem& card);
    void RefreshSetup(bool isMe, bool ignoreGradeup);
    void RefreshCount();
    void RefreshTime();

    // They add the pictures that the page's own popup needs, and those for the list of all cards.
    void ExtractTexturePath(PathList& paths) const;
    void AllCardPopupTexturePath(PathList& paths) const;

private:
    void AddThemes(bool isMe, const RecordMap& records);
    CardGrade Measure();
    std::vector<Ptr<CardBookTheme>> CountedThemes() const;

    CardGrade grade_ = CardGrade::EMPTY;
};

/// One player's book.
struct CardBookContents {
    CardBookContents() = default;
    CardBookContents(bool isMe, const Records<CardBookCardData>& records);

    Ptr<CardBookPage> BestCardBook;
    CardBookPage::List GroupList;
    int MaxCount = 0, Count = 0;
    Ptr<User> Person;  // absent in the player's own

    bool IsMine() const { return !Person; }
    CardBookPage::List Pages() const;  // with the groups of each label in its place

    void Sort();
    void RefreshBestCard(bool isMe);
    void RefreshMaxCount();
    void RefreshCount();
};

}
