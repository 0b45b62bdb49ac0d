#pragma once

#include "client/records/LobbyRecords.h"
#include "orrery/base/OrderedMap.h"
#include "world/schema/Term.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// One page of what is new.
struct UpdateNoticeEntry {
    explicit UpdateNoticeEntry(Ptr<UpdateNoticeInfo> record);

    bool IsDisplayed(DateTime now) const { return DisplayTerm.Contains(now); }

    const Ptr<UpdateNoticeInfo> model;
    const Term DisplayTerm;
    const Ptr<DownloadPath> ImagePath;
};

/// The server's illustrated news about the game.
class UpdateNoticeControl {
public:
    using Data = UpdateNoticeEntry;

    static constexpr const char* DAYCHECK_KEY = "Close_AutoPopupNotice";

    static inline PerRun<int> RefreshTime{300};  // seconds for which a page stays; the game's configuration replaces it
    static inline PerRun<bool> IsOpened;
    static inline PerRun<OrderedMap<int16_t, Ptr<Data>>> Map;
    static inline PerRun<std::vector<Ptr<Data>>> DisplayList;

    /// Calls back when the server has answered, also when it has refused: the game starts without news.
    static void Open(Delegate<void()> callback);
    static void Close();

    static void UpdateDisplayList();
    static bool IsValid() { return !DisplayList.empty(); }
    static Ptr<Data> Find(int16_t code) { return Map.value_or(code); }

    // What this device remembers for the player.
    static bool SameTodayCheck();  // they are not to open by themselves today
    static void TodayCheckSave();
    static int ShowCount();
    static void SetShowCount(int count);
};

}
