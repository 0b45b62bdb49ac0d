#pragma once

#include "data/tables/TableControl.h"
#include "orrery/base/Color.h"
#include "orrery/base/time/DateTime.h"
#include "world/schema/MusicRows.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

class ArtistEntry;
class GroupEntry;

/// A song with its files. Jacket and preview come with the game's media; the others when it is first played.
class MusicEntry : public TableEntry<MusicData> {
public:
    explicit MusicEntry(Ptr<MusicData> row);

    std::string MusicName() const;
    std::string DisplayGroupName() const;
    std::string AlbumName() const;
    int16_t GroupCode() const { return model->group; }
    int16_t TrackNumber() const { return model->trackNumber; }
    int64_t ReleaseDate() const { return model->releaseDate.value_or(0); }
    std::vector<std::string> MusicType() const;  // genre numbers, the main one first
    const std::string& AnalyticsData() const { return model->analyticsData; }

    // Its place in the orders of the list.
    int Index() const { return model->index; }
    int IndexDifficulty() const { return model->index2; }
    int IndexAlphabet() const { return model->indexAlphabet; }

    bool IsLocked() const { return model->isLocked; }
    bool IsHidden() const { return model->isHidden; }
    bool IsMultiTempo() const { return model->isMultiTempo; }
    bool IsFavorite() const { return model->isFavorte; }
    int PlayCount() const { return model->playCount; }
    std::optional<int16_t> LinkCode() const { return model->linkedMusic; }
    Ptr<MusicEntry> Link() const;  // clearing it unlocks this one too

    // The share of missed notes, in per cent, that still earns so many stars.
    float OneStarMaxMiss() const { return model->oneStarMaxMiss; }
    float TwoStarMaxMiss() const { return model->twoStarMaxMiss; }
    float ThreeStarMaxMiss() const { return model->threeStarMaxMiss; }
    float CardRotation() const { return model->cardRotation; }
    int MyrecordQualifyingScore() const { return model->myrecordQualifyingScore; }
    int WorldrecordQualifyingScore() const { return model->worldrecordQualifyingScore; }
    bool IsAchievement() const;  // this month's best reaches the first of those two

    const std::string& Composer() const { return model->composer; }
    std::vector<std::string> Composers() const;
    bool IsSoloComposed() const { return Composers().size() == 1; }
    bool IsCollaborationComposed() const { return Composers().size() > 1; }
    bool IsContainsComposer(std::string_view name) const;

    const Ptr<GroupEntry> Group;  // may be absent
    const Color AlbumColorBg, AlbumColorFont;
    // Counts of the server; -1 for a song that is not in its list.
    int IndexMyOftenPlay = -1, IndexWorldOftenPlay = -1, IndexWorldFavorateCount = -1;

    // Each path knows its address, its file and its version, and whether it is installed.
    const Ptr<DownloadPath> AlbumImagePath, SoundPreviewDownloadPath;
    const Ptr<DownloadPath> ImagePath, SoundDownloadPath;
    const std::array<Ptr<DownloadPath>, 3> SeqDownloadPaths;
    Ptr<DownloadPath> SeqDownloadPath(Difficult difficult) const;  // absent for what is no difficulty

    std::vector<Ptr<DownloadPath>> InstallPaths() const;
    bool IsInstalledAll() const;
    bool IsInstalled(Difficult difficult) const;  // logs what is missing

    // Around the day of its release and its singers' birthdays, a song scores some per cent more.
    bool IsAnniversary() const { return IsReleaseBonus() || IsBirthdayBonus(); }
    bool IsReleaseBonus() const { return Today().release.has_value(); }
    bool IsBirthdayBonus() const { return !BirthdayArtists().empty(); }
    double ReleaseBonusValue() const { return Today().ReleaseValue(); }
    double BirthdayBonusValue() const { return Today().BirthdayValue(); }
    double AnniversaryBonusValue() const { return ReleaseBonusValue() + BirthdayBonusValue(); }
    double TimeAnniversaryBonusValue() const;  // when the current stage began
    const std::vector<Ptr<ArtistEntry>>& BirthdayArtists() const { return Today().birthdayArtists; }
    std::string AnniversaryPeriod() const;

private:
    struct Anniversaries {
        double ReleaseValue() const;
        double BirthdayValue() const;

        DateTime day;
        std::optional<DateTime> release;
        std::vector<Ptr<ArtistEntry>> birthdayArtists;
    };

    const Anniversaries& Today() const;
    const Anniversaries& CheckAnniversary(DateTime now) const;

    mutable Anniversaries anniversaries_;  // the list asks for each song that it shows
};

}
