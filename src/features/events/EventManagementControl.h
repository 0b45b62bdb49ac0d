#pragma once

#include "data/tables/TableControl.h"
#include "features/events/LanguagePicture.h"
#include "world/schema/EventRows.h"
#include "world/schema/Term.h"

namespace kestrava {

/// An event: missions, things to collect, or the season's pass.
class EventEntry : public TableEntry<EventManagementData> {
public:
    explicit EventEntry(Ptr<EventManagementData> row);

    int16_t EventCode() const { return model->eventCode; }  // in the table of its kind
    EventManagementType EventType() const { return model->eventType; }
    int16_t GroupCode() const { return model->groupCode.value_or(0); }
    int Index() const { return model->index; }
    std::string EventName() const;
    std::string HelpDesc() const;

    // Unix milliseconds; 0 where the row has none.
    int64_t StartAt() const { return model->timeStartAt.value_or(0); }
    int64_t EndAt() const { return model->timeEndAt.value_or(0); }
    int64_t EventItemEndAt() const { return model->eventItemEndAt.value_or(0); }
    /// It may be over, as long as what was collected still counts.
    int64_t LastsUntil() const { return std::max(EndAt(), EventItemEndAt()); }
    bool IsRunning() const;

    const Ptr<DownloadPath>& EventMainPath() const { return main_.Get(); }
    const Ptr<DownloadPath>& EventHeadPath() const { return head_.Get(); }
    const Ptr<DownloadPath>& EventTailPath() const { return tail_.Get(); }
    const Ptr<DownloadPath>& EventTailBgPath() const { return tailBg_.Get(); }

    const Term DisplayTerm;

private:
    LanguagePicture main_, head_, tail_, tailBg_;
};

/// The events, and which of them are going on.
class EventManagementControl : public TableControl<EventEntry> {
public:
    static inline PerRun<std::vector<Ptr<Data>>> DisplayList;  // as of the last `UpdateDisplayList`

    static void Close();
    static void UpdateDisplayList();
    static int FidDisplayIndex(int code);  // -1 when it is not displayed

    static Ptr<Data> FindMission(int eventCode);
    static Ptr<Data> GetOpenCollect();
    static bool IsEvent() { return bool(GetLatestData()); }
    /// Of those that run, the one for the lobby's button: it ends last.
    static Ptr<Data> GetLatestData();
};

}
