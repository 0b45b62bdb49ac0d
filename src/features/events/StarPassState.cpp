#include "features/events/StarPassState.h"

#include "data/ExtraResourceControl.h"
#include "data/TimeControl.h"
#include "features/events/StarPassControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

Ptr<DownloadPath> FreePassRewardEntry::FreePassitemIcon() const {
    return model->freePassitemIcon ? ExtraResourceControl::FindPath(*model->freePassitemIcon) : nullptr;
}

PremiumPassRewardEntry::PremiumPassRewardEntry(Ptr<PremiumPassRewardData> row)
    : TableEntry(std::move(row)),
      preview_(model->previewImage, AssetPathControl::PATH_FOLDER_IMAGE_PREMIUMPASS_REWARD_IMAGE, Code()) {}

Ptr<DownloadPath> PremiumPassRewardEntry::PremiumPassitemIcon() const {
    return ExtraResourceControl::FindPath(model->premiumPassitemIcon);
}

bool StarPassEntry::IsDisplayedEvent() const { return DisplayPassEventTerm.Contains(TimeControl::CurrentTime()); }

StarPassState::StarPassState(Ptr<StarPassStateInfo> info, int16_t maxTier)
    : PassMaxTier(maxTier), info_(std::move(info)) {
    ReloadPassReward();
    SetCurrentHighlightTier();
}

void StarPassState::ReloadPassReward() {
    const auto free = FreePassRewardControl::RefreshDisplayList(info_->starPassID);
    const auto premium = PremiumPassRewardControl::RefreshDisplayList(info_->starPassID);
    if (std::min(std::ssize(free), std::ssize(premium)) < PassMaxTier)
        Log::Error(Format("the pass {0} has {1} tiers, but rewards for fewer", info_->starPassID, PassMaxTier));
    for (size_t i = 0; std::cmp_less(i, PassMaxTier); ++i) {
        if (i < free.size()) rewardListOfTier_[free[i]->model->passTier].freeData = free[i];
        if (i < premium.size()) rewardListOfTier_[premium[i]->model->passTier].premiumData = premium[i];
    }
}

Ptr<StarPassEntry> StarPassState::GetData() const { return StarPassControl::Find(info_->starPassID); }

bool StarPassState::ChangeStarPassInfoTier(Ptr<StarPassStateInfo> info) {
    if (info->starPassID != info_->starPassID) return false;
    if (info->tierRewards.empty()) info->tierRewards = info_->tierRewards;
    info_ = std::move(info);
    SetCurrentHighlightTier();
    return true;
}

int16_t StarPassState::AddTierPointLevel(int experience) {
    const int16_t before = info_->tier;
    info_->experience = int16_t(std::clamp<int64_t>(int64_t(info_->experience) + experience, 0, INT16_MAX));
    for (int tier = before; tier <= PassMaxTier; ++tier) {
        if (!RewardOf(tier).freeData || (tier < PassMaxTier && info_->experience >= LevelUpTotalExp(tier))) continue;
        info_->tier = int16_t(tier);
        break;
    }
    if (info_->tier > before) SetCurrentHighlightTier();
    return before;
}

int StarPassState::LevelUpTotalExp(int tier) const {
    const auto row = RewardOf(tier).freeData;
    return row ? row->model->passCumulativeExperience + row->model->passExperience : 0;
}

int StarPassState::GetCurrentExperience(bool isTotal) const {
    const auto row = RewardOf(info_->tier).freeData;
    return info_->experience - (isTotal || !row ? 0 : row->model->passCumulativeExperience);
}

int StarPassState::NextPoint() const {
    const auto row = RewardOf(info_->tier).freeData;
    return row ? row->model->passExperience : 0;
}

float StarPassState::StarPassExperienceGaugeValue() const {
    return NextPoint() <= CurretnPoint() ? 1 : float(std::max(CurretnPoint(), 0)) / float(std::max(NextPoint(), 1));
}

StarPassState::StarPassReward StarPassState::RewardOf(int tier) const {
    const auto found = rewardListOfTier_.find(tier);
    return found == rewardListOfTier_.end() ? StarPassReward() : found->second;
}

Ptr<TierRewards> StarPassState::GetTierReward(int tier) const {
    for (const Ptr<TierRewards>& flags : info_->tierRewards)
        if (flags && flags->tier == tier) return flags;
    return nullptr;
}

STARPASS_REWARD_STATE_TYPE StarPassState::GetRewardState(bool premium, int tier) const {
    using enum STARPASS_REWARD_STATE_TYPE;
    const Ptr<TierRewards> flags = GetTierReward(tier);
    if (!flags) return Empty;
    if (premium ? flags->premiumPassReward : flags->freePassReward) return Complete;
    return info_->tier < tier ? Lock : ActiveReward;
}

void StarPassState::SetRewardState(bool premium, int tier, bool isTaken) {
    if (const Ptr<TierRewards> flags = GetTierReward(tier))
        (premium ? flags->premiumPassReward : flags->freePassReward) = isTaken;
}

bool StarPassState::IsStarPassReward() const {
    constexpr auto ready = STARPASS_REWARD_STATE_TYPE::ActiveReward;
    for (int tier = 1; tier <= std::min(info_->tier, PassMaxTier); ++tier) {
        if (info_->premium && GetRewardState(true, tier) == ready) return true;
        if (RewardOf(tier).HasFreeReward() && GetRewardState(false, tier) == ready) return true;
    }
    return false;
}

// Without the premium track, and at the end, it is the best that the pass has; else the next that can be reached.
void StarPassState::SetCurrentHighlightTier() {
    if (info_->tier < HighlightLevel) return;
    const bool looksAhead = info_->premium && info_->tier != PassMaxTier;
    for (const auto& [tier, reward] : rewardListOfTier_) {
        if (tier > PassMaxTier || !reward.premiumData || !reward.premiumData->IsPreview()) continue;
        if (looksAhead && tier <= info_->tier) continue;
        HighlightLevel = int16_t(tier);
        if (looksAhead) return;
    }
}

void StarPassState::RefreshStarPassMissionList(const Records<MissionInfo>& missions) {
    MissionData = PassMissionControl::RefreshDisplayList(info_->starPassID, missions);
    MissionListSorting();
}

void StarPassState::MissionListSorting(std::optional<int16_t> group) {
    for (auto& [key, missions] : MissionData)
        if (key == group.value_or(key))
            std::ranges::stable_sort(missions, {}, [](const auto& mission) {
                return std::pair(mission->IsTaken(), mission->assetData->Index());
            });
}

bool StarPassState::GetMissionNewCheck(int16_t group) const {
    return std::ranges::any_of(MissionData.value_or(group), &PassMissionControl::MissionInfoData::IsClaimable);
}

}
