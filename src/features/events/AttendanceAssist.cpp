#include "features/events/AttendanceAssist.h"

#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/events/AttendanceSystemControl.h"
#include "features/events/StarPassControl.h"
#include "features/events/attendance/AttendancePopup.h"
#include "features/goods/GoodsNames.h"
#include "features/goods/ProvideControl.h"
#include "features/services/TrackingBusinessControl.h"
#include "native/SystemControl.h"
#include "orrery/base/text/Format.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

using Attending = AttendanceSystemControl;

constexpr const char* dayTag = "attendanceReward";
constexpr const char* streakTag = "attendanceConsecutiveReward";

constexpr PopupTexts AttendanceTexts(int message = 0, int ok = 31014001) {
    return {.icon = 31011001, .title = 31012001, .message = message, .ok = ok};
}

AttendancePopup::Month CurrentMonth() {
    constexpr int birthdayText = 631900021;
    AttendancePopup::Month month{.today = Attending::LastOpenTime, .consecutiveCount = Attending::ConsecutiveCount};
    month.monthText = TimeControl::MonthName(month.today);
    const Ptr<AttendanceEntry> today = AttendanceControl::Find(month.today.Day());
    if (const std::string names = today ? today->BirthdayName() : ""; !names.empty())
        month.brithdayText =
            FormatOrLog(LocaleControl::GetString(birthdayText), TimeControl::Birthday(month.today), names);
    month.days.resize(size_t(DateTime::DaysInMonth(month.today.Year(), month.today.Month())));
    for (int number = 1; AttendancePopup::Month::Day & day : month.days) {
        const Ptr<Attending::AttendanceItem> item = Attending::Find(number++);
        day.isTaken = item && item->IsTakeReward;
        if (item && item->Data) day.face = item->Data->Header;
    }
    for (const auto& step : AttendanceConsecutiveControl::DisplayList)
        month.steps.push_back({step->Consecutive(), RewardFace::Of(step->Item())});
    return month;
}

}

void AttendanceAssist::Begin(bool isForce) {
    const DateTime now = TimeControl::CurrentTime();
    isChanged_ = std::exchange(Attending::LastOpenTime, now).Date() != now.Date();
    if (isChanged_) FetchMonth(isForce ? &AttendanceAssist::LoadIcons : &AttendanceAssist::OnNewDay);
    else if (isForce) LoadIcons();
    else Complete(false);
}

void AttendanceAssist::FetchMonth(Step next) {
    AttendanceControl::Update();
    AttendanceConsecutiveControl::UpdateDisplayList();
    Fetch(next);
}

void AttendanceAssist::Fetch(Step next) {
    ShowLoading();
    Attending::GetAttendanceInfo(
        Answer([this, next](int code) { code == ResponseCode::OK ? (this->*next)() : OpenErrorPopup(); }));
}

void AttendanceAssist::OnNewDay() { Attending::IsTakeReward() ? Complete(true) : LoadIcons(); }

void AttendanceAssist::LoadIcons() {
    const AttendancePopup::Month month = CurrentMonth();
    AssetControl::PathList icons;
    for (const auto& step : month.steps) AssetControl::AddPathSafe(icons, step.face.path);
    for (const auto& day : month.days)
        if (day.face) AssetControl::AddPathSafe(icons, day.face->path);
    LoadPictures(icons, &AttendanceAssist::OpenCalendar);
}

void AttendanceAssist::OpenCalendar() {
    auto params = AttendanceTexts().ToParams<AttendancePopup::Params>();
    params.useBtnX = false;
    params.monthFunc = &CurrentMonth;
    params.onClickedItemHandler = Answer(&AttendanceAssist::OnClickedItem);
    params.onAutoReceive = Answer(&AttendanceAssist::OnAutoReceive);
    params.noticeChanged = Method<&AttendanceAssist::NoticeChanged>(this);
    constexpr auto greeting = VoiceControl::VoiceType::Attendance;
    if (VoiceControl::IsVoiceUse(greeting)) VoiceControl::PlayVoice(greeting);
    popup_ = OpenPopup<AttendancePopup>("Custom/Popup_Attendance", params, &AttendanceAssist::OnCalendarClosed);
}

bool AttendanceAssist::NoticeChanged() {
    const DateTime shown = Attending::LastOpenTime;
    if (TimeControl::IsToday(shown)) return false;
    HideUntilShown(popup_);
    Tell(TimeControl::IsThisMonth(shown) ? 31033002 : 31033001, 31034001, Answer([this, shown] {
        Attending::LastOpenTime = TimeControl::CurrentTime();
        if (TimeControl::IsThisMonth(shown)) ShowNewDay();
        else FetchMonth(&AttendanceAssist::ShowNewDay);
    }));
    return true;
}

void AttendanceAssist::ShowNewDay() {
    ComeBack();
    popup_->Refresh();
}

void AttendanceAssist::OnClickedItem(int day) {
    const Ptr<Attending::AttendanceItem> item = Attending::Find(day);
    if (NoticeChanged() || !item || !item->Data) return;
    day_ = day;
    const bool isToday = day == Attending::LastOpenTime.Day();
    if (item->Data->Header.IsBundle())
        Preview(*item->Data, isToday ? &AttendanceAssist::TakeReward : &AttendanceAssist::ComeBack);
    else if (isToday) TakeReward();
}

void AttendanceAssist::Preview(const AttendanceEntry& entry, Step next) {
    auto params = AttendanceTexts(31023003).ToParams<AttendanceRewardPopup::Params>();
    for (const PackageItem& item : entry.Item) params.rewards.push_back(RewardFace::Of(item));
    params.isBirthday = entry.Header.type == IconType::BIRTH_DAY;
    params.birthdayIconPath = entry.Header.path;
    params.dayTxt = TimeControl::Birthday(entry.MonthAndDay());
    params.nameTxt = entry.BirthdayName();
    HideUntilShown(popup_);
    OpenPopup("Custom/Popup_Attendance_Reward", params, next);
}

void AttendanceAssist::TakeReward() {
    if (NoticeChanged()) return;  // the preview was open over midnight
    HideUntilShown(popup_);
    ShowLoading();
    Attending::CheckAttendance(Answer(&AttendanceAssist::OnTaken), dayTag);
}

void AttendanceAssist::OnTaken(int code, const Rewards& rewards) {
    if (code == ResponseCode::ATTENDANCE_HAD_REWARD) {
        Attending::Find(day_)->IsTakeReward = true;
        return Tell(31033012, 31034002, Answer([this] { Complete(true); }));
    }
    if (code != ResponseCode::OK) return OpenErrorPopup();
    // The third day of the month opens the premium rewards of the pass.
    if (StarPassControl::IsStarPassOpen() && !StarPassControl::StarPassPremiumState())
        StarPassControl::GetStarPassState({});
    granted_ = rewards;
    Give(dayTag, Answer([this] { Fetch(&AttendanceAssist::PlayReception); }));
}

void AttendanceAssist::Give(const char* tag, Delegate<void()> next) {
    ProvideControl::Grant(granted_, ProvideControl::Param::Of(AttendanceTexts(15)),
                          Answer([this, tag, next] { SumUp(tag, next); }), tag);
}

// After the popups, all of it once more.
void AttendanceAssist::SumUp(const std::string& tag, Delegate<void()> next) {
    Rewards goods = granted_;
    std::erase_if(goods, [&](const Ptr<RecentProvide>& one) { return one->tag != tag; });
    const std::vector<std::string> names = NamesOfGoods(goods);
    if (names.empty()) return next();
    auto params = AttendanceTexts(31023001).ToParams();
    params.message = FormatOrLog(params.message, LocaleControl::InList(names));
    Own(ViewControl::OpenPopup("System/Popup_Notice_1Btn", params, ViewControl::WhenClosed(std::move(next))));
}

void AttendanceAssist::PlayReception() {
    Show(popup_);
    popup_->PlayReceive(day_);
}

void AttendanceAssist::OnAutoReceive() {
    const auto bonus = std::ranges::find(granted_, std::string(streakTag), [](const auto& one) { return one->tag; });
    if (bonus == granted_.end()) return ComeBack();
    HideUntilShown(popup_);
    TrackingBusinessControl::SendProvideList({*bonus}, "Attendance", "");
    ShowLoading();
    CardBookControl::RegistWithProvideList({*bonus}, Answer([this](int code) {
        if (code == ResponseCode::OK) Give(streakTag, Answer(&AttendanceAssist::ComeBack));
        else OpenErrorPopup();
    }));
}

void AttendanceAssist::ComeBack() {
    popup_->TouchLock(false);
    popup_->ClearResult();
    Show(popup_);
}

void AttendanceAssist::Tell(int message, int ok, Delegate<void()> next) {
    Own(StandardPopups::Notice{AttendanceTexts(message, ok)}(std::move(next)));
}

void AttendanceAssist::OpenErrorPopup() {
    constexpr StandardPopups::Notice error{{.icon = 31051001, .title = 31052001, .message = 31053001, .ok = 31054001}};
    Own(error(SystemControl::Reset));
}

}
