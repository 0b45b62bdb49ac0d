// The order of the songs.

#include "features/music/MusicControl.h"

#include "data/texts/LocaleControl.h"
#include "features/signin/LoginControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using enum MusicSortType;

PerRun<std::optional<Language>> alphabetOf;  // whose titles `IndexAlphabet` goes by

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
    Songs songs;
    for (const auto& [code, music] : Map()) songs.push_back(music);
    SortSongs(songs, &MusicEntry::MusicName, AlphabeticalOrder());
    for (int16_t place = 0; const Ptr<MusicEntry>& music : songs) music->model->indexAlphabet = place++;
    alphabetOf = LocaleControl::TextLanguage();
}

void MusicControl::UpdateDisplayList() {
    DisplayList.clear();
    for (const auto& [code, music] : Map())
        if (!music->IsHidden()) DisplayList.push_back(music);
    SortDisplayList();
}

void MusicControl::SortDisplayList() {
    if (alphabetOf != LocaleControl::TextLanguage()) SortAlphabetCache();
    const bool isFlat = int(LoginControl::SortType()) == 0, favoritesFirst = LoginControl::IsFavoriteSort();
    const MusicSortType order = isFlat ? MusicSortType(LoginControl::MusicSorting()) : NEW_SONG;
    SortSongs(DisplayList, [&](const MusicEntry& music) {
        return std::pair(favoritesFirst && !music.IsFavorite(), SortKey(music, order));
    });
}

void MusicControl::ExtractFromDisplayList(Songs& collection, const Delegate<bool(const MusicEntry&)>& isWanted) {
    for (const Ptr<MusicEntry>& music : DisplayList)
        if (isWanted(*music)) collection.push_back(music);
}

}
