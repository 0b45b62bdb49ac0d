#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/parts/TimeLeft.h"
#include "app/view/popups/Popup.h"
#include "features/events/EventManagementControl.h"
#include "features/events/EventMissionControl.h"
#include "features/events/MissionItem.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// The missions of one group, under its picture, title and description.
class MissionGroupView : public Component {
public:
    Bound<RawImage> background{this, "background"};
    Bound<Text> title{this, "title"};
    Bound<Text> detail{this, "detail"};
    Clones<MissionItem> items{this, "items"};
};

/// One event: a tab for all its missions, one for each group, and a last one for its picture. It closes when the
/// event ends. Its way back answers OK.
class MissionEventDetailPopup : public Popup {
public:
    using Mission = Ptr<EventMissionControl::Data>;

    struct Params : Popup::Params {
        Ptr<EventEntry> event;
        Delegate<void(Mission)> clickedItemCallback;
        Delegate<void()> clickedDetailCallback;
    };

    Bound<RawImage> ground{this, "ground"};
    Bound<Text> endTime{this, "endTime"};
    Bound<TimeLeft> timeLeft{this, "timeLeft"};
    Clones<Toggle> tabs{this, "tabs"};
    Bound<ScrollRect> list{this, "list"};
    Bound<RawImage> header{this, "header"};
    Clones<MissionGroupView> groups{this, "groups"};
    Bound<RawImage> footer{this, "footer"};

    void OnTab(Toggle& tab);
    void OnDetail() { GetParam<Params>().clickedDetailCallback(); }
    void OnUpdate() override;

protected:
    void OnBuildContents() override;
    void OnRefresh() override;

private:
    void RefreshTabs();
    void RefreshItems();
    void ShowGroup(MissionGroupView& view, const EventMissionControl::Data::List& missions) const;
    void ShowWhole(RawImage& picture, const Ptr<DownloadPath>& path);
    const EventEntry& Event() const { return *GetParam<Params>().event; }

    std::vector<EventMissionControl::Data::List> missionGroups_;
    size_t tab_ = 0;
};

}
