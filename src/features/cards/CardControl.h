#pragma once

#include "client/records/CardRecords.h"
#include "features/cardbook/ArtistControl.h"
#include "features/cardbook/GroupControl.h"
#include "orrery/base/Math.h"
#include "world/schema/CardRows.h"

namespace Ext {
class Term;
}

namespace kestrava {

/// A series of cards: one for each member of a group.
class ThemeEntry : public TableEntry<ThemeData> {
public:
    explicit ThemeEntry(Ptr<ThemeData> row);

    std::string Name() const;
    int Index() const { return model->index; }
    const std::string& AnalyticsData() const { return model->analyticsData; }
    int16_t ThemeTypeCode() const { return model->themeTypeCode; }
    bool RehearsalTheme() const { return model->rehearsalTheme; }
    bool IsLimitedTheme() const { return model->limitedType == 1; }
    std::optional<int16_t> ThemePercentage() const { return model->themePercentage; }

    std::vector<Ptr<DownloadPath>> CardBookMarkList;  // its badges in the card book
    std::vector<bool> CardBookGoList;                 // for each of them: it leads to the store
};

/// How the cards of some themes are framed, and what lies behind the artist.
class ThemeTypeEntry : public TableEntry<ThemeTypeData> {
public:
    enum class TYPE { Large, Small, Collection };

    explicit ThemeTypeEntry(Ptr<ThemeTypeData> row);

    /// Absent for a grade outside C to R, and where the row has no such frame.
    Ptr<DownloadPath> GetGradeImagePath(CardGrade grade, TYPE type) const;
    int AnimationCount() const { return model->animationCount.value_or(0); }
    double AnimationTime() const { return model->animationTime.value_or(0); }

    Ptr<DownloadPath> BackgroundImagePath;
    std::vector<Ptr<DownloadPath>> BackgroundAnimImagePath;
    Vec2 EmblemPosition, NamePosition, ThemePosition;

private:
    std::array<std::array<Ptr<DownloadPath>, 3>, 5> frames_;
};

/// A card as the catalogue has it. A link is absent when its row is, and always for a material card.
class CardEntry : public TableEntry<CardData> {
public:
    explicit CardEntry(Ptr<CardData> row);

    int16_t GroupCode() const { return model->group; }
    int16_t ArtistCode() const { return model->artist; }
    int16_t ThemeCode() const { return model->theme; }
    std::string GroupName() const { return Group ? Group->Name() : ""; }
    std::string ArtistName() const { return Artist ? Artist->Name() : ""; }
    std::string ThemeName() const { return Theme ? Theme->Name() : ""; }
    int ArtistIndex() const { return Artist ? Artist->Index() : -1; }
    double Percentage() const { return model->percentage; }  // its weight in packs
    bool IsSelectCard() const { return model->isSelect; }    // a ticket can take it
    bool IsMaterial() const { return model->material == 1; }
    int IntensifyPercentage() const { return model->intensifyPercentage.value_or(0); }

    // Unix milliseconds, or 0.
    int64_t StartAt() const { return model->timeStartAt.value_or(0); }
    int64_t EndAt() const { return model->timeEndAt.value_or(0); }
    int64_t OpeningTime() const { return model->openingTime.value_or(0); }
    Ptr<Term> DisplayTerm() const;
    bool WithinPeriod() const;

    /// By artist, then by theme.
    int CompareTo(const Ptr<CardEntry>& other) const;

    /// Its picture in a grade: S and R cards may have one of their own, which is fetched when it is first needed.
    Ptr<DownloadPath> PhotoPath(CardGrade grade, ThemeTypeEntry::TYPE size) const;
    /// The same picture for a whole screen, fetched only when the player wants to look closely. There may be none.
    Ptr<DownloadPath> CloseUpPath(CardGrade grade) const;

    const Ptr<DownloadPath> SmallImagePath, LargeImagePath;
    int GroupIndex = 0;
    Ptr<GroupEntry> Group;
    Ptr<ArtistEntry> Artist;
    Ptr<ThemeEntry> Theme;
    Ptr<ThemeTypeEntry> ThemeType;

private:
    std::map<std::pair<CardGrade, bool>, Ptr<DownloadPath>> ownPhotos_;  // by grade, and whether it is the large one
    std::vector<Ptr<DownloadPath>> closeUps_;                            // up to grade A, in S and in R
};

class ThemeControl : public TableControl<ThemeEntry> {};
class ThemeTypeControl : public TableControl<ThemeTypeEntry> {};

/// Every card there is. It opens after the themes, artists and groups, to which its cards link.
class CardControl : public TableControl<CardEntry> {
public:
    using CardList = std::vector<Ptr<CardEntry>>;

    // All in the table's order.
    static CardList FindAll(const Delegate<bool(const CardEntry&)>& isWanted);
    static CardList FindToCardList(int groupCode);
    static CardList FindThemeToCardList(int themeCode);
    /// Those that a group lends for its rehearsals.
    static CardList FindRehearsalCardList(int groupCode);
};

}
