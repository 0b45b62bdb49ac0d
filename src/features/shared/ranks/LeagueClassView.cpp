#include "features/shared/ranks/LeagueClassView.h"

#include "features/leagues/LeagueControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LeagueClassView> leagueClassView{"LeagueClassView"};

void LeagueClassView::ShowClass(int leagueClass) {
    SetIndex(leagueClass);
    SetUseLight(LeagueWeeklyInfoControl::HasLight(leagueClass));
    className->text = LeagueWeeklyInfoControl::NameOf(leagueClass);
}

void LeagueClassView::SetIndex(int leagueClass) {
    const auto [tier, step] = std::div(leagueClass, LeagueWeeklyInfoControl::classesOfATier);
    const bool isKnown = leagueClass >= 0 && tier < std::ssize(trophies.value);
    trophy->Object().SetActive(isKnown);
    if (isKnown) trophy->sprite = trophies.value[size_t(tier)];
    for (int index = 0; const Bound<Image>& feather : feathers) {
        feather->Object().SetActive(isKnown);
        if (isKnown) feather->color = index++ <= step ? metals.value.at(size_t(tier)) : Color{1, 1, 1, 0.18f};
    }
}

void LeagueClassView::RefreshEmblem(const Ptr<DownloadPath>& path) {
    if (!emblem) return;
    emblem->Object().SetActive(bool(path));
    emblem->UpdateEmblem(path, Emblem::DIRECTION::Right);
}

}
