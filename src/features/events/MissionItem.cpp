#include "features/events/MissionItem.h"

#include "app/view/Pictures.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MissionItem> missionItem{"MissionItem", {{"OnClick", &MissionItem::OnClick}}};

void MissionItem::Refresh(const Params& params) {
    clicked_ = params.clickedCallback;
    kind->Object().SetActive(bool(params.missionIcon));
    ShowOrStandIn(*kind, params.missionIcon);
    title->SetText(params.title);
    detail->SetText(params.detail);
    progress->text = Format("{0:N0}/{1:N0}", params.progress, params.max);
    share_ = params.max > 0 ? std::clamp(float(params.progress) / float(params.max), 0.f, 1.f) : 1;
    gauge->fillAmount = std::min<float>(gauge->fillAmount, share_);

    ShowOrStandIn(*rewardIcon, params.iconPath);
    rewardName->text = params.itemName;
    rewardQuantity->text = Format("{0:N0}", params.itemValue);

    const size_t status = std::min(size_t(params.status), statuses.size() - 1);
    for (size_t index = 0; const Bound<GameObject>& object : statuses) object->SetActive(index++ == status);
    plate->sprite = plates.value.at(status);
    gauge->sprite = gauges.value.at(status);
    progress->color = inks.value.at(status);
    contents->alpha = params.status == STATUS::Complete ? 0.45f : 1;
}

void MissionItem::OnUpdate() {
    constexpr float secondsToFill = 0.4f;
    gauge->fillAmount = std::min(gauge->fillAmount + Time::Delta() / secondsToFill, share_);
}

void CountDownEvent(TimeLeft& timeLeft, DateTime end, Delegate<void()> ended) {
    const bool hasEnd = end != DateTime::MaxValue();
    timeLeft.Object().Parent()->SetActive(hasEnd);
    timeLeft.wording = [](TimeSpan left) { return TimeLeft::InDays(left, 40405001); };
    if (hasEnd) timeLeft.CountDownTo(end, std::move(ended));
}

}
