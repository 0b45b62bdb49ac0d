#include "features/events/attendance/AttendanceViews.h"

#include "app/view/Pictures.h"
#include "orrery/base/Color.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<RewardFaceView> rewardFaceView{"RewardFaceView"};
static const Register<CalendarItemView> calendarItemView{"CalendarItemView", {{"OnClick", &CalendarItemView::OnClick}}};
static const Register<ConsecutionItemView> consecutionItemView{"ConsecutionItemView"};

void RewardFaceView::ShowFace(const RewardFace& face) {
    ShowOrStandIn(*rewardImage, face.path);
    rewardImage->round = face.type == IconType::BIRTH_DAY ? rewardImage->GetRect().Height() / 2 : 0;
    rewardText->text = badgeText->text = Format("{0:N0}", face.quantity);
    rewardText->Object().SetActive(face.type == IconType::NORMAL && face.quantity > 0);
    badge->SetActive(face.type == IconType::CARD);
}

void CalendarItemView::ShowDay(const Params& params) {
    params_ = params;
    const bool isDay = params.day > 0, isWaiting = params.mask == MASK::Today, isMissed = params.mask == MASK::Missed;
    const bool isTaken = params.mask == MASK::Check || params.mask == MASK::Changed;
    const bool isOpen = isDay && params.mask == MASK::None;
    const IconType type = params.face ? params.face->type : IconType::NORMAL;
    outside->SetActive(!isDay);
    open->SetActive(isOpen);
    gift->SetActive(isOpen && type == IconType::GIFT_BOX);
    birthday->SetActive(isOpen && type == IconType::BIRTH_DAY);
    waiting->SetActive(isWaiting);
    over->SetActive(isTaken || isMissed);
    check->SetActive(isTaken);
    today->SetActive(params.isToday && !isWaiting);
    dayText->text = isDay ? std::to_string(params.day) : "";
    dayText->color = Palette::Named(isWaiting ? "plum" : isMissed ? "faint" : isTaken ? "muted" : "text");

    reward->Object().SetActive(params.face.has_value());
    if (params.face) reward->ShowFace(*params.face);
    cake->Object().SetActive(type == IconType::BIRTH_DAY);
    reward->GetRectTransform().alpha = cake->alpha = isMissed ? 0.2f : isTaken ? 0.5f : 1;
    reward->rewardText->color = Palette::Named(isWaiting ? "plum" : "text");
    button->interactable = !isTaken && params.face && (isWaiting || params.face->IsBundle());
    animation->Play(isWaiting ? "popup_attendance_new_today" : params.mask == MASK::Changed ? "change" : "rest");
}

void CalendarItemView::PlayCheckEffect() {
    params_.mask = MASK::Check;
    ShowDay(params_);
    animation->Play("check");
}

void ConsecutionItemView::SetChecked(bool isChecked) {
    ahead->SetActive(!isChecked);
    reached->SetActive(isChecked);
    check->SetActive(isChecked);
    reward->GetRectTransform().alpha = isChecked ? rewardAlpha.value : 1;
    day->color = Palette::Named(isChecked ? "plum" : "text");
}

}
