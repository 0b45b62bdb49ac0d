#pragma once

#include "app/frame/UriExecuteControl.h"
#include "app/view/popups/PopupAssist.h"
#include "features/events/EventManagementControl.h"
#include "features/events/EventMissionControl.h"

namespace kestrava {

/// Shows the missions of one event, leads to where they can be done, and takes their rewards.
/// The caller learns whether the player has left by the way back.
class EventMissionAssist : public PopupAssist<EventMissionAssist, bool> {
public:
    static inline PerRun<bool> IsChanged;  // the missions are to be fetched again
    static inline PerRun<bool> OpenUri;    // while the caller is told: the player leaves through a mission's link

    /// `closed` hears what became of that link, or Cancel when none was followed.
    static void Open(int16_t eventCode, Callback callback, UriExecuteControl::ResultCallback closed = {},
                     Popup::OnLoadedCallback loaded = {});
    /// Under the loading indicator; it calls back whatever comes of it.
    static void GetEventMissionList(Delegate<void()> callback = {});

private:
    void Prepare(int16_t eventCode, UriExecuteControl::ResultCallback closed, Popup::OnLoadedCallback loaded);
    void LoadArt();
    void OpenEvent();
    void OnMission(Ptr<EventMissionControl::Data> mission);
    void OnClaimed(int code);
    void OnDetail();
    void Refresh() { popup_->Refresh(); }
    void End(bool isBack);

    Ptr<EventEntry> event_;
    UriExecuteControl::ResultCallback closed_;
    Popup::OnLoadedCallback loaded_;
    Ref<Popup> popup_;
};

}
