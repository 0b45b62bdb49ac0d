/*
 * Follows a card that the player may choose, from the ticket or full gauge that offers it to the
 * inventory. Choosing holds the shared steps: earning a reward by purchases, passing the screens
 * that show a new card, and recognising the message list. The cases compare local counts with
 * those from the start and with the server's, so that nothing is granted twice or lost when a
 * choice is put off or refused.
 */
#include "client/commands/Store.h"
#include "features/cards/InventoryControl.h"
#include "features/cards/tickets/SelectCardAssists.h"
#include "features/cards/tickets/SelectCardPopups.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/lobby/MessageAssist.h"
#include "features/lobby/MessageControl.h"
#include "features/player/UserControl.h"
#include "features/store/StorePurchaseAssist.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

struct Choosing : Session {
    explicit Choosing(serving::Sample player) : Session({.player = player}) {}

    /// Buys until the gauge is full whose reward is a card, and goes to its choice.
    void EarnReward(const std::vector<int16_t>& offers = {11, 11, 12}) {
        // The purchases run one after the other, each awaited, since the gauge is filled by their
        // sum.
        for (const int16_t offer : offers) {
            Answers<int> bought;
            Store::buyRecommendItem(
                [&](const NetworkHandler& handle, const Rewards&) { bought.all.push_back(handle.code()); }, offer, 0);
            REQUIRE(Await(bought) == 1000);
        }
        // The display list has to know the new purchases before Open looks for a full gauge. The
        // answer in offered comes only when the offer is finished with.
        PointRewardControl::UpdateDisplayList();
        PointRewardAssist::Open(offered);
        Tap("Popup_Notice_1Btn/Ok");
        WaitFor("Popup_PointReward");
    }

    /// Leaves whatever shows the new card, until that holds.
    void PassUntil(const Delegate<bool()>& holds) {
        // Time passes before the condition is asked, and Escape is pressed only while it fails, so
        // the screen that was sought is not closed. Thirty turns of 0.7 seconds limit the wait to
        // 21 seconds.
        for (int turn = 0; turn < 30 && (Advance(0.7f), !holds()); ++turn) Press(Key::Escape);
        REQUIRE(holds());
    }

    bool IsInMessages() const {
        // There may be no popup in front at all, hence the test before its name is read. The
        // loading indicator must be gone too, or the next tap could come too early.
        const Ref<Popup> front = Popup::Focused();
        return front && front->Object().name.ends_with("Popup_Message_List") && Sees("Messages") &&
               !LoadingIndicator::IsActive();
    }

    // The map is ordered by id, so its last entry is the card with the highest one. The map must
    // not be empty.
    static const CardItem& Newest() { return *std::prev(InventoryControl::CardMap.end())->second; }

    Answers<> offered;
    // Initialised after the Session base, and so counts the cards before the case changes
    // anything.
    const int cards = InventoryControl::CardMapCount();
};

}

TEST_CASE("the ticket of a message is spent on the chosen card, or kept when the choice is given up") {
    Choosing game(serving::Sample::New);
    const auto tickets = [] { return UserControl::FindSelectCardCount(PaymentCategory::SELECT_CARD, 2); };
    const auto before = tickets();
    MessageAssist::Open({});
    game.Tap("List/2/Take");
    game.PassUntil([&] { return game.Sees("Popup_ChangeGroup/Frame"); });
    // Taking the message already adds the ticket, before a card is chosen. That is why giving up
    // the choice loses nothing.
    CHECK(tickets() == before + 1);

    // The whole case runs anew for each SUBCASE, so the steps before it and the checks after it
    // apply to both outcomes.
    SUBCASE("spent") {
        game.Tap("=Velvet Static");
        game.Tap("Cards/1/Touch");
        game.Tap("Popup_SelectCard_Detail/Ok");
        game.WaitFor("One/0/Card");
        game.Advance(1);
        game.Tap("Foot/Equip");
        game.PassUntil([&] { return game.IsInMessages(); });
        REQUIRE(InventoryControl::CardMapCount() == game.cards + 1);
        CHECK(game.Newest().Grade() == CardGrade::A);
        CHECK(game.Newest().IsEquip());
        CHECK(tickets() == before);
    }
    SUBCASE("kept") {
        game.PassUntil([&] { return game.IsInMessages(); });
        CHECK(InventoryControl::CardMapCount() == game.cards);
    }
    // UpdatePlayerInfo fetches the count from the server, which must agree with what was reckoned
    // locally.
    const auto counted = tickets();
    Answers<bool> updated;
    UserControl::UpdatePlayerInfo(updated);
    game.Await(updated);
    CHECK(tickets() == counted);
}

TEST_CASE("a full gauge brings the chosen card once, at once or later from the messages") {
    Choosing game(serving::Sample::Rich);
    game.EarnReward();
    // The grade is read while the reward's theme is still selected, for the comparison after the
    // card has arrived.
    const auto grade = CardGrade(PointRewardControl::CardGrade.at(size_t(PointRewardControl::rewardThemeIndex)));
    // Looks at the picked card in full and comes back before using it, so the pick has to survive
    // that detour.
    const auto claim = [&] {
        game.Tap("Themes/0/Cards/1/Button");
        game.Tap("Picked/Picture");
        game.WaitFor("Popup_Card_PortraitView");
        game.Press(Key::Escape);
        game.Tap("Use");
    };

    SUBCASE("at once") {
        claim();
        game.PassUntil([&] { return !game.offered.IsEmpty(); });
    }
    SUBCASE("later, and after a refusal") {
        game.Tap("Later");
        game.Await(game.offered);
        game.Advance(0.5f);
        MessageAssist::Open({});
        game.Tap("List/0/Take");
        // Queued before the claim, so that the server refuses exactly this one. The message then
        // has to stay, with no card added.
        game.Server().Next("PostBox.takeAttachmentSelectItem", {.code = -7010});
        claim();
        game.WaitFor("Popup_Inventory_Full");
        game.PassUntil([&] { return game.IsInMessages(); });
        CHECK(InventoryControl::CardMapCount() == game.cards);
        // Counted after the refusal, so the one message fewer belongs to the second, successful
        // claim.
        const size_t messages = MessageControl::DisplayList.size();
        game.Tap("List/0/Take");
        claim();
        game.PassUntil([&] { return game.IsInMessages(); });
        CHECK(MessageControl::DisplayList.size() == messages - 1);
    }
    // Holds for both ways: the gauge is cashed once, even when the card is taken later.
    CHECK(game.Server().Requests("Store.getPointReward").size() == 1);
    REQUIRE(InventoryControl::CardMapCount() == game.cards + 1);
    CHECK(std::pair(game.Newest().Grade(), game.Newest().Card->ArtistIndex()) == std::pair(grade, 1));
    CHECK_FALSE(PointRewardControl::messageState);
}

TEST_CASE("of two full gauges, the second is offered also when the first one's card is chosen later") {
    Choosing game(serving::Sample::Rich);
    game.EarnReward({11, 11, 12, 14, 14, 15});
    game.Tap("Later");
    // This notice belongs to the second gauge. It must come although the first choice was put off.
    game.Tap("Popup_Notice_1Btn/Ok");
    game.PassUntil([&] { return !game.offered.IsEmpty(); });
    CHECK(game.Server().Requests("Store.getPointReward").size() == 2);
}

TEST_CASE("a card that a ticket can take tells the best grade in which the player has it") {
    Choosing game(serving::Sample::Week);
    SelectCardAssist::Open({.storeCode = 1, .ticketCount = 1}, 15, {});
    const auto& popup = *game.WaitFor("Popup_SelectCard_Artist").Get<SelectCardPopup>();
    std::set<bool> kinds;
    for (size_t i = 0; const Ptr<CardEntry>& card : popup.GetParam<SelectCardPopup::Params>().cards) {
        std::string best;
        // The grades run from lowest to highest, so the last match that overwrites best is the
        // best one owned. An empty string means that the player lacks the card.
        for (const char* grade : {"C", "B", "A", "S", "R"})
            for (const auto& [id, owned] : InventoryControl::CardMap)
                if (owned->Card == card && LetterOf(owned->Grade()) == grade) best = grade;
        const OwnedMark& mark = *popup.items.at(i++).owned;
        CHECK(mark.Object().IsActive() == !best.empty());
        if (!best.empty()) CHECK(mark.grade->sprite.value.Name() == "grade-" + best);
        kinds.insert(best.empty());
    }
    // Both kinds must occur among the cards, or one half of the checks above would never have been
    // tried.
    CHECK(kinds.size() == 2);
}
