/*
 * Fills one store catalogue at a time with a few JSON rows and checks which of them come out
 * listed, and in what order. Stock turns time bounds given in seconds into clock times around the
 * present, and Listed flattens a list into a string of codes, so one comparison covers content and
 * order. Each case creates its Shopper before it stocks anything. Later steps advance the clock or
 * rewrite a stored time, ask the control whether its list or count is out of date, and then
 * rebuild.
 */
#include "data/AssetControl.h"
#include "data/DownloadPath.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/store/DiamondStoreControl.h"
#include "features/goods/store/LobbyBgStoreDataControl.h"
#include "features/goods/store/MyStoreControl.h"
#include "features/goods/store/PopupStoreControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/goods/store/SpecialStoreControl.h"
#include "features/goods/store/StoreMenuControl.h"
#include "features/store/PointRewardItemView.h"
#include "orrery/canvas/Layout.h"
#include "orrery/scene/Scene.h"
#include "tests/features/goods/Shopper.h"

using namespace kestrava;

/// Opens a catalogue over these rows, whose times are seconds from now.
template <class Control>
static void Stock(const char* rows) {
    Json table = Json::Parse(rows);
    // A bound is converted only where the row has one, so a missing bound stays missing and the
    // control meets it as such. A timeStartAt of -4 becomes the present minus 4000 ms.
    for (Json& row : table.Items())
        for (const std::string_view bound : {"timeStartAt", "timeEndAt"})
            if (row.Has(bound)) row.Set(bound, TimeControl::CurrentTimeMs() + 1000 * row[bound].AsLong());
    // Open takes no rows, so they have to be in storage before it runs.
    AssetControl::OpenStorage<typename Control::Data::Row>(table.ToString());
    Control::Open();
}

// Each code is followed by a space: rows 7, 8 and 1 give "7 8 1 ", and an empty list gives an
// empty string.
template <class List>
static std::string Listed(const List& rows) {
    std::string codes;
    for (const auto& row : rows) codes += std::to_string(row->Code()) + " ";
    return codes;
}

TEST_CASE("a catalogue lists its rows by platform, period and order, and a broken row spoils no other") {
    Shopper game;
    // Rows 4 and 8 are malformed, with a single image and a linkData that is no list. Row 5 has
    // just a start and row 6 just an end, to tell half-open periods from closed ones.
    const char* const rows = R"([
        {"code":1, "targetDevice":3, "index":9, "productImage":["a","b"]}, {"code":2, "targetDevice":1}, {"code":3},
        {"code":4, "targetDevice":2, "productImage":["only one"]}, {"code":5, "targetDevice":2, "index":5, "timeStartAt":-4},
        {"code":6, "targetDevice":2, "index":6, "timeEndAt":4}, {"code":7, "targetDevice":2, "timeStartAt":-5, "timeEndAt":5},
        {"code":8, "targetDevice":2, "index":8, "linkData":"no list"}])";
    // Sorted by index, with the missing one of row 7 first, then 8 and 9. Rows 5 and 6 are left
    // out although both are running.
    Stock<DiamondStoreControl>(rows);
    CHECK(Listed(DiamondStoreControl::DisplayList) == "7 8 1 ");
    // The same rows give another result here: the half-open periods of 5 and 6 count as running,
    // while row 8 drops out.
    Stock<RecommendStoreControl>(rows);
    CHECK(Listed(RecommendStoreControl::DisplayList) == "7 5 6 1 ");

    // The image path follows the current language at each call, so an entry fetched before the
    // language change answers differently after it.
    const Ptr<RecommendStoreEntry> first = RecommendStoreControl::Find(1);
    CHECK(first->ProductImagePath()->FilePath().ends_with("1_en.i.bytes"));
    LocaleControl::SetLanguageCode(Language::zhTW);
    CHECK(first->ProductImagePath()->Url() == "a");
}

TEST_CASE("the special store lists what belongs to no other row, and backdrops stay after their end") {
    Shopper game;
    // Row 2 names row 1 as its parent, so it is missing from DisplayList and appears in
    // DisplayListAll. Row 4 begins in one second and is in neither yet.
    Stock<SpecialStoreControl>(R"([{"code":1, "paymentCategory":52}, {"code":2, "paymentCategory":25, "parentsID":1},
                                   {"code":3, "paymentCategory":25}, {"code":4, "paymentCategory":14, "timeStartAt":1}])");
    CHECK(Listed(SpecialStoreControl::DisplayList) == "1 3 ");
    CHECK(Listed(SpecialStoreControl::DisplayListAll) == "2 3 ");
    // Row 1 ended nine seconds ago and is still listed, but row 3 has not begun and is not. An end
    // is therefore no reason to drop a backdrop, while a future start is.
    Stock<LobbyBgStoreDataControl>(R"([{"code":1, "lobbyBgID":111, "timeEndAt":-9}, {"code":2, "lobbyBgID":999},
                                       {"code":3, "lobbyBgID":112, "timeStartAt":1}])");
    CHECK(Listed(LobbyBgStoreDataControl::DisplayList) == "1 ");
    CHECK(LobbyBgStoreDataControl::GroupIdList == std::vector<int16_t>{11});
    // This passes the start of special row 4 and of backdrop row 3. Both lists are then reported
    // stale, but they change only when UpdateDisplayList is called.
    game.Advance(1.1f);
    CHECK((SpecialStoreControl::IsUpdateDisplayList() && LobbyBgStoreDataControl::IsUpdateDisplayList()));
    SpecialStoreControl::UpdateDisplayList();
    CHECK(Listed(SpecialStoreControl::DisplayList) == "1 3 4 ");
}

TEST_CASE("a menu is new when a row of its own has begun since the player last looked, and never to a newcomer") {
    Shopper game;
    Stock<RecommendStoreControl>(
        R"([{"code":1, "targetDevice":3, "storeMenuID":102}, {"code":2, "targetDevice":3, "storeMenuID":101, "timeStartAt":2}])");
    StoreMenuControl::UpdateDisplayList(StoreMenuControl::TAPGROUP::Recommand1);
    CHECK(Listed(StoreMenuControl::DisplayList) == "102 ");
    // Without an earlier look there is nothing to compare with, so both calls answer false, even
    // for menu 102, whose row is already running.
    for (const int menu : {101, 102}) {
        CAPTURE(menu);
        CHECK_FALSE(StoreMenuControl::CheckNewMark(menu, true));
        CHECK_FALSE(StoreMenuControl::CheckNewMark(menu, false));
    }
    CHECK(StoreMenuControl::GetNewMark(101).starts_with("2025/06/18 12:0"));
    game.Advance(3.1f);
    RecommendStoreControl::UpdateDisplayList();
    // Asking with true leaves the mark alone, so the next call still finds the menu new. Asking
    // with false answers and also counts as a look, which is why the third call is false.
    CHECK(StoreMenuControl::CheckNewMark(101, true));
    CHECK(StoreMenuControl::CheckNewMark(101, false));
    CHECK_FALSE(StoreMenuControl::CheckNewMark(101, true));
    CHECK_FALSE(StoreMenuControl::CheckNewMark(102, true));
}

TEST_CASE("counts of the day start again on the same day of the next month too") {
    Shopper game;
    CHECK_FALSE(RecommendStoreControl::IsUpdateBuyCount());
    // One month back keeps the day number, so comparing days alone would miss the change. The
    // check also renews the stored time, hence the false on the second call.
    RecommendStoreControl::LastUpdateTime = TimeControl::CurrentTime().AddMonths(-1);
    CHECK(RecommendStoreControl::IsUpdateBuyCount());
    CHECK_FALSE(RecommendStoreControl::IsUpdateBuyCount());

    // Row 1 needs two entries before it shows. Row 2 needs a single action but has another
    // actionType, and no entry brings it up.
    Stock<PopupStoreControl>(
        R"([{"code":1, "actionCount":2, "dayCount":1}, {"code":2, "actionType":1, "actionCount":1, "dayCount":1}])");
    const auto enter = [] {
        PopupStoreControl::Increase(PrintSight::LOBBY, ActionType::ENTRY);
        return Listed(PopupStoreControl::GetDataList());
    };
    CHECK(enter() == "");
    CHECK(enter() == "1 ");
    PopupStoreControl::Find(1)->SetDayCount(1);
    CHECK(enter() == "");
    // With an open time of a month ago the day's count no longer blocks row 1, but two entries are
    // needed again before it shows.
    PopupStoreControl::Find(1)->SetOpenTime(TimeControl::CurrentTime().AddMonths(-1));
    CHECK(enter() == "");
    CHECK(enter() == "1 ");
    PopupStoreControl::Close();
}

TEST_CASE("of the own store's periods the last that runs counts, until it ends or the next begins") {
    Shopper game;
    // Rows 1 and 2 are both running and the later one wins. Row 5 is over, and rows 3 and 4 are
    // still to come.
    Stock<MyStoreInfoControl>(R"([{"code":1, "timeStartAt":-99}, {"code":2, "timeStartAt":-50, "timeEndAt":600},
                                  {"code":3, "timeStartAt":900}, {"code":4, "timeStartAt":1}, {"code":5, "timeEndAt":-1}])");
    CHECK(MyStoreInfoControl::DisplayData->Code() == 2);
    MyStoreInfoControl::SetTime();
    // Refreshing closes one minute before the period ends, here 540 seconds from the start of the
    // case.
    CHECK(MyStoreInfoControl::UnableRefreshTime == MyStoreInfoControl::DisplayData->EndTime().AddMinutes(-1));
    CHECK_FALSE(MyStoreInfoControl::IsSellNextEvent());
    // Row 4 begins and takes over although row 2 would run for minutes more. IsSellNextEvent stays
    // true until UpdateDisplayList has switched.
    game.Advance(1.1f);
    CHECK(MyStoreInfoControl::IsSellNextEvent());
    MyStoreInfoControl::UpdateDisplayList();
    CHECK(MyStoreInfoControl::DisplayData->Code() == 4);
    CHECK_FALSE(MyStoreInfoControl::IsSellNextEvent());
}

TEST_CASE("the panel of gauges counts down, and asks to be built anew when one ends") {
    Shopper game;
    // A pointMaximum of 0 must give an empty gauge and not a division by zero. The 93784 seconds
    // are 86400 + 7200 + 180 + 4, shown as 1d 02:03:04.
    Stock<PointRewardControl>(
        R"([{"code":1, "pointMaximum":0, "pointColor":"4BE39BFF", "timeStartAt":-9, "timeEndAt":2},
                                  {"code":2, "pointMaximum":100, "pointColor":"FF4F9AFF", "timeStartAt":-9, "timeEndAt":93784}])");
    PointRewardControl::CurrentPoint = {{2, 30}};
    PointRewardItemView& panel = *Layout::Open("Widgets/PointRewardItemView", Scene::Root()).Get<PointRewardItemView>();
    // The order matters: the list is rebuilt first, the parameters are made from it, and Refresh
    // draws them.
    const auto build = [&] {
        PointRewardControl::UpdateDisplayList(101);
        panel.SetParam(PointRewardControl::PointRewardGagueParamsSetting(101));
        panel.Refresh();
    };
    panel.BindEvent(PointRewardItemView::EVENT::REFRESH, Delegate<void()>(build));
    build();
    CHECK(panel.pointRewardList.at(1)->gagueImage->fillAmount == 0.f);
    const auto tellsTime = [&](size_t slot) { return panel.pointRewardList.at(slot)->timeText->Object().IsActive(); };
    CHECK(std::string(panel.pointRewardList.at(2)->timeText->text) == "1d 02:03:04 left");
    CHECK(tellsTime(1));
    // The first gauge ends after two seconds. Nothing here calls build, so the new layout comes
    // from the panel's own REFRESH event. The remaining gauge moves to slot 0, filled to 30 / 100.
    game.Advance(3);
    CHECK_FALSE(panel.pointRewardList.at(2)->baseObj().IsActive());
    CHECK(panel.pointRewardList.at(0)->gagueImage->fillAmount == 0.3f);
    Stock<PointRewardControl>(R"([{"code":1, "pointColor":"4BE39BFF", "timeStartAt":-9, "timeEndAt":60},
                                  {"code":2, "pointColor":"FF4F9AFF", "timeStartAt":-9, "timeEndAt":60}])");
    build();
    CHECK_FALSE(tellsTime(1));  // the second one's says it for both
    CHECK(tellsTime(2));
    // The bound delegate refers to locals of this case, so the panel must not outlive them.
    Destroy(panel.Object());
}
