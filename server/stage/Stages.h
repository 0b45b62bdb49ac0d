#pragma once

#include "server/player/Player.h"
#include "world/schema/MusicRows.h"

namespace serving {

/// For what a stage counts.
enum class StageMode { Weekly, Star, Arena, Rehearsal };

/// What the client says of a stage that was played to its end.
struct StageResult {
    int score = 0;
    int miss = 0, good = 0, perfect = 0, stellar = 0;
    int combo = 0;
    int64_t leaderCard = 0;
    int collected = 0;               // items of the collect event
    std::array<int, 4> starNotes{};  // of the star league: missed, good, perfect, stellar

    int Hits() const { return good + perfect + stellar; }
};

/// A deed: a stage that was no rehearsal has been cleared, checked and paid.
struct StageCleared {
    const MusicData& song;
    Difficult difficulty;
    StageMode mode;
    const StageResult& result;  // but for `collected`, it has been checked
    int stars;
    int rhythmPoints;  // that it has paid, for bonuses that are a share of them
    bool isChallenge;
    // What listeners add to the answer.
    Json& reward;
    int& ticketCount;
};

/// A player's stages: what one costs, whether its result can be true, and what it pays.
class Stages {
public:
    struct Outcome {
        Json reward = Json::Array();
        Json challenge;  // the one that was tried, or a new one
        int ticketCount = 0;
    };

    explicit Stages(Player player) : player_(player), context_(player.GetContext()) {}

    /// Its number, which the completion must name. A stage that is still open is given up.
    int64_t Start(int song, Difficult difficulty, StageMode mode = StageMode::Weekly);
    /// Of today's song in the star league. `day` counts from 1.
    int64_t StartStar(int day, Difficult difficulty);
    Outcome Complete(int64_t stage, const StageResult& result, StageMode mode = StageMode::Weekly);
    /// The rhythm points of the last stage once more.
    Json ProvideAgain(int64_t stage);

    int StarNoteCount() const;
    static const std::string& ChartOf(const MusicData& song, Difficult difficulty);

private:
    /// A stage between its start and its completion.
    struct Session {
        int64_t id;
        const MusicData& song;
        Difficult difficulty;
        StageMode mode;
        int day;
        bool isChallenge;
        int64_t lasted;  // until now, in milliseconds
        Chart chart;     // with which it began
    };

    const MusicData& SongToPlay(int code, Difficult difficulty) const;
    bool MayPlayHidden(const MusicData& song) const;
    void PayStarFee(int playsToday);
    int64_t Open(const MusicData& song, Difficult difficulty, StageMode mode, int day = 0);
    Session FindOpen(int64_t id, StageMode mode) const;

    void Check(const Session& session, const StageResult& result) const;
    int BestCardScore(int group) const;
    int StarCoins(const StageResult& result) const;
    void KeepRecord(const Session& session, const StageResult& result, int stars, Outcome& outcome);
    Json LeaderCard(int64_t card) const;

    Player player_;
    Context& context_;
};

}
