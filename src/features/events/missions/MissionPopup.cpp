#include "features/events/missions/MissionPopup.h"

#include "data/TimeControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MissionPopup> missionPopup{
    "MissionPopup",
    {{"OnTab", &MissionPopup::OnTab}, {"OnClickHelp", &MissionPopup::OnClickHelp}},
};

void MissionPopup::OnBuildContents() {
    Popup::OnBuildContents();
    help->SetActive(GetParam<Params>().isHelpActive);
    tabs.at(size_t(GetParam<Params>().toggleIndex)).toggle->SetOn(true);
}

void MissionPopup::ShowMissions(const std::vector<MissionItem::Params>& missions, std::optional<DateTime> endTime) {
    eventItems.Clear();
    events->SetActive(false);
    noEvent->SetActive(false);
    items.Fill(missions, [](MissionItem& item, const MissionItem::Params& params) { item.Refresh(params); });
    countdown->SetActive(endTime.has_value());
    if (endTime) timeLeft->CountDownTo(*endTime);
}

void MissionPopup::ShowEvents(const std::vector<Ptr<EventEntry>>& running, const MissionEventItem::Handlers& handlers) {
    ShowMissions({}, std::nullopt);
    noEvent->SetActive(running.empty());
    events->SetActive(true);
    eventItems.Fill(running,
                    [&](MissionEventItem& item, const Ptr<EventEntry>& event) { item.ShowEvent(event, handlers); });
}

void MissionPopup::ShowNewMarks(std::array<bool, 3> isNewMark) {
    for (size_t index = 0; const Tab& tab : tabs) tab.newMark->SetActive(isNewMark.at(index++));
    for (MissionEventItem& item : eventItems) item.OnRefreshNewMark();
}

void MissionPopup::OnTab(Toggle& toggle) {
    if (!toggle.IsOn()) return;
    list->SetOffset({});
    GetParam<Params>().clickedMenuCallback(TAP(std::stoi(toggle.Object().name)));
}

void MissionPopup::OnUpdate() {
    const DateTime now = TimeControl::OnPlayersClock(TimeControl::CurrentTime());
    if (std::exchange(shownDay_, now.DayNumber()) != now.DayNumber()) today->text = TimeControl::LongDate(now);
}

}
