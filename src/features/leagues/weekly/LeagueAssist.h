#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/leagues/weekly/LeaguePopup.h"

namespace kestrava {

/// Shows the weekly league, and leads on to its rewards, its members and the player's songs, and to the star league.
class LeagueAssist : public PopupAssist<LeagueAssist> {
public:
    using TYPE = LeaguePopup::TYPE;

    static void Open(TYPE type, Callback callback = {}) { Start(std::move(callback), &LeagueAssist::Prepare, type); }

private:
    void Prepare(TYPE type);
    void OpenLeaguePopup();
    void OnHelp();
    void OnReward();
    void OnMember(int place);
    void OnMemberClosed(bool isChangeScene);
    void OnRecord(int musicCode);
    void OnStarRewards();
    void FollowTo(const std::string& link);
    void ComeBack() {}
    void End() { Complete(); }

    TYPE type_{};
    Ref<LeaguePopup> popup_;
};

}
