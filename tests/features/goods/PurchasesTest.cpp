/*
 * Buys rows of the store catalogues through StoreControl and checks that client and server still
 * agree on the player's holdings. A purchase answers with a code, 1000 for success, and with
 * rewards that still have to be taken. Purchase does both for most catalogues, while the player's
 * own store is bought from directly and its prices are booked by hand. Refusals are set up with
 * Session::Server().Next, and Requests shows what was really sent.
 */
#include "client/commands/Store.h"
#include "features/goods/store/ArtistStoreDataControl.h"
#include "features/goods/store/CardInvenExpandStoreControl.h"
#include "features/goods/store/CardStoreControl.h"
#include "features/goods/store/HeadphoneStoreControl.h"
#include "features/goods/store/MyStoreControl.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/goods/store/RhythmPointStoreControl.h"
#include "features/goods/store/SpecialStoreControl.h"
#include "features/goods/store/StoreControl.h"
#include "features/goods/store/StoreMenuControl.h"
#include "features/player/UserControl.h"
#include "tests/features/goods/Shopper.h"
#include "tools/session/Holdings.h"

using namespace kestrava;

/// Answers the code; what was bought is taken.
template <class Row>
static int Purchase(Shopper& game, void (*buy)(const Ptr<Row>&, StoreControl::BuyCallback), const Ptr<Row>& row) {
    Answers<int, Rewards> bought;
    buy(row, bought);
    const auto [code, goods] = game.Await(bought);
    // Holds in both directions: a success must bring goods, and a refusal must bring none.
    CHECK(goods.empty() == (code != 1000));
    game.Take(goods);
    return code;
}

template <class Control, class Buy>
static void BuyEveryRow(Shopper& game, Buy buy, std::initializer_list<int> without = {}) {
    // Goes through the whole map and not the display list, so rows that are not on show are bought
    // too. Codes in without are skipped.
    for (const auto& [code, row] : Control::Map()) {
        if (std::ranges::count(without, code)) continue;
        CAPTURE(code);
        CHECK(Purchase(game, buy, row) == 1000);
        CHECK(HoldingsInDispute() == "");
    }
}

static int Answered(Shopper& game, void (*call)(StoreControl::Callback)) {
    Answers<int> answer;
    call(answer);
    return game.Await(answer);
}

TEST_CASE("after buying any row of any catalogue, the client holds what the server does") {
    Shopper game(serving::Sample::Week);
    // The purse is filled first, because the rows below are bought one after another from the same
    // balance.
    game.Take(game.Receive("[[4, 500], [9, 20000], [10, 900000], [13, 5000]]"));
    // Each round buys the step for the current expansion count, and Find returns null once there
    // is no further step. A failed purchase would leave the count unchanged and the loop endless,
    // so REQUIRE ends the case instead.
    for (Answers<int> paid; const auto step = CardInvenExpandStoreControl::Find(UserControl::CardInvenExpandCount());) {
        StoreControl::BuyCardInvenExpand(step, paid);
        REQUIRE(game.Await(paid) == 1000);
    }
    CHECK(UserControl::CardInvenExpandCount() == CardInvenExpandStoreControl::MaxExpandCount());
    BuyEveryRow<HeadphoneStoreControl>(game, StoreControl::BuyHeadphone);
    BuyEveryRow<RhythmPointStoreControl>(game, StoreControl::BuyRhythmPoint);
    BuyEveryRow<CardStoreControl>(game, StoreControl::BuyCardPack, {900, 901});
    BuyEveryRow<SpecialStoreControl>(game, StoreControl::BuySpecial);
    for (const auto& [code, offer] : RecommendStoreControl::Map()) {
        CAPTURE(code);
        if (!offer->IsAllHave()) CHECK(Purchase(game, StoreControl::BuyRecommend, offer) == 1000);
        // After its purchase a live theme package counts as fully owned, while other offers can be
        // bought again.
        CHECK(offer->IsAllHave() == offer->IsLiveThemePackage());
        CHECK(HoldingsInDispute() == "");
    }
    for (const auto& [code, pack] : ArtistStoreDataControl::Map()) {
        // A pack may be owned already, so the purchase is conditional but the check for ownership
        // is not.
        if (!pack->Purchased) CHECK(Purchase(game, StoreControl::BuyArtistPack, pack) == 1000);
        CHECK(pack->Purchased);
        CHECK(HoldingsInDispute() == "");
    }
}

TEST_CASE("what is too dear is not asked for, what is refused costs nothing, and the card book spoils no purchase") {
    Shopper game(serving::Sample::Week);
    CHECK(Purchase(game, StoreControl::BuyCardPack, CardStoreControl::Find(4)) == -6001);
    CHECK(Purchase(game, StoreControl::BuySpecial, SpecialStoreControl::Find(3)) == -6031);
    Answers<int> sent;
    StoreControl::SendGiftCardPack(4, 780, 1, "", sent);
    CHECK(game.Await(sent) == -6001);
    // The three attempts above were turned down by the client itself, so no buy request may have
    // gone out.
    CHECK(Session::Server().Requests("Store.buy").empty());

    Session::Server().Next("Store.buyHeadphone", {.code = -6007});
    CHECK(Purchase(game, StoreControl::BuyHeadphone, HeadphoneStoreControl::Find(1)) == -6007);
    // Registering in the card book comes on top of the purchase. Its failure must not change the
    // code or withhold the cards.
    Session::Server().Next("CardBook.regist", {.code = -6007});
    CHECK(Purchase(game, StoreControl::BuyCardPack, CardStoreControl::Find(3)) == 1000);
    StoreControl::SendGiftRhythmPoint(1, 20, 1, "Hello", sent);
    CHECK(game.Await(sent) == 1000);
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("purchases bring tied offers on show, use up a stock, and fill the gauges") {
    Shopper game;
    const auto buy = [&](int code) {
        REQUIRE(Purchase(game, StoreControl::BuyRecommend, RecommendStoreControl::Find(code)) == 1000);
    };
    const auto gauges = [&] {
        Answers<StoreControl::PointRewardData> loaded;
        StoreControl::GetPointRewardInfo(loaded);
        return game.Await(loaded);
    };
    for (const int code : {1, 11, 12, 11}) buy(code);
    // The client learns of its purchases through GetBuyCount. Until that has run, the list does
    // not count as out of date.
    CHECK_FALSE(RecommendStoreControl::IsUpdateDisplayList());
    Answered(game, StoreControl::GetBuyCount);
    CHECK(RecommendStoreControl::IsUpdateDisplayList());
    // Offer 11 was bought twice. Offer 12 was bought once, which leaves 49 in stock.
    CHECK(StoreControl::FindCount(11) == 2);
    CHECK(StoreControl::FindLimitedCount(12) == 49);

    const StoreControl::PointRewardData full = gauges();
    CHECK(full.available == std::vector{false, true});
    // The purchases came to 535 points. A full gauge takes 500 and carries the other 35 over,
    // while its reward stays available until claimed.
    CHECK(full.point.at(2) == 535 - 500);
    CHECK(PointRewardControl::rewardIndex == 1);
    CHECK(PointRewardControl::rewardCategory == PaymentCategory::LIMITED_CARD_SELECT);
    CHECK(full.grade.at(size_t(PointRewardControl::rewardThemeIndex)) == 2);

    Answers<bool, int> claimed;
    StoreControl::GetPointRewardItem(2, 11101, claimed);
    CHECK(game.Await(claimed) == std::tuple(true, 1000));
    CHECK(HoldingsInDispute() == "");
    CHECK(gauges().available == std::vector{false, false});
    CHECK_FALSE(PointRewardControl::rewardState);

    Session::Server().Next("Store.getStoreCardPackPoint",
                           {.result = R"([{"pointDataCode":2,"point":7},{"pointDataCode":1,"point":8}])"});
    // The entry for code 1 is dropped, and 10,000 is present with 0 although the answer did not
    // mention it.
    CHECK(gauges().point == std::map<int16_t, int>{{2, 7}, {10'000, 0}});
}

TEST_CASE("the player's own store is new once a day and after a reset, and sells each offer once") {
    using Mine = MyStoreInfoControl;
    Shopper game;
    REQUIRE(Answered(game, Mine::GetMyStoreInfo) == 1000);
    // Asked a second time on the same day, the store must no longer be new. It refreshes at the
    // next midnight.
    REQUIRE(Answered(game, Mine::GetMyStoreInfo) == 1000);
    CHECK_FALSE(Mine::IsNew);
    CHECK(Mine::RefreshTime == DateTime(2025, 6, 19));
    for (int reset = 0; reset < 5; ++reset) {
        for (const auto& offer : Mine::DisplayData->GetInfo()->storeList) {
            CAPTURE(offer->myStoreDataCode);
            const Ptr<MyStoreEntry> product = MyStoreControl::Find(offer->myStoreDataCode);
            Answers<int, Rewards> bought;
            Mine::BuyMyStore(offer, bought);
            const auto [code, goods] = game.Await(bought);
            REQUIRE(code == 1000);
            // BuyMyStore leaves the price to the caller. Without this Spend the client would hold
            // more than the server, and the comparison below would fail.
            StoreControl::Spend({ProvidableCash::GetProvidableCashType(int(product->PaymentType())), product->Price()});
            CHECK(game.Take(goods) >= 1);
        }
        // Read before the reset, since the price depends on how many resets have gone before.
        const auto price = Mine::DisplayData->GetResetPagePrice(reset);
        // Counts as a look just before the reset, so the new mark found afterwards can only come
        // from the reset itself.
        StoreMenuControl::SetNewMark(6000);
        REQUIRE(Answered(game, Mine::ResetMyStoreList) == 1000);
        StoreControl::Spend({ProvidableCash::GetProvidableCashType(price.ResetPaymentType), price.ResetPrice});
        CHECK((Mine::IsNew && StoreMenuControl::CheckNewMark(6000, true)));
        CHECK(HoldingsInDispute() == "");
    }
    CHECK(Mine::DisplayData->RemainCount() == 0);

    // The server names a period that the client does not have. DisplayData becomes null, so code
    // that uses it has to check first, and a reset then answers -6052.
    Session::Server().Next("Store.getMyStoreInfo", {.result = R"({"infoDataCode":77})"});
    CHECK(Answered(game, Mine::GetMyStoreInfo) == -6050);
    CHECK((!Mine::DisplayData && Mine::IsSellTimeEndPopup));
    CHECK(Answered(game, Mine::ResetMyStoreList) == -6052);
}
