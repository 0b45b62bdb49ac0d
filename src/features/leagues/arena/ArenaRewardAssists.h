#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/leagues/ArenaControl.h"

namespace kestrava {

/// Ends a week of the arena: its ranking, then its rewards. No screen opens it.
class ArenaRewardAssist : public PopupAssist<ArenaRewardAssist> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &ArenaRewardAssist::Fetch); }

private:
    void Fetch();
    void OpenRanking(int code, Ptr<ArenaControl::Reward> reward);
    void OnClickedItem();
    void End() { Complete(); }

    Ptr<ArenaControl::Reward> reward_;
};

/// Explains the arena, and what it pays.
class ArenaRewardInfoAssist : public PopupAssist<ArenaRewardInfoAssist> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &ArenaRewardInfoAssist::OpenHelp); }

private:
    void OpenHelp();
    void End() { Complete(); }
};

}
