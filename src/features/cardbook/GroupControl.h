#pragma once

#include "features/cardbook/ArtistControl.h"
#include "world/schema/Term.h"

namespace kestrava {

struct MusicCountInfo;

enum class GROUP_TYPE { SOLO, GROUP };

/// A group with its artists, and what the player thinks of it.
class GroupEntry : public TableEntry<GroupData> {
public:
    explicit GroupEntry(Ptr<GroupData> row);

    std::string Name() const;
    std::string CardGroupName() const;     // on cards and in their book
    std::string ProfileGroupName() const;  // in profiles
    const std::string& AnalyticsData() const { return model->analyticsData; }
    int MemberCount() const { return int(ArtistList.size()); }
    int16_t MajorGroupCode() const { return model->majorGroupCode.value_or(0); }
    std::optional<GROUP_TYPE> GroupType() const;
    int SummaryCount() const { return int(Summary.size()); }
    int GetArtistIndex(int artistCode) const;  // -1 for an unknown artist

    Term DisplayTerm() const { return {model->timeStartAt, model->timeEndAt, 5, -5}; }
    bool IsDisplayed(DateTime now) const { return DisplayTerm().Contains(now); }

    int Index() const;  // one of these two, as the player has groups sorted
    int OrderIndexDebutDate() const { return model->index2; }
    int OrderIndexAlphabet() const { return model->index; }

    const Ptr<DownloadPath>& EmblemImagePath() const { return emblemImagePath_; }
    Ptr<DownloadPath> BestCardbookImage() const;  // absent when it has none
    std::optional<int16_t> EmblemIndex() const { return model->emblemIndex; }
    const std::string& EmblemBuiltInResId() const { return model->emblemBuiltInResId; }

    std::vector<Ptr<ArtistEntry>> ArtistList;  // by seat
    std::vector<PositionType> Summary;         // the positions of its artists, each once

    bool IsFavorite = false;
    int PlayCount = 0;
    int OrderIndexMyOftenPlay = -1;

private:
    Ptr<DownloadPath> emblemImagePath_;
};

/// A label that gathers several groups under one name and emblem.
class MajorGroupEntry : public TableEntry<MajorGroupData> {
public:
    explicit MajorGroupEntry(Ptr<MajorGroupData> row);

    std::string Name() const;
    const std::string& AnalyticsData() const { return model->analyticsData; }
    const Ptr<DownloadPath>& EmblemImagePath() const { return emblemImagePath_; }

private:
    Ptr<DownloadPath> emblemImagePath_;
};

class MajorGroupControl : public TableControl<MajorGroupEntry> {
public:
    static constexpr int MAJOR_EMBLEM_CODE = 100000;  // added to its code, so that its emblem is not a group's
};

/// The groups to which artists, songs and cards belong.
class GroupControl : public TableControl<GroupEntry> {
public:
    static inline PerRun<bool> IsDone;                             // the emblems are up to date
    static inline PerRun<OrderedMap<int16_t, bool>> FavoriteList;  // of the song selection; only the keys count

    static void Open();
    static void Close();
    /// The row of the tutorial's group, until the table has been downloaded.
    static void SetBuiltIn();
    static int16_t GetFirstGroupCode() { return Map().empty() ? 0 : Map().begin()->first; }

    static void UpdatePlayCount();
    static void AddGroupPlayCount(int16_t code, int count);

    static void UpdateFavorite();
    static void AddFavoriteGroup(int16_t code, bool isUserSet);
    static void RemoveFavoriteGroup(int16_t code);
    static void SetFavoriteData(int16_t code, bool isFavorite);  // on this device
    static void InitFavoriteLocalData();
    static void SetFavoriteList(const std::vector<int16_t>& codes);
    static void SetWorldOftenPlayCountList(const std::vector<MusicCountInfo>& list);
};

}
