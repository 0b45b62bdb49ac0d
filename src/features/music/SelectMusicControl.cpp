#include "features/music/SelectMusicControl.h"

#include "features/cards/InventoryControl.h"
#include "features/player/UserControl.h"
#include "features/signin/LoginControl.h"
#include "features/stage/GameControl.h"

namespace kestrava {

namespace {

using Slot = SelectMusicControl::Slot;

bool PassesFilter(const MusicEntry& music, MusicSortType order) {
    using enum MusicSortType;
    switch (order) {
    case FILTER_SOLO: return !music.Group || music.Group->GroupType() != GROUP_TYPE::GROUP;
    case FILTER_GROUP: return !music.Group || music.Group->GroupType() != GROUP_TYPE::SOLO;
    case FILTER_MY_OFTEN_PLAY: return music.IndexMyOftenPlay != -1;
    case FILTER_BONUS: return music.IsAnniversary();
    case FILTER_ACHIEVEMENT: return music.IsAchievement();
    case FILTER_WITHOUT_ACHIEVEMENT: return !music.IsAchievement();
    case FILTER_WORLD_OFTEN_PLAY: return music.IndexWorldOftenPlay != -1;
    case FILTER_WORLD_FAVORITE_PLAY: return music.IndexWorldFavorateCount != -1;
    default: return true;
    }
}

bool PassesFilter(const GroupItem& entry, GroupSortType order) {
    switch (order) {
    case GroupSortType::FILTER_SOLO: return InventoryControl::IsGroupType(entry, GROUP_TYPE::SOLO);
    case GroupSortType::FILTER_GROUP: return InventoryControl::IsGroupType(entry, GROUP_TYPE::GROUP);
    case GroupSortType::FILTER_OFTEN_PLAY: return entry.Group->OrderIndexMyOftenPlay != -1;
    default: return true;
    }
}

int RankOf(const GroupEntry& group, GroupSortType order) {
    switch (order) {
    case GroupSortType::GROUP_DEBUT_DATE: return -group.OrderIndexDebutDate();
    case GroupSortType::GROUP_DEBUT_DATE_OLD: return group.OrderIndexDebutDate();
    case GroupSortType::FILTER_OFTEN_PLAY: return -group.OrderIndexMyOftenPlay;
    default: return group.OrderIndexAlphabet();
    }
}

template <class IsWanted>
int FindSlot(const IsWanted& isWanted, int start = 0, int64_t count = std::numeric_limits<int>::max()) {
    const std::vector<Slot>& slots = SelectMusicControl::DisplayList;
    for (int index = std::max(start, 0); index < std::min<int64_t>(start + count, std::ssize(slots)); ++index)
        if (isWanted(slots[size_t(index)])) return index;
    return -1;
}

}

MusicControl::Songs SelectMusicControl::ListedSongs() {
    MusicControl::Songs songs = MusicControl::DisplayList;
    if (OPTION(LoginControl::SortType()) != OPTION::Music) return songs;
    std::erase_if(songs, [](const Ptr<MusicEntry>& music) {
        return (LoginControl::IsFavoriteSort() && !music->IsFavorite()) ||
               !PassesFilter(*music, MusicSortType(LoginControl::MusicSorting()));
    });
    return songs;
}

std::vector<Ptr<GroupItem>> SelectMusicControl::ListedGroups() {
    const auto order = GroupSortType(LoginControl::GroupSorting());
    std::vector<Ptr<GroupItem>> groups = InventoryControl::DisplayGroupList;
    std::erase_if(groups, [=](const Ptr<GroupItem>& entry) {
        return (LoginControl::IsFavoriteSort() && !entry->IsFavorite()) || !PassesFilter(*entry, order);
    });
    std::ranges::stable_sort(groups, {}, [=](const Ptr<GroupItem>& entry) { return RankOf(*entry->Group, order); });
    return groups;
}

void SelectMusicControl::Open(OPTION option, Difficult difficult, std::span<const int> openFolders) {
    Close();
    IsOpened = true;
    if (option == OPTION::Music)
        for (const Ptr<MusicEntry>& music : ListedSongs())
            DisplayList.push_back({CATEGORY::Default, TYPE::Music, music});
    if (option != OPTION::Group) return;

    InventoryControl::UpdateDisplayGroupList();
    for (const Ptr<GroupItem>& item : ListedGroups()) {
        const MusicControl::Songs songs = ExtractMusics(CATEGORY::Team, item, difficult);
        const bool isOpen = std::ranges::any_of(
            openFolders, [&](int tag) { return FolderTagIsTeam(tag) && item->Covers(FolderTagToGroupCode(tag)); });
        const FoldableData folder{.FolderTag = GroupCodeToFolderTag(item->Group->Code()),
                                  .IsOpened = isOpen,
                                  .StarCurrent = GetStarCountByDifficult(songs, difficult)};
        AddFolder({.Category = CATEGORY::Team, .Folder = folder, .GroupItem = item}, songs);
    }
    const FoldableData locked{FOLDER_TAG_LOCKED, std::ranges::any_of(openFolders, FolderTagIsLocked)};
    AddFolder({.Category = CATEGORY::Locked, .Folder = locked}, ExtractMusics(CATEGORY::Locked, nullptr, difficult));
}

void SelectMusicControl::AddFolder(Slot header, const MusicControl::Songs& songs) {
    if (songs.empty()) return;
    header.Folder.SubSlotCount = int(songs.size());
    header.Folder.StarMax = 3 * header.Folder.SubSlotCount;
    DisplayList.push_back(header);
    if (!header.Folder.IsOpened) return;
    for (const Ptr<MusicEntry>& music : songs)
        DisplayList.push_back({header.Category, TYPE::Music, music, header.Folder});
}

void SelectMusicControl::Close() {
    IsOpened = false;
    DisplayList.clear();
}

MusicControl::Songs SelectMusicControl::ExtractMusics(CATEGORY category, const Ptr<GroupItem>& groupItem,
                                                      Difficult difficult) {
    MusicControl::Songs songs;
    MusicControl::ExtractFromDisplayList(songs, [&](const MusicEntry& music) {
        if (category == CATEGORY::Locked) return GameControl::IsLocked(music, difficult);
        return groupItem && groupItem->Covers(music.GroupCode()) && GameControl::IsCleared(music, difficult);
    });
    return songs;
}

int SelectMusicControl::GetStarCountByDifficult(const MusicControl::Songs& musics, Difficult difficult) {
    return GameControl::ExtractStarCount(musics, [=](const Ptr<Record>& record) {
        return GameControl::GetRecordStarCountByDifficult(record, difficult);
    });
}

int SelectMusicControl::ToFolderTag(const MusicEntry& music) {
    const Ptr<GroupItem> item = InventoryControl::GetMajorGroupItem(music.GroupCode());
    if (GameControl::IsLocked(music, GameControl::SelectedDifficult())) return FOLDER_TAG_LOCKED;
    return item ? GroupCodeToFolderTag(item->Group->Code()) : -1;
}

int SelectMusicControl::SearchIndex(int start, int count, int searchFlags) {
    const auto isAdmitted = [=](const Slot& slot) {
        const bool isHeader = slot.Type == TYPE::Header;
        return (searchFlags & (isHeader ? SEARCH_TYP_HEADER : SEARCH_TYP_MUSIC)) &&
               (searchFlags & (!isHeader || slot.Folder.IsOpened ? SEARCH_OPENED : SEARCH_CLOSED));
    };
    return FindSlot(isAdmitted, start, count);
}

int SelectMusicControl::FindHeaderIndex(int folderTag) {
    return FindSlot([=](const Slot& slot) { return slot.Type == TYPE::Header && slot.Folder.FolderTag == folderTag; });
}

int SelectMusicControl::FindMusicIndex(int16_t musicCode) {
    return FindSlot([=](const Slot& slot) { return slot.Music && slot.Music->Code() == musicCode; });
}

bool SelectMusicControl::RehearsalCautionSameTodayCheck() {
    return !IsOpened || UserControl::SameDayCheck(REHEARSAL_CAUTION_DAYCHECK_KEY);
}

void SelectMusicControl::RehearsalCautionTodayCheckSave(bool isOn) {
    if (isOn) UserControl::SaveDayCheck(REHEARSAL_CAUTION_DAYCHECK_KEY);
    else UserPrefs::DeleteKey(REHEARSAL_CAUTION_DAYCHECK_KEY);
}

}
