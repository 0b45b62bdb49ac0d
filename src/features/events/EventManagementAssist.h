#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/events/EventManagementControl.h"
#include "features/events/StarPassAssist.h"

namespace kestrava {

/// Leads from a banner into its event. The caller learns whether the player has left for good, and closes its popup.
class EventBannerAssist : public PopupAssist<EventBannerAssist, bool> {
public:
    static void Open(Ptr<EventEntry> event, Callback callback) {
        Start(std::move(callback), &EventBannerAssist::Enter, std::move(event));
    }
    /// Only tells what the event is about.
    static void OpenDetail(Ptr<EventEntry> event, Callback callback) {
        Start(std::move(callback), &EventBannerAssist::Explain, std::move(event));
    }

private:
    void Enter(Ptr<EventEntry> event);
    void Explain(Ptr<EventEntry> event);
    void OnEventClosed(bool isBack) { Complete(!isBack); }
    void OnCollectClosed();
    void CheckStarPass();
    void OnStarPassState(int code);
    void OnStarPassClosed(StarPassAssist::POPUP_EVENT_TYPE how);
    void Return() { Complete(false); }
};

/// Shows all events that are going on. The caller learns whether any is left.
class EventManagementAssist : public PopupAssist<EventManagementAssist, bool> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &EventManagementAssist::Prepare); }
    static void RefreshPopup();
    static Ref<Popup> OpenDescription(const EventEntry& event, Delegate<void(bool)> callback);
    /// Says that the pass is over, and brings the lobby up to date.
    static Ref<Popup> OpenStarPassPopup_Period(Delegate<void()> callback = {});

    /// Of the events as they are now.
    static AssetControl::PathList BannerPaths();

private:
    void Prepare();
    void OpenHub();
    void OnBanner(Ptr<EventEntry> event);
    void OnDetail(Ptr<EventEntry> event);
    void ComeBack(bool hasLeft);
    void End() { Complete(!EventManagementControl::DisplayList.empty()); }

    Ref<Popup> popup_;
};

}
