#include "features/music/SelectMusicControl.h"

#include "features/cards/InventoryControl.h"
#include "features/player/UserControl.h"
#include "features/stage/GameControl.h"

namespace kestrava {

namespace {

using Slot = SelectMusicControl::Slot;

template <class IsWanted>
int FindSlot(const IsWanted& isWanted, int start = 0, int64_t count = std::numeric_limits<int>::max()) {
    const std::vector<Slot>& slots = SelectMusicControl::DisplayList;
    for (int index = std::max(start, 0); index < std::min<int64_t>(start + count, std::ssize(slots)); ++index)
        if (isWanted(slots[size_t(index)])) return index;
    return -1;
}

}

void SelectMusicControl::Open(OPTION option, Difficult difficult, std::span<const int> openFolders) {
    Close();
    IsOpened = true;
    if (option == OPTION::Music)
        for (const Ptr<MusicEntry>& music : MusicControl::DisplayList)
            DisplayList.push_back({CATEGORY::Default, TYPE::Music, music});
    if (option != OPTION::Group) return;

    InventoryControl::UpdateDisplayGroupList(false);
    for (const Ptr<GroupItem>& item : InventoryControl::DisplayGroupList) {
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

void SelectMusicControl::RehearsalCautionTodayCheckSave() { UserControl::SaveDayCheck(REHEARSAL_CAUTION_DAYCHECK_KEY); }

}
