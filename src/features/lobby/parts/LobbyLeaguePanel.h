#pragma once

#include "app/view/parts/TimeLeft.h"
#include "features/shared/ranks/LeagueClassView.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// Where the player stands in the weekly league and in the star league, with the ways to their rewards. One of the two
/// is chosen, and Play leads to its songs.
class LobbyLeaguePanel : public View {
public:
    Bound<LeagueClassView> leagueClass{this, "leagueClass"};
    Bound<Text> rank{this, "rank"};
    Bound<Text> score{this, "score"};
    Bound<TimeLeft> timeLeft{this, "timeLeft"};
    Bound<Text> starRank{this, "starRank"};

    List<Bound<Toggle>> leagues{this, "leagues"};  // the weekly one, then the star league

    Delegate<void(int event)> onButton;  // one of the lobby's
    Delegate<void(bool isStar)> onLeague;
    Delegate<void(bool isStar)> onStandings;  // a click on the one that is chosen

    void Refresh() override;
    void OnButton(const std::string& event);
    void OnLeague(Toggle& chosen);
};

}
