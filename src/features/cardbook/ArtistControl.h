#pragma once

#include "data/tables/TableControl.h"
#include "orrery/base/time/DateTime.h"
#include "world/schema/MusicRows.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// One member of a group.
class ArtistEntry : public TableEntry<ArtistData> {
public:
    explicit ArtistEntry(Ptr<ArtistData> row);

    int Index() const { return model->index; }  // the seat in the group
    int16_t GroupCode() const { return model->group; }
    int LocalNameCode() const { return model->localeName; }
    std::string Name() const;
    std::string GroupName() const;
    const std::string& ArtistName() const { return model->artistName; }  // not translated
    const std::string& AnalyticsData() const { return model->analyticsData; }
    std::optional<PositionType> Position() const { return model->position; }
    bool IsProfileImage() const { return model->isProfileImage; }

    std::string Birthday() const;       // "Mar 7"
    std::string BonusBirthday() const;  // "1999-03-07"
    std::string Debut() const;          // "Aug 8, 2016"
    std::string DebutAlbum() const;
    /// The birthday whose bonus runs at `now`, or the least date. `AnniversaryPeriod` tells of the last one found.
    DateTime BirthdayAnniversaryDate(DateTime now, DateTime birthday);
    std::string AnniversaryPeriod() const;

    const Ptr<DownloadPath>& ProfileImagePath() const { return profileImagePath_; }
    // Of a seat without a card.
    const Ptr<DownloadPath>& SmallEmptyImagePath() const { return smallEmptyImagePath_; }
    const Ptr<DownloadPath>& LargeEmptyImagePath() const { return largeEmptyImagePath_; }

private:
    Ptr<DownloadPath> profileImagePath_, smallEmptyImagePath_, largeEmptyImagePath_;
    DateTime anniversaryBirthdayDate_;
};

/// The artists of all groups.
class ArtistControl : public TableControl<ArtistEntry> {
public:
    static void Open();
    /// Those of the tutorial, until the table has been downloaded.
    static void SetBuiltIn();
};

}
