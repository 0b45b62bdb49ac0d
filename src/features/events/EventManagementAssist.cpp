#include "features/events/EventManagementAssist.h"

#include "app/view/popups/PopupHead.h"
#include "features/events/CollectEventAssist.h"
#include "features/events/CollectEventControl.h"
#include "features/events/EventMissionAssist.h"
#include "features/events/missions/MissionEventItem.h"
#include "features/livetheme/MyLobbyAssist.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void EventBannerAssist::Enter(Ptr<EventEntry> event) {
    switch (event->EventType()) {
    case EventManagementType::STARPASS: return CheckStarPass();
    case EventManagementType::MISSION:
        return EventMissionAssist::Open(event->EventCode(), Answer(&EventBannerAssist::OnEventClosed));
    case EventManagementType::COLLECT:
        if (!CollectEventControl::IsEvent()) return Return();
        return CollectEventAssist::Open(Answer(&EventBannerAssist::OnCollectClosed), {});
    default: return Return();
    }
}

void EventBannerAssist::Explain(Ptr<EventEntry> event) {
    Own(EventManagementAssist::OpenDescription(*event, Answer(&EventBannerAssist::Return)));
}

// From the boxes the player always comes back.
void EventBannerAssist::OnCollectClosed() {
    if (!EventMissionAssist::IsChanged) return Return();
    EventMissionAssist::GetEventMissionList(Answer(&EventBannerAssist::Return));
}

void EventBannerAssist::CheckStarPass() {
    if (StarPassAssist::IsOpenStarPass()) OnStarPassState(ResponseCode::OK);
    else if (!StarPassAssist::IsRefreshStarPassInfo()) OnStarPassState(ResponseCode::NOT_STARPASS_PERIOD);
    else StarPassAssist::GetStarPassState(Answer(&EventBannerAssist::OnStarPassState));
}

void EventBannerAssist::OnStarPassState(int code) {
    if (code == ResponseCode::OK) StarPassAssist::Open(Answer(&EventBannerAssist::OnStarPassClosed));
    else Own(EventManagementAssist::OpenStarPassPopup_Period(Answer(&EventBannerAssist::Return)));
}

void EventBannerAssist::OnStarPassClosed(StarPassAssist::POPUP_EVENT_TYPE how) {
    MyLobbyAssist::MyLobbyRefresh();
    Complete(how != StarPassAssist::POPUP_EVENT_TYPE::ON_BTN_X && StarPassAssist::IsOpenStarPass());
}

void EventManagementAssist::RefreshPopup() {
    if (Instance() && Instance()->popup_) Instance()->popup_->Refresh();
}

Ref<Popup> EventManagementAssist::OpenDescription(const EventEntry& event, Delegate<void(bool)> callback) {
    constexpr int aboutTheEvent = 65;
    return ViewControl::OpenLocalePopup(aboutTheEvent, event.HelpDesc(), std::move(callback));
}

Ref<Popup> EventManagementAssist::OpenStarPassPopup_Period(Delegate<void()> callback) {
    return ViewControl::OpenLocalePopup(StarPassAssist::passIsOver, [callback](bool) {
        MyLobbyAssist::MyLobbyRefresh();
        callback();
    });
}

AssetControl::PathList EventManagementAssist::BannerPaths() {
    EventManagementControl::UpdateDisplayList();
    AssetControl::PathList paths;
    for (const Ptr<EventEntry>& event : EventManagementControl::DisplayList)
        AssetControl::AddPathSafe(paths, event->EventMainPath());
    return paths;
}

void EventManagementAssist::Prepare() {
    const AssetControl::PathList banners = BannerPaths();
    const bool onlyTicketsAreLeft = EventManagementControl::DisplayList.empty() && CollectEventControl::IsEvent();
    if (onlyTicketsAreLeft) CollectEventAssist::Open(Answer(&EventManagementAssist::End));
    else LoadPictures(banners, &EventManagementAssist::OpenHub);
}

void EventManagementAssist::OpenHub() {
    auto params = HeadOf<MissionEventPopup::Params>(63);
    params.handlers = {Answer(&EventManagementAssist::OnBanner), Answer(&EventManagementAssist::OnDetail)};
    popup_ = OpenPopup("Custom/Popup_MissionEvent", params, &EventManagementAssist::End);
}

void EventManagementAssist::OnBanner(Ptr<EventEntry> event) {
    Hide(popup_);
    EventBannerAssist::Open(event, Answer(&EventManagementAssist::ComeBack));
}

void EventManagementAssist::OnDetail(Ptr<EventEntry> event) {
    Hide(popup_);
    EventBannerAssist::OpenDetail(event, Answer(&EventManagementAssist::ComeBack));
}

void EventManagementAssist::ComeBack(bool hasLeft) {
    if (hasLeft) End();
    else popup_->Refresh();
}

}
