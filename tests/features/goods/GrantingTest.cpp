/*
 * Sends rewards through the popups that show them and then checks that client and server agree on
 * what the player holds. Goods come from Shopper::Receive, which takes short arrays of category,
 * quantity and sometimes a code, or from Shopper::Read, which takes whole records.
 * ProvideControl::Grant shows them and reports to an Answers object once the popups are done. The
 * cases press, tap or call CloseUntil to get there, and an empty string from HoldingsInDispute
 * means that both sides match.
 */
#include "app/frame/SceneControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/popups/Popup.h"
#include "data/ExtraResourceControl.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/cards/InventoryControl.h"
#include "features/events/StarPassControl.h"
#include "features/goods/PaymentCategoryControl.h"
#include "features/goods/ProvideAssist.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/player/UserControl.h"
#include "tests/features/goods/Shopper.h"
#include "tools/session/Holdings.h"

using namespace kestrava;

static const ProvideParam takeAll{.btnOkText = "Take"};

TEST_CASE("every kind of goods is shown, and the client then holds what the server does") {
    Shopper game(serving::Sample::Week);
    std::string goods;
    for (const int category :
         {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 18, 25, 28, 29, 32, 33, 39, 40, 84, 85, 89, 90, 92})
        goods += "[" + std::to_string(category) + ", 2],";
    // The generated part ends in a comma, so at least one entry has to follow it. Those listed
    // here need a code or a quantity other than 2.
    const Json kinds = Json::Parse(
        "[" + goods +
        "[27, 1, 11012], [56, 1, 152], [57, 1, 15301], [58, 1, 153], [59, 1, 153], [60, 50], [83, 1, 1504], [91, 1, 1501]]");
    // Kinds are granted one by one, so a mismatch is reported with the kind that caused it. Take
    // returns the number of popups, and each kind must bring at least one.
    for (const Json& kind : kinds.Items()) {
        CAPTURE(kind.ToString());
        CHECK(game.Take(game.Receive(Json::Array({kind}).ToString())) >= 1);
        CHECK(HoldingsInDispute() == "");
    }
    // These codes are the third numbers of the entries above: being shown is not enough, each must
    // also be registered with the control that owns it.
    CHECK(UserControl::IsOwnProfile(11012));
    CHECK(LiveThemeControl::FindToThemeCardItem(15301));
    CHECK((LiveThemeControl::CheckLiveThemeSound(153) && LiveThemeControl::CheckLiveThemeLivePhoto(153)));
    CHECK((ArtistPackDataControl::Find(1504)->Purchased && ArtistPackDataControl::Find(1501)->Purchased));

    // All three are owned by now, and they come back as one reward of free diamonds instead of
    // three duplicates. REQUIRE keeps again[0] from being read on an empty list.
    const Rewards again = game.Receive("[[56, 1, 152], [57, 1, 15301], [83, 1, 1504]]");
    REQUIRE(again.size() == 1);
    CHECK(again[0]->item == PaymentCategory::FREE_DIAMOND);
}

TEST_CASE("a currency arrives when its popup closes, which it cannot before it has been seen") {
    Shopper game;
    const int diamonds = UserControl::Diamond();
    Answers<bool> shown;
    // Categories 4 and 9 both count as diamonds, so 1000 and 250 share one popup of 1,250. It
    // comes before the 3 of category 11, although that was listed first.
    ProvideControl::Grant(game.Receive("[[11, 3], [4, 1000], [9, 250]]"), takeAll, shown);
    game.WaitFor("=+1,250");
    // Keys pressed the moment the popup appears are ignored, so the balance has not moved. After
    // half a second the same key closes it.
    game.Press(Key::Escape);
    game.Press(Key::Return);
    CHECK(UserControl::Diamond() == diamonds);
    game.Advance(0.5f);
    game.Press(Key::Return);
    game.WaitFor("=+3");
    // The amount is already in the balance while the next popup is open: each currency is booked
    // when its own popup closes, not at the end of the grant.
    CHECK(UserControl::Diamond() == diamonds + 1250);
    game.Advance(0.5f);
    game.Press(Key::Escape);
    CHECK_FALSE(game.Await(shown));
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("a stage's bonuses count up, and only the kinds that are asked for are added") {
    Shopper game;
    const int points = UserControl::RhythmPoint(), diamonds = UserControl::Diamond();
    const Rewards goods =
        Shopper::Read(R"([{"tag":"clearReward","item":10,"quantity":100}, {"tag":"clearReward","item":9,"quantity":5},
        {"tag":"burningTime","item":10,"quantity":50}, {"tag":"leagueBonus","item":10,"quantity":1020}])");
    // The order is deliberate: with the clearReward records not yet added there is nothing for the
    // bonus to join, and the call answers 0.
    ProvideControl::AddRewards(goods, "burningTime");
    CHECK(ProvideControl::AddResultRhythmPoint("burningTime", "clearReward") == 0);
    for (const char* tag : {"clearReward", "leagueBonus"}) ProvideControl::AddRewards(goods, tag);
    // No record carries the tag combackBonus, so asking for it must add nothing and show no line.
    for (const char* tag : {"burningTime", "combackBonus", "leagueBonus"})
        ProvideControl::AddResultRhythmPoint(tag, "clearReward");
    Answers<bool> shown;
    ProvideControl::Open({.type = ProvideType::Rhythm, .btnOkText = "Take"}, shown, "clearReward");
    // The number is caught on its way up: it passes 125 and ends at 150, which is the 100 of the
    // clear and the 50 of burning time. The league's 1,020 stands apart, and the balance gains 100
    // + 50 + 1020 = 1170.
    game.WaitFor("=+125");
    game.WaitFor("=+150");
    CHECK((game.Sees("=×2") && game.Sees("=+1,020") && !game.Sees("Comeback")));
    game.Advance(0.1f);
    game.Tap("Ok");
    game.Await(shown);
    CHECK(UserControl::RhythmPoint() == points + 1170);
    // The five diamonds were added with the clearReward tag, but this popup is opened for rhythm
    // points only and must not pay them out.
    CHECK(UserControl::Diamond() == diamonds);
}

TEST_CASE("a second grant waits for the first, and what is cut short is the player's all the same") {
    Shopper game;
    const Rewards diamonds = game.Receive("[[9, 7], [13, 8]]"), points = game.Receive("[[10, 9]]");
    Answers<bool> first, second;
    ProvideControl::Grant(diamonds, takeAll, first);
    game.WaitFor("=+7");
    // Granted while the first grant's popup is still open. The first needs two popups and the
    // second one, which the counts below rely on.
    ProvideControl::Grant(points, takeAll, second);
    // The body runs afresh for each subcase, so both start with +7 on screen and the second grant
    // waiting.
    SUBCASE("in turn") {
        CHECK(game.CloseUntil([&] { return !first.IsEmpty(); }) == 2);
        CHECK(second.IsEmpty());
        CHECK(game.CloseUntil([&] { return !second.IsEmpty(); }) == 1);
    }
    // The object that runs the grants is destroyed halfway. Both callers must still be answered,
    // and goods whose popups never opened must still be booked.
    SUBCASE("cut short") { Destroy(ProvideAssist::Instance()->Object()); }
    game.Await(first);
    game.Await(second);
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("points of the pass are shown as their sum, and a new tier only when there is one") {
    Shopper game(serving::Sample::Week);
    // Read before the grant, because the tier may rise as soon as the points are booked.
    const int tier = StarPassControl::DisplayData->CurrentStarPassTier();
    Answers<bool> shown;
    ProvideControl::Grant(game.Receive("[[60, 600], [60, 1]]"), takeAll, shown);
    // 600 and 1 are merged into one popup of 601, and the second popup announces the new tier. The
    // single point granted at the end reaches no tier, so it brings one popup.
    game.WaitFor("=Points +601");
    CHECK(game.CloseUntil([&] { return !shown.IsEmpty(); }) == 2);
    CHECK(StarPassControl::DisplayData->CurrentStarPassTier() > tier);
    CHECK(game.Take(game.Receive("[[60, 1]]")) == 1);
}

TEST_CASE("odd records are passed over, and the caller still hears once") {
    // Each entry pairs raw records with the number of popups they may bring. Where a context lists
    // several codes, the quantity does not decide: item 16 has a quantity of 1 and three codes,
    // and two popups appear.
    const std::pair<const char*, int> cases[] = {
        {R"([null, {"quantity":3}, {"item":26,"quantity":1}, {"item":77,"quantity":1}, {"item":9,"quantity":0}])", 0},
        {R"([{"item":0,"quantity":1,"context":[{"objectID":9001,"cardID":4},"x"]}, {"item":15,"quantity":1}])", 0},
        {R"([{"item":57,"quantity":1,"context":[{"code":4}]}, {"item":59,"quantity":1,"context":[{"code":4}]},
             {"item":25,"quantity":0}, {"item":83,"quantity":1,"context":[]}, {"item":56,"quantity":1,"context":7}])",
         0},
        {R"([{"item":27,"quantity":2,"context":[{"profileCode":11012},{"profileCode":12011}]}])", 1},
        {R"([{"item":16,"quantity":1,"context":[{"code":2},{"code":7},{"code":0}]}])", 2},
    };
    // One game serves all entries, so anything an odd record left behind would show in the counts
    // that follow.
    Shopper game;
    for (const auto& [records, popups] : cases) {
        CAPTURE(std::string(records));
        CHECK(game.Take(Shopper::Read(records)) == popups);
    }
}

TEST_CASE("materials that were added but never shown do not disturb the next grant") {
    Shopper game;
    // Added without an Open or a Grant, so these two are still pending when the real grant starts.
    ProvideControl::AddRewards(game.Receive("[[15, 1, 101], [15, 1, 102]]"), "");
    const Rewards goods = game.Receive("[[15, 2, 103], [15, 3, 103], [15, 1, 101]]");
    Answers<bool> shown;
    ProvideControl::Grant(goods, takeAll, shown);
    game.WaitFor("=+5");
    // The two lots of 103 merge into +5 and 101 gets its own popup, which makes two. Leftovers
    // from the earlier call would raise the count or change a sum.
    CHECK(game.CloseUntil([&] { return !shown.IsEmpty(); }) == 2);
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("cards without room are told of, also when the messages cannot be fetched") {
    Shopper game(serving::Sample::Week);
    const Rewards goods = game.Receive("[[0, 500], [9, 4]]");
    Answers<bool> shown;
    SUBCASE("fetched") {
        // Nothing is granted here, and the popup about the full inventory still opens, so it
        // depends on the fetched messages and not on the goods passed in.
        ProvideControl::Grant({}, takeAll, shown);
        game.WaitFor("Popup_Inventory_Full");
    }
    SUBCASE("refused") {
        // The next fetch of messages is made to fail. The goods must still be shown, and the
        // caller must still get its answer.
        Session::Server().Next("PostBox.pullNoticeMessage", {.code = -6007});
        ProvideControl::Grant(goods, takeAll, shown);
        game.WaitFor("=+4");
    }
    game.CloseUntil([&] { return !shown.IsEmpty(); });
    game.Await(shown);
}

TEST_CASE("each choice of a card in a grant offers its own themes, and claims no gauge") {
    Shopper game;
    const Rewards goods = Shopper::Read(R"([{"tag":"event","item":62,"quantity":2,"context":
        [{"grade":2,"themeList":["111"]}, {"grade":3,"themeList":["121"]}]}])");
    // Leaves the gauge state as an earlier claim would, with the category of a card choice. The
    // choices below must not mistake it for their own, which the last check confirms by finding no
    // request for a gauge reward.
    PointRewardControl::SetPointRewardState(false, 1, 0, PaymentCategory::LIMITED_CARD_SELECT);  // claimed earlier
    Answers<bool> shown;
    ProvideControl::Grant(goods, takeAll, shown, "event");
    game.WaitFor("Popup_PointReward/Cards/0");
    // The two context entries become two popups in turn, each with its own grade. Later skips the
    // first without using it up for the second.
    CHECK(PointRewardControl::CardGrade == std::vector{2});
    game.Tap("Popup_PointReward/Later");
    game.Advance(0.5f);
    CHECK(PointRewardControl::CardGrade == std::vector{3});

    Session::Server().Next("PostBox.takeAttachmentSelectItem", {.result = R"([{"item":9,"quantity":7}])"});
    game.Tap("Popup_PointReward/Cards/0");
    game.Tap("Popup_PointReward/Use");
    game.WaitFor("=+7");
    // The choice was taken, but what it brought has a popup of its own, and the caller hears only
    // after that one is closed.
    CHECK(shown.IsEmpty());
    CHECK(game.CloseUntil([&] { return !shown.IsEmpty(); }) == 1);
    CHECK(Session::Server().Requests("Store.getPointReward").empty());
}

TEST_CASE("the tutorial's pack goes on stage before it is shown") {
    Shopper game(serving::Sample::New);
    const Rewards pack = game.Receive("[[0, 30]]");
    // The tag is set by hand and passed to Grant as well, so that the two match.
    pack[0]->tag = "tutorialNormalCardPack30";
    ProvideControl::Grant(pack, {.type = ProvideType::Card}, {}, pack[0]->tag);
    const auto& torn = game.WaitFor("Popup_Card_Get").Get<CardGetPopup>()->GetParam<CardGetPopup::Params>().iconPath;
    CHECK(torn->Url() == ExtraResourceControl::FindPath(1200)->Url());  // one pack, not the picture of thirty
    // Checked while the popup is still open: the cards must already be in the deck by then, not
    // once it closes.
    CHECK(std::ranges::any_of(InventoryControl::CardMap, [](const auto& entry) { return entry.second->IsEquip(); }));
}

TEST_CASE("new cards are offered to the deck where they are stronger") {
    for (const auto& [player, isOffered] : {std::pair{serving::Sample::New, true}, {serving::Sample::Rich, false}}) {
        CAPTURE(isOffered);
        // A new Shopper for each player, so the deck that the new card is compared with is that
        // player's own.
        Shopper game(player);
        ProvideControl::Grant(game.Receive("[[0, 1]]"), takeAll, {});
        game.Tap("Popup_Card_Get/Touch");
        game.WaitFor("One/0/Card");
        // Without this wait the missing button would prove nothing in the second case, since it
        // might merely not have appeared yet.
        game.Advance(1);
        CHECK(game.Sees("Foot/Equip") == isOffered);
    }
}

TEST_CASE("what comes from the store can be used at once") {
    Shopper game;
    // With isStore set the popup offers Use in place of Ok, which the helper below checks before
    // it taps.
    const ProvideParam fromStore{.message = "Got it/Hear it", .btnOkText = "Take", .isStore = true};
    Answers<bool> shown;
    const auto use = [&](const char* goods) {
        ProvideControl::Grant(game.Receive(goods), fromStore, shown);
        game.WaitFor("Use");
        CHECK_FALSE(game.Sees("Ok"));
        // A popup ignores input at first, so the tap has to wait.
        game.Advance(0.5f);
        game.Tap("Use");
    };
    SUBCASE("a ticket") {
        use("[[16, 1, 2]]");
        CHECK(game.Await(shown));
    }
    // Use leads to the inventory, but the grant is not finished. The remaining popup must still
    // appear there, and the answer stays true.
    SUBCASE("a theme changer, with a popup still to come") {
        use("[[14, 1], [25, 6]]");
        game.WaitFor("=+6");
        CHECK(SceneControl::SceneId == SCENE_TYPE::Inventory);
        game.CloseUntil([&] { return !shown.IsEmpty(); });
        CHECK(game.Await(shown));
        CHECK(HoldingsInDispute() == "");
    }
    SUBCASE("an artist pack") {
        bool isRefused = false;
        SUBCASE("equipped") {}
        SUBCASE("refused") {
            isRefused = true;
            Session::Server().Next("Store.equipArtistPack", {.code = -5110});
        }
        use("[[83, 1, 1504]]");
        game.CloseUntil([&] { return !shown.IsEmpty(); });
        CHECK_FALSE(game.Await(shown));
        // Comparing two booleans with != makes this an either-or: the pack is equipped exactly
        // when the server did not refuse. The caller gets false both times.
        CHECK((UserControl::ArtistPackCode() == 1504) != isRefused);
    }
}

TEST_CASE("who gets something to use elsewhere reads where") {
    Shopper game;
    // None of these comes from the store, so the popup names the place where the goods can be
    // used.
    for (const auto& [goods, place] :
         {std::pair{"[[32, 1, 2]]", "“Tickets”"}, {"[[14, 1]]", "“Cards”"}, {"[[25, 1]]", "league result"}}) {
        CAPTURE(std::string(goods));
        Answers<bool> shown;
        ProvideControl::Grant(game.Receive(goods), takeAll, shown);
        game.WaitFor("Popup_Reward");
        CHECK(game.TextOf("Popup_Reward").find(place) != std::string::npos);
        game.CloseUntil([&] { return !shown.IsEmpty(); });
    }
}

TEST_CASE("the categories of goods fall into their sets") {
    // Tries each number from -1 to 99, so values outside the known categories are tested as well
    // and an unwanted member shows up in the string.
    const auto setOf = [](bool (*holds)(PaymentCategory)) {
        std::string numbers;
        for (int category = -1; category < 100; ++category)
            if (holds(PaymentCategory(category))) numbers += std::to_string(category) + " ";
        return numbers;
    };
    CHECK(setOf(PaymentCard::IsCardPackPremium) == "1 29 30 31 85 86 87 88 90 ");
    CHECK(
        setOf(PaymentCard::IsPaymentTypeCard) ==
        "0 1 2 8 15 16 17 18 19 20 21 25 29 30 31 39 40 41 42 43 44 45 46 47 48 49 50 54 55 62 63 84 85 86 87 88 89 90 92 93 94 ");
    CHECK(ProvidableCash::GetProvidableCashType(66) == PaymentCash::TYPE::TolvanCoin);
    CHECK(ProvidableCash::GetProvidableCashType(7) == PaymentCash::TYPE::NONE);
}
