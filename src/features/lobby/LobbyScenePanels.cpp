#include "features/lobby/LobbyScene.h"

#include "data/texts/LocaleControl.h"
#include "features/events/StarPassControl.h"
#include "features/livetheme/MyLobbyAssist.h"
#include "features/lobby/LobbyView.h"
#include "features/stage/GameControl.h"

namespace kestrava {

static constexpr int leaguePanel = 0, myLobbyPanel = 1;  // as GameControl::MyLobbyViewType

// The star league has songs of its own, so Play says where it leads.
void LobbyScene::OnOpenMyLobbySetting() {
    constexpr std::array leagueNames{181412007, 181412006, 181412008};  // by the kind of league
    constexpr int chooseSong = 631000001;
    sceneView_->myLobbyNewMark->SetActive(GameControl::MyLobbyNewMarkCheck());
    sceneView_->myLobbyButtonInfoObj->SetActive(StarPassControl::IsStarPassOpen());
    GameControl::LeagueViewMode = GameControl::LeagueMode;
    const std::string name = LocaleControl::GetString(leagueNames.at(size_t(GameControl::LeagueViewMode)));
    sceneView_->leagueButtonInfoText->text = name;
    sceneView_->readyNote->text = GameControl::IsKestravaLeague() ? name : LocaleControl::GetString(chooseSong);
}

// The league comes first for a player who has chosen that, and has not left by the other panel or come for it.
void LobbyScene::OpenFirstPanel(Delegate<void()> opened) {
    if (GameControl::MyLobbyTypeState() == myLobbyPanel || GameControl::MyLobbyViewType == myLobbyPanel)
        return OnMyLobbyView([opened](bool) { opened(); });
    OnLeagueView();
    opened();
}

void LobbyScene::OpenMyLobby(Delegate<void()> loaded) {
    if (GameControl::MyLobbyViewType != myLobbyPanel) OnMyLobbyView([loaded](bool) { loaded(); });
}

// Without its backdrops the panel has no buttons that work, so the other one stays.
void LobbyScene::OnMyLobbyView(Delegate<void(bool)> loaded) {
    OnOpenMyLobbySetting();
    sceneView_->ShowPanel(LobbyView::Panel::MyLobby);
    const auto opened = [this, loaded](int result) {
        if (isClosed_) return;
        GameControl::MyLobbyViewType = myLobbyPanel;
        if (result == MyLobbyAssist::SUCCESS) sceneView_->myLobbyView->Show();
        else OnLeagueView();
        loaded(result == MyLobbyAssist::SUCCESS);
    };
    MyLobbyAssist::Open(sceneView_->myLobbyView, GameControl::MyLobbyNewMark, {this, opened},
                        Method<&GameObject::SetActive>(&*sceneView_->myLobbyNewMark));
}

void LobbyScene::MyLobbyBgStroeOpenSetting() {
    if (!sceneView_->myLobbyObj->IsActive()) OnMyLobbyView();
}

void LobbyScene::OnLeagueView() {
    GameControl::MyLobbyViewType = leaguePanel;
    sceneView_->ShowPanel(LobbyView::Panel::League);
    MyLobbyAssist::Close();
}

void LobbyScene::OnMyLobby() {
    if (sceneView_->myLobbyObj->IsActive()) OnLeagueView();
    else OnMyLobbyView();
}

void LobbyScene::MyLobbyCloseSetting() {
    GameControl::MyLobbyViewType = sceneView_ && sceneView_->myLobbyObj->IsActive() ? myLobbyPanel : leaguePanel;
    MyLobbyAssist::Close();
}

}
