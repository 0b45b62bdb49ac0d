#include "features/goods/ads/AdTimeAssist.h"

#include "data/texts/LocaleControl.h"
#include "features/goods/ads/ADControl.h"
#include "orrery/base/text/Format.h"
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

std::string AdTimeAssist::ButtonText(TimeSpan wait) {
    constexpr int freeBonus = 21700232, hoursLeft = 21700228, minutesLeft = 21700229;
    if (wait <= TimeSpan()) return LocaleControl::GetString(freeBonus);
    const int hours = int(wait.TotalHours());
    return hours > 0 ? FormatOrLog(LocaleControl::GetString(hoursLeft), hours)
                     : FormatOrLog(LocaleControl::GetString(minutesLeft), std::max(wait.Minutes(), 1));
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
    return FormatOrLog(CountdownText(LocaleType::Message, 1), int(left.TotalHours()), left.Minutes(), left.Seconds());
}

void AdTimeAssist::OnUpdate() {
    const bool isDue = ADControl::IsAdEnable.at(size_t(type_)) = ADControl::IsDue(type_);
    if (isDue || !popup_ || !popup_->IsOpened()) return End();
    popup_->SetMessageString(1, TimeText());
    popup_->ring->fillAmount =
        float(1 - ADControl::TimeToWait(type_).TotalHours() / std::max(ADControl::GetCoolTimeHour(type_), 1));
}

}
