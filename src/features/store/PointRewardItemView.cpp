#include "features/store/PointRewardItemView.h"

#include "data/AssetSounds.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<PointRewardGaugeView> pointRewardGaugeView{"PointRewardGaugeView"};
static const Register<PointRewardItemView> pointRewardItemView{
    "PointRewardItemView", {{"OnClickDetail", &PointRewardItemView::OnClickDetail}}};

void PointRewardGaugeView::Fill(const PointRewardGauges& gauges, size_t index) {
    const int points = gauges.currentPoint.at(index), maximum = gauges.maxPoint.at(index);
    timeText->text = gauges.timeText.at(index);
    currentPoint->text = std::to_string(points);
    maxPoint->text = Format("/{0}", maximum);
    maxPoint->color = gagueImage->color = Color::Of(gauges.gagueColor.at(index));
    gagueImage->fillAmount = maximum > 0 ? std::clamp(float(points) / float(maximum), 0.f, 1.f) : 0.f;
}

void PointRewardItemView::Refresh() {
    title->text = paramBuffer_.title;
    rewardTitleText->text = paramBuffer_.rewardTitle;
    const size_t count = ItemCount() <= 2 ? ItemCount() : 0;
    const auto& names = paramBuffer_.rewardDec;
    rewardText->text = count == 2 ? Format("{0}\n{1}", names.at(0), names.at(1)) : count == 1 ? names.at(0) : "";
    for (size_t slot = 0; slot < pointRewardList.size(); ++slot) {
        const bool isUsed = slot + 1 >= count && slot + 1 < 2 * count;
        pointRewardList.at(slot)->baseObj().SetActive(isUsed);
        if (isUsed) pointRewardList.at(slot)->Fill(paramBuffer_, slot + 1 - count);
    }
    TellSameTimeOnce();
}

void PointRewardItemView::OnUpdate() {
    if ((StoreRules::Now() - lastTime_).TotalSeconds() <= 0.5) return;
    lastTime_ = StoreRules::Now();
    if (PointRewardControl::DisplayList_CurrentMenu.empty()) return Object().SetActive(false);
    if (ItemCount() == 0 || (!PointRewardControl::IsUpdateDisplayList() && ShowTimes())) return;
    PointRewardControl::UpdateDisplayList();
    DoEvent(EVENT::REFRESH);
}

bool PointRewardItemView::ShowTimes() {
    for (size_t index = 0; index < PointRewardControl::DisplayList_CurrentMenu.size(); ++index) {
        const size_t slot = index + ItemCount() - 1;
        if (slot >= pointRewardList.size()) break;
        const std::string time = PointRewardControl::PointRewardGagueTimeSetting(int(index));
        // One without a start has no time to show, and never ends.
        if (time.empty() && PointRewardControl::FindDisplayIndex(int(index))->StartAt() > 0) return false;
        pointRewardList.at(slot)->timeText->text = time;
    }
    TellSameTimeOnce();
    return true;
}

void PointRewardItemView::TellSameTimeOnce() {
    const Text &first = *pointRewardList.at(1)->timeText, &second = *pointRewardList.at(2)->timeText;
    first.Object().SetActive(first.text.value != second.text.value);
}

void PointRewardItemView::OnClickDetail(int index) {
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    DoEvent(index);
}

}
