#pragma once

#include "app/view/popups/PopupAssist.h"

namespace kestrava {

class MusicEntry;
class MyRecordInfoPopup;

/// Shows the chosen song's best scores month by month, and leads on to its world records and the monthly rewards.
class MyRecordInfoAssist : public PopupAssist<MyRecordInfoAssist> {
public:
    static void Open(Callback callback = {}) { Start(std::move(callback), &MyRecordInfoAssist::Prepare); }

private:
    void Prepare();
    void FetchYear(int pageIndex);
    void OnYearFetched(int code);
    void OpenRecords();
    void OnWorldRecord();
    void OnReward();
    void OnGuide();
    void ComeBack(bool isAll);
    void End() { Complete(); }

    Ptr<MusicEntry> song_;
    std::vector<std::string> years_;
    int pageIndex_ = 0;
    Ref<MyRecordInfoPopup> popup_;
};

/// Shows what the month's achieved songs earn. The caller learns whether all popups of records are to close.
class MyRecordRewardAssist : public PopupAssist<MyRecordRewardAssist, bool> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &MyRecordRewardAssist::Prepare); }

private:
    void Prepare();
    void OpenRewards();
    void OnRewardsClosed(bool isBack) { Complete(!isBack); }
};

}
