#include "features/events/StarPassControl.h"

#include "client/FailureCode.h"
#include "client/commands/Events.h"
#include "data/TimeControl.h"
#include "features/services/TrackingControl.h"

namespace kestrava {

void StarPassControl::Open() {
    Close();
    isOpened_ = true;
    for (const auto& row : Storage<int16_t, StarPassData>::Values())
        if (const auto pass = New<AssetData>(row); !pass->DisplayPassEventTerm.IsOld(TimeControl::CurrentTime()))
            map_.try_emplace(row->code, pass);
}

void StarPassControl::Close() {
    isOpened_ = false;
    map_.clear();
}

bool StarPassControl::IsOpenCheck() {
    return std::ranges::any_of(map_, [](const auto& entry) { return entry.second->IsDisplayedEvent(); });
}

void StarPassControl::CloseDisplayData() {
    DisplayData = nullptr;
    RefreshTime = MissionRefreshTime = {};
}

bool StarPassControl::RefreshDisplayData(const Ptr<StarPassStateInfo>& state) {
    if (map_.empty()) return false;
    CloseDisplayData();
    const Ptr<AssetData> pass = state ? Find(state->starPassID) : nullptr;
    if (!pass || !pass->IsDisplayedEvent()) {
        SetRefreshStarPassTime();
        return false;
    }
    DisplayData = New<DataInfo>(state, pass->PassMaxTier());
    RefreshTime = pass->DisplayPassEventTerm.EndAt();
    return true;
}

void StarPassControl::SetRefreshStarPassTime() {
    if (map_.empty() || DisplayData) return;
    RefreshTime = {};
    for (const auto& [code, pass] : map_) {
        const Term& term = pass->DisplayPassEventTerm;
        if (term.IsFuture(TimeControl::CurrentTime()) && (!IsRefreshTime() || term.StartAt() < RefreshTime))
            RefreshTime = term.StartAt();
    }
}

void StarPassControl::SetRefreshTime() {
    MissionRefreshTime = TimeControl::CurrentTime().Date().AddDays(1).AddSeconds(5);
}

bool StarPassControl::GetRewardState(int tier, bool premium) {
    const Ptr<TierRewards> flags = DisplayData ? DisplayData->GetTierReward(tier) : nullptr;
    if (!flags) return true;
    return premium ? flags->premiumPassReward : flags->freePassReward || !DisplayData->RewardOf(tier).HasFreeReward();
}

const PassMissionControl::MissionInfoData::List* StarPassControl::GetMissionData(int16_t group) {
    if (!DisplayData) return nullptr;
    const auto found = DisplayData->MissionData.find(group);
    return found == DisplayData->MissionData.end() ? nullptr : &found->second;
}

bool StarPassControl::IsTotalMissionNewCheck() {
    return DisplayData && std::ranges::any_of(DisplayData->MissionData, [](const auto& group) {
        return DisplayData->GetMissionNewCheck(group.first);
    });
}

std::string StarPassControl::GetTitleAndRefreshMissionInfo(const MissionInfo& pushed) {
    using Own = PassMissionControl::MissionInfoData;
    const Ptr<PassMissionEntry> row = PassMissionControl::Find(pushed.code);
    if (const Own::List* const group = row ? GetMissionData(row->WeeklymissionType()) : nullptr)
        Own::Update(*group, pushed);
    return Own::TitleOf(pushed);
}

void StarPassControl::GetStarPassState(Callback callback) {
    CloseDisplayData();
    if (!IsOpenCheck()) {
        SetRefreshStarPassTime();
        return callback(ResponseCode::NOT_STARPASS_PERIOD);
    }
    // A pass without its missions cannot be shown: what has failed stays due.
    const auto onEnd = [callback](int code) {
        if (code != ResponseCode::OK) CloseDisplayData();
        if (code == ResponseCode::NOT_STARPASS_PERIOD) SetRefreshStarPassTime();
        else if (code != ResponseCode::OK) RefreshTime = TimeControl::CurrentTime();
        callback(code);
    };
    StarPass::getPassStatus([onEnd](const NetworkHandler& handle, Ptr<StarPassStateInfo> state) {
        if (handle.isSucceed() && RefreshDisplayData(state)) GetMissionList(onEnd);
        else onEnd(handle.code());
    });
}

void StarPassControl::GetMissionList(Callback callback) {
    StarPass::getMissionList([callback](const NetworkHandler& handle, Records<MissionInfo> missions) {
        if (handle.isSucceed() && DisplayData) {
            DisplayData->RefreshStarPassMissionList(missions);
            SetRefreshTime();
        }
        callback(handle.code());
    });
}

void StarPassControl::GetBuyTier(Callback callback, int16_t tier) {
    const auto onReply = [callback](const NetworkHandler& handle, Ptr<StarPassStateInfo> state) {
        if (!state) return callback(FailureCode(handle));
        if (const Ptr<AssetData> pass = DisplayData ? DisplayData->GetData() : nullptr) {
            const int price = (state->tier - DisplayData->CurrentStarPassTier()) * pass->TierPrice();
            TrackingControl::TrackEvent("01_economy", "useDia", {"event", "starpass"},
                                        {{pass->model->analyticsData, price}});
            DisplayData->ChangeStarPassInfoTier(state);
        }
        callback(ResponseCode::OK);
    };
    StarPass::buyTier(onReply, tier);
}

void StarPassControl::GetMissionReward(int64_t progressId, OnRewards callback) {
    StarPass::getMissionReward([callback](const NetworkHandler& handle, Rewards rewards) {
        callback(handle.code(), std::move(rewards));
    }, progressId);
}

void StarPassControl::GetTierReward(OnRewards callback, int tier, bool premium) {
    const auto onReply = [=](const NetworkHandler& handle, Rewards rewards) {
        if (handle.isSucceed() && DisplayData) DisplayData->SetRewardState(premium, tier, true);
        callback(handle.code(), std::move(rewards));
    };
    StarPass::getTierReward(onReply, tier, premium);
}

void StarPassControl::GetTierRewardAll(OnRewards callback) {
    StarPass::getTierRewardAll([callback](const NetworkHandler& handle, Rewards rewards) {
        for (int tier = DisplayData && !rewards.empty() ? DisplayData->CurrentStarPassTier() : 0; tier >= 1; --tier) {
            DisplayData->SetRewardState(false, tier, true);
            if (StarPassPremiumState()) DisplayData->SetRewardState(true, tier, true);
        }
        callback(handle.code(), std::move(rewards));
    });
}

}
