/*
 * Takes a stage from its start to its reward. Start checks the song, takes the price and inserts
 * an open row; Complete finds that row again, holds the client's result against the chart and a
 * computed upper bound, closes the row and pays. What passes between the two calls lives in the
 * database, where a NULL completedAt marks a stage as open. The checks come before the writes, so
 * a refused result leaves its stage open.
 */
#include "server/Stages.h"

#include "server/Goods.h"
#include "world/schema/CardRows.h"
#include "world/schema/MusicRows.h"

namespace serving {

using enum GameConfig;

namespace {

/// The settings for easy, normal and hard follow each other.
GameConfig ForDifficulty(GameConfig easy, Difficult difficulty) { return GameConfig(int(easy) + int(difficulty)); }

/// The song of the lessons is hidden too, but it is no bonus stage.
bool IsOffered(const Content& content, const MusicData& hidden) {
    // One row of HiddenGameData that names the song is enough.
    return std::ranges::count(content.All<HiddenGameData>(), hidden.code, &HiddenGameData::musicCode) > 0;
}

bool Fits(const StageResult& result, int notes) {
    // The smallest field stands for them all, so one negative number fails the result. The sum may
    // fall short: of 100 notes, 90 hits and 5 misses pass, and Complete counts the other 5 as
    // missed.
    return std::min({result.score, result.miss, result.good, result.perfect, result.stellar, result.combo}) >= 0 &&
           result.Hits() > 0 && result.Hits() + result.miss <= notes && result.combo <= result.Hits();
}

/// With the best card on stage all the time, the highest fever, the best deck bonus, and every anniversary at once.
double HighestScore(const Content& content, const MusicData& song, Difficult difficulty, const StageResult& result,
                    int notes, int cardScore) {
    // Every hit gets the bonus of the highest fever level on top of its judgement. Fits must have
    // passed before, as it ensures that notes, the divisor below, is above zero.
    const double worth =
        result.good * content.Number(JUDGEMENT_SCORE_GOOD) + result.perfect * content.Number(JUDGEMENT_SCORE_PERFECT) +
        result.stellar * content.Number(JUDGEMENT_SCORE_SPERFECT) + result.Hits() * content.Number(FEVER_LEVEL_SCORE_4);
    const double played = worth / notes * content.Number(NOTE_BALANCE_VALUE) *
                          (content.Number(CARD_BALANCE_VALUE) + cardScore) *
                          content.Number(ForDifficulty(DIFFICULT_BONUS_EASY, difficulty));
    // The list holds percentages, of which the largest counts: 20 multiplies the bonus by 1.2. The
    // list must not be empty.
    const double deck =
        content.Number(GROUP_GRADE_THEME_BONUS_R3) * (1 + std::ranges::max(content.List(EXTRA_THEME_BONUS)) / 100.);
    // artistCode is a JSON list in a text. Each singer adds a birthday bonus, as if all had their
    // birthday today.
    const double singers = double(Json::Parse(song.artistCode).Size());
    const double percent = content.Number(RELEASE_BONUS_VALUE) + singers * content.Number(BIRTHDAY_BONUS_VALUE);
    // Rounded up, so that a fraction of a point cannot refuse an honest score.
    return std::ceil((played + deck) * (1 + percent / 100));
}

/// To the last digit what the result screen counts up, which does so in single precision.
int RhythmPoints(const Content& content, Difficult difficulty, const StageResult& result) {
    const int most = std::max({result.good, result.perfect, result.stellar});
    // On a tie the better judgement counts: 50 perfect and 50 stellar are taken as stellar.
    const GameConfig commonest = result.stellar == most   ? JUDGEMENT_SCORE_SPERFECT
                                 : result.perfect == most ? JUDGEMENT_SCORE_PERFECT
                                                          : JUDGEMENT_SCORE_GOOD;
    const float base = float(result.score) / float(content.Number(RP_BONUS_REVISION)) + float(content.Number(RP_BONUS));
    const double bonus = content.Number(commonest) * content.Number(ForDifficulty(RP_BONUS_EASY, difficulty));
    // The sum is narrowed to float before it is doubled, and changing that order of steps can
    // change the last digit. In the usual rounding mode halves go to the even number: a sum of
    // 10.25 doubles to 20.5 and pays 20.
    return int(std::nearbyint(2 * float(base + bonus)));
}

int StarsFor(const MusicData& song, int missed, int notes) {
    const float percent = float(missed) / float(notes) * 100;
    // Each limit that is kept adds a star. With limits of 20, 10 and 2 percent, 5 missed of 200
    // notes are 2.5 percent and give two stars.
    return (percent <= song.oneStarMaxMiss) + (percent <= song.twoStarMaxMiss) + (percent <= song.threeStarMaxMiss);
}

}

const std::string& Stages::ChartOf(const MusicData& song, Difficult difficulty) {
    // Whatever is neither easy nor normal counts as hard, so the range must be checked before.
    return difficulty == Difficult::EASY     ? song.seqEasy
           : difficulty == Difficult::NORMAL ? song.seqNormal
                                             : song.seqHard;
}

int64_t Stages::Start(int code, Difficult difficulty) {
    const auto* const song = context_.content.Find<MusicData>(code);
    Require(song && difficulty >= Difficult::EASY && difficulty <= Difficult::HARD, Code::Failed);
    // FollowsAClear has to look before the open stage is deleted below. Otherwise a hidden stage
    // that was given up would vanish, the paid one before it would be the last again, and the
    // hidden one could be started once more.
    if (song->isHidden) Require(IsOffered(context_.content, *song) && FollowsAClear(), Code::Failed);
    else if (player_.HasFinishedTutorial()) player_.Pay(Currency::Headphone, 1);

    context_.database.Run("DELETE FROM stages WHERE owner = ? AND completedAt IS NULL", {player_.Id()});
    return context_.database.Insert("INSERT INTO stages (owner, musicID, difficulty) VALUES (?, ?, ?)",
                                    {player_.Id(), code, difficulty});
}

/// A hidden stage costs nothing, so it is to be had only once after a stage that was paid for and cleared.
bool Stages::FollowsAClear() const {
    const Json last = context_.database.Row(
        "SELECT musicID, completedAt FROM stages WHERE owner = ? ORDER BY objectID DESC LIMIT 1", {player_.Id()});
    // Also false for a player without stages, and for one whose last stage is still open.
    if (last["completedAt"].IsNull()) return false;
    const auto* const song = context_.content.Find<MusicData>(last["musicID"].AsInt());
    return song && !song->isHidden;
}

Json Stages::Complete(int64_t id, const StageResult& result) {
    // Asking for the owner too keeps a player from completing somebody else's stage.
    const Json stage =
        context_.database.Row("SELECT * FROM stages WHERE objectID = ? AND owner = ?", {id, player_.Id()});
    const auto* const song = stage.IsNull() ? nullptr : context_.content.Find<MusicData>(stage["musicID"].AsInt());
    Require(song, Code::Failed);
    // A result that is sent twice is refused here, so it pays once.
    Require(stage["completedAt"].IsNull(), Code::AlreadyDone);

    // The difficulty is the one stored at the start; the result does not carry one.
    const auto difficulty = Difficult(stage["difficulty"].AsInt());
    const int notes = context_.content.NoteCount(ChartOf(*song, difficulty));
    Require(Fits(result, notes), Code::Failed);
    const int cardScore = BestCardScore(song->group);
    Require(result.score <= HighestScore(context_.content, *song, difficulty, result, notes, cardScore), Code::Failed);

    const int stars = StarsFor(*song, notes - result.Hits(), notes);  // what is not reported was not hit
    // Read before the update below, which would put this stage's own stars into the maximum and
    // leave no star new.
    const int starsBefore = FromJson<int>(
        context_.database.Value("SELECT max(stars) FROM stages WHERE owner = ? AND musicID = ? AND difficulty = ?",
                                {player_.Id(), song->code, difficulty}));
    // Null when the card is not the player's: the stage is then stored without a leader, and the
    // player keeps the former one.
    const Json leader = LeaderCard(result.leaderCard);
    context_.database.Run("UPDATE stages SET completedAt = ?, score = ?, stars = ?, leaderCard = ? WHERE objectID = ?",
                          {context_.now, result.score, stars, leader, id});
    if (!leader.IsNull()) player_.Set("leaderCard", leader);

    Goods pay(player_, "clearReward");
    pay.Grant(PaymentCategory::FREE_RHYTHM_POINT, RhythmPoints(context_.content, difficulty, result));
    // Only stars beyond the former best count: going from one to three passes 2. A hidden song
    // pays its rhythm points but no stars.
    if (stars > starsBefore && !song->isHidden) pay.Draw("new star", stars - starsBefore);
    return pay.Granted();
}

int Stages::BestCardScore(int group) const {
    const Json deck =
        context_.database.Rows("SELECT cardID, score FROM cards WHERE owner = ? AND isEquip", {player_.Id()});
    // Stays 0 when no equipped card belongs to the song's group, which gives the lowest bound in
    // HighestScore.
    int best = 0;
    for (const Json& card : deck.Items())
        if (const auto* const row = context_.content.Find<CardData>(card["cardID"].AsInt()); row && row->group == group)
            best = std::max(best, card["score"].AsInt());
    return best;
}

Json Stages::LeaderCard(int64_t card) const {
    return context_.database.Row("SELECT cardID, grade, level FROM cards WHERE objectID = ? AND owner = ?",
                                 {card, player_.Id()});
}

}
