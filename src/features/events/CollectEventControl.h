#pragma once

#include "client/commands/Lobby.h"
#include "data/DownloadPath.h"
#include "data/tables/TableControl.h"
#include "orrery/base/time/DateTime.h"
#include "world/schema/EventRows.h"

namespace kestrava {

/// What an event's tickets are called and look like, and what its two boxes cost.
class CollectEventEntry : public TableEntry<CollectEventData> {
public:
    explicit CollectEventEntry(Ptr<CollectEventData> row);

    std::string ItemName() const;
    std::string EventTitle() const;
    std::string EventDescription() const;
    std::string GeneralBoxDescription() const;
    std::string PremiumBoxDescription() const;
    int GeneralBoxOpenItemValue() const { return model->openItemValue1; }
    int PremiumBoxOpenItemValue() const { return model->openItemValue2; }
    int PremiumBoxOpenDiamondValue() const { return model->openItemValue3; }
    int GeneralBoxOpenCooltime() const { return model->openItemCooltime1; }  // hours
    int PremiumBoxOpenCooltime() const { return model->openItemCooltime2; }
    int PremiunBoxOpenMaxCount() const { return model->openItemMaxcount; }  // a day

    const Ptr<DownloadPath> EventItemImagePath, EventBgImagePath;
};

class CollectEventDataControl : public TableControl<CollectEventEntry> {};

/// The event in which stages drop tickets: how many the player holds, and when the premium box is free again.
class CollectEventControl {
public:
    using Data = CollectEventEntry;

    static inline PerRun<DateTime> LastRequestTime;  // when the state was last set

    // The event that is open. Without one they are absent, false or the least date.
    static Ptr<Data> GetOpenCollectEventData();
    static bool IsEvent() { return bool(GetOpenCollectEventData()); }
    static bool IsItemCollectTime();             // and this is no rehearsal
    static DateTime GetItemEndTime();            // until then tickets count
    static int NoteCount(Difficult difficulty);  // of the notes that hold a ticket

    // The player's state, which is there once it has been fetched.
    static Ptr<DownloadPath> IconPath();
    static int TicketCount();
    static void SetTicketCount(int count);
    static int PremiumBoxOpenCount();  // today
    static bool CheckExceedBoxOpenCount();
    static DateTime GetPremiumBoxLastOpenTime();
    static DateTime GetPremiumBoxNextOpenTime();  // for free; at midnight at the latest
    static bool GetPremiumBoxOpenAvailable();     // for free
    /// True when an event has begun since signing in: it starts with an empty state.
    static bool CheckEventData();

    static void GetCollectEventInfo(Delegate<void(int code)> callback);
    static void PlayGotcha(int code, CollectEventBoxOpenType type, Delegate<void(int code, const Rewards&)> callback);

private:
    static void SetData(Ptr<CollectEventInfo> info);
};

}
