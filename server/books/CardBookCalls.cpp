// The card book: the best grade of every card that a player has ever had, its two ladders of rewards, its favourites.
#include "server/Samples.h"
#include "server/base/Deeds.h"
#include "server/calls/Call.h"
#include "server/goods/Goods.h"
#include "server/player/Tutorial.h"
#include "world/schema/CardRows.h"
#include "world/schema/MusicRows.h"

#include <set>

namespace serving {

namespace {

// `bookCards` does not refer to `cards`, so an entry stays when the card itself is gone. Its
// primary key is what Collect relies on to find an earlier entry of the same card.
const Database::Step cardBookTables{"card book", R"(
    CREATE TABLE bookCards (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        cardID INTEGER NOT NULL,
        grade INTEGER NOT NULL,
        createdAt INTEGER NOT NULL,
        PRIMARY KEY (owner, cardID));
    CREATE TABLE bookRewards (                                            -- the rungs that have been claimed
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        code INTEGER NOT NULL,
        PRIMARY KEY (owner, code));
    CREATE TABLE bookFavorites (
        owner INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE,
        groups JSON NOT NULL);
)"};

constexpr int cardTrack = 0, themeTrack = 1;

Json CollectedBy(const Player& player) {
    return player.GetContext().database.Rows("SELECT cardID, grade, createdAt FROM bookCards WHERE owner = ?",
                                             {player.Id()});
}

/// A theme earns the points of each grade that all its cards have reached.
Json ThemePointsOf(const Player& player) {
    // Finds the lowest grade among the cards of each theme and adds up the points of all rows up
    // to it. With cards at grades 3 and 1 the lowest is 1, so the rows of grades 0 and 1 count.
    // One missing card makes it -1, which no row of grade 0 or more meets; the theme is still
    // listed, with 0 points.
    const Content& content = player.GetContext().content;
    const Json collected = CollectedBy(player);
    std::map<int, int> grades;
    for (const Json& card : collected.Items()) grades[card["cardID"].AsInt()] = card["grade"].AsInt();

    std::map<std::pair<int, int>, int> lowest;
    for (const CardData& card : content.All<CardData>()) {
        // Materials never enter the book, as Collect skips them too; counted here, they would hold
        // their theme at -1 for good.
        if (card.material) continue;
        const int grade = grades.contains(card.code) ? grades[card.code] : -1;
        // The first card of a theme sets the grade and the later ones can only lower it. The key
        // holds the group as well, so a theme that several groups share has an entry for each.
        int& ofTheme = lowest.try_emplace({card.group, card.theme}, grade).first->second;
        ofTheme = std::min(ofTheme, grade);
    }
    Json list = Json::Array();
    for (const auto& [theme, grade] : lowest) {
        int points = 0;
        for (const CollectionPointData& row : content.All<CollectionPointData>())
            if (row.collectionPointType == themeTrack && row.cardGrade.value_or(0) <= grade) points += row.pointValue;
        list.Add(Json::Object({{"groupID", theme.first}, {"themeID", theme.second}, {"themePoint", points}}));
    }
    return list;
}

// The card track counts the different cards in the book, whatever their grade. Any other track is
// measured by theme points, leaving out themes without a row and, unless the setting is on, the
// limited ones.
int ProgressOf(const Player& player, int track) {
    constexpr int limited = 1;
    if (track == cardTrack) return int(CollectedBy(player).Size());
    const Content& content = player.GetContext().content;
    const bool limitedOnesCount = content.IsOn(GameConfig::CARDBOOK_ADD_LIMITED_THEMEPOINT_ON);
    const Json themes = ThemePointsOf(player);
    int sum = 0;
    for (const Json& theme : themes.Items()) {
        const auto* const row = content.Find<ThemeData>(theme["themeID"].AsInt());
        if (row && (limitedOnesCount || row->limitedType != limited)) sum += theme["themePoint"].AsInt();
    }
    return sum;
}

bool HasClaimed(const Player& player, const CollectionAchievementData& rung) {
    return player.GetContext().database.Finds("SELECT 1 FROM bookRewards WHERE owner = ? AND code = ?",
                                              {player.Id(), rung.code});
}

/// Null when all are claimed.
const CollectionAchievementData* NextRung(const Player& player, int track) {
    const CollectionAchievementData* next = nullptr;
    // Rows may come in any order, so the lowest level wins. HasClaimed stands last because it
    // costs a query, which rungs of the other track or of a higher level are spared.
    for (const auto& rung : player.GetContext().content.All<CollectionAchievementData>())
        if (rung.collectionPointType == track && (!next || rung.level < next->level) && !HasClaimed(player, rung))
            next = &rung;
    return next;
}

// A plain INSERT, so that marking the same rung twice breaks the primary key and throws.
void MarkClaimed(const Player& player, const CollectionAchievementData& rung) {
    player.GetContext().database.Run("INSERT INTO bookRewards VALUES (?, ?)", {player.Id(), rung.code});
}

void Collect(const Player& player, const Json& card) {
    Context& context = player.GetContext();
    const auto* const row = context.content.Find<CardData>(card["cardID"].AsInt());
    if (!row || row->material) return;
    // Only a better grade replaces the entry and renews its time. With grade 3 in the book, a card
    // of grade 2 or 3 changes nothing, and one of grade 4 takes over.
    context.database.Run("INSERT INTO bookCards VALUES (?, ?, ?, ?) ON CONFLICT DO UPDATE "
                         "SET grade = excluded.grade, createdAt = excluded.createdAt WHERE excluded.grade > grade",
                         {player.Id(), card["cardID"], card["grade"], context.now});
}

Json GetBook(Call& call) {
    // The book is that of the player whom the call names, who need not be the caller.
    const Player owner = Player::Find(call, call.Param<int64_t>(0));
    const auto codeOf = [](const CollectionAchievementData* rung) { return rung ? rung->code : -1; };
    int totalBuff = 0;
    // The buff comes from claimed rungs of both tracks; a rung that has been reached but not
    // claimed adds nothing.
    for (const auto& rung : call.content.All<CollectionAchievementData>())
        if (rung.scoreQuantity && HasClaimed(owner, rung)) totalBuff += *rung.scoreQuantity;
    return Json::Object({{"card", CollectedBy(owner)},
                         {"themePointList", ThemePointsOf(owner)},
                         {"cardRewardCode", codeOf(NextRung(owner, cardTrack))},
                         {"themeRewardCode", codeOf(NextRung(owner, themeTrack))},
                         {"totalBuff", totalBuff}});
}

/// A card that is not the player's, or no longer, is passed over.
Json Regist(Call& call) {
    // The ids arrive as a JSON list inside a text. An id that is named twice does no harm, since
    // Collect keeps the best grade.
    for (const int64_t id : FromJson<std::vector<int64_t>>(Json::Parse(call.Param<std::string>(0)))) {
        const Json card =
            call.database.Row("SELECT cardID, grade FROM cards WHERE objectID = ? AND owner = ?", {id, call.Me().Id()});
        if (!card.IsNull()) Collect(call.Me(), card);
    }
    return ThemePointsOf(call.Me());
}

Json GetReward(Call& call) {
    const int track = call.Param<int16_t>(1);
    const auto* const rung = NextRung(call.Me(), track);
    // Only the next rung can be claimed, so the ladder is climbed in order of level. A repeated
    // request fails too: after the first, NextRung gives another rung or null. Points are compared
    // but not spent.
    Require(rung && rung->code == call.Param<int64_t>(0) && ProgressOf(call.Me(), track) >= rung->pointValue,
            Code::LOW_POINT_ACHIEVEMENT);
    MarkClaimed(call.Me(), *rung);
    Goods goods(call.Me(), "cardBookReward");
    // A rung without an item is still marked as claimed, and grants nothing.
    if (rung->rewardItem) goods.Grant(PaymentCategory(*rung->rewardItem), rung->rewardQuantity.value_or(1));
    return goods.Granted();
}

Json GetFavoriteGroup(Call& call) {
    const Json groups = call.database.Value("SELECT groups FROM bookFavorites WHERE owner = ?", {call.Me().Id()});
    return groups.IsNull() ? Json::Array() : groups;
}

void KeepFavorites(const Player& player, const std::vector<int>& groups) {
    player.GetContext().database.Run("REPLACE INTO bookFavorites VALUES (?, ?)", {player.Id(), ToJson(groups)});
}

Json SetFavoriteGroup(Call& call) {
    constexpr size_t mostFavorites = 5;
    const auto groups = FromJson<std::vector<int>>(Json::Parse(call.Param<std::string>(0)));
    // A set drops duplicates, so a smaller size betrays them: 3, 3, 5 leaves two of three and is
    // refused. An empty list passes and clears the favourites.
    Require(groups.size() <= mostFavorites && std::set(groups.begin(), groups.end()).size() == groups.size(),
            Code::EXCEPT);
    for (const int group : groups) Require(call.content.Find<GroupData>(group), Code::EXCEPT);
    KeepFavorites(call.Me(), groups);
    return {};
}

// Claimed rungs and favourites are left as they are, so rewards already taken do not come up again
// as the book refills.
void EmptyBook(Player player, const StartedOver&) {
    player.GetContext().database.Run("DELETE FROM bookCards WHERE owner = ?", {player.Id()});
}

// The name has to be unique only among listeners of the same deed; the tables' step of the same
// name is in another registry.
const Listener<StartedOver> emptiesBook{"card book", EmptyBook};

const Calls cardBookCalls{
    {"CardBook.getList", GetBook},
    {"CardBook.regist", Regist},
    {"CardBook.getReward", GetReward},
    {"CardBook.getFavoriteGroup", GetFavoriteGroup},
    {"CardBook.setFavoriteGroup", SetFavoriteGroup},
};

// Their books hold what they own, and the last reward that they have earned still waits.
const Listener<SampleMade> sampleBooks{"the card book", [](Player player, const SampleMade& made) {
    // Listeners run in order of their names, so this one finds the cards given by those that sort
    // before "the card book".
    const Json cards =
        player.GetContext().database.Rows("SELECT cardID, grade FROM cards WHERE owner = ?", {player.Id()});
    for (const Json& card : cards.Items()) Collect(player, card);
    if (made.sample != Sample::Rich) return;
    KeepFavorites(player, {11, 13, 15, 12});
    // Needs the cards collected above, as progress is measured from the book. A progress of 10
    // gives 10 * 2 / 3 = 6 in whole numbers: rungs up to 6 points are marked, and those from 7 to
    // 10 can still be claimed.
    for (const auto& rung : player.GetContext().content.All<CollectionAchievementData>())
        if (rung.pointValue <= ProgressOf(player, rung.collectionPointType) * 2 / 3) MarkClaimed(player, rung);
}};

}

}
