/*
 * Checks what UserControl keeps for the signed-in player: balances, tickets, preferences,
 * memberships, and the calls that align them with the server. Each case opens a Session with a
 * sample player, and as UserControl is used through static calls, the setters in a case feed the
 * very state its checks read. The last two cases go through the session's server, whose next
 * answer can be fixed beforehand, and wait for callbacks.
 */
#include "features/player/UserControl.h"
#include "app/frame/SceneControl.h"
#include "client/records/PlayerRecords.h"
#include "client/records/StoreRecords.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/leagues/Ranking.h"
#include "features/player/MembershipPopup.h"
#include "foundation/BusKeys.h"
#include "orrery/base/text/Format.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;
using serving::Sample;

namespace {

// The fields are filled as day, product, days, though the caller names the product first; all are
// strings, so a mix-up would still compile.
void AddMembership(const char* product, const char* day, const char* days) {
    UserControl::AddMembershipReward(New<MembershipReward>(MembershipReward{day, product, days}));
}

}

TEST_CASE("paid units are spent before free ones, and each spending is announced for both") {
    Session game({.player = Sample::Week});
    int announced = 0;
    const Delegate<void()> count = [&] { ++announced; };
    MainBus::Add(BusKey::UserDiamond, count);
    const struct {
        int amount;
        bool isEnough;
        int paid, free;
    } cases[] = {
        {2, true, 1, 5},
        {4, true, 0, 4},
        {8, true, 0, 0},
        {10, false, 0, 0},
    };
    // Each round starts from 3 paid and 5 free. Spending 4 takes 3 paid and 1 free, leaving 0 and
    // 4. Spending 10 exceeds the 8 at hand: the answer is false, yet both balances end at 0.
    for (const auto& [amount, isEnough, paid, free] : cases) {
        UserControl::SetPaidDiamond(3);
        UserControl::SetFreeDiamond(5);
        // Zeroed after the setters, so that the 2 expected below come from DecreaseDiamond alone.
        announced = 0;
        CHECK(UserControl::DecreaseDiamond(amount) == isEnough);
        CHECK(UserControl::PaidDiamond() == paid);
        CHECK(UserControl::FreeDiamond() == free);
        CHECK(announced == 2);
    }
    // The delegate refers to a local counter, so it must leave the bus before the test ends.
    MainBus::Remove(BusKey::UserDiamond, count);

    // Counts are kept apart by category even for the same code, and stop at zero: 3 - 5 gives 0,
    // not -2.
    UserControl::AddSelectCardCount(PaymentCategory::SELECT_CARD, 7, 3);
    CHECK(UserControl::FindSelectCardCount(PaymentCategory::SELECT_GROUP, 7) == 0);
    UserControl::AddSelectCardCount(PaymentCategory::SELECT_CARD, 7, -5);
    CHECK(UserControl::FindSelectCardCount(PaymentCategory::SELECT_CARD, 7) == 0);
}

TEST_CASE("tickets come back with the server's clock") {
    Session game({.player = Sample::Week});
    const int64_t now = TimeControl::CurrentTimeMs(), period = UserControl::HeadphoneChargeTermMs;
    const int cap = UserControl::MaxRechagableHeadphone;
    // The last charge lies this many milliseconds back; a negative value puts it in the future.
    const auto hold = [&](int paid, int free, int64_t since) {
        UserControl::SetPaidHeadphone(paid);
        UserControl::SetFreeHeadphone(free);
        UserControl::SetLastHeadphoneChargeMs(now - since);
    };

    SUBCASE("one for each period, up to the cap") {
        // Two periods and 700 ms turn 1 free ticket into 3, and the 700 ms count towards the next.
        // The cap covers paid and free together, so with 1 paid the free ones stop at cap - 1 and
        // the spare time is dropped. At the cap or above, neither count nor time changes.
        const struct {
            int paid, free;
            int64_t since;
            int freeAfter;
            int64_t sinceAfter;
        } cases[] = {
            {0, 0, period - 1, 0, period - 1},
            {1, 1, 2 * period + 700, 3, 700},
            {1, 2, 99 * period + 700, cap - 1, 0},
            {cap, 2, 9 * period, 2, 9 * period},
            {0, 1, -period, 1, 0},  // a clock that ran ahead was set right
        };
        for (const auto& [paid, free, since, freeAfter, sinceAfter] : cases) {
            hold(paid, free, since);
            UserControl::UpdateHeadphone(false);
            CHECK(UserControl::FreeHeadphone() == freeAfter);
            CHECK(now - UserControl::LastHeadphoneChargeMs() == sinceAfter);
        }
        hold(0, 0, period - 61'000);
        UserControl::UpdateHeadphone(false);
        CHECK(UserControl::HeadphoneRemainingTime().ToString("mm:ss") == "01:01");
    }
    SUBCASE("not during play unless forced, and never without a period") {
        hold(0, 0, period);
        SceneControl::SceneId = SCENE_TYPE::Ingame;
        UserControl::UpdateHeadphone(false);
        // Even a forced update must give nothing for a period of 0. The real period is put back
        // before the last call, which then earns the ticket.
        UserControl::HeadphoneChargeTermMs = 0;
        UserControl::UpdateHeadphone(true);
        CHECK(UserControl::Headphone() == 0);
        UserControl::HeadphoneChargeTermMs = period;
        UserControl::UpdateHeadphone(true);
        CHECK(UserControl::Headphone() == 1);
    }
    SUBCASE("the period begins when the count falls below the cap") {
        // Only a step from the cap or above to below it starts the period. cap + 2 less 1 is still
        // above, and at cap - 1 a period is already running and must keep its start.
        const struct {
            int held, cost;
            bool begins;
        } cases[] = {
            {cap, 1, true},
            {cap + 1, 2, true},
            {cap + 2, 1, false},
            {cap - 1, 1, false},
        };
        for (const auto& [held, cost, begins] : cases) {
            hold(0, held, 1000);
            UserControl::UseHeadphone(cost);
            CHECK(UserControl::Headphone() == held - cost);
            CHECK((UserControl::LastHeadphoneChargeMs() == now) == begins);
        }
        hold(0, 0, 0);
        CHECK_THROWS_WITH(UserControl::UseHeadphone(1), "BAD LOGIC: UserControl.UseMyTicket = 0");
    }
}

TEST_CASE("each player of a device has preferences of their own") {
    Session game({.player = Sample::Week});
    // The copy differs only in its objectID, so that alone must keep the two players' preferences
    // apart.
    const Ptr<Player> first = UserControl::Me, second = New<Player>(*first);
    second->objectID = 78;
    const DateTime refresh(2025, 6, 3, 18, 30, 5);
    UserControl::SetProgressMyStoreCode(5);
    UserControl::SetMyStoreRefreshTime(refresh);
    UserControl::SetCardFavoriteGroupList({3, 10, 7});
    UserControl::SaveDayCheck("Notice");

    UserControl::Close();
    // With nobody signed in, this write is dropped and the read gives -1; the first player's 5
    // must survive it.
    UserControl::SetProgressMyStoreCode(6);
    CHECK(UserControl::ProgressMyStoreCode() == -1);
    UserControl::Open(second);
    CHECK_FALSE(UserControl::CardFavoriteGroupList());
    CHECK_FALSE(UserControl::SameDayCheck("Notice"));
    // A saved empty list differs from none: the getter had no value before, and now holds an empty
    // vector.
    UserControl::SetCardFavoriteGroupList({});
    CHECK(UserControl::CardFavoriteGroupList() == std::vector<int16_t>());

    UserControl::Open(first);
    // The language changes between writing and reading, so the stored date must not depend on it.
    LocaleControl::SetLanguageCode(Language::zhTW);
    CHECK(UserControl::ProgressMyStoreCode() == 5);
    CHECK(UserControl::MyStoreRefreshTime() == refresh);
    CHECK(UserControl::SameDayCheck("Notice"));
    UserPrefs::SetString("Notice", std::to_string(TimeControl::CurrentDay() - 1));
    CHECK_FALSE(UserControl::SameDayCheck("Notice"));

    UserControl::SetIsCardBookGroupFavoriteServerSave(true);
    // Setting the whole list leaves the server-save flag alone, while toggling a code clears it.
    // The first toggle removes 3, the second appends it, hence 10,7,3.
    UserControl::SetCardFavoriteGroupList({3, 10, 7});
    CHECK(UserControl::IsCardBookGroupFavoriteServerSave());
    UserControl::CardFavoriteGroupList_ChangeCode(3);
    UserControl::CardFavoriteGroupList_ChangeCode(3);
    CHECK(UserPrefs::GetString("zkemqnrFList") == "10,7,3");
    CHECK_FALSE(UserControl::IsCardBookGroupFavoriteServerSave());
}

TEST_CASE("a date of birth counts by calendar years") {
    Session game({.player = Sample::Week});
    const int year = DateTime::Now().Year();
    for (const std::string& text : {std::string("18991231"), std::string("2001-03-24"), std::string("20010230"),
                                    DateTime::Now().AddDays(2).ToString("yyyyMMdd")})
        CHECK_FALSE(UserControl::CheckDateOfBirth(text));
    // IsAgeLimit judges the date last accepted here, so the order of calls matters. Only years are
    // subtracted: 31 December thirteen years back already counts as 13.
    CHECK(UserControl::CheckDateOfBirth(Format("{0}1231", year - 13)));
    CHECK(UserControl::IsAgeLimit());
    CHECK(UserControl::CheckDateOfBirth(Format("{0}0101", year - 12)));
    CHECK_FALSE(UserControl::IsAgeLimit());
}

TEST_CASE("memberships that still run are listed with their days; the last day counts only today") {
    Session game({.player = Sample::Week});
    // Day 8 of 7 is over, so it is not listed. Day 3 of 30 leaves 30 - 3 + 1 = 28, today included.
    AddMembership("101", "8", "7");
    AddMembership("102", "3", "30");
    CHECK_FALSE(UserControl::FindMembershipReward(101));
    MembershipPopup::OpenCurrent(nullptr);
    game.Frames(1);
    CHECK(game.TextOf("Contents/0/Days") == "Days left: 28");
    CHECK_FALSE(game.Sees("Contents/1"));

    UserControl::ClearMembershipReward();
    AddMembership("102", "30", "30");
    CHECK(UserControl::IsRemainMembership());
    UserControl::Item.membershipReward[0].setTime -= TimeSpan::FromDays(1);
    CHECK_FALSE(UserControl::IsRemainMembership());
    CHECK(UserControl::GetMembershipRewardCount() == 0);
}

TEST_CASE("calls mirror what the server has agreed to, and answer in any case") {
    Session game({.player = Sample::Rich});
    std::optional<int> answer;
    const auto keep = [&](int code) { answer = code; };
    // Empties the answer as it returns it, so that a later wait cannot be met by an earlier call's
    // answer.
    const auto await = [&] {
        game.WaitUntil([&] { return answer.has_value(); });
        return *std::exchange(answer, std::nullopt);
    };

    UserControl::AddOwnProfile(11022);
    UserControl::GetBuyProfileImage(keep);
    CHECK(await() == 1000);
    CHECK(UserControl::IsOwnProfile(11012));
    CHECK_FALSE(UserControl::IsOwnProfile(11022));

    UserControl::ChangeLanguage(Language::zhTW, keep);
    CHECK(await() == 1000);
    CHECK(LocaleControl::LanguageCode() == Language::zhTW);
    const int diamonds = UserControl::Diamond();
    // Spent only on this side, so fetching the player again must bring the server's balance back.
    UserControl::DecreaseDiamond(100);
    UserControl::UpdatePlayerInfo(keep);
    CHECK(await() == true);
    CHECK(UserControl::Diamond() == diamonds);
    CHECK(UserControl::GetLanguage() == Language::zhTW);

    // Runs once more than there are changers: with 2, the name changes at 2, 1 and 0. Only the
    // last change, with no changer left, costs diamonds.
    for (int changers = UserControl::NicknameChanger(); changers >= 0; --changers) {
        CHECK(UserControl::NicknameChanger() == changers);
        CHECK(UserControl::Diamond() == diamonds);
        UserControl::ChangeNickname("Lark" + std::to_string(changers), keep);
        CHECK(await() == 1000);
    }
    CHECK(UserControl::Diamond() == diamonds - UserControl::NicknameChangeDiamondCost);

    UserControl::GetUserInfo("Weekling", [&](int, Ptr<User> user) { answer = int(user->objectID); });
    CHECK(await() == serving::LocalServer::CredentialsOf(Sample::Week).objectID);
    Session::Server().Next("Game.getUserInfo", {.code = -5002});
    // The sum checks both numbers at once: -5003 is the refusal's -5002 and a league class of -1.
    UserControl::GetUserInfo(2, [&](int code, int leagueClass, Ptr<Ranking>) { answer = code + leagueClass; });
    CHECK(await() == -5003);

    UserControl::Close();
    UserControl::ChangeNickname("Nobody", keep);
    // There is no wait here: without a player, the callback must run before the call returns.
    CHECK(answer == UserControl::notOpened);
}

TEST_CASE("a player who leaves is signed out only when the server has agreed") {
    Session game({.player = Sample::Week});
    // The refusal has to come first, because the success signs the player out.
    for (const int code : {-5002, 1000}) {
        std::optional<int> answer;
        Session::Server().Next("Account.leave", {.code = code});
        UserControl::Leave("secret", [&](int given) { answer = given; });
        game.WaitUntil([&] { return answer.has_value(); });
        CHECK(answer == code);
        CHECK(UserControl::IsOpened() == (code != 1000));
    }
    CHECK(UserControl::Diamond() == 0);
}
