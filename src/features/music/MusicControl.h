#pragma once

#include "features/music/MusicEntry.h"

#include <span>

namespace kestrava {

struct MusicCountInfo;

/// How the list of songs is ordered, and from 100 on also filtered.
enum class MusicSortType {
    NEW_SONG,
    DIFFICULTY_ASC,
    DIFFICULTY_DESC,
    RELEASE_DATE,
    MUSIC_TYPE,
    ALPHABET,
    FILTER_SOLO = 100,
    FILTER_GROUP,
    FILTER_MY_OFTEN_PLAY,
    FILTER_BONUS,
    FILTER_ACHIEVEMENT,
    FILTER_WITHOUT_ACHIEVEMENT,
    FILTER_WORLD_OFTEN_PLAY = 150,
    FILTER_WORLD_FAVORITE_PLAY
};

/// The songs, and the order in which the player has them.
class MusicControl : public TableControl<MusicEntry> {
public:
    using Songs = std::vector<Ptr<MusicEntry>>;
    using Counts = std::span<const MusicCountInfo>;

    static inline PerRun<int> MusicCount;  // without the hidden ones

    static void Open();
    static void Close();
    /// The one of the tutorial, until the table has been downloaded.
    static void SetBuiltIn();
    static Ptr<MusicEntry> GetData(int64_t code) { return Find(code); }
    static std::vector<int16_t> GetCodeList();

    // Favourites and counts, as the server has told them.
    static inline PerRun<std::vector<int16_t>> FavoriteList;
    static inline PerRun<int> FavoriteCount;  // those of them that are songs
    static inline PerRun<OrderedMap<int16_t, int>> PlayCount;

    static void InitFavoriteLocalData();
    static void SetFavoriteList(std::span<const int16_t> codes);
    /// What the player has set waits in the preferences until FavoriteControl sends it.
    static void AddFavoriteMusic(int16_t code, bool isUserSet);
    static void RemoveFavoriteMusic(int16_t code);
    static void SetFavoriteData(int16_t code, bool isFavorite);
    static void SetMusicPlayCount(Counts counts);
    static void SetPlayCount(int16_t code, int count) { PlayCount[code] = count; }
    static void SetOftenPlayList(Counts counts);
    static void SetWorldOftenPlayCountList(Counts counts);
    static void SetWorldFavoriteCountList(Counts counts);
    // These two write the lists into the songs.
    static void UpdateFavorite();
    static void UpdatePlayCount();

    // The list (MusicControlList.cpp).
    /// All songs that are not hidden, in the order of the player's choice. What a screen leaves out is its own affair:
    /// see `SelectMusicControl::ListedSongs`.
    static inline PerRun<Songs> DisplayList;

    static void SortAlphabetCache();
    static void UpdateDisplayList();
    static void SortDisplayList();
    static void ExtractFromDisplayList(Songs& collection, const Delegate<bool(const MusicEntry&)>& isWanted);
};

}
