// The order of the songs, and which of them are listed.

#include "features/music/MusicControl.h"

#include "features/cardbook/GroupControl.h"
#include "features/signin/LoginControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using enum MusicSortType;

constexpr int16_t soloGroupType = 0, bandGroupType = 1;

/// Smaller ones come first.
std::pair<int64_t, int> SortKey(const MusicEntry& music, MusicSortType order) {
    switch (order) {
    case DIFFICULTY_ASC: return {music.IndexDifficulty(), 0};
    case DIFFICULTY_DESC: return {-music.IndexDifficulty(), 0};
    case RELEASE_DATE:
    case FILTER_SOLO:
    case FILTER_GROUP:
    case FILTER_BONUS: return {-music.ReleaseDate(), music.Index()};
    case MUSIC_TYPE: return {TryParseNumber<int>(music.MusicType().at(0)).value_or(0), music.Index()};
    case ALPHABET:
    case FILTER_ACHIEVEMENT:
    case FILTER_WITHOUT_ACHIEVEMENT: return {music.IndexAlphabet(), 0};
    case FILTER_MY_OFTEN_PLAY: return {-int64_t(music.IndexMyOftenPlay), 0};
    case FILTER_WORLD_OFTEN_PLAY: return {-int64_t(music.IndexWorldOftenPlay), 0};
    case FILTER_WORLD_FAVORITE_PLAY: return {-int64_t(music.IndexWorldFavorateCount), 0};
    default: return {music.Index(), 0};
    }
}

bool PassesFilter(const MusicEntry& music, MusicSortType order) {
    switch (order) {
    case FILTER_SOLO: return !music.Group || music.Group->model->groupType != bandGroupType;
    case FILTER_GROUP: return !music.Group || music.Group->model->groupType != soloGroupType;
    case FILTER_MY_OFTEN_PLAY: return music.IndexMyOftenPlay != -1;
    case FILTER_BONUS: return music.IsAnniversary();
    case FILTER_ACHIEVEMENT: return music.IsAchievement();
    case FILTER_WITHOUT_ACHIEVEMENT: return !music.IsAchievement();
    case FILTER_WORLD_OFTEN_PLAY: return music.IndexWorldOftenPlay != -1;
    case FILTER_WORLD_FAVORITE_PLAY: return music.IndexWorldFavorateCount != -1;
    default: return true;
    }
}

/// Works each key out once.
template <class KeyOf, class Before = std::less<>>
void SortSongs(MusicControl::Songs& songs, const KeyOf& keyOf, Before before = {}) {
    using Keyed = std::pair<std::invoke_result_t<KeyOf, const MusicEntry&>, Ptr<MusicEntry>>;
    std::vector<Keyed> keyed;
    keyed.reserve(songs.size());
    for (const Ptr<MusicEntry>& music : songs) keyed.emplace_back(std::invoke(keyOf, *music), music);
    std::ranges::stable_sort(keyed, before, &Keyed::first);
    std::ranges::transform(keyed, songs.begin(), &Keyed::second);
}

}

void MusicControl::SortAlphabetCache() {
    DisplayList.clear();
    for (const auto& [code, music] : Map()) DisplayList.push_back(music);
    SortSongs(DisplayList, &MusicEntry::MusicName, AlphabeticalOrder());
    for (int16_t place = 0; const Ptr<MusicEntry>& music : DisplayList) music->model->indexAlphabet = place++;
}

void MusicControl::UpdateDisplayList() {
    DisplayList.clear();
    for (const auto& [code, music] : Map())
        if (!music->IsHidden()) DisplayList.push_back(music);
    SortDisplayList();
}

void MusicControl::SortDisplayList() {
    const bool isFlat = int(LoginControl::SortType()) == 0, favoritesFirst = LoginControl::IsFavoriteSort();
    const MusicSortType order = isFlat ? MusicSortType(LoginControl::MusicSorting()) : NEW_SONG;
    std::erase_if(DisplayList, [&](const Ptr<MusicEntry>& music) {
        return (favoritesFirst && isFlat && !music->IsFavorite()) || !PassesFilter(*music, order);
    });
    SortSongs(DisplayList, [&](const MusicEntry& music) {
        return std::pair(favoritesFirst && !music.IsFavorite(), SortKey(music, order));
    });
}

bool MusicControl::IsExistMusicInDisplayList(int16_t code) {
    return std::ranges::count(DisplayList, code, &MusicEntry::Code) > 0;
}

void MusicControl::ExtractFromDisplayList(Songs& collection, const Delegate<bool(const MusicEntry&)>& isWanted) {
    for (const Ptr<MusicEntry>& music : DisplayList)
        if (isWanted(*music)) collection.push_back(music);
}

}
