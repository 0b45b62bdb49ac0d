/*
 * Holds a short list of songs with their best scores, sorted from the highest and cut to a number
 * of slots.
 */
#include "server/leagues/WeekSongs.h"

#include <algorithm>

namespace serving {

using orrery::Json;

WeekSongs::WeekSongs(const Json& kept, size_t slots) : slots_(slots) {
    for (size_t slot = 0; slot < kept.Size(); ++slot)
        songs_.emplace_back(kept[slot][size_t(0)].AsInt(), kept[slot][1].AsInt());
}

void WeekSongs::Add(int song, int score) {
    const auto known = std::ranges::find(songs_, song, &std::pair<int, int>::first);
    // A song fills one slot however often it is played, with its better score.
    if (known == songs_.end()) songs_.emplace_back(song, score);
    else known->second = std::max(known->second, score);
    // Stable, so of equal scores the one that was in the list first stays ahead and the newcomer
    // is cut.
    std::ranges::stable_sort(songs_, std::greater(), &std::pair<int, int>::second);
    songs_.resize(std::min(songs_.size(), slots_));
}

int64_t WeekSongs::Total() const {
    int64_t total = 0;
    for (const auto& [song, score] : songs_) total += score;
    return total;
}

Json WeekSongs::ToKeep() const {
    Json kept = Json::Array();
    for (const auto& [song, score] : songs_) kept.Add(Json::Array({song, score}));
    return kept;
}

Json WeekSongs::Spread(Json row, size_t slots) {
    WeekSongs week(row["songs"], slots);
    // Fills unused slots with song -1 and score 0, so that a row has the same columns however few
    // songs were played.
    week.songs_.resize(slots, {-1, 0});
    row.Remove("songs");
    for (int number = 1; const auto& [song, score] : week.songs_) {
        row.Set("music" + std::to_string(number) + "ID", song).Set("score" + std::to_string(number), score);
        ++number;
    }
    return row;
}

}
