/*
 * Invents opponents for the rankings from a list of names. Nothing is stored: each result is
 * computed again from a seed made of the period and the ranking, so the same question gets the
 * same answer, and a later time only reveals more of the same plays. This holds only while the
 * number and order of random draws do not depend on the time asked for. Of and Play serve the
 * weekly league, while Stars feeds the song rankings and the star league.
 */
#include "server/leagues/Rivals.h"

#include "server/leagues/WeekSongs.h"
#include "server/leagues/WeeklyLeague.h"
#include "world/schema/CardRows.h"
#include "world/schema/MusicRows.h"

#include <ranges>

namespace serving {

Rivals::Rivals(const Content& content) : content_(content) {
    for (const MusicData& song : content.All<MusicData>())
        if (!song.isHidden) songs_.push_back(song.code);
    // Materials and cards without a weight in the draw are never shown as a leader card.
    for (const CardData& card : content.All<CardData>())
        if (!card.material && card.percentage > 0) cards_.push_back(card.code);
}

// Who is weak shows at the week's end: by the standings of a day, somebody else would be gone tomorrow.
std::vector<Json> Rivals::Of(const Json& seat, int count, int people, int64_t time) const {
    const int64_t start = seat["week"].AsLong(), end = start + week;
    // Week, class and group have bits of their own in the seed, so each group gets its own rivals
    // and keeps them all week.
    Random random(uint64_t(start / week) << 32 |
                  uint64_t(seat["leagueClass"].AsInt() << 16 | seat["groupNumber"].AsInt()));
    std::vector<Json> names = content_.List("rivals").Items();
    random.Shuffle(names);
    names.resize(std::min(names.size(), size_t(count)));
    std::vector<std::pair<int64_t, Json>> rivals;
    for (const Json& name : names) {
        // Play takes this generator by value, so both calls below start from the same state and
        // the standing of today is a part of the final one.
        const Random luck(random.Next());
        const Json atTheEnd = Play(name, seat, luck, end);
        rivals.emplace_back(atTheEnd["totalScore"].AsLong(), time < end ? Play(name, seat, luck, time) : atTheEnd);
    }
    std::ranges::stable_sort(rivals, std::greater(), &std::pair<int64_t, Json>::first);
    // Real players take the seats of the weakest: of 20 rivals beside 3 people 17 stay, and with
    // more people than rivals none do. The order remains that of the week's end, not of the scores
    // at `time`.
    rivals.resize(rivals.size() - std::min(rivals.size(), size_t(people)));
    const auto rows = std::views::values(rivals);
    return {rows.begin(), rows.end()};
}

int Rivals::AverageOf(int leagueClass, int64_t start) const {
    constexpr int asked = 18;
    const Json seat = Json::Object({{"week", start}, {"leagueClass", leagueClass}, {"groupNumber", 0}});
    int64_t total = 0;
    // Asking for the very end of the week makes Of use the final results.
    for (const Json& rival : Of(seat, asked, 0, start + week)) total += rival["totalScore"].AsLong();
    return int(total / asked);
}

std::vector<Rivals::Star> Rivals::Stars(int64_t start, int ranking) const {
    std::vector<Star> stars;
    for (const Json& name : content_.List("rivals").Items()) {
        const int index = int(stars.size());
        // The index has the lowest 8 bits to itself, so up to 256 names stay clear of the
        // ranking's number. OfStarWeek passes 0 as that number, OfSong the song's code.
        Random random(uint64_t(start / day) << 32 | uint64_t(ranking << 8 | index));
        const int leagueClass = random.Range(0, int(content_.List("rival-scores").Size()));
        // A factor from 0.75 to 1.2: a strength of 500,000 becomes a skill between 375,000 and
        // 600,000.
        const double skill = StrengthOf(leagueClass) * (0.75 + 0.45 * random.Value());
        const Json row = Json::Object({{"objectID", nobody - 1 - index},
                                       {"specialUserCode", 0},
                                       {"nickname", name["nickname"]},
                                       {"profileCode", name["profileCode"]},
                                       {"leaderCard", LeaderCard(leagueClass, random)}});
        // The generator goes along in its present state, so the star's plays continue the same
        // sequence.
        stars.push_back({row, skill, random});
    }
    return stars;
}

/// Two of three play it, most of them early in the season.
std::vector<Json> Rivals::OfSong(int song, int64_t start, int64_t time) const {
    constexpr int64_t latest = 60 * day;
    std::vector<Json> rows;
    for (Star& star : Stars(start, song)) {
        const double patience = star.random.Value();
        // Squaring crowds the plays toward the start: a draw of 0.5 means day 15 of 60, so half of
        // them fall in the first quarter.
        const int64_t playedAt = start + int64_t(patience * patience * latest);
        const int score = star.Score();
        if (star.random.Value() < 2. / 3 && playedAt <= time)
            rows.push_back(star.row.Set("highscore", score).Set("updatedAt", playedAt));
    }
    return rows;
}

/// They miss a day now and then.
std::vector<Json> Rivals::OfStarWeek(int64_t start, int64_t time) const {
    std::vector<Json> rows;
    for (Star& star : Stars(start, 0)) {
        int64_t total = 0, updatedAt = 0;
        for (int64_t begun = start; begun < start + week; begun += day) {
            const int64_t playedAt = begun + int64_t(star.random.Value() * day);
            const int score = star.Score();
            // The draw has to stand left of the time check. The other way round, a day still to
            // come would skip it, and the days after it would change with the time asked for.
            if (star.random.Value() > 0.8 || playedAt > time) continue;
            total += score;
            updatedAt = playedAt;
        }
        if (total > 0) rows.push_back(star.row.Set("totalScore", total).Set("updatedAt", updatedAt));
    }
    return rows;
}

/// A few songs, spread over the week. Some play more than others, and some play better.
Json Rivals::Play(const Json& name, const Json& seat, Random random, int64_t time) const {
    const int leagueClass = seat["leagueClass"].AsInt(), stages = random.Range(5, 16);
    const double skill = StrengthOf(leagueClass) * (0.75 + 0.45 * random.Value());
    const Json leaderCard = LeaderCard(leagueClass, random);
    WeekSongs best({}, WeeklyLeague::songsOfAWeek);
    int64_t updatedAt = 0;
    for (int stage = 0; stage < stages && !songs_.empty(); ++stage) {
        const int song = songs_[size_t(random.Range(0, int(songs_.size())))];
        const int score = int(skill * (0.9 + 0.15 * random.Value()));
        // Each stage falls in its own equal slice of the week: with 7 stages, stage 2 and a draw
        // of 0.5 give two and a half days. The times therefore only rise, and the first one still
        // to come can end the loop.
        const int64_t playedAt = seat["week"].AsLong() + int64_t((stage + random.Value()) / stages * week);
        if (playedAt > time) break;
        const int64_t before = best.Total();
        best.Add(song, score);
        // The time moves only when the total grows, so a weaker repeat leaves it alone.
        if (best.Total() > before) updatedAt = playedAt;
    }
    return Json::Object({{"objectID", nobody},
                         {"specialUserCode", 0},
                         {"nickname", name["nickname"]},
                         {"profileCode", name["profileCode"]},
                         {"leaderCard", updatedAt > 0 ? leaderCard : Json()},
                         {"songs", best.ToKeep()},
                         {"totalScore", best.Total()},
                         {"updatedAt", updatedAt}});
}

/// Each tier of classes has cards of a grade of its own.
Json Rivals::LeaderCard(int leagueClass, Random& random) const {
    constexpr int classesOfATier = 3, levels = 5;
    if (cards_.empty()) return {};
    // Class 7 gives grade 2, and levels go from 1 to 5.
    return Json::Object({{"cardID", cards_[size_t(random.Range(0, int(cards_.size())))]},
                         {"grade", leagueClass / classesOfATier},
                         {"level", random.Range(1, levels + 1)}});
}

int Rivals::StrengthOf(int leagueClass) const {
    const auto& classes = content_.List("rival-scores").Items();
    // A class beyond the list is as strong as its last entry, a negative one as its first.
    return classes.at(size_t(std::clamp(leagueClass, 0, int(classes.size()) - 1)))["score"].AsInt();
}

}
