#include "features/events/missions/MissionEventDetailPopup.h"

#include "app/view/Pictures.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "orrery/draw/Texture.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MissionGroupView> missionGroupView{"MissionGroupView"};
static const Register<MissionEventDetailPopup> missionEventDetailPopup{
    "MissionEventDetailPopup",
    {{"OnTab", &MissionEventDetailPopup::OnTab}, {"OnDetail", &MissionEventDetailPopup::OnDetail}},
};

void MissionEventDetailPopup::OnBuildContents() {
    Popup::OnBuildContents();
    ShowOrStandIn(*ground, Event().EventTailBgPath());
    endTime->text = TimeControl::EndTimeFormat(Event().DisplayTerm.EndAt());
    CountDownEvent(*timeLeft, Event().DisplayTerm.EndAt());
}

// A reward that is being taken is shown first.
void MissionEventDetailPopup::OnUpdate() {
    if (IsOpened() && Object().IsSeen() && Event().DisplayTerm.IsOld(TimeControl::CurrentTime())) Close();
}

void MissionEventDetailPopup::OnRefresh() {
    Popup::OnRefresh();
    missionGroups_.clear();
    for (int last = -1; const Mission& mission : EventMissionControl::GetDisplayList(Event().EventCode())) {
        const int group = mission->assetData->GroupCode();
        if (std::exchange(last, group) != group || missionGroups_.empty()) missionGroups_.emplace_back();
        missionGroups_.back().push_back(mission);
    }
    RefreshTabs();
    RefreshItems();
}

void MissionEventDetailPopup::RefreshTabs() {
    tabs.Resize(missionGroups_.size() + 2);
    tab_ = std::min(tab_, tabs.size() - 1);
    for (int number = 0; Toggle & tab : tabs) {
        const auto named = EventMissionDataControl::FindGroupData(Event().EventCode(), number);
        tab.Object().GetBelow<Text>()->text = number == 0 ? LocaleControl::GetString(40405000)
                                              : named     ? named->TabTitle()
                                                          : Event().EventName();
        tab.Object().Find("New")->SetActive(EventMissionControl::IsNew(Event().EventCode(), number));
        tab.SetOnWithoutNotify(size_t(number++) == tab_);
    }
}

void MissionEventDetailPopup::RefreshItems() {
    const bool isAll = tab_ == 0, isInformation = tab_ > missionGroups_.size();
    const std::span all(missionGroups_);
    groups.Fill(isAll           ? all
                : isInformation ? all.first(0)
                                : all.subspan(tab_ - 1, 1),
                [this](MissionGroupView& view, const auto& missions) { ShowGroup(view, missions); });
    ShowWhole(*header, isAll ? Event().EventHeadPath() : nullptr);
    ShowWhole(*footer, isAll || isInformation ? Event().EventTailPath() : nullptr);
}

void MissionEventDetailPopup::ShowGroup(MissionGroupView& view, const EventMissionControl::Data::List& missions) const {
    const auto named =
        EventMissionDataControl::FindGroupData(Event().EventCode(), missions.front()->assetData->GroupCode());
    view.background->Object().SetActive(bool(named));
    if (named) {
        ShowOrStandIn(*view.background, named->BackgroundPath);
        view.title->text = named->TabTitle();
        view.detail->text = named->MissionDesc();
    }
    view.items.Fill(missions,
                    [clicked = GetParam<Params>().clickedItemCallback](MissionItem& item, const Mission& mission) {
        item.Refresh(MissionItem::ParamsOf(*mission, [clicked, mission] { clicked(mission); }));
    });
}

/// As wide as the list, and as high as that makes it.
void MissionEventDetailPopup::ShowWhole(RawImage& picture, const Ptr<DownloadPath>& path) {
    picture.Object().SetActive(bool(path));
    ShowOrStandIn(picture, path, {}, {&picture, [&picture] {
        const Vec2 size = picture.texture->Size();
        picture.GetRect().SetHeight(picture.GetRect().Width() * size.y / std::max(size.x, 1.f));
    }});
}

void MissionEventDetailPopup::OnTab(Toggle& tab) {
    if (!tab.IsOn() || size_t(tabs.IndexOf(tab)) == tab_) return;
    tab_ = size_t(tabs.IndexOf(tab));
    RefreshItems();
    list->SetOffset({});
}

}
