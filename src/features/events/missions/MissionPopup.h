#pragma once

#include "app/view/parts/Clones.h"
#include "features/events/MissionItem.h"
#include "features/events/missions/MissionEventItem.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// The missions of the day and the week, and the banners of events, in three tabs.
class MissionPopup : public Popup {
public:
    enum class TAP { Daily, Weekly, Event };

    struct Params : Popup::Params {
        TAP toggleIndex = TAP::Daily;
        bool isHelpActive = false;
        Delegate<void(TAP)> clickedMenuCallback;
        Delegate<void()> onHelp;
    };

    struct Tab : Members {
        Bound<Toggle> toggle{this, "toggle"};
        Bound<GameObject> newMark{this, "newMark"};
    };

    Bound<GameObject> help{this, "help"};
    List<Tab> tabs{this, "tabs"};
    Bound<GameObject> countdown{this, "countdown"};
    Bound<TimeLeft> timeLeft{this, "timeLeft"};
    Bound<Text> today{this, "today"};
    Bound<ScrollRect> list{this, "list"};
    Clones<MissionItem> items{this, "items"};
    Bound<GameObject> events{this, "events"};
    Clones<MissionEventItem> eventItems{this, "eventItems"};
    Bound<GameObject> noEvent{this, "noEvent"};

    /// Without an end there is no countdown.
    void ShowMissions(const std::vector<MissionItem::Params>& missions, std::optional<DateTime> endTime);
    void ShowEvents(const std::vector<Ptr<EventEntry>>& running, const MissionEventItem::Handlers& handlers);
    void ShowNewMarks(std::array<bool, 3> isNewMark);

    void OnTab(Toggle& toggle);
    void OnClickHelp() { GetParam<Params>().onHelp(); }
    void OnUpdate() override;

protected:
    void OnBuildContents() override;

private:
    int shownDay_ = 0;
};

}
