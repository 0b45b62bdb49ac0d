#include "features/leagues/LobbyLeagueView.h"

#include "app/view/ViewControl.h"
#include "data/texts/LocaleControl.h"
#include "features/leagues/LeagueControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LobbyLeagueView> lobbyLeagueView{"LobbyLeagueView", {{"OnLeague", &LobbyLeagueView::OnLeague}}};

void LobbyLeagueView::Refresh() {
    header->text = LocaleControl::GetString(IsArena() ? 181412008 : 181412007);
    leagueClass->ShowClass(LeagueControl::LeagueClass);
    if (const Ptr<Ranking>& own = LeagueControl::MyRanking)
        leagueClass->RefreshEmblem(ViewControl::ToEmblemPath(own->GetEmblemGroupCode()));
    starClass->Refresh();
    timeLeft->wording = &TimeLeft::AsLongClock;
    timeLeft->CountDownTo(LeagueControl::EndTime);
}

void LobbyLeagueView::OnLeague(Toggle& chosen) {
    if (!chosen.IsOn()) return;
    Refresh();
    DoEvent(EVENT::League);
}

}
