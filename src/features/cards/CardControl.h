#pragma once

#include "client/records/CardRecords.h"
#include "features/cardbook/ArtistControl.h"
#include "features/cardbook/GroupControl.h"
#include "orrery/base/Math.h"
#include "world/schema/CardRows.h"

namespace kestrava {

class ThemeEntry : public TableEntry<ThemeData> {
public:
    explicit ThemeEntry(Ptr<ThemeData> row);

    std::string Name() const;

    const Ptr<DownloadPath> SmallNameImagePath;
};

/// How the cards of some themes are framed, and what lies behind the artist.
class ThemeTypeEntry : public TableEntry<ThemeTypeData> {
public:
    enum class TYPE { Large, Small, Collection };

    explicit ThemeTypeEntry(Ptr<ThemeTypeData> row);

    /// Absent for a grade outside C to R, and where the row has no such frame.
    Ptr<DownloadPath> GetGradeImagePath(CardGrade grade, TYPE type) const;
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

    bool IsMaterial() const { return model->material == 1; }

    const Ptr<DownloadPath> SmallImagePath, LargeImagePath;
    Ptr<GroupEntry> Group;
    Ptr<ArtistEntry> Artist;
    Ptr<ThemeEntry> Theme;
    Ptr<ThemeTypeEntry> ThemeType;
};

class ThemeControl : public TableControl<ThemeEntry> {};
class ThemeTypeControl : public TableControl<ThemeTypeEntry> {};
class CardControl : public TableControl<CardEntry> {};

}
