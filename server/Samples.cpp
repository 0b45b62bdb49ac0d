/*
 * Fills a database with three sample players by running the server's own login, goods, post and
 * stage code at pretended times. Create works on its own copy of the context and sets that copy's
 * clock back; the helpers then move the clock forward as the player lives through the days. The
 * player and the helpers share this one context, so a change of now in one is seen by the others.
 * Cards have to be granted before songs are played, because playing starts by putting the best
 * cards on stage. When the three exist, the clock returns to today and each is announced.
 */
#include "server/Samples.h"

#include "server/accounts/Logins.h"
#include "server/goods/Goods.h"
#include "server/post/PostBox.h"
#include "server/stage/Stages.h"
#include "world/schema/CardRows.h"
#include "world/schema/MusicRows.h"

#include <set>

namespace serving {

using enum PaymentCategory;

namespace {

Player Begin(Context& context, Sample sample) {
    const Credentials credentials = Samples::CredentialsOf(sample);
    // The login comes first because the player is created under its number.
    const int64_t login = Logins(context).Add({credentials.userID, credentials.password});
    return Player::Create(context, login, credentials.nickname, Language::enUS, Channel::ANDROID);
}

void FinishTutorial(Player player, int profile, int backdrop) {
    player.Set("tutorialStep", 1);
    player.Set("profileImage", profile);
    player.Set("myLobbyBg", backdrop);
    player.Set("equipedLobbyBgList", Json::Array({backdrop}));
    player.AddItem(MYLOBBY_BG, backdrop);
}

/// The best card of each artist goes on stage. Returns the best of all.
int64_t EquipTheBest(const Player& player) {
    Context& context = player.GetContext();
    // The player must own at least one card, since the first row is the one returned.
    const Json cards =
        context.database.Rows("SELECT objectID, cardID FROM cards WHERE owner = ? ORDER BY score DESC", {player.Id()});
    std::set<int> artists;
    // The cards come best first, so the first one seen of an artist is the best; for later ones
    // the insert fails and they are passed over.
    for (const Json& card : cards.Items())
        if (artists.insert(context.content.Find<CardData>(card["cardID"].AsInt())->artist).second)
            context.database.Run("UPDATE cards SET isEquip = TRUE WHERE objectID = ?", {card["objectID"]});
    return cards[0]["objectID"].AsLong();
}

/// One stage of every song that is open from the start, a quarter of an hour apart.
void PlayTheSongs(Player player, Difficult difficulty, int score, int missedPercent) {
    Context& context = player.GetContext();
    const int64_t leader = EquipTheBest(player);
    for (const MusicData& song : context.content.All<MusicData>()) {
        if (song.isHidden || song.isLocked) continue;
        // The ten minutes here and the five before Complete make up the quarter of an hour.
        context.now += 10 * minute;
        player.Recharge();
        const int notes = context.content.ChartAt(Stages::ChartOf(song, difficulty)).PlayNoteCount();
        // The three counts add up to the notes of the chart, as the check of a result demands.
        // With 300 notes and a draw of 4, 12 are missed, 100 are perfect and 188 are stellar.
        const int miss = notes * context.random.Range(0, 2 * missedPercent + 1) / 100, perfect = notes / 3;
        const StageResult result{.score = score + context.random.Range(0, score / 10),
                                 .miss = miss,
                                 .perfect = perfect,
                                 .stellar = notes - miss - perfect,
                                 .combo = perfect,
                                 .leaderCard = leader};
        const int64_t stage = Stages(player).Start(song.code, difficulty);
        context.now += 5 * minute;
        Stages(player).Complete(stage, result);
    }
}

void LiveAWeek(Player player, int64_t now) {
    FinishTutorial(player, 12011, 121);
    Goods goods(player, "");
    goods.Draw("tutorial").Grant(FREE_DIAMOND, 430).Grant(FREE_RHYTHM_POINT, 42'000).Grant(FREE_TOLVANCOIN, 240);
    const Json messages = PostBox(player).List();
    // Messages that carry headphones, or nothing, stay in the post box.
    for (const Json& message : messages.Items())
        if (!message["provideItem"].IsNull() && message["provideItem"] != Json(FREE_HEADPHONE))
            PostBox(player).Take(message["objectID"].AsLong());
    // Six hours hold 24 stages of a quarter of an hour.
    player.GetContext().now = now - 6 * hour;
    PlayTheSongs(player, Difficult::NORMAL, 800'000, 4);
    player.Set("leagueClass", LeagueWeeklyClass::CLASS_B2);
}

void GrowRich(Player player, int64_t now) {
    static constexpr int gradeR = 4;
    Context& context = player.GetContext();
    context.now = now - 6 * hour;
    FinishTutorial(player, 11012, 111);
    player.AddItem(PROFILE, 11012);
    player.Set("specialUserCode", 1);
    player.Set("leagueClass", LeagueWeeklyClass::CLASS_M1);
    player.Set("cardInvenExpandCount", 100);
    player.Add("maxCardInvenCount", 100);

    Goods goods(player, "");
    goods.Grant(DIAMOND, 2'000).Grant(FREE_DIAMOND, 48'000).Grant(FREE_RHYTHM_POINT, 5'000'000).Grant(HEADPHONE, 200);
    goods.Grant(FREE_TOLVANCOIN, 9'000).Grant(NICKNAME_CHANGER, 2).Grant(THEME_CHANGER, 5).Grant(SELECT_CARD, 3, 1);
    for (const CardData& card : context.content.All<CardData>()) {
        if (card.material) continue;
        // A theme such as 21, whose last digit is 1, gets the full grade; theme 22 gets a random
        // one.
        const int grade = card.theme % 10 == 1 ? gradeR : context.random.Range(0, gradeR);  // each group's first
        goods.AddCard(card.code, grade, context.random.Range(1, grade == gradeR ? 51 : 6));
    }
    PlayTheSongs(player, Difficult::HARD, 1'900'000, 1);
}

}

Credentials Samples::CredentialsOf(Sample sample) {
    static constexpr const char* nicknames[] = {"Newcomer", "Weekling", "Goldfinch"};
    // The names are indexed by the value of the sample, so both must keep the same order. Value 2
    // takes the third name and player number 3.
    const std::string nickname = nicknames[int(sample)];
    return {int(sample) + 1, nickname, "sample-" + nickname, "password-" + nickname};
}

// The players must be begun in the order of Sample: CredentialsOf counts on the first login of an
// empty database being number 1, the next 2, and so on.
void Samples::Create(const Context& today) {
    Context context = today;
    Begin(context, Sample::New);

    context.now = today.now - 7 * day;
    LiveAWeek(Begin(context, Sample::Week), today.now);

    context.now = today.now - 400 * day;
    GrowRich(Begin(context, Sample::Rich), today.now);

    for (const Sample sample : {Sample::New, Sample::Week, Sample::Rich}) {
        // Set again for each player, since a listener may have moved the clock.
        context.now = today.now;
        Announce(Player(context, CredentialsOf(sample).objectID), SampleMade{sample});
    }
}

}
