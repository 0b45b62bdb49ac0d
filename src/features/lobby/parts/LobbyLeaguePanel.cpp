#include "features/lobby/parts/LobbyLeaguePanel.h"

#include "features/leagues/KestravaLeagueControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/lobby/LobbyView.h"
#include "features/stage/GameControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LobbyLeaguePanel> lobbyLeaguePanel{
    "LobbyLeaguePanel", {{"OnButton", &LobbyLeaguePanel::OnButton}, {"OnLeague", &LobbyLeaguePanel::OnLeague}}};

void LobbyLeaguePanel::Refresh() {
    leagueClass->ShowClass(LeagueControl::LeagueClass);
    rank->text = LeagueControl::PlaceText(LeagueControl::MyRank());
    score->text = FormatValue(LeagueControl::MyRanking ? LeagueControl::MyRanking->Score : 0, "N0");
    timeLeft->CountDownTo(LeagueControl::EndTime);
    starRank->text = LeagueControl::PlaceText(KestravaLeagueControl::Rank ? KestravaLeagueControl::Rank->Rank() : -1);
    leagues.at(GameControl::LeagueViewMode == GameControl::LEAGUE_TYPE::Kestrava ? 1 : 0)->SetOnWithoutNotify(true);
}

void LobbyLeaguePanel::OnLeague(Toggle& chosen) {
    const bool isStar = &chosen == &*leagues.at(1);
    if (chosen.IsOn()) return onLeague(isStar);
    if (leagues.at(isStar ? 0 : 1)->IsOn()) return;
    chosen.SetOnWithoutNotify(true);  // one of them always is
    onStandings(isStar);
}

void LobbyLeaguePanel::OnButton(const std::string& event) {
    LobbyView::EVENT named{};
    FromText(event, named);
    onButton(int(named));
}

}
