#pragma once

#include "app/view/parts/RowList.h"
#include "app/view/parts/TimeLeft.h"
#include "features/shared/ranks/LeagueClassView.h"
#include "features/shared/ranks/LeagueStarClassView.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// A league on one panel: the player's class, the place in the star league, the standings and the time left.
/// Whoever shows it fills its list. Its layout is "Widgets/LobbyLeagueView".
class LobbyLeagueView : public View {
public:
    enum class EVENT { League };  // another one was chosen

    Bound<Text> header{this, "header"};
    List<Bound<Toggle>> leagues{this, "leagues"};  // the weekly one, then the arena
    Bound<LeagueClassView> leagueClass{this, "leagueClass"};
    Bound<LeagueStarClassView> starClass{this, "starClass"};
    Bound<RowList> standings{this, "standings"};
    Bound<TimeLeft> timeLeft{this, "timeLeft"};

    void Refresh() override;
    bool IsArena() const { return leagues.at(1)->IsOn(); }
    void OnLeague(Toggle& chosen);
};

}
