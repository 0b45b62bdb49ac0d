#pragma once

#include "orrery/base/data/Json.h"

namespace serving {

/// The best songs of a week, whose scores add up. They are kept as a list of [song, score], the best first.
class WeekSongs {
public:
    WeekSongs(const orrery::Json& kept, size_t slots);

    /// One that has dropped out of the best can only come back with a higher score, so nothing else need be kept.
    void Add(int song, int score);

    int Best() const { return songs_.empty() ? 0 : songs_.front().second; }
    int64_t Total() const;
    orrery::Json ToKeep() const;

    /// A row of a ranking as the wire wants it: its column `songs` becomes a numbered song and score for each slot.
    static orrery::Json Spread(orrery::Json row, size_t slots);

private:
    std::vector<std::pair<int, int>> songs_;
    size_t slots_;
};

}
