#include "features/events/pass/StarPassViews.h"

#include "app/view/Pictures.h"
#include "app/view/overlays/Toast.h"
#include "data/texts/LocaleControl.h"
#include "features/events/StarPassControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<StarPassTierRewardItemView> starPassTierRewardItemView{
    "StarPassTierRewardItemView", {{"OnReward", &StarPassTierRewardItemView::OnReward}}};
static const Register<StarPassTierRewardCellView> starPassTierRewardCellView{"StarPassTierRewardCellView"};
static const Register<StarPassMissionView> starPassMissionView{
    "StarPassMissionView", {{"OnValueChanged", &StarPassMissionView::OnValueChanged}}};

StarPassTierRewardItemView::SLOT_TYPE StarPassTierRewardItemView::SlotOf(const StarPassState& pass, int tier,
                                                                         bool premium) {
    using enum SLOT_TYPE;
    constexpr SLOT_TYPE byState[] = {LOCK, CLREAR, NEW, EMPTY};
    const StarPassState::StarPassReward reward = pass.RewardOf(tier);
    if (premium ? !reward.premiumData : !reward.HasFreeReward()) return EMPTY;
    if (premium && !pass.GetPassInfo().premium) return LOCK;
    return byState[int(pass.GetRewardState(premium, tier))];
}

void StarPassTierRewardItemView::Show(const StarPassState& pass, int tier, OnTake take) {
    using enum SLOT_TYPE;
    const bool wasReady = tier_ == tier && slotType_ == NEW;
    tier_ = tier;
    take_ = std::move(take);
    slotType_ = SlotOf(pass, tier, isPremium);
    for (int type = 0; const Bound<GameObject>& slot : slots) {
        slot->SetActive(SLOT_TYPE(type) == slotType_ || (SLOT_TYPE(type) == NORMAL && slotType_ == LOCK));
        ++type;
    }
    if (wasReady && slotType_ == CLREAR) stamp->Play();
    vacancy->color = Palette::Named(isPremium || pass.CurrentStarPassTier() >= tier ? "edge" : "line");
    goods->Object().SetActive(slotType_ != EMPTY);
    if (slotType_ == EMPTY) return;

    const auto [free, premium] = pass.RewardOf(tier);
    goods->alpha = slotType_ == CLREAR ? 0.4f : 1;
    ShowOrStandIn(*icon, isPremium ? premium->PremiumPassitemIcon() : free->FreePassitemIcon());
    quantity->text = Format(
        "{0:N0}", (isPremium ? premium->model->premiumPassQuantity : free->model->freePassRewardQuantity).value_or(0));
}

void StarPassTierRewardItemView::OnReward() {
    if (slotType_ == SLOT_TYPE::NEW) take_(tier_, isPremium);
    else if (isPremium && !StarPassControl::StarPassPremiumState()) Toast::Active(LocaleControl::GetString(181450046));
}

void StarPassTierRewardCellView::Show(int tier, const StarPassTierRewardItemView::OnTake& take) {
    const Ptr<StarPassState> pass = StarPassControl::DisplayData;
    if (!pass) return;
    reached->SetActive(tier <= pass->CurrentStarPassTier());
    tierNumber->text = std::to_string(tier);
    for (const Bound<StarPassTierRewardItemView>& item : items) item->Show(*pass, tier, take);
}

void StarPassMissionView::Refresh() {
    const Ptr<StarPassState> pass = StarPassControl::DisplayData;
    if (!pass) return;
    tabs.Resize(pass->MissionData.size());
    for (int16_t group = 0; Toggle & tab : tabs) {
        const bool isLocked = group > 0 && pass->MissionData.value_or(group).empty();
        tab.Object().GetBelow<Text>()->text =
            group == 0 ? LocaleControl::GetString(181450013) : FormatOrLog(LocaleControl::GetString(181450014), group);
        tab.interactable = !isLocked;
        tab.Object().Find("Base/Icon")->SetActive(isLocked);
        tab.Object().Find("New")->SetActive(pass->GetMissionNewCheck(group));
        tab.SetOnWithoutNotify(group++ == group_);
    }
    items.Fill(pass->MissionData.value_or(group_), [this](MissionItem& item, const Mission& mission) {
        item.Refresh(MissionItem::ParamsOf(*mission, [clicked = Clicked, mission] { clicked(mission); }));
    });
}

void StarPassMissionView::OnValueChanged(Toggle& tab) {
    if (!tab.IsOn()) return;
    group_ = int16_t(tabs.IndexOf(tab));
    list->SetOffset({});
    Refresh();
}

}
