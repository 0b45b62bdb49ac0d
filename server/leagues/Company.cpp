/*
 * Keeps players of the house in the weekly league. Found creates them from the company list and
 * notes them in the company table; Join picks those who share a group with no outside player,
 * moves them to the class of the one who joins and lets them sing. Their scores take the way of
 * WeeklyLeague and SongRankings, and only the nickname ties a member to its role in the list.
 */
#include "server/leagues/Company.h"

#include "server/Goods.h"
#include "server/Logins.h"
#include "server/leagues/SongRankings.h"
#include "server/leagues/WeeklyLeague.h"
#include "world/schema/CardRows.h"
#include "world/schema/MusicRows.h"

namespace serving {

namespace {

const Database::Step companyTable{"company", R"(
    CREATE TABLE company (
        player INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE,
        nickname TEXT NOT NULL);                                          -- in the list
)",
                                  "weekly league"};

// Class 0 is worth 480,000 and each class above it 42,000 more, so class 5 comes to 690,000.
constexpr int beginnersScore = 480'000, scoreOfAClass = 42'000;  // see world/balance.md

/// A leader card of the song's group, as good as the class.
Json CardFor(Context& context, const MusicData& song, int leagueClass) {
    const CardData& card = Goods::DrawCard(context, [&](const CardData& row) { return row.group == song.group; });
    // Class 7 gives grade 2, and levels go from 1 to 5. The card is only described here; no row of
    // cards is written.
    return Json::Object({{"cardID", card.code}, {"grade", leagueClass / 3}, {"level", context.random.Range(1, 6)}});
}

void SingForAWeek(const Player& member, const Json& role, int leagueClass) {
    Context& context = member.GetContext();
    std::vector<MusicData> songs = context.content.All<MusicData>();
    std::erase_if(songs, [](const MusicData& song) { return song.isHidden || song.isLocked; });
    context.random.Shuffle(songs);
    // Without the minimum, a role with more songs than there are would get empty ones appended.
    songs.resize(std::min(songs.size(), size_t(role["songs"].AsInt())));
    for (const MusicData& song : songs) {
        // For class 5 and 95 percent `best` is 655,500, and chance takes off less than a fiftieth
        // of it, 13,109 at most.
        const int best = (beginnersScore + scoreOfAClass * leagueClass) * role["percent"].AsInt() / 100;
        const int score = best - context.random.Range(0, best / 50);
        const Json card = CardFor(context, song, leagueClass);
        WeeklyLeague(member).Enter(song.code, score, card);
        SongRankings(context).Enter(member, song, score, card);
    }
}

/// Those who sit with no other player.
Json FreeMembers(Context& context) {
    // A member without a seat this week is free too, as the join then finds nothing.
    return context.database.Rows(
        "SELECT player, nickname FROM company WHERE NOT EXISTS (SELECT 1 FROM leagueSeats AS own JOIN leagueSeats AS "
        "other USING (week, leagueClass, groupNumber) WHERE own.owner = company.player AND own.week = ? AND "
        "other.owner NOT IN (SELECT player FROM company))",
        {WeekOf(context.now)});
}

}

void Company::Found(Context& context) {
    // A single row ends it here, so roles added to the list later get no player.
    if (context.database.Finds("SELECT 1 FROM company")) return;
    for (const Json& role : context.content.List("company").Items()) {
        const std::string nickname = role["nickname"].AsText();
        if (context.database.Finds("SELECT 1 FROM players WHERE nickname = ?", {nickname})) continue;
        const int64_t login = Logins(context).Add(Logins::Guest::Invent());
        Player member = Player::Create(context, login, nickname, Language::enUS, Channel::COMMON);
        member.Set("profileImage", role["profile"]);
        // The login's ID serves as the player's ID too.
        context.database.Run("INSERT INTO company VALUES (?, ?)", {login, nickname});
    }
}

void Company::Join(const Player& player, int leagueClass) {
    Context& context = player.GetContext();
    // A member who joins brings no others along.
    if (context.database.Finds("SELECT 1 FROM company WHERE player = ?", {player.Id()})) return;
    const Json members = FreeMembers(context);
    for (const Json& role : context.content.List("company").Items())
        for (const Json& free : members.Items()) {
            if (free["nickname"] != role["nickname"]) continue;
            const Player member(context, free["player"].AsLong());
            WeeklyLeague league(member);
            // Asked before the member is grouped and moved. One who has already sung is only moved
            // and does not sing twice.
            const bool hasSung = league.Standing()["updatedAt"].AsLong() > 0;
            league.Group();
            league.MoveTo(leagueClass);
            if (!hasSung) SingForAWeek(member, role, leagueClass);
        }
}

}
