#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/leagues/LeagueControl.h"

namespace kestrava {

/// Ends a week that is over: its standings, the offer to skip a class, the new class, the rewards, and the new group.
/// The caller learns whether goods were received.
class LeagueRewardAssist : public PopupAssist<LeagueRewardAssist, bool> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &LeagueRewardAssist::FetchSettlement); }
    static void Close();

private:
    void FetchSettlement();
    void OnSettlement(int code, Ptr<LeagueControl::Reward> reward);
    void OpenRanking();
    void OnRankingClosed();

    void OnJumpUpOffered(bool isOk);
    void AskToUseTicket();
    void OnUseAnswered(bool isOk);
    void OnStoreOffered(bool isOk);
    void OnJumpedUp(const NetworkHandler& handle);

    void PrepareResult();
    void OpenResult();
    void ReceiveRewards();
    void RefreshRank();
    void End() { Complete(bool(reward_)); }

    Ptr<LeagueControl::Reward> reward_;
    int targetClass_ = 0;
};

}
