#pragma once

#include "features/music/MusicControl.h"

namespace kestrava {

class GroupItem;

/// How the folders are ordered, and from 300 on also filtered.
enum class GroupSortType {
    ALPHABET = 200,
    GROUP_DEBUT_DATE,
    GROUP_DEBUT_DATE_OLD,
    FILTER_SOLO = 300,
    FILTER_GROUP,
    FILTER_OFTEN_PLAY
};

/// The places of the song screen's list: the listed songs one after the other, or in a folder for each group and one
/// for those that are locked.
class SelectMusicControl {
public:
    enum class OPTION { Music, Group };
    enum class CATEGORY { Default, Team, Locked };
    enum class TYPE { Header, Music };

    struct FoldableData {
        int FolderTag = -1;
        bool IsOpened = false;
        int SubSlotCount = 0;  // its songs, also while it is closed
        int StarCurrent = 0, StarMax = 0;
    };

    /// A folder's header, or a song.
    struct Slot {
        CATEGORY Category{};
        TYPE Type{};
        Ptr<MusicEntry> Music;
        FoldableData Folder;                 // of a song: that in which it lies
        Ptr<kestrava::GroupItem> GroupItem;  // of a group's folder
    };

    static constexpr int FOLDERTAG_TEAM_BASE = 100000, FOLDERTAG_TEAM_END = 199999, FOLDER_TAG_LOCKED = 200000;
    static constexpr int SEARCH_TYP_HEADER = 1, SEARCH_TYP_MUSIC = 2, SEARCH_OPENED = 256, SEARCH_CLOSED = 512;
    static constexpr const char* REHEARSAL_CAUTION_DAYCHECK_KEY = "Close_AutoPopupRehearsal_Caution";

    static inline PerRun<bool> IsOpened;
    static inline PerRun<std::vector<Slot>> DisplayList;

    /// To open or close a folder, make it anew.
    static void Open(OPTION option, Difficult difficult, std::span<const int> openFolders = {});
    static void Close();

    // What the heart and the player's filter let through.
    static MusicControl::Songs ListedSongs();
    static std::vector<Ptr<GroupItem>> ListedGroups();

    static MusicControl::Songs ExtractMusics(CATEGORY category, const Ptr<GroupItem>& groupItem, Difficult difficult);
    static int GetStarCountByDifficult(const MusicControl::Songs& musics, Difficult difficult);

    static int GroupCodeToFolderTag(int16_t code) { return FOLDERTAG_TEAM_BASE + code; }
    static int16_t FolderTagToGroupCode(int tag) { return int16_t(tag - FOLDERTAG_TEAM_BASE); }
    static bool FolderTagIsTeam(int tag) { return tag >= FOLDERTAG_TEAM_BASE && tag <= FOLDERTAG_TEAM_END; }
    static bool FolderTagIsLocked(int tag) { return tag == FOLDER_TAG_LOCKED; }

    // Each of these gives -1 when there is none.
    static int ToFolderTag(const MusicEntry& music);
    static int SearchIndex(int start, int count, int searchFlags);  // a song counts as in an open folder
    static int FindFirstOpenedHeaderIndex(int start, int count) {
        return SearchIndex(start, count, SEARCH_TYP_HEADER | SEARCH_OPENED);
    }
    static int FindHeaderIndex(int folderTag);
    static int FindMusicIndex(int16_t musicCode);

    /// Whether the player has asked not to be told again today what a rehearsal is.
    static bool RehearsalCautionSameTodayCheck();
    static void RehearsalCautionTodayCheckSave(bool isOn);

private:
    static void AddFolder(Slot header, const MusicControl::Songs& songs);
};

}
