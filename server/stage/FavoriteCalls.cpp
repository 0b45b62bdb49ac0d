// The songs and groups that players love, and those that they play.

#include "server/Samples.h"
#include "server/base/Deeds.h"
#include "server/calls/Call.h"
#include "world/schema/MusicRows.h"

namespace serving {

namespace {

// The limit for both lists of most played songs, the player's own and that of all players.
constexpr int mostPlayedListed = 20;

const Database::Step favoriteTable{"favorites", R"(
    CREATE TABLE favorites (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        isGroup BOOL NOT NULL,
        code INTEGER NOT NULL,
        PRIMARY KEY (owner, isGroup, code));
)"};

// Plays from before this step are counted once, when it runs; from then on the trigger adds one
// for each new row in `stages`. The trigger knows inserts only, so deleting stages doesn't lower
// the counts. The name at the end is the step that creates the table which the index needs.
const Database::Step playCounts{"play counts", R"(
    CREATE INDEX favoritesByCode ON favorites (isGroup, code);
    CREATE TABLE songPlays (                                              -- by all players together
        code INTEGER PRIMARY KEY,
        count INTEGER NOT NULL);
    INSERT INTO songPlays SELECT musicID, count(*) FROM stages GROUP BY musicID;
    DROP INDEX stagesBySong;                                              -- with it, a player's songs are sought among all
    CREATE TRIGGER countPlays AFTER INSERT ON stages BEGIN
        INSERT INTO songPlays VALUES (new.musicID, 1) ON CONFLICT DO UPDATE SET count = count + 1;
    END;
)",
                                "favorites"};

// Fills the isGroup column. As that column is part of the primary key, a song and a group may have
// the same code.
template <class Row>
constexpr bool isGroupRow = std::same_as<Row, GroupData>;

/// What the tables don't know is passed over: it may have gone since the player chose it.
template <class Row>
void AddFavorites(const Player& player, const std::vector<int16_t>& codes) {
    Context& context = player.GetContext();
    for (const int16_t code : codes)
        if (context.content.Find<Row>(code))
            context.database.Run("INSERT OR IGNORE INTO favorites VALUES (?, ?, ?)",
                                 {player.Id(), isGroupRow<Row>, code});
}

// Unlike adding, this doesn't look the codes up, so a favorite that has gone from the tables can
// still be removed.
template <class Row>
void RemoveFavorites(const Player& player, const std::vector<int16_t>& codes) {
    for (const int16_t code : codes)
        player.GetContext().database.Run("DELETE FROM favorites WHERE owner = ? AND isGroup = ? AND code = ?",
                                         {player.Id(), isGroupRow<Row>, code});
}

// Adds up the plays of a group's songs: two songs with 5 and 3 plays make 8. Songs that the tables
// no longer know are left out, and the map puts the groups in the order of their codes.
Json PlaysByGroup(const Content& content, const Json& playsBySong) {
    std::map<int, int> plays;
    for (const Json& song : playsBySong.Items())
        if (const auto* const row = content.Find<MusicData>(song["code"].AsInt()))
            plays[row->group] += song["count"].AsInt();
    Json groups = Json::Array();
    for (const auto& [code, count] : plays) groups.Add(Json::Object({{"code", code}, {"count", count}}));
    return groups;
}

Json GetFavorites(Call& call) {
    const int64_t me = call.Me().Id();
    const auto favorites = [&](bool isGroup) {
        return call.database.Column("SELECT code FROM favorites WHERE owner = ? AND isGroup = ?", {me, isGroup});
    };
    // The order matters, as the most played songs are simply the first rows of this list.
    const Json mine = call.database.Rows("SELECT musicID AS code, count(*) AS count FROM stages WHERE owner = ? "
                                         "GROUP BY musicID ORDER BY count DESC",
                                         {me});
    // A copy is cut, because the answer and the sums by group need the whole list. The minimum
    // keeps resize from making a short list longer.
    Json mostPlayed = mine;
    mostPlayed.Items().resize(std::min<size_t>(mine.Size(), mostPlayedListed));
    const Json playedByAll =
        call.database.Rows("SELECT code, count FROM songPlays ORDER BY count DESC LIMIT ?", {mostPlayedListed});
    // Counts songs only, and without a limit: each song that at least one player loves is in the
    // answer.
    const Json loved =
        call.database.Rows("SELECT code, count(*) AS count FROM favorites WHERE NOT isGroup GROUP BY code");
    return Json::Object({{"favoriteMusics", favorites(false)},
                         {"favoriteGroups", favorites(true)},
                         {"playCount", mine},
                         {"oftenPlayGroups", PlaysByGroup(call.content, mine)},
                         {"oftenPlayMusics", mostPlayed},
                         {"worldOftenPlayCount", playedByAll},
                         {"worldFavoriteCount", loved}});
}

// The four parameters are texts, each a JSON list of codes: songs to add, groups to add, songs to
// remove, groups to remove. Removal comes last, so a code that is both added and removed ends up
// removed.
Json SetFavorites(Call& call) {
    const auto codes = [&](size_t index) {
        return FromJson<std::vector<int16_t>>(Json::Parse(call.Param<std::string>(index)), Reading::Strict);
    };
    AddFavorites<MusicData>(call.Me(), codes(0));
    AddFavorites<GroupData>(call.Me(), codes(1));
    RemoveFavorites<MusicData>(call.Me(), codes(2));
    RemoveFavorites<GroupData>(call.Me(), codes(3));
    return {};
}

const Calls favoriteCalls{{"Game.getFavorites", GetFavorites}, {"Game.setFavorites", SetFavorites}};

// A new player gets no favorites, all other samples get the first two songs and the group, and the
// rich one three songs more. AddFavorites passes over codes that the tables don't have.
const Listener<SampleMade> favoriteSamples{"favorites", [](Player player, const SampleMade& made) {
    if (made.sample == Sample::New) return;
    AddFavorites<MusicData>(player, {2121, 2122});
    AddFavorites<GroupData>(player, {12});
    if (made.sample == Sample::Rich) AddFavorites<MusicData>(player, {2111, 2131, 2151});
}};

}

}
