/*
 * Runs a stage from its start to its payment. Start and StartStar check the song, take the fee and
 * leave an open session with the chart and the time. Complete finds that session by number, owner
 * and mode, tests the reported result against the chart, then closes the session, pays, and writes
 * weekly and arena stages to `stages`. The session's rhythmPoints carry the state: NULL while it
 * is open, then the points it brought, on which hidden stages and repeated payments depend. Other
 * features join in through the StageCleared announcement.
 */
#include "server/stage/Stages.h"

#include "orrery/base/Log.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/text/Format.h"
#include "server/base/Deeds.h"
#include "server/goods/Goods.h"
#include "server/leagues/StarLeague.h"
#include "server/stage/Challenges.h"
#include "world/schema/CardRows.h"
#include "world/schema/MusicRows.h"

namespace serving {

using enum CommonCodes;
using enum GameConfig;

namespace {

// A player's last stage that was paid for, and the hidden ones after it. Those that count end up in `stages`.
const Database::Step stageSessionTable{"stage sessions", R"(
    CREATE TABLE stageSessions (
        objectID INTEGER PRIMARY KEY AUTOINCREMENT,
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        musicID INTEGER NOT NULL,
        difficulty INTEGER NOT NULL,
        mode INTEGER NOT NULL,
        day INTEGER NOT NULL,                                             -- of the star league's week
        isChallenge BOOL NOT NULL,
        rhythmPoints INTEGER,                                             -- none until it is completed
        isProvidedAgain BOOL NOT NULL DEFAULT FALSE);
    CREATE INDEX stageSessionsByOwner ON stageSessions (owner);
)"};
// Sessions from before this step get 0, so their length comes out as the whole value of the clock
// and passes the length check.
const Database::Step stageStarts{
    "stage starts", "ALTER TABLE stageSessions ADD COLUMN startedAt INTEGER NOT NULL DEFAULT 0;", "stage sessions"};
// The client plays the chart that it had at the start, whatever the world has made of it since.
const Database::Step stageCharts{"stage charts", R"(
    ALTER TABLE stageSessions ADD COLUMN chart TEXT;                      -- packed, in Base64
    ALTER TABLE stageSessions ADD COLUMN steadyStart INTEGER NOT NULL DEFAULT 0;
)",
                                 "stage starts"};

// Rehearsals and star stages use up no try of a challenge and leave no row in `stages`.
bool CountsForRecords(StageMode mode) { return mode == StageMode::Weekly || mode == StageMode::Arena; }

/// The settings for easy, normal and hard follow each other.
GameConfig ForDifficulty(GameConfig easy, Difficult difficulty) { return GameConfig(int(easy) + int(difficulty)); }

/// Refuses a result that can't be true. The log says why: should an honest player ever meet it, a song is lost.
void Expect(bool holds, const std::string& otherwise) {
    if (!holds) Log::Warning("server: the result of a stage is refused: " + otherwise);
    Require(holds, Code::EXCEPT);
}

/// Each note of the chart is judged once. Only the very last may still be on its way when the chart ends.
void CheckCounts(const StageResult& result, int notes) {
    // With 500 notes, 496 to 500 may be judged.
    constexpr int lastNotes = 4;
    const int hits = result.Hits(), judged = hits + result.miss;
    // Tested first, since in the sums below a negative count could be hidden by a larger one.
    Expect(std::min({result.score, result.miss, result.good, result.perfect, result.stellar, result.combo}) >= 0,
           "a count is negative");
    Expect(judged <= notes && judged >= notes - lastNotes, Format("{0} of {1} notes are judged", judged, notes));
    Expect(result.combo <= hits, Format("{0} hits make a combo of {1}", hits, result.combo));
}

/// Nobody reaches the last note before its time.
void CheckLength(const Chart& chart, int64_t milliseconds) {
    // A last note due at 100 s is accepted from 95 s on. The chart needs at least one event, or
    // there is no last one to ask.
    constexpr double slack = 0.95;
    const double lasted = double(milliseconds) / 1000, due = chart.TickToSec(chart.events.back().tick);
    Expect(lasted >= due * slack, Format("the last note comes after {0:0.0} s, the result after {1:0.0}", due, lasted));
}

/// Whether the misses can cost less than a whole life and all that the hits have healed, with the strongest card there
/// is on stage all the time. A long note is lost once, however many of its pieces are missed.
bool Survives(const Content& content, const Chart& chart, Difficult difficulty, const StageResult& result) {
    // These settings lie ten apart from one difficulty to the next, unlike those that
    // ForDifficulty reaches, which follow each other directly.
    const auto rule = [&](GameConfig easy) { return content.Number(GameConfig(int(easy) + 10 * int(difficulty))); };
    const double energy = std::ranges::max(content.All<CardBalanceData>(), {}, &CardBalanceData::maxEnergy).maxEnergy;
    // The card lowers the cost of a miss, but never below 1. With a penalty of 50, a card penalty
    // of 0.1 and an energy of 5 it is 50 * (1 - 0.05) = 47.5.
    const double cost = std::max(1., rule(LIFE_EASY_PENALTY) * (1 - rule(LIFE_EASY_CARD_PENALTY) * energy * 0.1));
    const double healing = rule(LIFE_EASY_RECOVER) * (1 + rule(LIFE_EASY_CARD_RECOVER) * energy * 0.5);
    const double healed = healing * (result.good * content.Number(LIFE_JUDGEMENT_GOOD) +
                                     result.perfect * content.Number(LIFE_JUDGEMENT_PERFECT) +
                                     result.stellar * content.Number(LIFE_JUDGEMENT_SPERFECT));
    // Notes beyond the number of touches are pieces of long ones, and as many misses are forgiven.
    // With 500 notes, 420 touches and 100 misses, 100 - 80 = 20 count as losses. A negative number
    // passes without further ado.
    const int losses = result.miss - (chart.PlayNoteCount() - chart.TouchCount());
    return losses * cost <= content.Number(LIFE_GAUGE) + healed;
}

/// With the best card on stage all the time, the highest fever, the best deck bonus, and every anniversary at once.
double HighestScore(const Content& content, const MusicData& song, Difficult difficulty, const StageResult& result,
                    int notes, int cardScore) {
    // Each hit gets the highest fever on top of its judgement. Misses add nothing here but still
    // count among the notes by which the sum is divided, so they lower the limit.
    const double worth =
        result.good * content.Number(JUDGEMENT_SCORE_GOOD) + result.perfect * content.Number(JUDGEMENT_SCORE_PERFECT) +
        result.stellar * content.Number(JUDGEMENT_SCORE_SPERFECT) + result.Hits() * content.Number(FEVER_LEVEL_SCORE_4);
    const double played = worth / notes * content.Number(NOTE_BALANCE_VALUE) *
                          (content.Number(CARD_BALANCE_VALUE) + cardScore) *
                          content.Number(ForDifficulty(DIFFICULT_BONUS_EASY, difficulty));
    // The extra bonus is a percentage: a highest value of 30 makes the deck bonus 1.3 times as
    // large.
    const double deck =
        content.Number(GROUP_GRADE_THEME_BONUS_R3) * (1 + std::ranges::max(content.List(EXTRA_THEME_BONUS)) / 100.);
    // The artist code is a JSON list, and each singer in it adds a birthday bonus. A release bonus
    // of 5 and four singers at 2 make 13 percent.
    const double singers = double(Json::Parse(song.artistCode).Size());
    const double percent = content.Number(RELEASE_BONUS_VALUE) + singers * content.Number(BIRTHDAY_BONUS_VALUE);
    return std::ceil((played + deck) * (1 + percent / 100));
}

/// To the last digit what the result screen counts up, which does so in single precision.
int RhythmPoints(const Content& content, Difficult difficulty, const StageResult& result) {
    // On a tie the better judgement wins: 200 stellar and 200 perfect count as stellar.
    const int most = std::max({result.good, result.perfect, result.stellar});
    const GameConfig commonest = result.stellar == most   ? JUDGEMENT_SCORE_SPERFECT
                                 : result.perfect == most ? JUDGEMENT_SCORE_PERFECT
                                                          : JUDGEMENT_SCORE_GOOD;
    // The casts are part of the result: the base is worked out in float, the bonus in double, and
    // their sum is narrowed to float before it is doubled. Calculating in double throughout could
    // differ by a point. Halves go to the even number in the usual rounding mode: 40.25 + 12
    // doubled is 104.5 and gives 104.
    const float base = float(result.score) / float(content.Number(RP_BONUS_REVISION)) + float(content.Number(RP_BONUS));
    const double bonus = content.Number(commonest) * content.Number(ForDifficulty(RP_BONUS_EASY, difficulty));
    return int(std::nearbyint(2 * float(base + bonus)));
}

// Each limit that is kept adds a star, and reaching it exactly still keeps it. With limits of 30,
// 15 and 5 percent, 40 misses in 400 notes are 10 percent and bring two stars. `notes` must not be
// 0.
int StarsFor(const MusicData& song, int missed, int notes) {
    const float percent = float(missed) / float(notes) * 100;
    return (percent <= song.oneStarMaxMiss) + (percent <= song.twoStarMaxMiss) + (percent <= song.threeStarMaxMiss);
}

}

// Whatever is neither easy nor normal is read as hard, so the difficulty must have passed
// SongToPlay before.
const std::string& Stages::ChartOf(const MusicData& song, Difficult difficulty) {
    return difficulty == Difficult::EASY     ? song.seqEasy
           : difficulty == Difficult::NORMAL ? song.seqNormal
                                             : song.seqHard;
}

int Stages::StarNoteCount() const { return StarLeague::Term(context_.content, ROZAVORARU_TOLVANCOIN_NUMBER); }

int64_t Stages::Start(int code, Difficult difficulty, StageMode mode) {
    const MusicData& song = SongToPlay(code, difficulty);
    // A hidden song is refused outside the weekly mode and is never paid for. Other songs cost a
    // headphone once the tutorial is finished. Paying comes before Open, which deletes the earlier
    // sessions.
    if (song.isHidden) Require(mode == StageMode::Weekly && MayPlayHidden(song), Code::EXCEPT);
    else if (player_.HasFinishedTutorial()) player_.Pay(Currency::Headphone, 1);
    return Open(song, difficulty, mode);
}

// The fee depends on the plays before this one. The day goes into the session, because Check needs
// it for the bonus on the highest score.
int64_t Stages::StartStar(int day, Difficult difficulty) {
    const StarLeague::Play play = StarLeague(player_).StartPlay(day);
    PayStarFee(play.playsBefore);
    return Open(SongToPlay(play.song, difficulty), difficulty, StageMode::Star, day);
}

const MusicData& Stages::SongToPlay(int code, Difficult difficulty) const {
    const auto* const song = context_.content.Find<MusicData>(code);
    // The difficulty comes as a number from the client. ChartOf and the settings calculated from
    // it rely on this range.
    Require(song && difficulty >= Difficult::EASY && difficulty <= Difficult::HARD, Code::EXCEPT);
    return *song;
}

/// A hidden stage costs nothing: it follows a cleared stage, and each comes once for one that was paid for.
/// The song of the lessons is hidden too, but it is no such stage.
bool Stages::MayPlayHidden(const MusicData& song) const {
    // Newest first, so that row 0 is the stage played last. Open clears the table for each song
    // that isn't hidden, so these are that one stage and the hidden ones after it.
    const Json played =
        context_.database.Rows("SELECT * FROM stageSessions WHERE owner = ? ORDER BY objectID DESC", {player_.Id()});
    const auto isThisSong = [&](const Json& stage) { return stage["musicID"] == Json(song.code); };
    // The song must be listed as a hidden game, the last stage must have brought points, and the
    // song must not have been played since the last one that was paid for. A stage still open has
    // no points and a rehearsal has 0, so neither leads to a hidden one.
    return std::ranges::count(context_.content.All<HiddenGameData>(), song.code, &HiddenGameData::musicCode) > 0 &&
           FromJson<int>(played[0]["rhythmPoints"]) > 0 && played[0]["mode"] != Json(StageMode::Star) &&
           std::ranges::none_of(played.Items(), isThisSong);
}

void Stages::PayStarFee(int playsToday) {
    constexpr int paidInPoints = 3;
    const auto term = [this](CommonCodes code, int index = 0) {
        return StarLeague::Term(context_.content, code, index);
    };
    // Free plays still cost headphones; only later ones cost points or diamonds. With 3 free
    // plays, the fourth has playsToday = 3 and takes price 0, the fifth price 1. Beyond the end of
    // the list the last price stays.
    const int feePlays = playsToday - term(ROZAVORARU_PLAY_FREE_COUNT);
    if (feePlays < 0) return player_.Pay(Currency::Headphone, term(ROZAVORARU_HEADPHONE_USE));
    player_.Pay(term(ROZAVORARU_PLAY_FEE_TYPE) == paidInPoints ? Currency::RhythmPoint : Currency::Diamond,
                term(ROZAVORARU_PLAY_FEE_COST, std::min(feePlays, term(ROZAVORARU_PLAY_FEE_COST_NUMBER) - 1)));
}

int64_t Stages::Open(const MusicData& song, Difficult difficulty, StageMode mode, int day) {
    // The try is spent at the start, so a stage that is broken off costs one as well. The answer
    // is kept in the session, because after the last try Current no longer shows the challenge.
    const bool isChallenge = CountsForRecords(mode) && Challenges(player_).Try(song, difficulty);
    // A new stage ends all earlier ones, finished or not: they can be neither completed nor
    // provided again. AUTOINCREMENT gives no number twice, so an old number never finds a newer
    // session. Hidden stages leave the rows alone, as MayPlayHidden needs them.
    if (!song.isHidden) context_.database.Run("DELETE FROM stageSessions WHERE owner = ?", {player_.Id()});
    const std::string chart = context_.content.ChartAt(ChartOf(song, difficulty)).Pack();
    return context_.database.Insert(
        "INSERT INTO stageSessions (owner, musicID, difficulty, mode, day, isChallenge, startedAt, steadyStart, chart) "
        "VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?)",
        {player_.Id(), song.code, difficulty, mode, day, isChallenge, context_.now, context_.steady,
         Base64::Encode(chart)});
}

// The number alone isn't enough: another player's session, or one of another mode, counts as not
// there. Points that are already set mean that the stage was completed, which has a code of its
// own.
Stages::Session Stages::FindOpen(int64_t id, StageMode mode) const {
    const Json row = context_.database.Row("SELECT * FROM stageSessions WHERE objectID = ? AND owner = ? AND mode = ?",
                                           {id, player_.Id(), mode});
    Expect(!row.IsNull(), Format("there is no stage {0}", id));
    Require(row["rhythmPoints"].IsNull(), Code::ALREADY_PROCEEDED_TRANSACTION);
    const auto difficulty = Difficult(row["difficulty"].AsInt());
    const MusicData& song = SongToPlay(row["musicID"].AsInt(), difficulty);
    // Either clock will do: the one may have been set right meanwhile, and the other begins anew with the machine.
    const int64_t lasted =
        std::max(context_.now - row["startedAt"].AsLong(), context_.steady - row["steadyStart"].AsLong());
    // A row without a chart was opened before there was a column for it, and is measured by the
    // chart of today.
    return {id,
            song,
            difficulty,
            mode,
            row["day"].AsInt(),
            FromJson<bool>(row["isChallenge"]),
            lasted,
            row["chart"].IsNull() ? context_.content.ChartAt(ChartOf(song, difficulty))
                                  : Chart::Unpack(Base64::Decode(row["chart"].AsText()).value())};
}

// The session is found and the result checked before anything is written. Closing comes before
// paying, and from then on FindOpen refuses the same number.
Stages::Outcome Stages::Complete(int64_t id, const StageResult& result, StageMode mode) {
    const Session session = FindOpen(id, mode);
    const auto close = [&](int points) {
        context_.database.Run("UPDATE stageSessions SET rhythmPoints = ? WHERE objectID = ?", {points, id});
    };
    // The result of a rehearsal isn't even checked, as it pays nothing. The 0 closes the session
    // and keeps ProvideAgain from paying for it.
    if (mode == StageMode::Rehearsal) {
        close(0);
        return {};
    }

    Check(session, result);
    const int notes = session.chart.PlayNoteCount();
    const bool hasSurvived = Survives(context_.content, session.chart, session.difficulty, result);
    // Until the tutorial is over nobody can lose: such a stage ends well, but is worth next to nothing.
    Expect(hasSurvived || !player_.HasFinishedTutorial(),
           Format("{0} misses leave no life with {1} hits", result.miss, result.Hits()));
    // The second case is reached only before the end of the tutorial: 120 hits give 121 points,
    // and even none gives 1.
    const int points = hasSurvived ? RhythmPoints(context_.content, session.difficulty, result) : 1 + result.Hits();
    const int stars = StarsFor(session.song, result.miss, notes);
    close(points);

    Goods pay(player_, "clearReward");
    pay.Grant(PaymentCategory::FREE_RHYTHM_POINT, points);
    if (const int coins = mode == StageMode::Star ? StarCoins(result) : 0)
        pay.Grant(PaymentCategory::FREE_TOLVANCOIN, coins);
    // The reward begins with points and coins; KeepRecord and the listeners append to it.
    Outcome outcome{pay.Granted()};
    // A stage that nobody could have survived still pays its few points, but leaves no record,
    // draws no card and doesn't touch a challenge.
    if (CountsForRecords(mode) && hasSurvived) KeepRecord(session, result, stars, outcome);
    // Comes last but before the return: listeners such as the point bonuses add to outcome.reward,
    // and the client should hear of that in the same answer.
    Announce(player_, StageCleared{session.song, session.difficulty, mode, result, stars, points, session.isChallenge,
                                   outcome.reward, outcome.ticketCount});
    return outcome;
}

void Stages::Check(const Session& session, const StageResult& result) const {
    const Content& content = context_.content;
    const int notes = session.chart.PlayNoteCount();
    CheckCounts(result, notes);
    CheckLength(session.chart, session.lasted);
    // The settings for the days follow each other, so day 1 is the first of them and day 3 lies
    // two further. A day of 0 has no bonus.
    const int dayBonus =
        session.day > 0 ? StarLeague::Term(content, CommonCodes(int(ROZAVORARU_ADD_SCORE_DAY1) + session.day - 1)) : 0;
    const double usual =
        HighestScore(content, session.song, session.difficulty, result, notes, BestCardScore(session.song.group));
    // A usual limit of 1,000,000 and a day bonus of 25 allow 1,250,000. Rounding up lets a
    // fraction count for the player.
    const double highest = std::ceil(usual * (1 + dayBonus / 100.));
    Expect(result.score <= highest, Format("a score of {0} where {1} is the highest", result.score, highest));
}

int Stages::StarCoins(const StageResult& result) const {
    // In the order of starNotes, so that the same index means the same judgement in both.
    const std::array all{result.miss, result.good, result.perfect, result.stellar};
    const int leastJudgement = StarLeague::Term(context_.content, ROZAVORARU_TOLVANCOIN_GET_JUDGE);
    int judged = 0, coins = 0;
    for (int judgement = 0; const int count : result.starNotes) {
        const int most = all.at(size_t(judgement));
        Expect(count >= 0 && count <= most, Format("{0} stars were among {1} notes", count, most));
        judged += count;
        // Judgements count from 0 for a miss. If the least is 2, star counts of 1, 2, 3 and 4
        // bring 3 + 4 = 7 coins, while all 10 count as judged.
        if (judgement++ >= leastJudgement) coins += count;
    }
    Expect(judged <= StarNoteCount(), Format("{0} of {1} stars are judged", judged, StarNoteCount()));
    return coins;
}

/// With all that follows from it: a card for each new star, and what becomes of the challenge.
void Stages::KeepRecord(const Session& session, const StageResult& result, int stars, Outcome& outcome) {
    const MusicData& song = session.song;
    // Has to be read before the new row is inserted, or the maximum would include it and no star
    // would ever be new. On the first play there is no maximum, which counts as 0.
    const int starsBefore = FromJson<int>(
        context_.database.Value("SELECT max(stars) FROM stages WHERE owner = ? AND musicID = ? AND difficulty = ?",
                                {player_.Id(), song.code, session.difficulty}));
    // Null when the card isn't the player's. The record is then kept without a leader, and the
    // player's own leader card stays as it was.
    const Json leader = LeaderCard(result.leaderCard);
    context_.database.Run("INSERT INTO stages (owner, musicID, difficulty, completedAt, score, stars, leaderCard) "
                          "VALUES (?, ?, ?, ?, ?, ?, ?)",
                          {player_.Id(), song.code, session.difficulty, context_.now, result.score, stars, leader});
    if (!leader.IsNull()) player_.Set("leaderCard", leader);

    Goods pay(player_, "clearReward");
    // Going from one star to three draws two cards; equalling the old best draws none.
    if (stars > starsBefore && !song.isHidden) pay.Draw("new star", stars - starsBefore);
    Challenges challenges(player_);
    // A stage either settles a challenge or may lead to one, never both: after a challenge is won,
    // the next offer has to wait for another stage.
    outcome.challenge = session.isChallenge ? challenges.Settle(result.score, pay)
                                            : challenges.Offer(song, session.difficulty, result.score);
    // `pay` is a second Goods beside the one in Complete, so what it granted has to be added to
    // the reward here.
    for (const Json& granted : pay.Granted().Items()) outcome.reward.Add(granted);
}

// Pays the stored points of a completed stage once more, without the bonuses that listeners added.
// A missing row, a star stage, one already repeated, one still open and one with 0 points are all
// refused alike. It works only until the next start of a song that isn't hidden, which deletes the
// row.
Json Stages::ProvideAgain(int64_t stage) {
    const Json points = context_.database.Value(
        "SELECT rhythmPoints FROM stageSessions WHERE objectID = ? AND owner = ? AND mode != ? AND NOT isProvidedAgain",
        {stage, player_.Id(), StageMode::Star});
    Require(FromJson<int>(points) > 0, Code::ALREADY_PROCEEDED_TRANSACTION);
    context_.database.Run("UPDATE stageSessions SET isProvidedAgain = TRUE WHERE objectID = ?", {stage});
    return Goods(player_, "clearReward").Grant(PaymentCategory::FREE_RHYTHM_POINT, points.AsInt()).Granted();
}

// The best single card and not the sum, since the highest score assumes one card on stage all the
// time. Equipped cards of other groups don't count, and without a fitting one it is 0.
int Stages::BestCardScore(int group) const {
    const Json deck =
        context_.database.Rows("SELECT cardID, score FROM cards WHERE owner = ? AND isEquip", {player_.Id()});
    int best = 0;
    for (const Json& card : deck.Items())
        if (const auto* const row = context_.content.Find<CardData>(card["cardID"].AsInt()); row && row->group == group)
            best = std::max(best, card["score"].AsInt());
    return best;
}

// Takes the grade and level of this moment, so a record keeps showing the card as it was when the
// stage was played.
Json Stages::LeaderCard(int64_t card) const {
    return context_.database.Row("SELECT cardID, grade, level FROM cards WHERE objectID = ? AND owner = ?",
                                 {card, player_.Id()});
}

}
