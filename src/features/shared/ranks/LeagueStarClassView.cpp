#include "features/shared/ranks/LeagueStarClassView.h"

#include "features/leagues/KestravaLeagueControl.h"
#include "features/shared/ranks/RankingItem.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LeagueStarClassView> leagueStarClassView{"LeagueStarClassView"};

void LeagueStarClassView::Refresh() {
    const auto& own = KestravaLeagueControl::Rank;
    const bool hasPlace = own && own->Rank() >= 0;
    ranking->text = hasPlace ? RankingItem::PlaceText(Ranking::Narrow(double(own->Rank())), own->Rate()) : "-";
}

}
