#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/events/MissionControl.h"
#include "features/events/missions/MissionPopup.h"

namespace kestrava {

/// Shows the missions of the day and the week and the events' banners, leads to where a mission can be done, and takes
/// its reward. The caller learns whether the popup was closed by OK.
class MissionAssist : public PopupAssist<MissionAssist, bool> {
public:
    using TAB = MissionPopup::TAP;

    static inline PerRun<bool>& IsNewMark = MissionControl::IsNewMark;

    static void Open(Callback callback, TAB tab = TAB::Daily) {
        Start(std::move(callback), &MissionAssist::Prepare, tab);
    }
    /// Under the loading indicator; it calls back whatever comes of it.
    static void GetMissionList(Delegate<void()> callback = {});

private:
    using Mission = Ptr<MissionControl::Data>;

    void Prepare(TAB tab);
    void OpenMissions();
    void OnLoaded();
    void OnTab(TAB tab);
    void Refresh();
    void RefreshNewMarks();
    Task WatchReset();

    void OnMission(const Mission& mission);
    void GoMission(const MissionEntry& mission);
    void OnClaimed(int code);
    void OnBanner(Ptr<EventEntry> event);
    void OnBannerDetail(Ptr<EventEntry> event);
    void OnHelp();
    void ComeBack(bool hasLeft);
    void OnPopupClosed(bool isOk) { Complete(isOk); }

    TAB tab_{};
    Ref<MissionPopup> popup_;
};

}
