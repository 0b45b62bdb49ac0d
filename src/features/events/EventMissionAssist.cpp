#include "features/events/EventMissionAssist.h"

#include "app/view/popups/PopupHead.h"
#include "features/events/ClaimAssist.h"
#include "features/events/EventManagementAssist.h"
#include "features/events/MissionControl.h"
#include "features/events/missions/MissionEventDetailPopup.h"
#include "foundation/BusKeys.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void EventMissionAssist::Open(int16_t eventCode, Callback callback, UriExecuteControl::ResultCallback closed,
                              Popup::OnLoadedCallback loaded) {
    const auto tell = [callback, closed](bool isBack) {
        const bool followsLink = OpenUri;
        callback(isBack);
        if (!followsLink) closed(URI_RESULT::Cancel);
    };
    Start(tell, &EventMissionAssist::Prepare, eventCode, closed, std::move(loaded));
}

void EventMissionAssist::GetEventMissionList(Delegate<void()> callback) {
    IsChanged = false;
    LoadingIndicator::Active();
    EventMissionControl::GetEventMissionList([callback](int) {
        LoadingIndicator::Complete();
        callback();
    });
}

void EventMissionAssist::Prepare(int16_t eventCode, UriExecuteControl::ResultCallback closed,
                                 Popup::OnLoadedCallback loaded) {
    event_ = EventManagementControl::FindMission(eventCode);
    if (!event_) return Complete(true);
    closed_ = std::move(closed);
    loaded_ = std::move(loaded);
    if (EventMissionControl::GetDisplayList(eventCode).empty())
        GetEventMissionList(Answer(&EventMissionAssist::LoadArt));
    else LoadArt();
}

void EventMissionAssist::LoadArt() {
    AssetControl::PathList paths;
    for (const auto& path : {event_->EventHeadPath(), event_->EventTailPath(), event_->EventTailBgPath()})
        AssetControl::AddPathSafe(paths, path);
    for (const auto& mission : EventMissionControl::GetDisplayList(event_->EventCode()))
        AssetControl::AddPathSafe(paths, mission->assetData->BackgroundPath);
    LoadPictures(paths, &EventMissionAssist::OpenEvent);
}

void EventMissionAssist::OpenEvent() {
    auto params = HeadOf<MissionEventDetailPopup::Params>(64);
    params.btnOkIsImage = params.backBtnIsOk = true;
    params.useBtnX = false;
    params.event = event_;
    params.clickedItemCallback = Answer(&EventMissionAssist::OnMission);
    params.clickedDetailCallback = Answer(&EventMissionAssist::OnDetail);
    popup_ = OpenPopup("Custom/Popup_MissionEvent_Detail", params, &EventMissionAssist::End, loaded_);
}

void EventMissionAssist::OnMission(Ptr<EventMissionControl::Data> mission) {
    if (mission->IsClaimable()) {
        const auto request = [id = mission->info.progressId](auto onReply) {
            MissionControl::GetMissionReward(id, onReply);
        };
        return ClaimAssist::Open(popup_, request, "eventMission", Answer(&EventMissionAssist::OnClaimed));
    }
    if (mission->assetData->UriString().empty()) return;
    OpenUri = true;
    End(false);
    OpenUri = false;
    LeaveForLink(mission->assetData->UriString(), closed_);
}

void EventMissionAssist::OnClaimed(int code) {
    if (code == ResponseCode::NOT_EXISTS_MISSION) return GetEventMissionList(Answer(&EventMissionAssist::Refresh));
    MainBus::Notify(BusKey::EventNewMarkRefresh);
    Refresh();
}

void EventMissionAssist::OnDetail() {
    Hide(popup_);
    Own(EventManagementAssist::OpenDescription(*event_, Answer(&EventMissionAssist::Refresh)));
}

void EventMissionAssist::End(bool isBack) {
    MainBus::Notify(BusKey::EventRefresh);
    Complete(isBack);
}

}
