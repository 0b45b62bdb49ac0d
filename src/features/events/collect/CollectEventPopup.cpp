#include "features/events/collect/CollectEventPopup.h"

#include "app/view/Pictures.h"
#include "app/view/parts/Price.h"
#include "data/AssetSounds.h"
#include "data/TimeControl.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CollectEventPopup> collectEventPopup{
    "CollectEventPopup", {{"OnOpenBox", &CollectEventPopup::OnOpenBox}, {"OnInfo", &CollectEventPopup::OnInfo}}};
static const Register<CollectEventOpenPopup> collectEventOpenPopup{
    "CollectEventOpenPopup",
    {{"OnTouch", &CollectEventOpenPopup::OnTouch}, {"OnBoxSound", &CollectEventOpenPopup::OnBoxSound}}};

void CollectEventPopup::Refresh(const Params& params) {
    GetParam<Params>() = params;
    OnRefresh();
}

void CollectEventPopup::OnRefresh() {
    const Params& params = GetParam<Params>();
    lastTime_ = TimeControl::CurrentTime();
    ticketText->text = params.TicketText;
    totalCount->text = Format("{0:N0}", params.totalTicket);
    premiumBoxText->text = params.premiumText;
    ShowOrStandIn(*bgIcon, params.bgPath);
    for (const auto& picture : ticketIcons) ShowOrStandIn(*picture, params.iconPath);
    ShowPrices();

    const bool isWaiting = !params.remainedText.empty(), isDone = !isWaiting && !params.doneText.empty();
    const bool isFree = !isWaiting && !isDone;
    remainTime->SetActive(isWaiting);
    doneObject->SetActive(isDone);
    doneText->text = params.doneText;
    rays->SetActive(!isDone);
    premiumBox->Play(isFree ? "shake" : "bob");
    openButtons.at(size_t(BUTTON_INDEX::Premium1))->Object().SetActive(isFree);
    for (const BUTTON_INDEX paid : {BUTTON_INDEX::Premium2, BUTTON_INDEX::Premium3}) {
        openButtons.at(size_t(paid))->Object().SetActive(!isFree);
        openButtons.at(size_t(paid))->interactable = isWaiting;
    }
    if (isWaiting) ShowRemainingTime(lastTime_);
}

void CollectEventPopup::ShowPrices() {
    using enum BUTTON_INDEX;
    const Params& params = GetParam<Params>();
    const struct {
        BUTTON_INDEX button;
        int price, held;
    } offers[]{{Normal, params.normalTicket, params.totalTicket},
               {Premium2, params.premiumTicket, params.totalTicket},
               {Premium3, params.premiumDiamond, params.totalDiamond}};
    for (size_t i = 0; const auto& [button, price, held] : offers) {
        Text& sum = *prices.at(i++);
        sum.text = std::to_string(price);
        sum.color = Palette::Named(held >= price ? "text" : "redhi");
        ShowLook(openButtons.at(size_t(button))->Object(), held >= price ? "gold" : "second");
    }
}

void CollectEventPopup::ShowRemainingTime(DateTime now) {
    const Params& params = GetParam<Params>();
    const DateTime left = DateTime() + (std::max(params.nextTime, now) - now);
    remainedText->text = FormatOrLog(params.remainedText, left.ToString("HH:mm:ss", Culture::Invariant));
}

void CollectEventPopup::OnUpdate() {
    constexpr double pause = 5;  // seconds before a server that has failed is asked again
    // Hidden, it waits: a box that has been paid for is being opened.
    if (!IsOpened() || Object().IsHidden()) return;
    const Params& params = GetParam<Params>();
    const DateTime now = TimeControl::CurrentTime();
    if (now > params.endTime) return Close();
    if (!TimeControl::IsToday(lastTime_)) {
        if (Time::Now() < resetAllowedAt_) return;
        resetAllowedAt_ = Time::Now() + pause;
        DoEvent(EVENT::Reset);
    } else if (remainTime->IsActive()) {
        if (now >= params.nextTime) DoEvent(EVENT::Refresh);
        else ShowRemainingTime(now);
    }
}

void CollectEventOpenPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const BoxType type = GetParam<Params>().boxType;
    for (size_t i = 0; i < boxes.size(); ++i) boxes.at(i)->Object().SetActive(BoxType(i) == type);
    boxes.at(size_t(type))->Play("Idle");
    touchPrompt->SetActive(true);
    if (type == BoxType::Normal) OnTouch();
}

void CollectEventOpenPopup::OnTouch() {
    if (IsLocked()) return;
    touchPrompt->SetActive(false);
    const Ref<Animation> box = boxes.at(size_t(GetParam<Params>().boxType));
    box->Play("Open");
    LockWhilePlaying(box, [this] { OnOk(); });
}

void CollectEventOpenPopup::OnBoxSound(int box) {
    SoundFx::Play(BoxType(box) == BoxType::Normal ? AssetSounds::SOUND_COLLECT_BOX_NORMAL
                                                  : AssetSounds::SOUND_COLLECT_BOX_PREMIUM);
}

}
