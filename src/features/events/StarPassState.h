#pragma once

#include "features/events/LanguagePicture.h"
#include "features/events/MissionTables.h"
#include "world/schema/Term.h"

#include <map>

namespace kestrava {

/// A tier of a pass: the points that it takes, and its free reward if it has one.
class FreePassRewardEntry : public TableEntry<FreePassRewardData> {
public:
    using TableEntry::TableEntry;

    Ptr<DownloadPath> FreePassitemIcon() const;
};

class PremiumPassRewardEntry : public TableEntry<PremiumPassRewardData> {
public:
    explicit PremiumPassRewardEntry(Ptr<PremiumPassRewardData> row);

    Ptr<DownloadPath> PremiumPassitemIcon() const;
    bool IsPreview() const { return model->preview; }  // it is shown off beside the list
    const Ptr<DownloadPath>& PreviewImagPath() const { return preview_.Get(); }

private:
    LanguagePicture preview_;
};

/// The rewards of one track, for all passes.
template <class Entry>
class PassRewardControl : public TableControl<Entry> {
public:
    static std::vector<Ptr<Entry>> RefreshDisplayList(int passID) {
        std::vector<Ptr<Entry>> tiers;
        for (const auto& [code, row] : TableControl<Entry>::Map())
            if (row->model->starPassID == passID) tiers.push_back(row);
        return tiers;
    }
};

using FreePassRewardControl = PassRewardControl<FreePassRewardEntry>;
using PremiumPassRewardControl = PassRewardControl<PremiumPassRewardEntry>;

class StarPassEntry : public TableEntry<StarPassData> {
public:
    explicit StarPassEntry(Ptr<StarPassData> row)
        : TableEntry(std::move(row)), DisplayPassEventTerm(model->timeStartAt, model->timeEndAt) {}

    int16_t PassMaxTier() const { return model->passMaxTier; }
    int TierPrice() const { return model->tierPrice; }
    bool IsDisplayedEvent() const;

    const Term DisplayPassEventTerm;
};

enum class STARPASS_REWARD_STATE_TYPE { Lock, Complete, ActiveReward, Empty };

/// How far the player has come in the pass that is running.
class StarPassState {
public:
    /// Either is absent where its table lacks the tier.
    struct StarPassReward {
        Ptr<FreePassRewardEntry> freeData;
        Ptr<PremiumPassRewardEntry> premiumData;

        bool HasFreeReward() const { return freeData && freeData->model->freePassRewardQuantity; }
    };

    StarPassState(Ptr<StarPassStateInfo> info, int16_t maxTier);

    const StarPassStateInfo& GetPassInfo() const { return *info_; }
    Ptr<StarPassEntry> GetData() const;
    int16_t CurrentStarPassTier() const { return info_->tier; }
    /// False, and nothing changes, for the state of another pass.
    bool ChangeStarPassInfoTier(Ptr<StarPassStateInfo> info);

    /// Gives the tier of before.
    int16_t AddTierPointLevel(int experience);
    int LevelUpTotalExp(int tier) const;  // at which that tier is completed
    int GetCurrentExperience(bool isTotal) const;
    // Within the current tier.
    int CurretnPoint() const { return std::min(NextPoint(), GetCurrentExperience(false)); }
    int NextPoint() const;
    float StarPassExperienceGaugeValue() const;

    StarPassReward RewardOf(int tier) const;
    Ptr<TierRewards> GetTierReward(int tier) const;
    /// Whether the premium track is active is for the caller to ask.
    STARPASS_REWARD_STATE_TYPE GetRewardState(bool premium, int tier) const;
    void SetRewardState(bool premium, int tier, bool isTaken);
    bool IsStarPassReward() const;  // something is left to take

    void RefreshStarPassMissionList(const Records<MissionInfo>& missions);
    void MissionListSorting(std::optional<int16_t> group = {});
    bool GetMissionNewCheck(int16_t group) const;

    const int16_t PassMaxTier;
    int16_t HighlightLevel = 0;              // the tier that is shown off; 0: none
    PassMissionControl::Groups MissionData;  // empty until they have been fetched

private:
    void ReloadPassReward();
    void SetCurrentHighlightTier();

    Ptr<StarPassStateInfo> info_;
    std::map<int, StarPassReward> rewardListOfTier_;
};

}
