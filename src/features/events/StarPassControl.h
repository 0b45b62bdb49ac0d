#pragma once

#include "features/events/StarPassState.h"

namespace kestrava {

/// The season's pass: which one is running, when to ask for it again, and the calls that change it.
class StarPassControl {
public:
    using AssetData = StarPassEntry;
    using DataInfo = StarPassState;
    using Callback = Delegate<void(int code)>;
    using OnRewards = Delegate<void(int code, Rewards rewards)>;

    /// Absent while no pass runs, and during each fetch: never hold on to it across a call.
    static inline PerRun<Ptr<DataInfo>> DisplayData;
    static inline PerRun<DateTime> RefreshTime, MissionRefreshTime;  // the least date: never

    // The passes that have not ended.
    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }
    static Ptr<AssetData> Find(int16_t passID) { return map_.value_or(passID); }
    static bool IsOpenCheck();  // one of them is running

    static bool IsStarPassOpen() { return bool(DisplayData); }
    static void CloseDisplayData();
    static bool RefreshDisplayData(const Ptr<StarPassStateInfo>& state);
    static void SetRefreshStarPassTime();  // to the start of the next pass
    static void SetRefreshTime();          // of the missions: just after midnight
    static bool IsRefreshTime() { return RefreshTime != DateTime(); }
    static bool IsMissionRefreshTime() { return MissionRefreshTime != DateTime(); }

    static bool StarPassPremiumState() { return DisplayData && DisplayData->GetPassInfo().premium; }
    /// True when nothing is left to take there, whether the tier is reached or not.
    static bool GetRewardState(int tier, bool premium);
    static const PassMissionControl::MissionInfoData::List* GetMissionData(int16_t group);  // null when there is none
    static bool StarPassRewardNewMark() { return isOpened_ && DisplayData && DisplayData->IsStarPassReward(); }
    static bool IsTotalMissionNewCheck();
    static bool IsTotalNewMark() { return StarPassRewardNewMark() || IsTotalMissionNewCheck(); }
    /// Takes over what the server has announced. The title is empty unless the reward is ready.
    static std::string GetTitleAndRefreshMissionInfo(const MissionInfo& pushed);

    static void GetStarPassState(Callback callback);  // and its missions; -15001 when no pass runs
    static void GetMissionList(Callback callback);
    static void GetBuyTier(Callback callback, int16_t tier);  // the caller takes the diamonds off
    // The caller grants what these bring. The tiers are marked as taken.
    static void GetMissionReward(int64_t progressId, OnRewards callback);
    static void GetTierReward(OnRewards callback, int tier, bool premium);
    static void GetTierRewardAll(OnRewards callback);

private:
    static inline PerRun<bool> isOpened_;
    static inline PerRun<OrderedMap<int16_t, Ptr<AssetData>>> map_;
};

}
