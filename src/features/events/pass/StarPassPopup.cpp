#include "features/events/pass/StarPassPopup.h"

#include "app/view/Pictures.h"
#include "app/view/parts/Price.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/events/StarPassControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<StarPassPopup> starPassPopup{
    "StarPassPopup",
    {
        {"OnClickTabMenu", &StarPassPopup::OnClickTabMenu},
        {"OnClickRewardAllBtn", &StarPassPopup::OnClickRewardAllBtn},
        {"OnTierBuyBtn", &StarPassPopup::OnTierBuyBtn},
    },
};

void StarPassPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    missionView->Clicked = params.onMission;
    tabs.at(size_t(params.openTabType)).toggle->SetOn(true);
    const int count = StarPassControl::DisplayData ? std::max<int>(StarPassControl::DisplayData->PassMaxTier, 0) : 0;
    tiers->Show<StarPassTierRewardCellView>(
        size_t(count),
        [take = params.onTake](StarPassTierRewardCellView& cell, int index) { cell.Show(index + 1, take); });
}

void StarPassPopup::OnRefresh() {
    Popup::OnRefresh();
    const Ptr<StarPassState> pass = StarPassControl::DisplayData;
    if (!pass || !pass->GetData()) return;
    SetTitleView(pass->GetData()->DisplayPassEventTerm);
    SetTierPointView(*pass);
    SetHighlight(*pass);
    const bool hasRewards = StarPassControl::StarPassRewardNewMark();
    takeAllMark->SetActive(hasRewards);
    ShowLook(*takeAll, hasRewards ? "primary" : "second");
    tabs.at(size_t(TAB_TYPE::TIER_REWARD_VIEW)).newMark->SetActive(hasRewards);
    tabs.at(size_t(TAB_TYPE::MISSION_VIEW)).newMark->SetActive(StarPassControl::IsTotalMissionNewCheck());
    missionView->Refresh();

    tiers->Refresh();
    // Whoever takes the rewards of earlier tiers one by one is not to lose the place.
    const int tier = pass->CurrentStarPassTier();
    if (std::exchange(listedTier_, tier) != tier) tiers->JumpTo(tier - 3);
}

void StarPassPopup::SetTitleView(const Term& season) {
    seasonEndTime->text = TimeControl::TermFormat(season.StartAt(), season.EndAt());
    CountDownEvent(*timeLeft, season.EndAt());
}

void StarPassPopup::SetTierPointView(const StarPassState& pass) {
    const float share = pass.StarPassExperienceGaugeValue();
    tierLevel->text = std::to_string(pass.CurrentStarPassTier());
    pointText->text = FormatOrLog(LocaleControl::GetString(181450002), pass.CurretnPoint(), pass.NextPoint());
    gauge->fillAmount = share;
    gaugeTail->Object().SetActive(share > 0 && share < 1);
    gaugeTail->SetX(std::max(gauge->GetRect().Width() * share - gaugeTail->Width() / 2, 0.f));
}

void StarPassPopup::SetHighlight(const StarPassState& pass) {
    const auto shown = pass.RewardOf(pass.HighlightLevel).premiumData;
    const std::string title = LocaleControl::GetString(pass.GetPassInfo().premium ? 181450045 : 181450010);
    highlightTitle->text = shown ? FormatOrLog(title, pass.HighlightLevel) : "";
    ShowOrStandIn(*highlightGoods, shown ? shown->PreviewImagPath() : nullptr);
}

void StarPassPopup::OnClickTabMenu() {
    for (const TabMenu& tab : tabs) tab.page->SetActive(tab.toggle->IsOn());
}

}
