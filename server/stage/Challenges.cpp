/*
 * Keeps at most one challenge for each player: a song, a difficulty, a target score and the tries
 * left. Offer may set one after an ordinary stage, Try takes a try off when a stage with that song
 * starts, and Settle pays and deletes the row once the score reaches the target. A row with no
 * tries left stays, so that its last stage can still be settled, but Current no longer shows it
 * and the next offer overwrites it.
 */
#include "server/stage/Challenges.h"

namespace serving {

namespace {

constexpr int challengeTries = 3, challengeHeadphones = 2;
constexpr double challengeChance = 0.25, challengeShare = 0.97;  // the target, of the score that led to it
constexpr int targetStep = 10'000;

const Database::Step challengeTable{"challenges", R"(
    CREATE TABLE challenges (
        owner INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE,
        musicID INTEGER NOT NULL,
        difficult INTEGER NOT NULL,
        achieveReference INTEGER NOT NULL,
        remainingCount INTEGER NOT NULL);
)"};

}

// The reward isn't stored: it is bound into the row as constants, so a change of them also holds
// for challenges already set.
Json Challenges::Stored() const {
    return context_.database.Row("SELECT musicID, difficult, achieveReference, remainingCount, ? AS rewardItem, "
                                 "? AS quantity FROM challenges WHERE owner = ?",
                                 {PaymentCategory::FREE_HEADPHONE, challengeHeadphones, player_.Id()});
}

Json Challenges::Current() const {
    const Json challenge = Stored();
    return FromJson<int>(challenge["remainingCount"]) > 0 ? challenge : Json();
}

// Test and decrement are one statement. Another song, another difficulty or a used-up challenge
// changes no row, which gives false.
bool Challenges::Try(const MusicData& song, Difficult difficulty) {
    return context_.database.Run("UPDATE challenges SET remainingCount = remainingCount - 1 "
                                 "WHERE owner = ? AND musicID = ? AND difficult = ? AND remainingCount > 0",
                                 {player_.Id(), song.code, difficulty}) > 0;
}

Json Challenges::Settle(int score, Goods& pay) {
    // Read before GiveUp deletes the row, since the client is still to be told of it. It is null
    // if the player gave up during the stage.
    const Json challenge = Stored();
    if (challenge.IsNull() || score < challenge["achieveReference"].AsInt()) return challenge;
    pay.Grant(PaymentCategory::FREE_HEADPHONE, challengeHeadphones);
    GiveUp();
    return challenge;
}

Json Challenges::Offer(const MusicData& played, Difficult difficulty, int score) {
    // Rounded down to whole steps: a score of 1,234,567 gives 1,197,529 and so a target of
    // 1,190,000. Scores below 10,310 come to 0 and bring no offer.
    const int target = int(score * challengeShare) / targetStep * targetStep;
    if (target == 0 || !Current().IsNull() || !HasUnlockedAll(difficulty)) return {};
    std::vector<int> songs;
    for (const MusicData& song : context_.content.All<MusicData>())
        if (song.challengable && !song.isHidden && song.group == played.group && song.code != played.code)
            songs.push_back(song.code);
    if (songs.empty() || context_.random.Value() >= challengeChance) return {};
    Set(songs.at(size_t(context_.random.Range(0, int(songs.size())))), difficulty, target);
    return Current();
}

void Challenges::Set(int song, Difficult difficulty, int targetScore) {
    // The owner is the primary key, so REPLACE drops whatever challenge the player had and the
    // tries begin at three again.
    context_.database.Run("INSERT OR REPLACE INTO challenges VALUES (?, ?, ?, ?, ?)",
                          {player_.Id(), song, difficulty, targetScore, challengeTries});
}

void Challenges::GiveUp() { context_.database.Run("DELETE FROM challenges WHERE owner = ?", {player_.Id()}); }

/// The game shows no challenge on a difficulty that still has a song to unlock.
bool Challenges::HasUnlockedAll(Difficult difficulty) const {
    // A clear on a harder difficulty counts for the easier ones too.
    const auto isCleared = [&](int song) {
        return context_.database.Finds(
            "SELECT 1 FROM stages WHERE owner = ? AND musicID = ? AND difficulty >= ? AND stars > 0",
            {player_.Id(), song, difficulty});
    };
    return std::ranges::all_of(context_.content.All<MusicData>(), [&](const MusicData& song) {
        return !song.isLocked || isCleared(song.code) || (song.linkedMusic && isCleared(*song.linkedMusic));
    });
}

}
