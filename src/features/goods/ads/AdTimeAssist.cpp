#include "features/goods/ads/AdTimeAssist.h"

#include "app/frame/LocaleControl.h"
#include "features/goods/ads/ADControl.h"
#include "orrery/base/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<AdTimePopup> adTimePopup{"AdTimePopup"};

namespace {

std::string CountdownText(LocaleType type, int index = 0) {
    constexpr int AD_REMAINING_TIME_POPUP = 150;
    return LocaleControl::GetString(AD_REMAINING_TIME_POPUP, type, index);
}

}

void AdTimeAssist::Close() {
    if (Instance()) Instance()->End();
}

void AdTimeAssist::Begin(ADType type) {
    type_ = type;
    Popup::Params params;
    params.icon = CountdownText(LocaleType::Icon);
    params.title = CountdownText(LocaleType::Title);
    params.messageList = {CountdownText(LocaleType::Message), TimeText()};
    params.btnOkText = CountdownText(LocaleType::Button);
    popup_ = OpenPopup<AdTimePopup>("Custom/Popup_AdTime", params, &AdTimeAssist::End);
}

std::string AdTimeAssist::TimeText() const {
    const TimeSpan left = std::max(ADControl::TimeToWait(type_), TimeSpan());
    return FormatOrLog(CountdownText(LocaleType::Message, 1), left.Hours(), left.Minutes(), left.Seconds());
}

void AdTimeAssist::OnUpdate() {
    const bool isDue = ADControl::IsAdEnable.at(size_t(type_)) = ADControl::IsDue(type_);
    if (isDue || !popup_ || !popup_->IsOpened()) return End();
    popup_->SetMessageString(1, TimeText());
    popup_->ring->fillAmount =
        float(1 - ADControl::TimeToWait(type_).TotalHours() / std::max(ADControl::GetCoolTimeHour(type_), 1));
}

}
