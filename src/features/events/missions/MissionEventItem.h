#pragma once

#include "app/view/parts/RowList.h"
#include "app/view/parts/TimeLeft.h"
#include "app/view/popups/Popup.h"
#include "features/events/EventManagementControl.h"

namespace kestrava {

/// An event's banner, with its end and the time left. Its layout is "Widgets/MissionEventItem".
class MissionEventItem : public View {
public:
    struct Handlers {
        Delegate<void(Ptr<EventEntry>)> item, detail;
        Delegate<void()> refresh;  // the event has ended, or a new day has begun
    };

    /// Something can be taken there.
    static bool HasNews(const EventEntry& event);

    Bound<RawImage> banner{this, "banner"};
    Bound<TimeLeft> timeLeft{this, "timeLeft"};
    Bound<Text> endTime{this, "endTime"};
    Bound<GameObject> newMark{this, "newMark"};

    void ShowEvent(Ptr<EventEntry> event, Handlers handlers);
    void OnRefreshNewMark() { newMark->SetActive(event_ && HasNews(*event_)); }
    void OnClickItem() { handlers_.item(event_); }
    void OnClickDetail() { handlers_.detail(event_); }
    void OnUpdate() override;

private:
    Ptr<EventEntry> event_;
    Handlers handlers_;
    int shownDay_ = 0;
};

/// The events of these days, side by side. When the last has ended it closes.
class MissionEventPopup : public Popup {
public:
    struct Params : Popup::Params {
        MissionEventItem::Handlers handlers;
    };

    Bound<RowList> banners{this, "banners"};

    void OnUpdate() override;

protected:
    void OnRefresh() override;

private:
    bool isStale_ = false;
};

}
