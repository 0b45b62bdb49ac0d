#pragma once

#include "client/records/LeagueRecords.h"

namespace kestrava {

/// A player's place in a weekly league or in the arena: who it is, and the best songs of the week.
class Ranking {
public:
    struct Record {
        int16_t MusicID = -1;
        int Score = -1;
    };

    template <size_t songs>
    explicit Ranking(const WeekRanking<songs>& wire) : User(New<kestrava::User>(wire)) {
        for (size_t i = 0; i < songs; ++i)
            if (wire.score[i] > 0) Records.push_back({wire.musicID[i], wire.score[i]});
    }

    Ptr<kestrava::User> User;
    int Rank = 0;
    std::vector<Record> Records;  // the best first

    int Score() const;
    bool IsMe() const;
    Record GetRecord(size_t index) const { return index < Records.size() ? Records[index] : Record(); }
};

}
