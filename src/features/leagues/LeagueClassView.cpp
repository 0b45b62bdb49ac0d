#include "features/leagues/LeagueClassView.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LeagueClassView> leagueClassView{"LeagueClassView"};

void LeagueClassView::SetIndex(int leagueClass) {
    const bool isKnown = leagueClass >= 0 && leagueClass / 3 < std::ssize(metals.value);
    trophy->Object().SetActive(isKnown);
    if (isKnown) trophy->color = metals.value[size_t(leagueClass / 3)];
}

}
