#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/cardbook/CardBookControl.h"
#include "features/leagues/Ranking.h"

namespace kestrava {

/// Shows another player. The caller learns whether the player has gone on to another scene, and closes its own popups.
class UserInfoAssist : public PopupAssist<UserInfoAssist, bool> {
public:
    enum class OpenType { WeeklyLeague, WorldRanking };

    /// `value` is a place in the player's group, or the id of any player.
    static void Open(OpenType type, int64_t value, Callback callback) {
        Start(std::move(callback), &UserInfoAssist::FindPlayer, type, value);
    }

private:
    void FindPlayer(OpenType type, int64_t value);
    void OnPlayerFound(int code, int leagueClass, Ptr<Ranking> ranking);
    void OnBookFetched(int code, Ptr<CardBookControl::Info> book);
    void OpenUserInfo();
    void OnHelp();
    void OnReward();
    void OnCardBook();
    void OnRecord(int musicCode);
    void ComeBack() {}
    void Stay() { Complete(false); }

    Ptr<Ranking> ranking_;
    int leagueClass_ = -1;
    Ptr<CardBookControl::Info> book_;
    Ref<Popup> popup_;
};

}
