#include "features/events/MissionControl.h"

#include "client/commands/Events.h"
#include "data/TimeControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void MissionControl::Open() {
    Close();
    isOpened_ = true;
}

void MissionControl::Close() {
    isOpened_ = false;
    displayList_.clear();
    endTime_ = {};
}

void MissionControl::GetMissionList(Delegate<void(int)> callback) {
    Mission::getMissionList([callback](const NetworkHandler& handle, Records<MissionInfo> missions) {
        if (handle.isSucceed()) Rebuild(missions);
        IsNewMark = IsNew();
        callback(handle.isSucceed() ? ResponseCode::OK : ResponseCode::EXCEPT);
    });
}

void MissionControl::Rebuild(const Records<MissionInfo>& missions) {
    displayList_.assign(endTime_.size(), {});
    for (const Ptr<MissionInfo>& info : missions) {
        const Ptr<Data> mission = Data::Of(info);
        if (!mission) continue;
        if (size_t(info->category) >= displayList_.size()) {
            Log::Warning("the mission " + std::to_string(info->code) + " belongs to none of the lists");
            continue;
        }
        if (const auto& detail = mission->assetData->detailData) detail->SetInfoConditions(info->conditionScript, true);
        displayList_[size_t(info->category)].push_back(mission);
    }
    Sort();
    SetTime();
    isOpened_ = true;
}

void MissionControl::GetMissionReward(int64_t progressId, Delegate<void(int, Rewards)> callback) {
    Mission::getMissionReward([callback](const NetworkHandler& handle, Rewards rewards) {
        callback(handle.code(), std::move(rewards));
    }, progressId);
}

std::string MissionControl::GetTitleAndRefreshMissionInfo(const MissionInfo& pushed) {
    const Data::List* const list = GetDisplayList(EVENT_TYPE(pushed.category));
    if (const Ptr<Data> mission = list ? Data::Update(*list, pushed) : nullptr; mission && mission->IsClaimable()) {
        constexpr auto cheer = VoiceControl::VoiceType::WeeklyMissionClear;
        IsNewMark = true;
        if (mission->assetData->Type() == MissionType::WEEKLY_MISSION_CLEAR && VoiceControl::IsVoiceUse(cheer))
            VoiceControl::PlayVoice(cheer);
    }
    return Data::TitleOf(pushed);
}

const MissionControl::Data::List* MissionControl::GetDisplayList(EVENT_TYPE type) {
    return size_t(type) < displayList_.size() ? &displayList_[size_t(type)] : nullptr;
}

void MissionControl::Sort() {
    constexpr int last = 1000;
    for (Data::List& list : displayList_)
        std::ranges::stable_sort(
            list, {}, [](const Ptr<Data>& mission) { return mission->IsTaken() ? last : mission->assetData->Index(); });
}

void MissionControl::SetTime() {
    constexpr int resetHour = 2;
    if (!TimeControl::IsSynced()) return;
    const DateTime began = TimeControl::CurrentTime().AddHours(-resetHour).Date().AddHours(resetHour);
    const int sinceMonday = (int(began.DayOfWeek()) + 6) % 7;
    endTime_ = {began.AddDays(1), began.AddDays(7 - sinceMonday)};
}

DateTime MissionControl::GetRemainTime(EVENT_TYPE type) {
    return DateTime() + std::max(GetEndTime(type) - TimeControl::CurrentTime(), TimeSpan());
}

bool MissionControl::IsNew() {
    return std::ranges::any_of(displayList_,
                               [](const Data::List& list) { return std::ranges::any_of(list, &Data::IsClaimable); });
}

bool MissionControl::IsCompleted(EVENT_TYPE type, MISSION_RESULT_TPYE status) {
    const Data::List* const list = GetDisplayList(type);
    return list && std::ranges::any_of(*list, [status](const Ptr<Data>& mission) {
        const MissionType kind = mission->assetData->Type();
        return kind != MissionType::DAILY_MISSION_CLEAR && kind != MissionType::WEEKLY_MISSION_CLEAR &&
               mission->info.status == status;
    });
}

}
