#include "features/events/EventMissionControl.h"

#include "client/commands/Events.h"
#include "features/events/CollectEventControl.h"
#include "features/events/EventManagementControl.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void EventMissionControl::Open() {
    Close();
    isOpened_ = true;
}

void EventMissionControl::Close() {
    isOpened_ = false;
    mapDisplayList_.clear();
}

void EventMissionControl::GetEventMissionList(Delegate<void(int)> callback) {
    Mission::getEventMissionList([callback](const NetworkHandler& handle, Records<MissionInfo> missions) {
        if (!handle.isSucceed()) return callback(ResponseCode::EXCEPT);
        Open();
        for (const Ptr<MissionInfo>& info : missions)
            if (const Ptr<Data> mission = Data::Of(info))
                mapDisplayList_[mission->assetData->EventCode()].push_back(mission);
        for (auto& [event, list] : mapDisplayList_)
            std::ranges::stable_sort(list, {}, [](const Ptr<Data>& mission) {
                return std::pair(mission->assetData->GroupCode(), mission->assetData->Index());
            });
        callback(ResponseCode::OK);
    });
}

std::string EventMissionControl::GetTitleAndRefreshMissionInfo(const MissionInfo& pushed) {
    Data::Update(GetDisplayList(pushed.eventCode), pushed);
    return Data::TitleOf(pushed);
}

bool EventMissionControl::IsNew(int16_t eventCode, int groupCode) {
    return std::ranges::any_of(GetDisplayList(eventCode), [groupCode](const Ptr<Data>& mission) {
        return mission->IsClaimable() && (groupCode == 0 || mission->assetData->GroupCode() == groupCode);
    });
}

int EventMissionControl::CountClaimable(const EventEntry& event) {
    if (event.EventType() != EventManagementType::MISSION) return 0;
    return int(std::ranges::count_if(GetDisplayList(event.EventCode()), &Data::IsClaimable));
}

bool EventMissionControl::IsNewLobby() {
    if (CollectEventControl::GetPremiumBoxOpenAvailable()) return true;
    return std::ranges::any_of(mapDisplayList_, [](const auto& missions) {
        const auto event = EventManagementControl::FindMission(missions.first);
        return event && event->IsRunning() && std::ranges::any_of(missions.second, &Data::IsClaimable);
    });
}

}
