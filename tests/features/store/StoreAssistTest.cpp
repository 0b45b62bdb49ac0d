/*
 * Opens the store in different ways and checks the visit itself: which page comes first, how the
 * menu and its marks follow, how products are laid out, how music and countdowns behave, and that
 * the end is reported once. Opening is asynchronous, so the tests wait for the popup before they
 * look at it, and await the closing answer before they begin another visit. Where a case depends
 * on the server, the answer is queued before the request that is to receive it.
 */
#include "tests/features/store/Shopping.h"

#include "features/cards/InventoryControl.h"
#include "features/goods/ads/AdTimeAssist.h"
#include "features/goods/store/StoreMenuControl.h"
#include "features/store/StoreCells.h"
#include "features/store/cells/StoreRowView.h"
#include "foundation/BusKeys.h"
#include "native/BgmPlayer.h"
#include "native/MiniAudioCS.h"
#include "orrery/canvas/Layout.h"

namespace kestrava {

TEST_CASE("the store opens where the goods, the menu or the type are that are asked for, or else at its first page") {
    Session game({.player = serving::Sample::Week});
    // A code of -1 leaves the choice to the type, as Headphone leads to 3002. An unknown code such
    // as 77 falls back to page 0. Rows with goods go through OpenFor, which uses neither type nor
    // code.
    const struct {
        StoreType type;
        int code, opensAt;
        PaymentCategory goods = PaymentCategory::NONE;
    } cases[] = {{StoreType::Headphone, -1, 3002},
                 {StoreType::Diamond, 3001, 3001},
                 {StoreType::Special, 77, 0},
                 {StoreType::PopupStore, -1, 0},
                 {{}, {}, 4002, PaymentCategory::JUMPUP_TICKET},
                 {{}, {}, 4002, PaymentCategory::THEME_CHANGER}};
    for (const auto& visit : cases) {
        Answers<> closed;
        if (visit.goods != PaymentCategory::NONE) StoreAssist::OpenFor(visit.goods, closed);
        else StoreAssist::Open(visit.type, closed, visit.code);
        // Open returns before the popup is there, so the store does not count as viewed yet.
        CHECK_FALSE(StoreAssist::IsViewingStore());
        CHECK(game.WaitFor("Popup_Store").Get<StorePopup>()->CurrentCode() == visit.opensAt);
        game.Advance(0.3f);
        game.Press(Key::Escape);
        // Each round has its own list of answers, so the visit has to report its end before that
        // list goes out of scope.
        game.Await(closed);
        game.Frames(2);
    }
}

TEST_CASE("a visit ends once, however it ends, and tells the lobby") {
    Session game({.player = serving::Sample::Week});
    Answers<> closed, refreshed;
    MainBus::Add(BusKey::StoreNewMarkRefresh, refreshed);
    // Only prepares a failure; the store itself is opened further down.
    SUBCASE("the backdrops cannot be listed") { game.Server().Next("Account.getMyLobbyBgList", {.code = -5107}); }
    SUBCASE("all popups are aborted") {
        // The callback aborts the popups while the visit is being set up or shown, so the end does
        // not come from the player.
        StoreAssist::Open(StoreType::NewBanner, closed, -1, [](const Ref<Popup>&) { Popup::CloseAll(true); });
    }
    // Covers the runs in which nothing has opened the store yet. A visit that is already under way
    // must not be doubled.
    if (!StoreAssist::Instance()) StoreAssist::Open(StoreType::NewBanner, closed);
    game.Await(closed);
    game.Advance(1);
    // Await has taken the one answer, so an empty list a second later shows that no second one
    // followed.
    CHECK(closed.IsEmpty());
    CHECK(refreshed.Count() == 1);
    CHECK_FALSE(LoadingIndicator::IsActive());
    CHECK_FALSE(game.Sees("Popup_Store"));
}

TEST_CASE("the menu leads to every page, and a visit takes the mark of what is new") {
    Shopping game(0);
    game.Tap("Pages/Look");
    CHECK(game.store->CurrentCode() == 101);
    CHECK(game.Sees("BonusPoints"));
    CHECK_FALSE(game.Sees("Tab1/102/New"));
    // Deleting the stored mark makes page 102 count as new again, and the notification lets the
    // open menu take that up. Visiting the page then removes the mark.
    StoreMenuControl::DeleteNewMark(102);
    RequestBus::Notify(BusKey::StoreRefreshMenuItems, {});
    game.WaitFor("Tab1/102/New");
    game.Tap("Tab1/102");
    game.WaitUntilGone("Tab1/102/New");
    game.Advance(0.3f);
    game.Tap("Tab1/100");
    CHECK_FALSE(game.Sees("BonusPoints"));
    for (const auto& [tab, menu] :
         {std::pair{"Tab2", 2000}, {"Tab4", 4000}, {"Tab6", 6000}, {"Tab8", 8000}, {"Tab9", 9000}}) {
        game.Advance(0.3f);
        game.Tap(std::string(tab) + "/Head");
        CHECK(game.store->CurrentCode() == menu);
    }
}

TEST_CASE("big products have a column each, and small ones share theirs") {
    Shopping game(3002);
    StoreSlotView& shelf = *game.store->slotView;
    // Sizes 0 and 1 fill a column, and size 2 goes in pairs. With {0, 2, 2, 2}, product 0 stands
    // alone, 1 and 2 share, and 3 is left with a column to itself. With {2, 1, 2}, product 0 waits
    // for its partner 2, so the big product 1 comes first.
    const std::pair<std::vector<int>, std::string> cases[] = {
        {{1, 1, 2, 2, 2, 2, 2, 2}, "0 1 23 45 67 "}, {{0, 2, 2, 2}, "0 12 3 "}, {{2, 1, 2}, "1 02 "}};
    for (const auto& [sizes, expected] : cases) {
        StoreCells::Products products;
        for (const int size : sizes) {
            products.push_back(New<StoreItem::Param>());
            // The code is the product's position in the input, which lets the text below name each
            // product by one digit.
            products.back()->code = int16_t(products.size() - 1);
            products.back()->sizeType = size;
        }
        shelf.SetSlot(products, false);
        std::string columns;
        // The space is added after every column, the last one too, hence the trailing space in the
        // expected texts.
        for (int column = 0; column < shelf.ColumnCount(); ++column, columns += " ")
            for (const StoreCells::Product& product : shelf.ProductsIn(column))
                columns += std::to_string(product->code);
        CHECK(columns == expected);
    }
}

TEST_CASE("fixed rows scroll upright only when they must, and a single cell takes packages only") {
    Shopping game(3002);
    CHECK(StoreRowView::GetScrollValue(6, true) == 2);
    CHECK(StoreRowView::GetScrollValue(8, true) == 1);
    StoreRowView& rows = Layout::Open<StoreRowView>("Widgets/StoreRowView", game.store->Object());
    game.Frames(1);
    // The content is 430 high less the position: 430 + 166 = 596 for -166, and 430 for 0. With 154
    // as the second value both have to scroll; with 40, further down, the same rows do not.
    for (const auto& [posY, height] : {std::pair{-166.f, 596.f}, {0.f, 430.f}}) {
        rows.ResetScaleBg(posY, 154);
        CHECK(rows.scrollRect->Content().Height() == height);
        CHECK(rows.scrollRect->vertical.value);
    }
    rows.ResetScaleBg(0, 40);
    CHECK_FALSE(rows.scrollRect->vertical.value);

    StoreCellView& cell = rows.Object().AddChild("Single").Add<StoreCellView>();
    // A headphone product is turned away and leaves the cell empty, while the same cell then
    // accepts a package from menu 100.
    cell.SetSlot(StoreCells::GetParams(StoreType::Headphone, 3002, nullptr).front(), {});
    CHECK_FALSE(cell.Object().GetBelow<StoreItem>());
    cell.SetSlot(StoreCells::GetParams(StoreType::Recommend, 100, nullptr).front(), {});
    CHECK(cell.Object().GetBelow<RecommendStoreItem>());
}

TEST_CASE("the next headphone is counted down to, unless they are full") {
    Shopping game(3002);
    // The order matters: the player starts with full headphones, and the second round uses them
    // all up to bring the countdown.
    for (const bool isFull : {true, false}) {
        if (!isFull) UserControl::UseHeadphone(UserControl::Headphone());
        game.Advance(0.2f);
        CHECK(game.Sees("Headphone/Full") == isFull);
        CHECK(game.Sees("Headphone/Note") != isFull);
    }
}

TEST_CASE("the store's music takes over, and hands back, also after the shortest visit") {
    Session game({.player = serving::Sample::Week});
    // The track is kept so that the checks after each visit concern this very one, not another
    // start of the same music.
    const Ptr<MiniAudioCS> lobby = BgmPlayer::PlaySingle(AssetSounds::BGM_MAIN);
    const auto volumeOf = [](const Ptr<MiniAudioCS>& track) { return MiniAudioCS::GetVolume(track->Handle()); };
    // After 60 frames the change of music is complete and can be measured. After 2 the store
    // closes in the middle of it, and the lobby's track still has to get its volume back.
    for (const int frames : {60, 2}) {
        StoreAssist::Open(StoreType::NewBanner, {});
        game.WaitFor("Popup_Store");
        game.Frames(frames);
        if (frames == 60) {
            CHECK(volumeOf(lobby) == 0);
            CHECK(volumeOf(BgmPlayer::GetAt(BgmPlayer::FindIndex(AssetSounds::BGM_SHOP))) == doctest::Approx(0.7));
        }
        StoreAssist::Close();
        game.Advance(1);
        CHECK_FALSE(BgmPlayer::IsPlaying(AssetSounds::BGM_SHOP));
        // State and volume are checked apart, since a track can be playing and yet be silent.
        CHECK(MiniAudioCS::GetState(lobby->Handle()) == MINA_STATE_PLAYING);
        CHECK(volumeOf(lobby) == doctest::Approx(0.7));
        CHECK(BgmPlayer::LastPlayData->LastPlayBgmName == AssetSounds::BGM_MAIN);
    }
}

TEST_CASE("a free pack is opened, and then has to be waited for") {
    Shopping game(2000);
    const int cards = InventoryControl::CardMapCount();
    CHECK(game.Sees("Tab2/2000/Free"));
    game.Tap("Product901/Buy");
    game.Tap("Ok");
    game.ReturnTo();
    CHECK(InventoryControl::CardMapCount() == cards + 1);
    CHECK_FALSE(game.Sees("Tab2/2000/Free"));
    game.WaitFor("=Free in 24:00 h");
}

TEST_CASE("an offerwall that has nothing to show leaves the store as it was") {
    // Queued before Shopping is built, because its constructor already asks for the admin info.
    Session::Server().Next("Promotion.getAdminInfo",
                           {.result = R"([{"code":5,"isEnable":true,"dateTime":0,"coolTimeHour":0}])"});
    Shopping game(3000);
    game.Tap("Offerwall");
    game.ReturnTo();
    CHECK(game.Sees("Product1/Buy"));
}

TEST_CASE("the free bonus is taken, and its button then counts down") {
    Shopping game(3000);
    game.Tap("FreeBonus");
    game.Tap("Ok");
    game.ReturnTo();
    CHECK(game.Calls("Promotion.provideAdminReward") == 1);
    CHECK(game.TextOf("FreeBonus").starts_with("Free bonus in "));
    // Minutes are rounded up, so 30 seconds are shown as 1m and not as 0m.
    CHECK(AdTimeAssist::ButtonText(TimeSpan::FromSeconds(30)) == "Free bonus in 1m");
    // A tap during the countdown only brings the notice about the next bonus.
    game.Tap("FreeBonus");
    CHECK(game.ReturnTo() == "Next free bonus;");
}

}
