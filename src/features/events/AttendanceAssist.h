#pragma once

#include "app/view/popups/PopupAssist.h"
#include "client/records/Reward.h"

namespace kestrava {

class AttendanceEntry;
class AttendancePopup;

/// The reward for coming back each day. The caller learns whether a new day had begun.
class AttendanceAssist : public PopupAssist<AttendanceAssist, bool> {
public:
    /// With `isForce` it opens also when the day has not changed.
    static void Open(bool isForce, Callback callback) { Start(std::move(callback), &AttendanceAssist::Begin, isForce); }

private:
    using Step = void (AttendanceAssist::*)();

    void Begin(bool isForce);
    void Fetch(Step next);
    void FetchMonth(Step next);
    void OnNewDay();
    void LoadIcons();
    void OpenCalendar();
    void OnCalendarClosed() { Complete(isChanged_); }

    bool NoticeChanged();
    void ShowNewDay();
    void OnClickedItem(int day);
    void Preview(const AttendanceEntry& entry, Step next);
    void TakeReward();
    void OnTaken(int code, const Rewards& rewards);
    void PlayReception();
    void OnAutoReceive();
    void Give(const char* tag, Delegate<void()> next);
    void SumUp(const std::string& tag, Delegate<void()> next);
    void ComeBack();

    void Tell(int message, int ok, Delegate<void()> next);
    void OpenErrorPopup();

    Ref<AttendancePopup> popup_;
    Rewards granted_;
    int day_ = 0;
    bool isChanged_ = false;
};

}
