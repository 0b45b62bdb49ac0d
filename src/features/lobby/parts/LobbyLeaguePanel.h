#pragma once

#include "app/view/parts/TimeLeft.h"
#include "features/leagues/LeagueClassView.h"

namespace kestrava {

/// Where the player stands in the weekly league and in the star league, with the ways to their rewards.
class LobbyLeaguePanel : public View {
public:
    Bound<LeagueClassView> leagueClass{this, "leagueClass"};
    Bound<Text> rank{this, "rank"};
    Bound<Text> score{this, "score"};
    Bound<TimeLeft> timeLeft{this, "timeLeft"};
    Bound<Text> starRank{this, "starRank"};

    Delegate<void(int event)> onButton;  // one of the lobby's

    void Refresh() override;
    void OnButton(const std::string& event);
};

}
