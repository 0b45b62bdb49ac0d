#include "features/shared/ranks/LeagueStarClassView.h"

#include "features/leagues/KestravaLeagueControl.h"
#include "features/shared/ranks/RankingItem.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LeagueStarClassView> leagueStarClassView{"LeagueStarClassView"};

std::string LeagueStarClassView::OwnPlace() {
    const auto& own = KestravaLeagueControl::Rank;
    if (!own || own->Rank() < 0) return "-";
    return RankingItem::PlaceText(Ranking::Narrow(double(own->Rank())), own->Rate());
}

}
