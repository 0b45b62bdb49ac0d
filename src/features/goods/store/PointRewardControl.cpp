/*
 * Tracks gauges that fill with points towards a reward. UpdateDisplayList separates the running
 * gauges from those yet to begin, and its overload with a menu narrows the running ones to that
 * menu. Gauge texts and indices refer to the narrowed list, so the calls have to come in this
 * order. Beside the gauges it holds the state of a reward and its message, which Open and Close
 * reset.
 */
#include "features/goods/store/PointRewardControl.h"

#include "app/view/parts/TimeLeft.h"
#include "client/records/CardRecords.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/store/StoreMenuControl.h"
#include "foundation/OrreryExtension.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

// An absent start is 0 and thus the epoch, which counts as begun.
bool HasBegun(const PointRewardEntry& gauge) { return StoreRules::ToDate(gauge.StartAt()) < StoreRules::Now(); }

/// One without a start runs for ever.
bool HasEnded(const PointRewardEntry& gauge) {
    return gauge.StartAt() > 0 && StoreRules::ToDate(gauge.EndAt()) <= StoreRules::Now();
}

bool IsInMenu(int code, int storemenucode) {
    const Ptr<StoreMenuEntry> menu = StoreMenuControl::Find(storemenucode);
    return code > 0 && menu && std::ranges::count(menu->PointRewardIDList, code) > 0;
}

}

PointRewardEntry::PointRewardEntry(Ptr<PointRewardData> row)
    : TimedEntry(row), PointColor(OrreryExtension::ToColor32(row->pointColor)) {}

void PointRewardControl::Open() {
    Close();
    Catalogue::Open();
    UpdateDisplayList();
}

void PointRewardControl::Close() {
    Catalogue::Close();
    DisplayList = HideList = DisplayList_CurrentMenu = {};
    SetPointRewardInfo({}, {}, {});
    SetPointRewardState(false, -1, -1, {});
    SetPointRewardMessage(false, -1, false);
}

void PointRewardControl::UpdateDisplayList() {
    DisplayList = Where([](const Data& gauge) { return HasBegun(gauge) && !HasEnded(gauge); });
    // Gauges that are over fall into neither list.
    HideList = Where([](const Data& gauge) { return !HasBegun(gauge) && !HasEnded(gauge); });
}

void PointRewardControl::UpdateDisplayList(int storemenucode) {
    // Works on a copy, so a later change of DisplayList does not reach the menu's list until this
    // is called again.
    DisplayList_CurrentMenu = DisplayList;
    std::erase_if(DisplayList_CurrentMenu,
                  [&](const Ptr<Data>& gauge) { return !IsInMenu(gauge->Code(), storemenucode); });
}

bool PointRewardControl::IsUpdateDisplayList() {
    // Two changes call for an update: a waiting gauge has begun, or a running one has ended.
    return std::ranges::any_of(HideList, [](const Ptr<Data>& gauge) { return HasBegun(*gauge); }) ||
           std::ranges::any_of(DisplayList, [](const Ptr<Data>& gauge) { return HasEnded(*gauge); });
}

Ptr<PointRewardEntry> PointRewardControl::FindDisplayCode(int code, int storemenucode) {
    return CheckDataCode(code) && IsInMenu(code, storemenucode) ? Find(code) : nullptr;
}

Ptr<PointRewardEntry> PointRewardControl::FindDisplayIndex(int index) {
    // A negative index turns into a huge size_t and fails the test, so -1 gives null.
    return size_t(index) < DisplayList_CurrentMenu.size() ? DisplayList_CurrentMenu[size_t(index)] : nullptr;
}

// For an unknown code Find gives null, which DisplayList never contains.
bool PointRewardControl::CheckDataCode(int code) { return std::ranges::count(DisplayList, Find(code)) > 0; }

void PointRewardControl::SetPointRewardInfo(Points point, Themes theme, std::vector<int> grade) {
    CurrentPoint = std::move(point);
    CurrentTheme = std::move(theme);
    CardGrade = std::move(grade);
}

void PointRewardControl::SetPointRewardState(bool state, int index, int themeIndex, PaymentCategory category) {
    rewardState = state;
    rewardIndex = index;
    rewardThemeIndex = themeIndex;
    rewardCategory = category;
}

void PointRewardControl::SetPointRewardMessage(bool state, int64_t id, bool isLimited) {
    messageState = state;
    messageID = id;
    messageLimited = isLimited;
}

void PointRewardControl::OfferChoice(const PointRewardSelectContext& offer) {
    SetPointRewardInfo({}, {offer.themeList}, {offer.grade});
    SetPointRewardState(true, 0, 0, PaymentCategory::LIMITED_CARD_SELECT);
    SetPointRewardMessage(true, -1, offer.isLimited);
}

void PointRewardControl::ClearInfo() {
    SetPointRewardInfo({}, {}, {});
    // Unlike Close, this leaves the indices, the category and the message's id as they were.
    rewardState = messageState = false;
}

PointRewardGauges PointRewardControl::PointRewardGagueParamsSetting(int) {
    PointRewardGauges gauges;
    gauges.title = LocaleControl::GetString(181470001);
    gauges.rewardTitle = LocaleControl::GetString(181470004);
    // Each pass adds one item to each of the lists, so the same position in all of them belongs to
    // the same gauge.
    for (int index = 0; const Ptr<Data>& gauge : DisplayList_CurrentMenu) {
        const Color32 color = gauge->PointColor;
        gauges.currentPoint.push_back(CurrentPoint.contains(gauge->Code()) ? CurrentPoint.at(gauge->Code()) : 0);
        gauges.maxPoint.push_back(gauge->PointMaximum());
        gauges.gagueColor.push_back(color);
        gauges.timeText.push_back(PointRewardGagueTimeSetting(index++));
        // Red, green, blue and alpha become two hex digits each: 255, 128, 0 and 255 give
        // FF8000FF.
        gauges.rewardDec.push_back(Format("<color=#{0:X2}{1:X2}{2:X2}{3:X2}>{4}</color>", color.r, color.g, color.b,
                                          color.a, LocaleControl::GetString(gauge->RewardName())));
    }
    return gauges;
}

std::string PointRewardControl::PointRewardGagueTimeSetting(int index) {
    const Ptr<Data> gauge = FindDisplayIndex(index);
    const TimeSpan left = gauge ? StoreRules::ToDate(gauge->EndAt()) - StoreRules::Now() : TimeSpan();
    if (left <= TimeSpan()) {
        // Renews DisplayList and HideList only. The loop that calls this method walks
        // DisplayList_CurrentMenu, which must not change under it, as the overload with a menu
        // would make it do.
        UpdateDisplayList();
        return "";
    }
    return TimeLeft::InDays(left, 181470005);
}

}
