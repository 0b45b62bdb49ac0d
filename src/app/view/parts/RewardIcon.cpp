#include "app/view/parts/RewardIcon.h"

#include "app/view/Pictures.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<RewardIcon> rewardIcon{"RewardIcon"};

void RewardIcon::Show(Currency currency, int64_t number) { Show(currency.Icon(), number); }

void RewardIcon::Show(const Skin& skin, int64_t number) {
    ShowOrStandIn(*picture, nullptr);
    picture->Object().SetActive(!skin);
    icon->Object().SetActive(bool(skin));
    icon->sprite = skin;
    ShowNumber(number);
}

void RewardIcon::Show(const Ptr<DownloadPath>& path, int64_t number) {
    icon->Object().SetActive(false);
    picture->Object().SetActive(true);
    ShowOrStandIn(*picture, path);
    ShowNumber(number);
}

void RewardIcon::ShowNumber(int64_t number) {
    count->Object().SetActive(number != 0);
    count->text = Format("×{0:N0}", number);
}

}
