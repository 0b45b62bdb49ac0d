#include "features/events/attendance/AttendancePopup.h"

#include "app/view/Pictures.h"
#include "app/view/parts/RewardIcon.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<AttendancePopup> attendancePopup{"AttendancePopup"};
static const Register<AttendanceRewardPopup> attendanceRewardPopup{"AttendanceRewardPopup"};
static const Register<ComebackAttendancePopup> comebackPopup{"ComebackAttendancePopup"};
static const Register<ComebackItemView> comebackItemView{"ComebackItemView", {{"OnClick", &ComebackItemView::OnClick}}};

static constexpr int daysInWeek = 7;

void AttendancePopup::OnBuildContents() {
    constexpr int newDayText = 31013002;
    Popup::OnBuildContents();
    TouchLock(false);
    newDayNote->text =
        FormatOrLog(LocaleControl::GetString(newDayText), TimeControl::TimeOfDay(TimeControl::CurrentTime().Date()));
}

void AttendancePopup::OnRefresh() {
    month_ = GetParam<Params>().monthFunc();
    monthText->text = month_.monthText;
    year->text = TimeControl::YearName(month_.today);  // a month's number beside its name would read as a day
    birthdayObj->SetActive(!month_.brithdayText.empty());
    birthdayMessage->SetText(month_.brithdayText);
    contentsBase.rectTransform->Rebuild();
    RefreshConsecutive();
    RefreshCalendar(false);
    contentsBase.rectTransform->Rebuild();
    constexpr int weeksInView = 5;
    scrollRect->SetNormalizedPosition(Upright, FirstCell() + month_.today.Day() > weeksInView * daysInWeek ? 0 : 1);
}

int AttendancePopup::FirstCell() const {
    return int(DateTime(month_.today.Year(), month_.today.Month(), 1).DayOfWeek());
}

float AttendancePopup::GaugeTarget() const {
    const int last = month_.steps.empty() ? 0 : month_.steps.back().days;
    return last > 0 ? Clamp01(float(month_.consecutiveCount) / float(last)) : 0;
}

void AttendancePopup::RefreshConsecutive() {
    consecutionItems.Fill(month_.steps, [&](ConsecutionItemView& view, const Month::Step& step) {
        const float share = float(step.days) / float(std::max(month_.steps.back().days, 1));
        Rect& rect = view.GetRectTransform();
        rect.SetAnchoredPosition({gauge->GetRect().Width() * share, rect.AnchoredPosition().y});
        view.day->text = std::to_string(step.days);
        view.reward->ShowFace(step.face);
        view.SetChecked(month_.consecutiveCount >= step.days);
    });
    gauge->fillAmount = GaugeTarget();
}

void AttendancePopup::RefreshCalendar(bool isStreakNew) {
    using MASK = CalendarItemView::MASK;
    const int first = FirstCell(), dayCount = int(month_.days.size());
    const int weeks = (first + dayCount + daysInWeek - 1) / daysInWeek;
    calendarItems.Resize(size_t(weeks * daysInWeek));
    for (int day = 1 - first; CalendarItemView & cell : calendarItems) {
        CalendarItemView::Params params;
        if (day >= 1 && day <= dayCount) {
            const auto& [face, isTaken] = month_.days[size_t(day - 1)];
            params = {day, MASK::None, day == month_.today.Day(), face};
            if (isTaken) params.mask = isStreakNew && params.isToday ? MASK::Changed : MASK::Check;
            else if (day < month_.today.Day()) params.mask = MASK::Missed;
            else if (params.isToday && face) params.mask = MASK::Today;
        }
        cell.ShowDay(params);
        cell.RemoveEvent(CalendarItemView::EVENT::Receipt);
        cell.BindEvent(CalendarItemView::EVENT::Receipt, [this, day] { OnCell(day); });
        ++day;
    }
}

void AttendancePopup::TouchLock(bool isOn) {
    SetLocked(isOn);
    attendanceTouchLock->SetActive(isOn);
}

void AttendancePopup::OnCell(int day) {
    if (!IsLocked()) GetParam<Params>().onClickedItemHandler(day);
}

bool AttendancePopup::OnClickOverride(GameObject&) {
    const Params& params = GetParam<Params>();
    if (params.noticeChanged()) return false;
    const Month::Day& today = month_.days.at(size_t(month_.today.Day() - 1));
    if (today.isTaken || !today.face) return true;
    params.onClickedItemHandler(month_.today.Day());
    return false;
}

void AttendancePopup::PlayReceive(int day) {
    TouchLock(true);
    AddTask(this, Receive(day));
}

Task AttendancePopup::Receive(int day) {
    const Ref<CalendarItemView> cell = calendarItems.at(size_t(FirstCell() + day - 1));
    cell->PlayCheckEffect();
    while (cell->animation->IsPlaying()) co_yield NextFrame();

    const DateTime shown = month_.today;
    const Month fresh = GetParam<Params>().monthFunc();
    if (fresh.today.Date() == shown.Date()) month_ = fresh;  // else the next click tells of the new day
    const float target = GaugeTarget();
    while (gauge->fillAmount != target) {
        gauge->fillAmount = std::min(gauge->fillAmount + fillSpeed * Time::UnscaledDelta(), target);
        co_yield NextFrame();
    }
    bool isStreakNew = false;
    for (size_t i = 0; i < std::min(consecutionItems.size(), month_.steps.size()); ++i) {
        const Ref<ConsecutionItemView> step = consecutionItems.at(i);
        if (step->IsChecked() || month_.consecutiveCount < month_.steps[i].days) continue;
        isStreakNew = true;
        step->anim->Play();
        while (step->anim->IsPlaying()) co_yield NextFrame();
    }
    RefreshConsecutive();
    RefreshCalendar(isStreakNew);
    GetParam<Params>().onAutoReceive();
}

void AttendanceRewardPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    birthDayRewardView->SetActive(params.isBirthday);
    if (params.isBirthday) ShowOrStandIn(*birthdayIcon, params.birthdayIconPath);
    dayText->text = params.dayTxt;
    nameText->text = params.nameTxt;
    cells.Fill(params.rewards, [&](GameObject& cell, const RewardFace& reward) {
        cell.Find("Plus")->SetActive(&reward != &params.rewards.front());
        cell.GetBelow<RewardIcon>()->Show(reward.path, reward.type <= IconType::CARD ? reward.quantity : 0);
    });
}

void ComebackAttendancePopup::OnBuildContents() {
    Popup::OnBuildContents();
    itemList.Fill(GetParam<Params>().days, [this](ComebackItemView& view, const Day& day) {
        view.ShowDay(day);
        view.Receipt = Method<&Popup::OnOk>(this);
    });
}

void ComebackItemView::ShowDay(const ComebackAttendancePopup::Day& params) {
    using enum ComebackAttendancePopup::MASK;
    day->text = params.day;
    name->text = params.name;
    reward->ShowFace(params.face);
    reward->badge->SetActive(false);  // the name says how many
    reward->rewardText->Object().SetActive(false);
    button->interactable = params.mask == Today;
    accept->SetActive(params.mask == Today);
    check->SetActive(params.mask == Check);
    reward->GetRectTransform().alpha = name->GetRect().alpha = params.mask == Check ? 0.5f : 1;
}

}
