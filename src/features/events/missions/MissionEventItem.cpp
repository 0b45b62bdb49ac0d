#include "features/events/missions/MissionEventItem.h"

#include "app/view/Pictures.h"
#include "data/TimeControl.h"
#include "features/events/CollectEventControl.h"
#include "features/events/EventMissionControl.h"
#include "features/events/MissionItem.h"
#include "features/events/StarPassControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MissionEventItem> missionEventItem{
    "MissionEventItem",
    {{"OnClickItem", &MissionEventItem::OnClickItem}, {"OnClickDetail", &MissionEventItem::OnClickDetail}},
};
static const Register<MissionEventPopup> missionEventPopup{"MissionEventPopup"};

bool MissionEventItem::HasNews(const EventEntry& event) {
    switch (event.EventType()) {
    case EventManagementType::COLLECT: return CollectEventControl::GetPremiumBoxOpenAvailable();
    case EventManagementType::MISSION: return EventMissionControl::IsNew(event.EventCode(), 0);
    case EventManagementType::STARPASS: return StarPassControl::IsTotalNewMark();
    default: return false;
    }
}

void MissionEventItem::ShowEvent(Ptr<EventEntry> event, Handlers handlers) {
    event_ = std::move(event);
    handlers_ = std::move(handlers);
    shownDay_ = TimeControl::CurrentTime().DayNumber();
    ShowOrStandIn(*banner, event_->EventMainPath());
    OnRefreshNewMark();

    endTime->text = TimeControl::EndTimeFormat(event_->DisplayTerm.EndAt());
    CountDownEvent(*timeLeft, event_->DisplayTerm.EndAt(), handlers_.refresh);
}

void MissionEventItem::OnUpdate() {
    const int today = TimeControl::CurrentTime().DayNumber();
    if (std::exchange(shownDay_, today) != today) handlers_.refresh();
}

void MissionEventPopup::OnRefresh() {
    Popup::OnRefresh();
    EventManagementControl::UpdateDisplayList();
    const auto events = EventManagementControl::DisplayList;
    if (events.empty()) return OnX();

    Scroller& list = *banners->scroller;
    GetRectTransform().Rebuild();
    const float used = float(events.size()) * (banners->GetCellViewSize(list, 0) + list.gap) - list.gap;
    list.padding.value.left = list.padding.value.right = std::max((list.ScrollRectSize() - used) / 2, 24.f);

    MissionEventItem::Handlers handlers = GetParam<Params>().handlers;
    handlers.refresh = {this, [this] { isStale_ = true; }};
    banners->Show<MissionEventItem>(events.size(), [events, handlers](MissionEventItem& item, int index) {
        item.ShowEvent(events.at(size_t(index)), handlers);
    });
}

// Not while the player is inside one of the events: that screen tells of its end by itself.
void MissionEventPopup::OnUpdate() {
    if (IsOpened() && Object().IsSeen() && std::exchange(isStale_, false)) Refresh();
}

}
